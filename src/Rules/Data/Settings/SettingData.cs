namespace Emberwild.Game;

/// <summary>The player's choices on this computer, and the words she had better not use.</summary>
public sealed class SettingData : ZelmarData<SettingData>
{
    private const int DefaultFrameRate = 60;

    private readonly WordFilter words = new();

    private Preferences Preferences => World.Get<Preferences>();

    /// <summary>Whether shots sparkle where they hit.</summary>
    public bool UseHitVFX { get; set; } = true;

    public override async Task InitializeAsync()
    {
        foreach (string word in await TableShelf.LoadAsync("TableStringFilter", static row => row.Raw("filter"))) words.AddWord(word);
    }

    public bool GetStringFilter(string text, out string filtered) => words.Filter(text, out filtered);

    /// <summary>Only 1 is on.</summary>
    public bool GetBool(string key) => GetInt(key) == 1;
    public int GetInt(string key) => Preferences.GetInt(key);
    public float GetFloat(string key) => Preferences.GetFloat(key);
    public string GetString(string key) => Preferences.GetText(key);
    public void Set(string key, bool value) => Set(key, value ? 1 : 0);
    public void Set(string key, int value) => Preferences.Set(key, value);
    public void Set(string key, float value) => Preferences.Set(key, value);
    public void Set(string key, string value) => Preferences.Set(key, value);
    public void Delete(string key) => Preferences.Delete(key);

    /// <summary>Puts the choices into effect. What was never chosen gets its first value.</summary>
    public void SyncUserSetting()
    {
        foreach (string key in (ReadOnlySpan<string>)[PrefsKeys.HitVfx, PrefsKeys.bgm, PrefsKeys.sfx])
            if (!Preferences.Has(key)) Set(key, true);
        if (GetInt(PrefsKeys.frame) <= 0) Set(PrefsKeys.frame, DefaultFrameRate);
        Set(PrefsKeys.SelectLanguageKOR, LocalizeText.Texts.Language == Localization.Korean);

        UseHitVFX = GetBool(PrefsKeys.HitVfx);
        if (World.Find<Sounds>() is { } sounds) (sounds.MusicMuted, sounds.EffectsMuted) = (!GetBool(PrefsKeys.bgm), !GetBool(PrefsKeys.sfx));
        if (World.Find<SystemInfo>() is { } system) system.FrameRate = GetInt(PrefsKeys.frame);
    }
}
