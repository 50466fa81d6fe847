namespace Emberwild.Game;

/// <summary>Chooses which synergies a list shows.</summary>
public sealed class UIFilterSynergy : ZelmarUI
{
    private static readonly Template Template = new(nameof(UIFilterSynergy), static () => new UIFilterSynergy().Build());

    private static readonly (string Keyword, string Icon, string Text)[] Kinds =
        [("atk_up", "IconStatAtk", "Attack"), ("def_up", "IconStatDef", "Defence"), ("hp_up", "IconStatHp", "Health"), ("all_stat_up", "IconStar", "AllStats")];

    private readonly Dictionary<ESynergyRank, Chip> ranks = [];
    private readonly Dictionary<string, Chip> kinds = [];
    private FilterSynergy filter = null!;

    private PopupGround Build()
    {
        var all = Enum.GetValues<ESynergyRank>();
        for (int i = 0; i < all.Length; i++)
            ranks[all[i]] = new Chip(UISpriteName.GetRankIcon((ERank)all[i]), name: $"{all[i]}") { Box = Box.At(24 + i * 89, 76, 84, 48) };
        for (int i = 0; i < Kinds.Length; i++)
            kinds[Kinds[i].Keyword] = new Chip(Kinds[i].Icon, T($"UI/FilterSynergy_{Kinds[i].Text}"), Kinds[i].Text)
            {
                Box = Box.At(24 + i % 2 * 178, 170 + i / 2 * 56, 172, 50),
            };
        return new(this, new PopupFrame(T("UI/Common_Filter"), 400, 384, Close)
        {
            Children =
            {
                new Label("label", T("UI/FilterSynergy_Rank")) { Colour = "goldLight" }.At(28, 58, 0, 200), ranks.Values,
                new Label("label", T("UI/FilterSynergy_Kind")) { Colour = "goldLight" }.At(28, 152, 0, 200), kinds.Values,
                new ActionButton(Look.Blue, T("UI/Common_Reset"), "IconUndo", "Reset") { Do = Reset, Box = Box.At(26, 302, 160, 58) },
                new ActionButton(Look.Gold, T("UI/Common_Apply"), "IconCheck", "Apply") { Do = HandleDoFilter, Box = Box.At(198, 302, 176, 58) },
            },
        });
    }

    public static void Open(FilterSynergy filter)
    {
        if (UIManager.Open<UIFilterSynergy>(Template) is not { } popup) return;
        popup.filter = filter;
        foreach (var (rank, chip) in popup.ranks) chip.Show(filter.RankFilters.Contains(rank));
        foreach (var (kind, chip) in popup.kinds) chip.Show(filter.BuffTypeFilters.Contains(kind));
    }

    private void Reset()
    {
        foreach (var chip in ranks.Values.Concat(kinds.Values)) chip.Show(false);
    }

    private void HandleDoFilter()
    {
        Chip.Take(filter.RankFilters, ranks);
        Chip.Take(filter.BuffTypeFilters, kinds);
        filter.HandleDoFilter();
        Close();
    }
}
