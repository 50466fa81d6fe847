namespace Emberwild.Services;

public enum ChildChange { Removed, Added, Changed }

/// <summary>What happened to one child. A removed one comes with its last value.</summary>
public sealed record ChildEvent(ChildChange Change, string Key, Json Value);
