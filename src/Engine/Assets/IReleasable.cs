namespace Emberwild.Engine;

/// <summary>An asset that holds memory until its last user hands it back.</summary>
public interface IReleasable { void Release(); }
