namespace Emberwild.Game;

/// <summary>What a relic is called, its level, and what it does now. 492 x 122; the picture stands wherever the screen wants it.</summary>
public sealed class RelicInfoUI : Widget
{
    private readonly Picture iconRank = new() { Box = Box.At(0, -1, 0, 38) };
    private readonly Label tmpName = new("heading"), tmpLv = new("heading"), tmpMaxLv = new("heading") { Colour = "muted" };
    private readonly Label tmpDesc = new("caption") { Colour = "creamSoft", Wraps = false, Box = Box.Across(36, 24) };
    private readonly Label tmpSkillDesc = new("paperBody") { Box = Box.Fill(18, 4, 14, 4) };
    private string shown = "";
    private float nameEnd = 390;

    /// <param name="picture">where the relic itself shows</param>
    public RelicInfoUI(Picture picture)
    {
        RelicItem = picture;
        Children.Add(
        [
            iconRank, tmpName,
            new Row { Gap = 5, Along = 1, Box = Box.Across(0, 36), Children = { tmpLv, tmpMaxLv } },
            tmpDesc, new Panel("Paper") { Box = Box.Fill(0, 62), Children = { tmpSkillDesc } },
        ]);
    }

    public Picture RelicItem { get; }

    /// <summary>Leaves the end of the first line free, where the level stands elsewhere.</summary>
    public float FreeEnd
    {
        init
        {
            tmpLv.Active = tmpMaxLv.Active = false;
            nameEnd = 492 - value;
        }
    }

    public void SetInfo(Relic relic)
    {
        tmpName.Words = Words.From(relic.GetName);
        tmpName.Colour = $"name{relic.Rank}";
        iconRank.Sprite = UISpriteName.GetRankIcon(relic.Rank);
        float left = iconRank.Measure(0).X + Space.Small;
        tmpName.Box = Box.At(left, 0, nameEnd - left, 36);
        tmpDesc.Words = Words.From(relic.GetDesc);
        tmpSkillDesc.Words = Words.From(() => relic.RichDesc);
        (tmpLv.Text, tmpMaxLv.Text) = (relic.LvStr, $"/{relic.RelicInfo.maxLv}");
        if (shown == relic.IconName) return;
        shown = RelicItem.Sprite = relic.IconName;
        Hop(RelicItem);
    }

    /// <summary>Another one jumps onto its place.</summary>
    private static void Hop(Picture picture)
    {
        picture.StopMotions();
        picture.Position = new(0, -46);
        picture.MoveTo(default, 0.45f).Ease(Ease.OutBounce);
    }
}
