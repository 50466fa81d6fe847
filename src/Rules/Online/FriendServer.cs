namespace Emberwild.Game;

/// <summary>The friend's server that this computer was invited to, beside those of its own. What is chosen counts from the next start of the game.</summary>
public static class FriendServer
{
    private const string InvitationKey = "Invitation", ChosenKey = "PlaysAtFriends", NewKey = "InvitationIsNew", StandInsKey = "StandIns";

    /// <summary>An invitation that is known already changes nothing, nor does an older one without a word.</summary>
    public static void Invite(Preferences preferences, Invitation invitation)
    {
        if (Find(preferences) is { } known && (known == invitation || known with { Word = "" } == invitation)) return;
        preferences.Set(InvitationKey, invitation.ToString());
        preferences.Set(NewKey, 1);
        preferences.Delete(StandInsKey);
        Choose(preferences, true);
    }

    public static Invitation? Find(Preferences preferences) => Invitation.Read(preferences.GetText(InvitationKey));
    public static Invitation? FindChosen(Preferences preferences) => preferences.GetInt(ChosenKey) > 0 ? Find(preferences) : null;
    public static void Choose(Preferences preferences, bool friends) => preferences.Set(ChosenKey, friends ? 1 : 0);

    /// <summary>Other servers of the same world.</summary>
    public static Invitation[] FindStandIns(Preferences preferences) =>
        [.. preferences.GetText(StandInsKey).Split(' ').Select(Invitation.Read).OfType<Invitation>()];
    public static void Remember(Preferences preferences, IEnumerable<Invitation> standIns) => preferences.Set(StandInsKey, string.Join(' ', standIns));

    /// <summary>Until the player has set off, the sign-in shows it, whomever the server remembers.</summary>
    public static bool IsNew(Preferences preferences) => preferences.GetInt(NewKey) > 0 && FindChosen(preferences) is not null;
    public static void Accept(Preferences preferences) => preferences.Delete(NewKey);
}
