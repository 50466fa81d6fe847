/*
 * Fills the settings screen before it starts and carries each choice out. OnPreStart reads the
 * account, the player and the stored settings into the controls; from then on switches and radio
 * buttons call Choose or their own handler, which store and synchronise at once, so there is no
 * step to confirm. Full screen is the exception: it lives in the system, and the switch is
 * refreshed from there.
 */
namespace Emberwild.Game;

/// <summary>Who is playing, and how the game sounds and looks. Everything applies at once.</summary>
public sealed partial class UISetting : ZelmarUI
{
    private static SettingData Settings => SettingData.Instance;

    public override void OnPreStart()
    {
        var user = UserData.Instance.ThisUser;
        ShowAccount();
        portrait.Icon = PortraitsData.Instance.GetPortraitIconName(user.PortraitID);
        name.Words = UIStatistics.KeeperName;
        serverName.Words = BackendClient.Instance.ServerName;
        version.Text = World.Find<SystemInfo>()?.Version ?? "";
        music.Show(Settings.GetBool(PrefsKeys.bgm));
        effects.Show(Settings.GetBool(PrefsKeys.sfx));
        hitEffects.Show(Settings.GetBool(PrefsKeys.HitVfx));
        // The window has a key of its own for it.
        Repeat(0.25f, () => fullScreen.Show(World.Find<SystemInfo>() is { FullScreen: true }));
        // Two choices stand for every stored number: anything below 60 shows as 30, the rest as
        // 60.
        frameRate.InitialSelect(Settings.GetInt(PrefsKeys.frame) < 60 ? "30" : "60");
        language.InitialSelect($"{BackendClient.Instance.Language}");
        // Attached only after InitialSelect, so showing a stored 45 as 30 can't write 30 back.
        frameRate.OnToggle = static rate => Choose(PrefsKeys.frame, int.Parse(rate, Numbers.Culture));
        language.OnToggle = HandleSelectLanguage;
    }

    private static void Choose(string key, bool on) => Choose(key, on ? 1 : 0);

    /// <summary>
    /// Switches come here too, as 1 or 0.
    /// </summary>
    private static void Choose(string key, int value)
    {
        Settings.Set(key, value);
        Settings.SyncUserSetting();
    }

    private static void HandleSelectLanguage(string language)
    {
        BackendClient.Instance.SaveSelectedLanguage(Enum.Parse<ELanguage>(language));
        Settings.SyncUserSetting();
        // Comes after saving, so the stage is refreshed with the new language already stored.
        // Without a game screen there is nothing to refresh.
        GameManager.Instance.RefUIGame?.RefreshStage();
    }

    /// <summary>
    /// Without a SystemInfo nothing happens, and the repeated check in OnPreStart turns the switch
    /// off again.
    /// </summary>
    private static void HandleFullScreen(bool on)
    {
        if (World.Current.Find<SystemInfo>() is { } system) system.FullScreen = on;
    }

    private static void OnClickShowPolicy() => UIManager.Open<UIPolicyDescPopup>(UIPolicyDescPopup.Template)?.LoadPolicy();
    private static void OnClickShowPersonal() => UIManager.Open<UIPolicyDescPopup>(UIPolicyDescPopup.Template)?.LoadPersonal();
}
