namespace Emberwild.Game;

/// <summary>A picture that players can show beside their name.</summary>
public sealed class Portrait(CsvRow row)
{
    public readonly int id = row.Int("id");
    public readonly string name = row.Text("loc_name");
    public readonly string icon_img = row.TextOrEmpty("icon_img");
    public readonly EPortraitCondition get_con_type = row.Enum<EPortraitCondition>("get_con_type");
    public readonly string get_con_typeStr = row.Text("get_con_type");
    public readonly int get_con_id = row.Optional("get_con_id", row.IntOr0);
    public readonly int get_con_evol = row.Optional("get_con_evol", row.IntOr0);
    public readonly int get_con_count = row.Optional("get_con_count", row.IntOr0);

    /// <summary>1 keeps it out of the list to choose from.</summary>
    public readonly int hide = row.Optional("hide", row.IntOr0);

    public readonly string desc = row.Text("loc_desc");
    public readonly string tooltip = row.Text("loc_tooltip");
}
