/*
 * Draws one land as a tall card: picture and monster, then frame, icon and name, and at the foot
 * the player's record or the stage that opens it. The constructor compares the best stage with the
 * land's limit once and hands the result to the helpers, so a card doesn't open while it is on
 * show. Only an open card gets an action, which passes its land to the callback.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A land to travel through, with one of those who live there. Closed ones say what opens them. 194 x 480.</summary>
public sealed class UISelectStageItem : Button
{
    /// <summary>In each land somebody idles, and the wide picture shows its best part.</summary>
    private static readonly Dictionary<EAttr, (string Monster, float View)> Looks = new()
    {
        [EAttr.Water] = ("kettlecrab", 0.13f), [EAttr.Fire] = ("wickling", 0.66f), [EAttr.Earth] = ("cactopot", 0.07f),
        [EAttr.Wind] = ("vanehawk", 0.16f), [EAttr.Light] = ("padlocker", 0.93f), [EAttr.Dark] = ("buttonbat", 0.44f),
    };

    public UISelectStageItem(EAttr attr, Action<EAttr> choose) : base(name: $"Land{attr}")
    {
        // The first row for this land counts, and a land without one opens at 0. With a limit of
        // 300, a best stage of 299 leaves it locked and 300 opens it.
        int opens = MiscellaneousData.Instance.Limits(ELimitationType.mainstage).FirstOrDefault(row => row.mainstage_attr == attr)?.highest_stage ?? 0;
        bool locked = UserData.Instance.BestHighestStage < opens;
        if (!locked) Do = () => choose(attr);
        else Sound = "";
        Children.Add(
        [
            new Widget { Clips = true, ClipRadius = 22, Box = Box.Fill(5, 5, 5, 5), Children = { View(attr, locked) } },
            new Panel(UISpriteName.GetAttrFrame(attr)), new Picture(UISpriteName.GetAttrIcon(attr, small: false)).At(97, 338, 56),
            new Label("hudTitle", Words.From(() => EnumUtils.GetAttrRegionName(attr))) { Colour = EnumUtils.GetAttrColor(attr), Zoom = 0.84f }
                .At(97, 386, 0.5f, 160),
            new Panel(locked ? "ListRowDone" : UISpriteName.GetStageFrame(attr))
            {
                Box = Box.At(-4, 410, 202, 72), Children = { locked ? Condition(opens) : Record(attr) },
            },
        ]);
        // Added last, so that the lock lies over the picture and its dark sheet.
        if (locked) Children.Add(new Picture("IconLock").At(97, 190, 90));
    }

    /// <summary>
    /// Listed from back to front: picture, monster, the dark sheet of a closed land, then two
    /// shades for the foot. A closed land hides its monster.
    /// </summary>
    private static Node[] View(EAttr attr, bool locked)
    {
        // Throws for a land that Looks doesn't hold, so a new land needs an entry there too.
        var (monster, view) = Looks[attr];
        return
        [
            new FramedPicture($"ExpeView{attr}") { Focus = new Vector2(view, 0.5f) },
            new FigureView(monster) { Skin = $"{attr}", Zoom = 0.92f, Active = !locked, Box = Box.At(93, 185) },
            new Fill("#07152A99") { Active = locked },
            new Panel("ShadeBottom") { Box = Box.AcrossFoot(55, 130, -5, -5) },
            new Panel("ShadeBottom") { Opacity = 0.9f, Box = Box.AcrossFoot(55, 100, -5, -5) },
        ];
    }

    private static Node[] Condition(int opens) =>
        [new Label("hudSmall", T("STAGE_ATTR_OPEN_INFO", Numbers.Whole(opens))) { Colour = "warn", Align = 0.5f, Box = Box.Fill(10, 0, 10) }];

    /// <summary>Dragons that fight on by night only know the way as far as they have been there: that differs most between the lands.</summary>
    private static Node[] Record(EAttr attr)
    {
        // Used twice: as the record itself, and with the current stage to work out the morning's.
        // The current stage is the same on each card, so only this value sets their morning
        // figures apart.
        int highest = UserData.UserStat.GetHighestStage(attr);
        return
        [
            new Label("hudSmall", T("UI/SelectStage_Best", Numbers.Whole(highest))) { Colour = "cream" }.At(101, 22, 0.5f, 182),
            new Label("hudSmall", T("UI/SelectStage_Morning",
                Numbers.Whole(UserData.AfterNight(StagesData.Instance.CurrStage, highest)))) { Colour = "goldLight" }.At(101, 48, 0.5f, 182),
        ];
    }
}
