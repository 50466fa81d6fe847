namespace Emberwild.Server;

/// <summary>What was typed can't be done as it stands. The answer says why, and what would do.</summary>
internal sealed class Puzzled(string answer) : Exception(answer);
