namespace Emberwild.Game;

/// <summary>The texts of a world in all languages, and the language it shows.</summary>
public sealed class Localization(World world)
{
    public const string Korean = "Korean", English = "English";

    /// <summary>Terms without a category of their own stand under this one.</summary>
    public const string Script = "Script/";

    private static readonly string[] Files = ["screens", "dragons", "stages", "goods", "quests", "neighbours"];
    private static readonly (string Language, string Column)[] Columns = [(Korean, "ko"), (English, "en")];

    private readonly Dictionary<string, Dictionary<string, string>> languages = [];

    // The terms below Script once more by their bare names, so that looking one up builds no string.
    private readonly Dictionary<string, Dictionary<string, string>> scripts = [];

    public string Language { get; private set; } = Korean;

    /// <summary>Loads all texts of the game into the running world. A file that can't be read costs only its own.</summary>
    public static async Task<Localization> LoadAsync()
    {
        var (texts, log) = (LocalizeText.Texts, World.Current.Log);
        var tables = new List<CsvTable>();
        foreach (var (file, reading) in Files.Select(static file => (file, CsvReader.LoadAsync("Texts/" + file))).ToArray())
        {
            try { tables.Add(await reading); }
            catch (Exception e) when (e is IOException or InvalidDataException) { log.Damage($"The texts \"{file}\" can't be read", e); }
        }
        texts.Add([.. tables]);
        return texts;
    }

    /// <summary>Takes tables of terms with a column for each language.</summary>
    public void Add(params ReadOnlySpan<CsvTable> tables)
    {
        foreach (var table in tables) AddTerms(table);
        world.Screen.LanguageChanges();
    }

    private void AddTerms(CsvTable terms)
    {
        foreach (var (language, column) in Columns)
        {
            if (!terms.Columns.Contains(column)) continue;
            if (!languages.ContainsKey(language)) (languages[language], scripts[language]) = ([], []);
            foreach (var row in terms)
            {
                try { Add(language, row.Raw("key"), row.Raw(column)); }
                catch (CsvException e) { world.Log.Damage("A text is missing", e); }
            }
        }
    }

    private void Add(string language, string term, string text)
    {
        languages[language][term] = text;
        if (term.StartsWith(Script, StringComparison.Ordinal)) scripts[language][term[Script.Length..]] = text;
    }

    /// <summary>Does nothing for a language that has no texts.</summary>
    public void SetLanguage(string language)
    {
        if (language == Language || !languages.ContainsKey(language)) return;
        Language = language;
        world.Screen.LanguageChanges();
    }

    /// <summary>The text of a full term, or null.</summary>
    public string? Find(string term) => Find(languages, term);

    /// <summary>The text of a term below <see cref="Script"/>, or null.</summary>
    public string? FindScript(string name) => Find(scripts, name);

    /// <summary>A term shows as this in one of the languages.</summary>
    public bool Says(string term, string text) => text == term || languages.Values.Any(texts => texts.GetValueOrDefault(term) == text);

    private string? Find(Dictionary<string, Dictionary<string, string>> from, string key) =>
        from.TryGetValue(Language, out var texts) && texts.TryGetValue(key, out string? text) && text.Length > 0 ? text : null;
}
