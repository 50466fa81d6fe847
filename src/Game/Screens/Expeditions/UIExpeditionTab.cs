namespace Emberwild.Game;

/// <summary>The way to a land of the map. The one that is listed is larger and framed in its colour.</summary>
public sealed class UIExpeditionTab : Button
{
    private const float Large = 104, Small = 76;

    private readonly Picture iconImage = new();

    public UIExpeditionTab(string name) : base("Slot", name)
    {
        Stretches = true;
        Children.Add(iconImage);
    }

    public void InitTab(EAttr land)
    {
        if (ExpeditionData.GetExpeditionIconName((int)land) is { Length: > 0 } icon) iconImage.Sprite = icon;
        Land = land;
    }

    private EAttr Land { get; set; }

    /// <param name="middle">where it stands</param>
    public void Place(float middle, bool isListed)
    {
        float side = isListed ? Large : Small;
        Sprite = isListed ? UISpriteName.GetStageFrame(Land) : "Slot";
        Box = Box.Around(middle, 130, side, side);
        (iconImage.Box, iconImage.Opacity) = (Box.Centre(0, side * 0.78f), isListed ? 1 : 0.72f);
    }
}
