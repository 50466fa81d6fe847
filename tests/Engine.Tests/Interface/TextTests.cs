/*
 * Tests how marked text is measured, which fonts are chosen, how labels break and shrink, and how
 * the theme answers wrong names. Most checks compare widths measured by the theme's Typesetter, so
 * they need no picture and no exact font metrics. The world stays entered from the constructor to
 * Dispose, and what it logs meanwhile is gathered in a list.
 */
using SkiaSharp;
using Emberwild.Engine;

namespace Emberwild.Engine.Tests;

public sealed class TextTests : IDisposable
{
    private readonly World world = new();
    private readonly Theme theme;
    private readonly World.Entry entered;
    private readonly List<string> errors = [];

    public TextTests()
    {
        // Subscribed before the theme is fetched, so that complaints from loading it are counted
        // too.
        world.Log.Written += (level, text) => errors.Add(text);
        theme = Theme.Of(world);
        entered = world.Enter();
    }

    public void Dispose()
    {
        entered.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// Measured without a limit on the width, so the text stays on one line and X is its full
    /// length. With plain, tags count as ordinary letters.
    /// </summary>
    private float Width(string text, string style = "label", bool plain = false) =>
        theme.Typesetter.Measure(text, new TextFormat(theme.Style(style)) { Plain = plain }).X;

    [Theory]
    [InlineData("a <color=#FF0000>b <color=yellow>c</color></color> d", "a b c d")]
    [InlineData("<COLOR=red>ab</COLOR>", "ab")]
    [InlineData("<color=red>never closed", "never closed")]
    [InlineData("1 < 2 and <3", "1 < 2 and <3")]
    [InlineData("<wolf> </b> <color=nothing>", "<wolf> </b> <color=nothing>")]
    [InlineData("<size=50%>ab</size><i>c</i>", "<size=50%>ab</size>c")]
    public void Known_tags_take_no_room_and_all_else_shows(string marked, string same) => Assert.Equal(Width(same), Width(marked), 0.01f);

    /// <summary>
    /// Read as a tag, the text is a single x; read plainly, it is eight characters wide.
    /// </summary>
    [Fact]
    public void Players_cannot_write_tags() => Assert.True(Width("<b>x</b>", plain: true) > 3 * Width("<b>x</b>"));

    [Theory]
    [InlineData("골드 쀍", true)]       // the syllable is missing in the first font
    [InlineData("골드 자루", false)]
    [InlineData("골드·", false)]        // a missing sign doesn't matter
    public void A_name_with_a_missing_syllable_is_set_in_one_font(string name, bool other)
    {
        // Dividing by the font size makes the two styles comparable. If the label's font lacks a
        // syllable, the whole name moves to the other font and both quotients agree; if just that
        // syllable moved, the remaining ones would keep them apart.
        float inOther = Width(name, "body") / theme.Style("body").Size, own = Width(name) / theme.Style("label").Size;
        Assert.Equal(other, MathF.Abs(inOther - own) < 0.001f);
    }

    /// <summary>Which scripts a computer has differs. A question mark stands only for what none of its fonts has.</summary>
    [Theory]
    [InlineData("ü")]
    [InlineData("Ж")]
    [InlineData("你")]
    [InlineData("\uFFFF")]
    public void Foreign_letters_come_from_the_computers_fonts(string letter)
    {
        var fonts = SKFontManager.Default;
        // Asks the computer itself, so the expectation fits whichever fonts are installed.
        // letter[0] is one UTF-16 unit, so letters beyond the basic plane can't be added to the
        // cases.
        bool known = fonts.GetFontFamilies().Any(family => new SKFont(fonts.MatchFamily(family)).ContainsGlyph(letter[0]));
        // A letter no font has is replaced by a question mark and is therefore exactly as wide as
        // one.
        Assert.All(["label", "body"], style => Assert.Equal(known, Width(letter, style) != Width("?", style)));
    }

    [Fact]
    public void Letters_come_from_plain_fonts_rather_than_from_those_of_symbols() =>
        Assert.Equal(["Noto Sans", "Noto Sans CJK SC", "WenQuanYi Zen Hei", "Symbola", "Noto Color Emoji"],
            SystemFonts.InOrder(["Symbola", "Noto Color Emoji", "WenQuanYi Zen Hei", "Noto Sans CJK SC", "Noto Sans"]));

    [Theory]
    [InlineData("label", "Meriselle of the Lake", 170, 1, 0.78f, 1)]                  // shrinks
    [InlineData("label", "Meriselle of the Lake and the Seven Winds", 170, 1, 0.78f, 0.78f)]  // ends in dots
    [InlineData("body", "The wind smells of new eggs today, and of rain!", 170, 3, 1, 1)]
    [InlineData("body", "Donaudampfschifffahrtsgesellschaft", 170, 2, 0.78f, 0.78f)]
    public void Texts_stay_within_their_width(string style, string text, float width, int lines, float least, float most)
    {
        var label = new Label(style, text) { Box = Box.At(0, 0, width) };
        // Lays the label out in a space of 500 x 500, wider than its own box, so the limit that
        // counts is the box's width.
        label.LayIn(500, 500);
        Assert.Equal(lines, label.Block.Lines);
        Assert.InRange(label.Block.Bounds.Width, width * 0.5f, width + 0.6f);
        // Zoom 1 is the full size and 0.78 the smallest allowed. A range from 0.78 to 1 accepts
        // any shrinking, while equal ends demand exactly that size: the long word without spaces
        // has to reach 0.78 and still breaks into two lines.
        Assert.InRange(label.Block.Zoom, least, most);
    }

    [Fact]
    public void Centred_sentences_break_into_lines_of_similar_length()
    {
        const string text = "Gold sacks hold at most five billion coins, spend a little";
        float alone = Width(text, "body");
        var label = new Label("body", text) { Align = 0.5f, Box = Box.At(0, 0, alone * 0.9f) };
        label.LayIn(2000, 500);
        Assert.Equal(2, label.Block.Lines);
        // Bounds is as wide as the longest line. Filling the first line as far as it goes would
        // take up to 0.9 of the whole length; even lines take about half each.
        Assert.InRange(label.Block.Bounds.Width, alone * 0.45f, alone * 0.62f);
    }

    [Fact]
    public void Labels_ask_again_when_the_language_changes_and_rows_follow()
    {
        string language = "Gold";
        var label = new Label("label", () => language);
        var sleeping = new Label("label", () => language) { Active = false };
        var row = new Row { Box = Box.At(0, 0), Children = { label, sleeping } };
        var canvas = new Canvas("c", DrawOrder.Overlay) { Children = { row } };
        world.Root.Children.Add(canvas);
        canvas.EnsureLayout();
        float before = row.Width;
        language = "골드 자루 하나";
        // The labels hold a function, not a text. Changing the variable doesn't tell them
        // anything, so this call makes them ask again, and the inactive one must not be left with
        // the old language.
        world.Screen.LanguageChanges();
        canvas.EnsureLayout();
        Assert.Equal((language, language), (label.Text, sleeping.Text));
        Assert.True(row.Width > before * 1.5f);
    }

    [Fact]
    public void A_wrong_name_is_harmless_but_logged()
    {
        Assert.NotNull(theme.Style("heeding"));
        theme.Colour("goold");
        theme.Motion("popupOpne");
        // One entry for each wrong name. An exact count also shows that setting up the theme
        // logged nothing.
        Assert.Equal(3, errors.Count);
    }
}
