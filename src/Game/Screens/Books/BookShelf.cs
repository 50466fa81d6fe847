namespace Emberwild.Game;

/// <summary>A thing at its highest level, and all that it does. 348 x 620.</summary>
public sealed class BookShelf : Panel
{
    private readonly Picture picture = new Picture { Middle = new(0.5f, 1) }.At(174, 128, 176), iconRank = new() { Box = Box.At(0, 0, 0, 34) };
    private readonly Label title = new("heading") { Align = 0.5f, AlignDown = 1, Wraps = true, LineHeight = 28, Box = Box.At(18, 248, 312, 58) },
        level = new("heading") { Colour = "#FD8222" };
    private readonly Label desc = new("caption") { Colour = "creamSoft", Align = 0.5f, AlignDown = 0, Wraps = true, Box = Box.At(22, 348, 304, 44) };
    private readonly Label effect = new("paperBody") { Wraps = true, Box = Box.Fill(20, 6, 16, 6) };
    private readonly Panel paper = new("Paper") { Box = Box.At(18, 480, 312, 118) };
    private readonly Widget worn = new();
    private readonly Label[] values = [.. Enumerable.Range(0, 3).Select(static i => new Label("number").At(296, 20 + i * 34, 1))];
    private readonly BookSkill skill = new() { Box = Box.At(18, 516, 312, 92) };

    public BookShelf()
    {
        paper.Children.Add(effect);
        (string Icon, string Text, string Colour)[] stats =
        [
            ("IconStatAtk", "공격력", "statAtk"), ("IconStatDef", "방어력", "statDef"), ("IconStatHp", "생명력", "statHp"),
        ];
        worn.Children.Add(
        [
            new Panel("PanelDeep")
            {
                Box = Box.At(18, 404, 312, 106),
                Children =
                {
                    stats.Select(static (one, i) => new Picture(one.Icon).At(24, 20 + i * 34, 28)),
                    stats.Select(static (one, i) => new Label("labelSmall", T(one.Text)) { Colour = one.Colour }.At(48, 20 + i * 34, 0, 130)), values,
                },
            },
            skill,
        ]);
        Children.Add(
        [
            new Widget
            {
                Clips = true, ClipRadius = 18, Box = Box.At(6, 6, 336, 240),
                Children = { new Glow("#FFC63C", 0.85f).Around(168, 122, 160, 140), new Rays("#FFF3C8", 0.5f).Around(168, 122, 190) },
            },
            new Panel("Shelf") { Box = Box.At(44, 212, 260, 32) }, picture, title,
            new Row { Gap = Space.Small, Along = 0.5f, Box = Box.At(18, 308, 312, 34), Children = { iconRank, level } }, desc, paper, worn,
        ]);
    }

    public void SetInfo(Relic relic)
    {
        Show(relic, relic.IconName);
        effect.Words = Words.From(() => relic.RichDesc);
        (paper.Active, worn.Active) = (true, false);
    }

    public void SetInfo(Equipment piece)
    {
        Show(piece, UISpriteName.GetItemIcon(piece.EquipmentInfo));
        (values[0].Text, values[1].Text, values[2].Text) = (Numbers.Whole(piece.Stat.Atk), Numbers.Whole(piece.Stat.Def), Numbers.Whole(piece.Stat.Hp));
        skill.SetSkillInfo(EquipmentInfoUI.LentSkill(piece, null));
        (paper.Active, worn.Active) = (false, true);
    }

    private void Show(Artifact thing, string sprite)
    {
        title.Words = Words.From(thing.GetName);
        title.Colour = $"name{thing.Rank}";
        iconRank.Sprite = UISpriteName.GetRankIcon(thing.Rank);
        level.Words = T("UI/Common_Lv", thing.Lv);
        desc.Words = Words.From(thing.GetDesc);
        if (picture.Sprite == sprite) return;
        picture.Sprite = sprite;
        picture.StopMotions();
        picture.Position = new(0, -46);
        picture.MoveTo(default, 0.45f).Ease(Ease.OutBounce);
    }
}
