namespace Emberwild.Game;

public sealed partial class SynergyList
{
    private const int InColumn = 5;

    private readonly Label title = new("label"), count = new("label") { Colour = "muted" };
    private readonly Label note = new Label("caption", T("UI/SynergyList_BonusNote")) { Active = false, Colour = "creamSoft" }.At(616, 32, 0.5f, 540);
    private readonly Label inclusionWords = new("buttonSmall", T("UI/SynergyList_Bonus"));
    private readonly SwitchButton inclusionBtn = new("BtnBlue", "BtnGold", "SetBonus") { Sink = 3, Box = Box.At(876, 10, 180, 44) };
    private readonly ActionButton filterBtn = new(Look.Blue, T("UI/Common_Filter"), "IconFilter", "Filter") { Box = Box.At(1064, 10, 148, 44) };
    private readonly Widget inclusionInfo = new("SetBonuses") { Active = false };
    private readonly InfinityScrollView<Synergy> synergies;
    private int made;

    public SynergyList() : base("Panel", nameof(SynergyList))
    {
        Active = false;
        synergies = new(() => new UISynergyItem($"Synergy{made++}")
        {
            Deck = () => Deck, Bought = () => Rebuild(fromStart: false), Tried = OnTried,
        }, name: "Synergies")
        {
            CellSize = new(290, 149), Spacing = new(7, 7), Margin = new(14, 4), LineCount = 4,
            EmptyNotice = T("UI/SynergyList_Empty"), Box = Box.Fill(6, 60, 6, 5),
        };
        inclusionBtn.Children.Add(new Row
        {
            Gap = 8, Along = 0.5f, Box = Box.Fill(14, 0, 14, 6), Children = { new Picture("IconGift") { Box = Box.At(0, 0, 0, 25) }, inclusionWords },
        });
        inclusionBtn.Switched += OnClickInclusionEffectBtn;
        filterBtn.Do = () => UIFilterSynergy.Open(filter);
        Children.Add(
        [
            new Row { Gap = Space.Base, Box = Box.At(24, 20), Children = { title, count } }, note, inclusionBtn, filterBtn, synergies, inclusionInfo,
        ]);
    }

    private void ShowSetBonuses()
    {
        SynergyInclusionEffectInfo[] effects = [.. SynergyData.Instance.SynergyInclusionEffectDic.Values];
        while (inclusionInfo.Children.Count < effects.Length)
        {
            int i = inclusionInfo.Children.Count;
            inclusionInfo.Children.Add(new UISynergyInclusionItem { Box = Box.At(20 + i / InColumn * 600, 66 + i % InColumn * 63, 590, 56) });
        }
        for (int i = 0; i < effects.Length; i++) ((UISynergyInclusionItem)inclusionInfo.Children[i]).Initialize(effects[i]);
    }
}
