namespace Emberwild.Game;

/// <summary>The player's settings on this computer. All are whole numbers; switches are on at 1.</summary>
public static class PrefsKeys
{
    /// <summary>1 once the others have been written.</summary>
    public const string AlreadyInstalled = "AlreadyInstalled";

    /// <summary>The name of the <see cref="ELoginType"/> that the player chose last. A text, unlike the others.</summary>
    public const string LastLogin = "LAST_LOGIN";

    /// <summary>There once the game has begun on this computer.</summary>
    public const string FirstTime = "EWX_FIRST_TIME";

    /// <summary>There once the player has agreed to the terms.</summary>
    public const string PolicyAgree = "EWX_PolicyAgree";

    public const string HitVfx = "HitVfx";
    public const string bgm = "bgm";
    public const string sfx = "sfx";

    /// <summary>Frames drawn in a second.</summary>
    public const string frame = "frame";

    /// <summary>Which of the kept decks is in use.</summary>
    public const string SelectedDeckType = "SelectedDeckType";

    public const string SelectLanguageKOR = "SelectLanguageKOR";
}
