namespace Emberwild.Game;

/// <summary>How many further copies of a relic there are, of those that its next level takes.</summary>
public sealed class RelicGauge : Widget
{
    private readonly Bar bar = new("BarFillBlue");
    private readonly Label text = new("hudSmall") { Align = 0.5f };

    public RelicGauge() => Children.Add([bar, text]);

    public float Zoom { init => text.Zoom = value; }

    /// <param name="glides">the bar follows what has changed; otherwise it stands there at once</param>
    public void Show(Relic relic, bool glides = false)
    {
        int needed = RelicsData.Instance.StackForLevelUp(relic);
        float share = relic.IsMaxLv ? 1 : relic.Stack / (float)needed;
        bar.FillSprite = relic.IsMaxLv ? "BarFillGold" : share >= 1 ? "BarFillGreen" : "BarFillBlue";
        text.Text = relic.IsMaxLv ? LocalizeText.Translate("Lv.Max") : $"{relic.Stack}/{needed}";
        if (glides) bar.Value = share;
        else bar.Show(share);
    }
}
