namespace Emberwild.Services;

public static class RaidHelp
{
    /// <summary>
    /// Whether friends may win one of the rooms that are open. The last one is the owner's until she has won one: without that she
    /// gets no present. Neighbours need none.
    /// </summary>
    public static bool IsWanted(int open, string owner, bool hasOwnerWon) => open > (hasOwnerWon || Neighbour.Is(owner) ? 0 : 1);
}
