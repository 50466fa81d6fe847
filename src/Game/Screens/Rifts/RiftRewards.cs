namespace Emberwild.Game;

/// <summary>Three rewards, drawn as on a fruit machine: they spin and stop one after the other. Three alike shine. 524 x 350.</summary>
public sealed class RiftRewards : Widget
{
    private const int Count = 3, Stars = 14;
    private const float Turn = 0.07f, FirstStop = 0.6f, Between = 0.45f;

    private readonly UICommonItem[] cells = [.. Enumerable.Range(0, Count)
        .Select(static i => new UICommonItem($"Reward{i}") { Box = Box.At(18, 12, 116, 116) })];
    private readonly Label[] names = [.. Enumerable.Range(0, Count).Select(static _ => new Label("hudSmall").At(76, 162, 0.5f, 142))];
    private readonly Widget[] drawn, open;
    private readonly Widget light = new("Jackpot") { Active = false }, jackpot = new() { Active = false };

    public RiftRewards() : base(nameof(RiftRewards))
    {
        drawn = [.. cells.Zip(names, static (cell, name) => new Widget { Children = { new Glow("#FFE39A", 0.5f).Around(76, 72, 74, 74), cell, name } })];
        open = [.. cells.Select(static _ => new Widget
        {
            Children =
            {
                new Glow("#8FDCFF", 0.35f).Around(76, 90, 70, 70), new Picture("strange_chest") { Opacity = 0.45f }.At(76, 90, 96),
                new Label("display", "?") { Colour = "goldLight", Zoom = 1.2f }.At(76, 88, 0.5f),
            },
        })];
        light.Children.Add([new Rays("#FFE39A", 0.5f).Around(262, 160, 330), new Glow("#FFC63C", 0.6f).Around(262, 160, 300, 200)]);
        for (int i = 0; i < Stars; i++)
            jackpot.Children.Add(new Picture("IconStar") { Rotation = i * 31 }.At(18 + i * 37.5f,
                (i % 2 == 0 ? 28 : 270) + MathF.Sin(i * 2.3f) * 6, 18 + i % 3 * 8));
        jackpot.Children.Add(new Panel("Paper")
        {
            Box = Box.At(30, 282, 464, 50), Children = { new Label("paperTitle", T("UI/RiftDungeon_Jackpot")) { Align = 0.5f, Box = Box.Fill(18, 0, 18) } },
        });
        Children.Add(
        [
            light, new Label("heading", T("UI/RiftDungeon_Rewards")).At(262, 0, 0.5f, 484), new Panel("PanelDeep") { Box = Box.At(0, 30, 524, 236) },
            .. Enumerable.Range(0, Count).Select(i => new Panel("Slot") { Box = Box.At(22 + i * 164, 52, 152, 192), Children = { open[i], drawn[i] } }),
            jackpot,
        ]);
    }

    public void Show(RiftDungeon rift)
    {
        for (int i = 0; i < Count; i++)
        {
            bool known = drawn[i].Active = i < rift.LIST_FIXED_REWARD.Count;
            open[i].Active = !known;
            if (known) Show(i, rift.LIST_FIXED_REWARD[i]);
        }
        Shine(rift.AllRewardsAlike);
    }

    private void Show(int i, ItemAmount reward)
    {
        cells[i].SetItemInfo(reward.Id, reward.Count);
        names[i].Words = Words.From(() => LocalizeText.GetText(ItemsData.Instance.FindItemInfo(reward.Id)?.name ?? ""));
    }

    /// <summary>They are drawn already; this only shows it.</summary>
    /// <param name="all">what might have come</param>
    public Steps Spin(RiftDungeon rift, IReadOnlyList<ItemAmount> all)
    {
        Show(rift);
        Shine(false);
        int stopped = 0;
        for (float passed = 0; stopped < Count; passed += Turn)
        {
            if (passed >= FirstStop + stopped * Between)
            {
                Show(stopped, rift.LIST_FIXED_REWARD[stopped]);
                cells[stopped++].Punch(0.12f, 0.3f);
            }
            for (int i = stopped; i < Count; i++) Show(i, World!.Looks.Pick(all));
            yield return GameUtils.GetCachedWait(Turn);
        }
        if (!rift.AllRewardsAlike) yield break;
        Shine(true);
        AudioController.Instance.PlaySound(ESound.riftbonus);
    }

    private void Shine(bool alike) => light.Active = jackpot.Active = alike;
}
