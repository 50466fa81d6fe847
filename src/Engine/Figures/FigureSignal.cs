namespace Emberwild.Engine;

/// <param name="Event">The name of the event, empty when an animation was completed or has ended.</param>
public readonly record struct FigureSignal(Figure Figure, int Track, string Animation, string Event = "");
