namespace Emberwild.Game;

/// <summary>What comes with so many fully raised synergies. 590 x 56.</summary>
public sealed class UISynergyInclusionItem : Picture
{
    private readonly Picture star = new Picture().At(34, 27, 46);
    private readonly Label index = new Label("hud").At(34, 29, 0.5f), desc = new Label("label").At(70, 28, 0, 380);
    private readonly Label value = new("number") { Align = 1, Box = Box.Fill(400, 0, 24) };

    public UISynergyInclusionItem() : base("ListRow") => Children.Add([star, index, desc, value]);

    public void Initialize(SynergyInclusionEffectInfo effect)
    {
        bool on = effect.isActived;
        (Sprite, star.Sprite) = on ? ("ListRowSelected", "IconStar") : ("ListRow", "IconStarOff");
        index.Text = $"{effect.needValue}";
        desc.Words = Words.From(() => effect.DESC);
        value.Text = effect.buffType == ESynergyInclusionBuffType.add_synergy
            ? $"+{effect.buffValue}"
            : $"+{effect.RealBuffValue.ToString("0%", Numbers.Culture)}";
        (desc.Colour, value.Colour) = on ? ((Colour)null, "good") : ("muted", "muted");
    }
}
