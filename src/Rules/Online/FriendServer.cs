namespace Emberwild.Game;

/// <summary>
/// The friends' servers that this computer was invited to, beside those of its own: the present one, and others that have let the
/// player in before. What is chosen counts from the next start of the game.
/// </summary>
public static class FriendServer
{
    private const string InvitationKey = "Invitation", ChosenKey = "PlaysAtFriends", NewKey = "InvitationIsNew";
    private const string StandInsKey = "StandIns", OthersKey = "FormerInvitation";
    private const int AtHome = 0, AtFriends = 1, AtFriendsLater = 2;

    /// <summary>
    /// Makes it the present one, which is new unless it has let the player in before. It takes the place of one that never did. An
    /// invitation to the present one that is known already changes nothing, nor does an older one without a word.
    /// </summary>
    public static void Invite(Preferences preferences, Invitation invitation)
    {
        if (Find(preferences) is { } present && (present == invitation || present with { Word = "" } == invitation)) return;
        var all = ReadAll(preferences).Skip(preferences.GetInt(NewKey) > 0 ? 1 : 0).ToList();
        preferences.Delete(NewKey);
        var known = all.Find(one => one[0] with { Word = invitation.Word } == invitation);
        if (known is not null)
        {
            all.Remove(known);
            if (invitation.Word.Length > 0) known[0] = invitation;
        }
        Write(preferences, [known ?? [invitation], .. all]);
        if (known is null) preferences.Set(NewKey, 1);
        Choose(preferences, true);
    }

    public static Invitation? Find(Preferences preferences) => Invitation.Read(preferences.GetText(InvitationKey));
    public static Invitation? FindChosen(Preferences preferences) => preferences.GetInt(ChosenKey) == AtFriends ? Find(preferences) : null;

    /// <summary>The present one first. To the others their invitations lead back.</summary>
    public static Invitation[] FindAll(Preferences preferences) => [.. ReadAll(preferences).Select(static one => one[0])];

    /// <summary>At least one has let the player in.</summary>
    public static bool IsAnyKnown(Preferences preferences) => ReadAll(preferences).Count > (preferences.GetInt(NewKey) > 0 ? 1 : 0);

    /// <summary>Whoever turns away from a server that hasn't let her in yet finds the former one in its place.</summary>
    public static void Choose(Preferences preferences, bool friends)
    {
        preferences.Set(ChosenKey, friends ? AtFriends : AtHome);
        if (!friends && preferences.GetInt(NewKey) > 0 && ReadAll(preferences) is [_, .. { Count: > 0 } others])
        {
            preferences.Delete(NewKey);
            Write(preferences, others);
        }
    }

    /// <summary>This computer can't show there who it is. She plays at home until the game is closed, unless she chooses anew.</summary>
    public static void PutOff(Preferences preferences) => preferences.Set(ChosenKey, AtFriendsLater);

    /// <summary>The game is opened: what was put off the last time counts again.</summary>
    public static void TakeUp(Preferences preferences)
    {
        if (preferences.GetInt(ChosenKey) == AtFriendsLater) Choose(preferences, true);
    }

    /// <summary>Other servers of the same world.</summary>
    public static Invitation[] FindStandIns(Preferences preferences) => Read(preferences.GetText(StandInsKey));

    /// <param name="server">that they stand in for; another may have been chosen meanwhile</param>
    public static void Remember(Preferences preferences, Invitation server, IEnumerable<Invitation> standIns)
    {
        if (Find(preferences) == server) preferences.Set(StandInsKey, string.Join(' ', standIns));
    }

    /// <summary>Until it has let the player in, the sign-in shows it, whomever the server remembers.</summary>
    public static bool IsNew(Preferences preferences) => preferences.GetInt(NewKey) > 0 && FindChosen(preferences) is not null;

    /// <summary>It has let the player in. Where it was before she needn't look for it any more.</summary>
    public static void Accept(Preferences preferences)
    {
        preferences.Delete(NewKey);
        Write(preferences, [.. ReadAll(preferences).DistinctBy(static one => one[0].Fingerprint)]);
    }

    /// <summary>Each with those that stand in for it, and the present one first.</summary>
    private static List<Invitation[]> ReadAll(Preferences preferences) =>
    [
        .. new[] { $"{preferences.GetText(InvitationKey)} {preferences.GetText(StandInsKey)}" }.Concat(preferences.GetText(OthersKey).Split('\n'))
            .Select(Read).Where(static one => one.Length > 0),
    ];

    private static Invitation[] Read(string text) => [.. text.Split(' ').Select(Invitation.Read).OfType<Invitation>()];

    private static void Write(Preferences preferences, List<Invitation[]> all)
    {
        if (all is not [var present, .. var others]) return;
        preferences.Set(InvitationKey, present[0].ToString());
        preferences.Set(StandInsKey, string.Join(' ', present.Skip(1)));
        preferences.Set(OthersKey, string.Join('\n', others.Select(static one => string.Join<Invitation>(' ', one))));
    }
}
