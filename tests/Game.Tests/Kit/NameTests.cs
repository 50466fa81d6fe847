/*
 * Checks texts and numbers in the game's source against the assets they refer to. The first test
 * reads the source files as plain text, picks names out with the three patterns at the end of the
 * class and looks them up in the loaded theme and sprites. The second reads the constants of Sizes
 * and Space by reflection and compares them with theme.json. A new way of writing a name in the
 * code is checked only if a pattern matches it.
 */
using System.Text.RegularExpressions;

namespace Emberwild.Game.Tests;

/// <summary>Names of pictures, styles and colours are texts in the code: a slip shows here, not on the player's screen.</summary>
public partial class NameTests
{
    private static readonly string Sources = Path.Combine(Content.Assets, "../src/Game");

    [Fact]
    public void Every_picture_style_and_colour_named_in_the_code_exists()
    {
        using var world = Content.NewWorld();
        var (theme, sprites) = (Theme.Of(world), Sprites.Of(world));
        var (styles, colours) = (theme.Styles.ToHashSet(), theme.Colours.ToHashSet());
        // Slips are gathered over all files and checked once at the end, so one failing run lists
        // them all with their file names.
        var wrong = new List<string>();
        foreach (string file in Directory.EnumerateFiles(Sources, "*.cs", SearchOption.AllDirectories))
        {
            string code = File.ReadAllText(file);
            void Check(Regex pattern, Func<string, bool> exists) =>
                wrong.AddRange(pattern.Matches(code).Select(m => m.Groups[1].Value).Where(name => !exists(name)).Select(name => $"{Path.GetFileName(file)}: {name}"));
            // A text counts as a picture name if a known prefix is followed by a capital, as in
            // IconEgg. Texts opened by $ or @ are passed over.
            Check(Picture(), name => sprites.Find(name) is not null);
            Check(Style(), styles.Contains);
            Check(Colour(), colours.Contains);
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void Measures_in_the_code_are_those_of_the_theme()
    {
        var theme = Services.Json.Parse(File.ReadAllText(Path.Combine(Content.Assets, "ui/theme.json")));
        foreach (var (type, part) in ((Type, string)[])[(typeof(Sizes), "size"), (typeof(Space), "space")])
            foreach (var field in type.GetFields())
            {
                // Only the first letter changes: a field RowGap is looked up as rowGap.
                string name = char.ToLowerInvariant(field.Name[0]) + field.Name[1..];
                var measure = theme[part][name];
                // Where the theme gives an array, its first number counts. The public fields must
                // be float constants: GetRawConstantValue throws for a field that isn't constant,
                // and the cast throws for an int.
                Assert.Equal(measure.Kind == Services.JsonKind.Array ? measure[0].AsFloat : measure.AsFloat, (float)field.GetRawConstantValue()!);
            }
    }

    // A name that goes on behind its quotes is only the first half.
    [GeneratedRegex(@"(?:new (?:Picture|Panel|Button|SwitchButton)\(|[^\w$@])""((?:Icon|Btn|Badge|Card|Frame|Slot|Panel|Shop)[A-Z]\w*)""(?!\s*\+|\.)")] private static partial Regex Picture();
    [GeneratedRegex(@"new Label\(""(\w+)""(?!\s*\+)")] private static partial Regex Style();
    /// <summary>
    /// An optional condition may stand before the name: both Tint = "gold" and Tint = on ? "gold"
    /// yield gold.
    /// </summary>
    [GeneratedRegex(@"\b(?:Colour|Tint) = (?:[^;,{}""]*\? )?""(\w+)""(?!\s*\+)")] private static partial Regex Colour();
}
