/*
 * Extends an item by a level and its table row: name, description and rank are read from the row,
 * and only the level is added to the stored form.
 */
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A thing with a level and a rank: equipment or a relic.</summary>
public abstract class Artifact(ArtifactInfo row, EItemType itype) : Item(row.id, 1, itype)
{
    public int Lv { get; set; } = 1;
    /// <summary>
    /// Fixed at construction. FromJson may replace Id but not this row, so make the object from the
    /// row of the stored id first.
    /// </summary>
    public ArtifactInfo TableInfo { get; } = row;
    public ERank Rank => TableInfo.rank;

    public string GetLevelText() => $"Lv.{Lv}";
    public string GetName() => LocalizeText.GetText(TableInfo.name);
    public string GetNameWithLevel() => $"{GetName()} {GetLevelText()}";
    public string GetDesc() => LocalizeText.GetText(TableInfo.desc);
    public SKColor GetRankColor() => UISpriteName.GetRankColor(Rank);

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["Lv"] = Stored.Text(Lv);
        return json;
    }

    public override void FromJson(Json json)
    {
        Lv = json["Lv"].AsInt;
        base.FromJson(json);
    }
}
