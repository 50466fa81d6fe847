/*
 * Holds a list of features without duplicates and stores it by name rather than by number.
 * FromJson adds through AddOpenedContent as well, which keeps out repeats; SHOWING isn't stored.
 */
namespace Emberwild.Game;

/// <summary>The features whose opening the player has been told of.</summary>
public sealed class ContentsTutoSaved
{
    private readonly List<EContents> opened = [];

    public IReadOnlyList<EContents> LIST_OPENCONTENT => opened;

    /// <summary>Such a notice is on the screen.</summary>
    public bool SHOWING { get; set; }

    public bool IsContentOpened(EContents contents) => opened.Contains(contents);

    public void AddOpenedContent(EContents contents)
    {
        if (!IsContentOpened(contents)) opened.Add(contents);
    }

    public Json ToJson()
    {
        var json = Json.Object();
        json["opendarray"] = Json.Array(opened.Select(static contents => (Json)contents.ToString()));
        return json;
    }

    public void FromJson(Json json)
    {
        // Unknown names and None are skipped. The list isn't cleared first, so features already in
        // it stay.
        foreach (var name in json["opendarray"])
            if (EnumUtils.TryParse(name.AsText, out EContents contents) && contents != EContents.None) AddOpenedContent(contents);
    }
}
