/*
 * Checks the translated texts themselves, the keys that the source code uses, and the helpers that
 * look up, fill, shorten and reveal texts. The checks of texts and keys gather all offenders
 * before they assert, so one run lists them together. LocalizeText is called statically but
 * answers for the world that is entered, so tests of it build a world, give it texts where they
 * need them and enter it before the first call.
 */
using System.Text.RegularExpressions;

namespace Emberwild.Game.Tests;

public partial class TextTests
{
    [Fact]
    public void Every_text_stands_in_both_languages_with_the_same_places_for_values()
    {
        // Duplicates have to be counted on the raw rows, because Content.Texts holds one entry for
        // each key and can't show them.
        var wrong = Content.TextRows().CountBy(static row => row.Raw("key")).Where(static key => key.Value > 1).Select(static key => $"{key.Key}: stands there twice").ToList();
        foreach (var (key, (ko, en)) in Content.Texts())
        {
            if (ko.Length == 0 || en.Length == 0) wrong.Add($"{key}: one language is empty");
            // Takes out all well-formed places and looks for braces that remain. In "{0:P0} {1"
            // the first place goes and the brace before the 1 is left over.
            if (Place().Replace(ko + en, "").IndexOfAny(['{', '}']) >= 0) wrong.Add($"{key}: a stray brace");
            // Compared as sets of numbers, so order, repetition and format are free: "{0:P0} of
            // {1}" agrees with "{1}: {0}", but not with "{0}".
            if (!Places(ko).SetEquals(Places(en))) wrong.Add($"{key}: the languages show different values");
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
        static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(m => m.Groups[1].Value)];
    }

    /// <summary>Without quotes a comma ends the text, and the other language shows the rest of it.</summary>
    [Fact]
    public void No_text_ends_at_a_comma()
    {
        // Adds one more column to the header, which catches whatever a row has too much. Under
        // key,ko,en,beyond the row A,가,Hi, you puts " you" into beyond, while a quoted "Hi, you"
        // leaves it empty. The header must end in a line break, since Insert throws at position
        // -1.
        var cut = from file in Directory.GetFiles(Path.Combine(Content.Assets, "texts"), "*.csv")
                  let text = File.ReadAllText(file)
                  from row in CsvReader.Parse(text.Insert(text.IndexOf('\n'), ",beyond"))
                  where row.TextOrEmpty("beyond").Length > 0
                  select row.Raw("key");
        Assert.Empty(cut);
    }

