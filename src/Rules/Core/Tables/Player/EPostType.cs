namespace Emberwild.Game;

/// <summary>What a letter is about.</summary>
public enum EPostType { Present, TimeEvent, Attend, Shop, RelicRankBox }
