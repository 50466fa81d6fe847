namespace Emberwild.Game;

public sealed partial class UIAdventDungeon
{
    public static readonly Template Template = new(nameof(UIAdventDungeon), static () => new UIAdventDungeon().Build());

    private const int Levels = 5;

    private readonly Label dungeonName = new Label("screenTitle").At(28, 94, 0, 528),
        dungeonEndTime = new Label("hudSmall") { Colour = "warn" }.At(62, 126, 0, 400);
    private readonly Panel cardBack = new(""), cardFrame = new("");
    private readonly FigureView iconDragon = new() { FaceWidth = 0.84f };
    private readonly Label dragonName = new Label("label").At(84, 30, 0, 122);
    private readonly Picture iconAttr = new Picture().At(100, 64, 34), iconRole = new Picture().At(138, 64, 34);
    private readonly SpineForUI mSpine = new("Featured") { Box = Box.At(334, 552) };

    private readonly Widget selectFriendEmpty = new("Alone"), selectFriendObject = new("Helper"), gmPortrait = new();
    private readonly PortraitPicture portrait = new PortraitPicture().At(84, 82, 84);
    private readonly Label tmpSelectName = new Label("heading").At(160, 64, 0, 190),
        tmpPower = new Label("number") { Colour = "goldLight" }.At(190, 98, 0, 160);
    private readonly ActionButton choose = new(Look.Blue, T("UI/AdventDungeon_ChooseHelper"), "IconUser", "ChooseHelper") { Box = Box.At(360, 50, 154, 58) };

    private readonly TabRow refTab = new([.. Enumerable.Range(1, Levels).Select(static level => (T("UI/AdventDungeon_Level", level), (Node?)null)),
        (T("UI/AdventDungeon_Shop"), null)]) { Box = Box.At(592, 76, 648, 46) };
    private readonly UIAdventDungeonPage mStagePage = new();
    private readonly UIAdventDungeonShop mShopPage = new() { Active = false };

    private ScreenGround Build()
    {
        mSpine.SetScale(1.66f);
        choose.Do = OnClickSelectFriend;
        gmPortrait.Children.Add([new Medal("clover", "SkillSlotGold", 84).At(60, 80, 84), new Medal("penny", "SkillSlotGold", 74).At(110, 84, 74)]);
        selectFriendObject.Children.Add([gmPortrait, portrait, tmpSelectName, new Picture("IconPower").At(172, 98, 28), tmpPower]);
        selectFriendEmpty.Children.Add(
        [
            new Picture("SkillSlot").At(60, 82, 84), new Picture("IconUser") { Opacity = 0.5f }.At(60, 80, 44),
            new Label("heading", T("UI/AdventDungeon_NoHelper")) { Colour = "warn" }.At(116, 82, 0, 230),
        ]);
        return new(this, T("UI/AdventDungeon_Title"), new Page
        {
            Children =
            {
                new Glow("#BFE6FF", 0.6f).Around(290, 340, 300, 280), mSpine, dungeonName, new Picture("IconClock").At(42, 126, 26), dungeonEndTime,
                new Panel("PanelGlass")
                {
                    Box = Box.At(24, 148, 214, 92),
                    Children =
                    {
                        new Widget
                        {
                            Box = Box.At(8, 8, 64, 76),
                            Children =
                            {
                                cardBack, new Widget { Clips = true, ClipRadius = 10, Box = Box.Fill(2, 2, 2, 2), Children = { iconDragon } }, cardFrame,
                            },
                        },
                        dragonName, iconAttr, iconRole,
                    },
                },
                new Panel
                {
                    Box = Box.At(24, 570, 532, 130),
                    Children =
                    {
                        new Label("labelSmall", T("UI/AdventDungeon_Helper")) { Colour = "muted" }.At(24, 22, 0, 300),
                        selectFriendEmpty, selectFriendObject, choose,
                    },
                },
                new Panel { Box = Box.At(576, 118, 680, 582), Children = { mStagePage, mShopPage } }, refTab,
            },
        }, "AdventDungeonBg") { Help = EContents.AdventDungeon, Components = { refTab.Pages } };
    }
}
