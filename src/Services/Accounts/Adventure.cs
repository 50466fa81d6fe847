namespace Emberwild.Services;

/// <summary>One of those that a computer was let into at a friend's server.</summary>
/// <param name="Account">under which it is played</param>
/// <param name="Player">what she is called there</param>
/// <param name="BestStage">how far she has come</param>
public sealed record Adventure(string Account, string Player, int BestStage);
