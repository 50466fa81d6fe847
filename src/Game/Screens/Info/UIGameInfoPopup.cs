namespace Emberwild.Game;

/// <summary>The guide to the fight: which attribute beats which, and every status with how it wears off.</summary>
public sealed partial class UIGameInfoPopup : ZelmarUI
{
    public override void OnPush() => list.SetItems([.. SkillsData.Instance.LIST_SHOW_BUFF_INFO]);

    private sealed class StatusRow : Picture, IScrollViewItem<BuffInfo>
    {
        private readonly Picture icon = new Picture().At(38, 43, 46);
        private readonly Label name = new Label("label").At(72, 19, 0, 300),
            desc = new("caption") { Colour = "creamSoft", Wraps = false, Box = Box.At(72, 33, 398, 22) };
        private readonly Label wearsOff = new("caption") { Colour = "warn", Wraps = false, Box = Box.At(72, 55, 398, 22) };

        public StatusRow() => Children.Add([icon, name, desc, wearsOff]);

        public void UpdateScrollViewItem(BuffInfo buff, bool selected)
        {
            Sprite = buff.id % 2 == 0 ? "ListRowDone" : "ListRow";
            icon.Sprite = $"{buff.id}";
            name.Words = Named(buff.name);
            desc.Words = Named(buff.desc);
            wearsOff.Words = Words.From(() => buff.ReduceDesc);
        }
    }
}
