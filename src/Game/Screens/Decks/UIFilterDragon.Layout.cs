namespace Emberwild.Game;

public sealed partial class UIFilterDragon
{
    private static readonly Template Template = new(nameof(UIFilterDragon), static () => new UIFilterDragon().Build());

    private static readonly ECharacterSortType[] Sortings = Enum.GetValues<ECharacterSortType>();
    private static readonly ERank[] Ranks = [ERank.C, ERank.B, ERank.A, ERank.S, ERank.SS, ERank.U];

    private readonly Dictionary<EAttr, Chip> attributes = [];
    private readonly Dictionary<ERole, Chip> roles = [];
    private readonly Dictionary<ERank, Chip> ranks = [];
    private readonly SorterSelector selector = new(Sortings) { Box = Box.At(24, 46, 612, 50) };

    private const float SortingHigh = 74;

    private readonly Widget choices = new();
    private PopupFrame frame = null!;

    private PopupGround Build()
    {
        for (var attr = EAttr.Earth; attr <= EAttr.Dark; attr++)
            attributes[attr] = new($"IconBigAttr{attr}", T($"UI/Attr_{attr}"), $"{attr}") { Box = Box.At(24 + (int)attr * 103, 140, 97, 46) };
        foreach (var role in (ERole[])[ERole.Dealer, ERole.Tanker, ERole.Supporter])
            roles[role] = new($"IconRole{role}", Words.From(() => EnumUtils.ToLocalizedString(role)), $"{role}")
            {
                Box = Box.At(24 + (int)role * 206, 232, 200, 46),
            };
        for (int i = 0; i < Ranks.Length; i++) ranks[Ranks[i]] = new($"IconRank{Ranks[i]}", name: $"{Ranks[i]}") { Box = Box.At(24 + i * 103, 324, 97, 46) };
        choices.Children.Add(
        [
            new Label("label", T("UI/FilterDragon_Attribute")) { Colour = "goldLight" }.At(30, 122, 0, 200), .. attributes.Values,
            new Label("label", T("UI/FilterDragon_Role")) { Colour = "goldLight" }.At(30, 214, 0, 200), .. roles.Values,
            new Label("label", T("UI/FilterDragon_Rank")) { Colour = "goldLight" }.At(30, 306, 0, 200), .. ranks.Values,
            new ActionButton(Look.Gold, T("UI/Common_Apply"), "IconCheck", "Apply") { Do = HandleDoFilter, Box = Box.At(210, 398, 240, 60) },
        ]);
        return new(this, frame = new PopupFrame(T("UI/FilterDragon_Title"), 660, 490, Close) { Children = { selector, choices } });
    }

    private void LeaveOutSorting()
    {
        selector.Active = false;
        choices.Box = Box.Fill(0, -SortingHigh);
        frame.Box = Box.Centre(660, 490 - SortingHigh, 0, 12);
    }
}
