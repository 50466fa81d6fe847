namespace Emberwild.Game;

/// <summary>The friend's server that this computer was invited to, beside those of its own. What is chosen counts from the next start of the game.</summary>
public static class FriendServer
{
    private const string InvitationKey = "Invitation", ChosenKey = "PlaysAtFriends", NewKey = "InvitationIsNew";
    private const string StandInsKey = "StandIns", FormerKey = "FormerInvitation";

    /// <summary>
    /// The server known so far waits aside until the new one has let the player in. An invitation that is known already changes
    /// nothing, nor does an older one without a word.
    /// </summary>
    public static void Invite(Preferences preferences, Invitation invitation)
    {
        if (Knows(preferences, invitation)) return;
        Choose(preferences, false);
        if (!Knows(preferences, invitation))
        {
            if (Find(preferences) is { } known && known with { Word = invitation.Word } != invitation)
                preferences.Set(FormerKey, string.Join(' ', [known, .. FindStandIns(preferences)]));
            preferences.Set(InvitationKey, invitation.ToString());
            preferences.Set(NewKey, 1);
            preferences.Delete(StandInsKey);
        }
        Choose(preferences, true);
    }

    private static bool Knows(Preferences preferences, Invitation invitation) =>
        Find(preferences) is { } known && (known == invitation || known with { Word = "" } == invitation);

    public static Invitation? Find(Preferences preferences) => Invitation.Read(preferences.GetText(InvitationKey));
    public static Invitation? FindChosen(Preferences preferences) => preferences.GetInt(ChosenKey) > 0 ? Find(preferences) : null;

    /// <summary>Whoever turns away from a server that hasn't let her in yet finds the former one in its place.</summary>
    public static void Choose(Preferences preferences, bool friends)
    {
        preferences.Set(ChosenKey, friends ? 1 : 0);
        if (friends || ReadAll(preferences, FormerKey) is not [var former, .. var standIns]) return;
        preferences.Set(InvitationKey, former.ToString());
        Remember(preferences, former, standIns);
        Accept(preferences);
    }

    /// <summary>Other servers of the same world.</summary>
    public static Invitation[] FindStandIns(Preferences preferences) => ReadAll(preferences, StandInsKey);

    /// <param name="server">that they stand in for; another may have been chosen meanwhile</param>
    public static void Remember(Preferences preferences, Invitation server, IEnumerable<Invitation> standIns)
    {
        if (Find(preferences) == server) preferences.Set(StandInsKey, string.Join(' ', standIns));
    }

    private static Invitation[] ReadAll(Preferences preferences, string key) =>
        [.. preferences.GetText(key).Split(' ').Select(Invitation.Read).OfType<Invitation>()];

    /// <summary>Until it has let the player in, the sign-in shows it, whomever the server remembers.</summary>
    public static bool IsNew(Preferences preferences) => preferences.GetInt(NewKey) > 0 && FindChosen(preferences) is not null;

    public static void Accept(Preferences preferences)
    {
        preferences.Delete(NewKey);
        preferences.Delete(FormerKey);
    }
}
