/*
 * Checks the word filter, the player's settings and the encrypted texts, each on its own. The
 * filter and the secrets are built directly, while the settings need a NewPlayer before
 * SettingData.Instance is used. The secrets also need a real key file, which lives in a temporary
 * folder.
 */
namespace Emberwild.Game.Tests;

public class SettingTests
{
    /// <summary>
    /// Case doesn't matter, and each covered letter becomes one heart. In "xabcx" the word ABC must
    /// win over ab, or the c would stay visible. "ABAABAAB" is covered as aba, aba and ab, and the
    /// empty word must match nothing.
    /// </summary>
    [Theory]
    [InlineData("xabcx", true, "x♡♡♡x")]
    [InlineData("Ab bAd", true, "♡♡ ♡♡♡")]
    [InlineData("ABAABAAB", true, "♡♡♡♡♡♡♡♡")]
    [InlineData("acb", false, "acb")]
    [InlineData("", false, "")]
    public void Bad_words_are_covered_the_longest_first(string text, bool found, string expected)
    {
        var filter = new WordFilter();
        foreach (string word in (string[])["ab", "ABC", "Bad", "aba", ""]) filter.AddWord(word);
        Assert.Equal(found, filter.Filter(text, out string filtered));
        Assert.Equal(expected, filtered);
    }

    [Fact]
    public void Settings_begin_with_everything_on_and_keep_what_was_chosen()
    {
        using var player = new NewPlayer();
        var settings = SettingData.Instance;
        settings.Set(PrefsKeys.bgm, false);
        settings.SyncUserSetting();
        Assert.Equal((false, true, true, 60), (settings.GetBool(PrefsKeys.bgm), settings.GetBool(PrefsKeys.sfx), settings.UseHitVFX, settings.GetInt(PrefsKeys.frame)));
        settings.Set(PrefsKeys.HitVfx, false);
        settings.Set(PrefsKeys.frame, 30);
        settings.SyncUserSetting();
        Assert.Equal((false, 30), (settings.UseHitVFX, settings.GetInt(PrefsKeys.frame)));
    }

    [Fact]
    public void Secret_texts_can_be_read_by_their_own_installation_only()
    {
        using var folder = new TemporaryFolder();
        string file = folder.At("keys");
        var preferences = new Preferences();
        var secrets = new SecurePrefs(preferences, file);
        secrets.SetString("dragons", "용 12");
        secrets.SetString("empty", "");
        // Names are told apart by case, and a stored empty text reads like a missing one, so the
        // default comes back. A second object with the same key file can read the text, but one
        // with another file can't.
        Assert.Equal(("용 12", "none", "none"), (secrets.GetString("dragons", ""), secrets.GetString("Dragons", "none"), secrets.GetString("empty", "none")));
        Assert.Equal("용 12", new SecurePrefs(preferences, file).GetString("dragons", ""));
        Assert.Equal("none", new SecurePrefs(preferences, file + "2").GetString("dragons", "none"));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

        // The same names, but keys that don't fit: what stands there can't be decoded.
        string[] lines = File.ReadAllLines(file);
        File.WriteAllText(file, string.Join('\n', lines[0], new string('0', 32), lines[2]));
        Assert.Equal("none", new SecurePrefs(preferences, file).GetString("dragons", "none"));
        // Nor is there anything to find with keys that are damaged.
        File.WriteAllText(file, string.Join('\n', lines[0], lines[1], new string('?', 16)));
        Assert.Equal("none", new SecurePrefs(preferences, file).GetString("dragons", "none"));
    }
}
