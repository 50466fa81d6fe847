/*
 * Reads ui/theme.json once, in the constructor, into dictionaries of fonts, colours, text styles,
 * motions and sound ids, and then answers lookups by name. The order of reading matters: a style
 * resolves its fonts and colours while it is read, so those two come first. Lookups of unknown
 * names end in Find, which logs an error and returns a fallback, whereas a style with an unknown
 * font stops the loading.
 */
using SkiaSharp;
using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>
/// What the interface looks and sounds like, by name. A name that doesn't exist
/// gives something harmless and an error, which fails the tests.
/// </summary>
public sealed class Theme : IDisposable
{
    private readonly Dictionary<string, FontFace> fonts = [];
    private readonly Dictionary<string, SKColor> colours = [];
    private readonly Dictionary<string, TextStyle> styles = [];
    private readonly Dictionary<string, Motion> motions = [];
    private readonly Dictionary<string, string> sounds = [];
    private readonly Log log;

    /// <exception cref="IOException">A file is missing.</exception>
    /// <exception cref="FormatException">The theme can't be understood.</exception>
    public Theme(GameFiles files, Log log)
    {
        this.log = log;
        // Looks in the dictionary only when asked, so it can be made before the colours are read.
        // An unknown name gives null here, without an error.
        Typesetter = new Typesetter(name => colours.TryGetValue(name, out var colour) ? colour : null);
        var json = Json.Parse(File.ReadAllText(files.Asset("ui/theme.json")));
        foreach (var (name, font) in json["fonts"].Members) fonts[name] = new FontFace(files.Asset("ui/" + font["file"].AsText));
        // A colour may name another one, but only one that was read before it; otherwise Find logs
        // an error and it becomes white.
        foreach (var (name, colour) in json["colors"].Members) colours[name] = ReadColour(colour);
        foreach (var (name, style) in json["text"].Members) styles[name] = ReadStyle(style, json["fonts"]);
        // Style evaluates its fallback, the first style, on each call, even for a known name, and
        // First throws on an empty dictionary.
        if (styles.Count == 0) throw new FormatException("The theme has no text styles.");
        foreach (var (name, motion) in json["motion"].Members) motions[name] = Engine.Motion.Read(motion);
        foreach (var (name, id) in json["sound"].Members) sounds[name] = id.AsText;
    }

    /// <summary>The world's theme. Whoever asks before there is one gets the game's.</summary>
    public static Theme Of(World world)
    {
        if (world.Find<Theme>() is null) InterfaceKit.Serve(world, GameFiles.Find());
        return world.Get<Theme>();
    }

    public Typesetter Typesetter { get; }

    public IEnumerable<string> Colours => colours.Keys;
    public IEnumerable<string> Styles => styles.Keys;

    public SKColor Colour(string name) => Engine.Colour.TryRead(name, out var colour) ? colour : Find(colours, name, "colour", SKColors.White);

    public TextStyle Style(string name) => Find(styles, name, "text style", styles.Values.First());
    public Motion Motion(string name) => Find(motions, name, "motion", Engine.Motion.None);

    public string Sound(string name) => Find(sounds, name, "sound", "");

    private T Find<T>(Dictionary<string, T> among, string name, string kind, T otherwise)
    {
        if (among.TryGetValue(name, out var found)) return found;
        log.Error($"The theme has no {kind} \"{name}\"");
        return otherwise;
    }

    /// <summary>
    /// A colour left out becomes fully transparent without an error, so a style need not give an
    /// outline or shadow colour.
    /// </summary>
    private SKColor ReadColour(Json colour) => colour.IsNull ? SKColor.Empty : Colour(colour.AsText);

    private FontFace Font(string name) => fonts.GetValueOrDefault(name) ?? throw new FormatException($"The theme has no font \"{name}\".");

    private TextStyle ReadStyle(Json style, Json fontList)
    {
        string font = style["font"].AsText;
        // The font's own entry names its fallback, which must be a loaded font too, or Font
        // throws.
        return new TextStyle(Font(font), Font(fontList[font]["fallback"].AsText), style["size"].AsFloat, style["lineHeight"].AsFloat,
            ReadColour(style["color"]), ReadColour(style["outline"]), style["outlineWidth"].AsFloat, ReadColour(style["shadow"]), style["shadowY"].AsFloat);
    }

    public void Dispose() { foreach (var font in fonts.Values) font.Dispose(); }
}
