namespace Emberwild.Game;

/// <summary>What a button is for: the one thing to do next, anything else, something ready to take, something that can't be undone.</summary>
public enum Look { Gold, Blue, Green, Red }