    /// <summary>
    /// Goes through the source files with KeyInCode. It finds literals that directly follow one of
    /// the listed calls, and any literal with Korean letters unless a dollar sign stands before it.
    /// A key put together at run time isn't found.
    /// </summary>
    [Fact]
    public void Every_key_in_the_code_has_its_text()
    {
        var texts = Content.Texts();
        string sources = Path.Combine(Content.Assets, "../src/Game");
        // The match is source code, so Unescape turns a written \n into the line break that the
        // key really holds. A key without a slash is looked up under Script/, just as Translate
        // does it.
        var missing = from file in Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories)
                      from match in KeyInCode().Matches(File.ReadAllText(file))
                      let key = Regex.Unescape(match.Groups["key"].Value)
                      where !texts.ContainsKey(key.Contains('/') ? key : "Script/" + key)
                      select $"{Path.GetFileName(file)}: {key}";
        Assert.Empty(missing.Distinct());
    }

    /// <summary>
    /// Two worlds are loaded alike and only one changes its language, which shows that the language
    /// belongs to the world and not to the process.
    /// </summary>
    [Fact]
    public void Texts_follow_the_language_of_their_world_and_tell_of_its_change()
    {
        using World one = Content.NewWorld(), other = Content.NewWorld();
        foreach (var world in (World[])[one, other]) world.Finish(Localization.LoadAsync);
        using var entered = one.Enter();
        // Taken before the three calls below. Only the first of them may raise it: English again
        // changes nothing, and Klingon is unknown and leaves English in place.
        int before = one.Screen.Language;

        Assert.Equal("골드", LocalizeText.GetText("Item/NAME_700001"));
        LocalizeText.SetLanguage("English");
        LocalizeText.SetLanguage("English");
        LocalizeText.SetLanguage("Klingon");
        Assert.Equal("Gold", LocalizeText.GetText("Item/NAME_700001"));
        Assert.Equal(before + 1, one.Screen.Language);
        using (other.Enter()) Assert.Equal("골드", LocalizeText.GetText("Item/NAME_700001"));
    }

    [Fact]
    public void A_missing_text_shows_its_key()
    {
        // Only terms given here exist in this world, so a key such as NONE is certain to be
        // missing.
        using var world = WorldWith("key,ko,en\nScript/HELLO,안녕 {0},Hello {0}\nScript/BAD,{0,{1}\nScript/RATE,{0:P0} {1:#\\,#0},x\nUI/Ok,네,Yes");
        using var entered = world.Enter();
        Assert.Equal("안녕 {0}", LocalizeText.Translate("HELLO"));
        // Translate puts Script/ before a key without a slash, and a missing text shows that full
        // key. A key with a slash is taken as it is.
        Assert.Equal("Script/NONE", LocalizeText.Translate("NONE"));
        Assert.Equal("UI/None", LocalizeText.Translate("UI/None"));
        Assert.Equal("네", LocalizeText.GetText("UI/Ok"));
        // GetText adds no prefix, so HELLO isn't found although Script/HELLO exists, and the key
        // comes back unchanged.
        Assert.Equal("HELLO", LocalizeText.GetText("HELLO"));
        Assert.Equal("", LocalizeText.Translate("") + LocalizeText.GetText(""));
        Assert.Equal("안녕 Rowan", LocalizeText.Format("HELLO", "Rowan"));
        // Without values the place stays visible instead of causing a format error.
        Assert.Equal("안녕 {0}", LocalizeText.Format("HELLO"));
    }

    [Fact]
    public void Numbers_and_times_read_the_same_everywhere()
    {
        using var world = new World { SystemTime = () => DateTimeOffset.UnixEpoch };
        using var entered = world.Enter();
        Assert.Equal("25% 1,234 1.5 2026-01-31 00:00:00", LocalizeText.Fill("{0:P0} {1:#,#0} {2} {3}", 0.25f, 1234, 1.5, new DateTime(2026, 1, 31)));
        // Plain interpolation formats by the current culture, so this line also fails if that
        // culture writes percentages or thousands differently from Fill.
        Assert.Equal("25% 1,234", $"{0.25:P0} {1234:#,#0}");
        // The flag asks for one decimal. The unit is chosen before rounding: 999999 is still below
        // a million, so it becomes 999.999K and is then shown as 1000.0K, not as 1.0M.
        Assert.Equal(["999", "1.5K", "2M", "1000.0K", "3T"], new[]
        {
            NumberFormat.ToShortString(999, false), NumberFormat.ToShortString(1500, true), NumberFormat.ToShortString(2400000, false),
            NumberFormat.ToShortString(999999, true), NumberFormat.ToShortString(3e12f, false),
        });
    }

    /// <summary>
    /// The first text names every unit from the largest one down, zeros included, and the second
    /// stops after two. 90061 seconds are 86400 + 3600 + 60 + 1, hence 1d 1h 1m 1s and 1d 1h.
    /// </summary>
    [Theory]
    [InlineData(59, "59s", "59s")]
    [InlineData(60, "1m 0s", "1m 0s")]
    [InlineData(3600, "1h 0m 0s", "1h 0m")]
    [InlineData(90061, "1d 1h 1m 1s", "1d 1h")]
    public void Remaining_times_begin_with_their_largest_unit(int seconds, string all, string two)
    {
        using var world = Content.NewWorld();
        world.Finish(Localization.LoadAsync);
        using var entered = world.Enter();
        LocalizeText.SetLanguage("English");
        Assert.Equal(all, UIUtils.GetRemainTimeText(seconds * TimeSpan.TicksPerSecond));
        Assert.Equal(two, UIUtils.GetTimeSpanText(seconds * TimeSpan.TicksPerSecond));
    }

    /// <summary>
    /// The length counts visible characters only, and tags cost nothing. A cut inside a tag closes
    /// it again: one character of &lt;b&gt;ab&lt;/b&gt; gives &lt;b&gt;a&lt;/b&gt;. With nothing
    /// shown, the tags vanish as well. A count beyond the end returns the whole text, and an
    /// opening bracket that never closes doesn't break it.
    /// </summary>
    [Theory]
    [InlineData("Hello", 5, 2, "He")]
    [InlineData("<b>ab</b>", 2, 1, "<b>a</b>")]
    [InlineData("<b>ab</b>", 2, 2, "<b>ab</b>")]
    [InlineData("<b><i>a</i></b>", 2, 1, "<b><i>a</i></b>")]
    [InlineData("<color=#123456>ab</color>c", 3, 1, "<color=#123456>a</color>")]
    [InlineData("a<b", 1, 9, "a<b")]
    [InlineData("</b>a", 1, 1, "</b>a")]
    [InlineData("<b>a</b>", 1, 0, "")]
    public void Typed_out_texts_are_well_formed_at_every_length(string text, int length, int shown, string part)
    {
        Assert.Equal(length, DialogueTextUtil.GetTextLength(text));
        Assert.Equal(part, DialogueTextUtil.GetRevealedText(text, shown));
    }

    /// <summary>
    /// The world must be entered while the terms are added, as LocalizeText.Texts belongs to the
    /// entered one. It is left again on return, so the caller has to enter it and dispose of it.
    /// </summary>
    private static World WorldWith(string terms)
    {
        var world = new World();
        using (world.Enter()) LocalizeText.Texts.Add(CsvReader.Parse(terms));
        return world;
    }

    /// <summary>
    /// Group 1 is the number alone, so {0:P2} counts as place 0. Something like {name} doesn't
    /// match and is reported as a stray brace.
    /// </summary>
    [GeneratedRegex(@"\{(\d+)[^{}]*\}")] private static partial Regex Place();

    /// <summary>What is looked up by name, and every Korean sentence: they are keys.</summary>
    [GeneratedRegex(@"(?:(?:LocalizeText\.\w+|GameUtils\.(?:Say|Refuse)|\bT)\(""(?<key>[^""{]+)"")|(?<!\$)""(?<key>[^""]*[가-힣][^""]*)""")]
    private static partial Regex KeyInCode();
}
