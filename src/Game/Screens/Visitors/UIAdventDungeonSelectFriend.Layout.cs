namespace Emberwild.Game;

public sealed partial class UIAdventDungeonSelectFriend
{
    public static readonly Template Template = new(nameof(UIAdventDungeonSelectFriend), static () => new UIAdventDungeonSelectFriend().Build());

    private readonly Label tmpNpcPower = new Label("numberBig").At(58, 34, 0, 260);
    private readonly Widget npcObject = new(), guildObject = new() { Active = false };

    private PopupGround Build()
    {
        npcObject.Children.Add(
        [
            Helpers(),
            new Label("screenTitle", T("UI/AdventHelper_NpcName")).At(396, 136, 0, 330),
            new Panel("PanelDeep") { Box = Box.At(392, 164, 336, 66), Children = { new Picture("IconPower").At(32, 33, 42), tmpNpcPower } },
            new Picture("IconMenuDeck").At(412, 268, 34), new Label("body", T("UI/AdventFriend_Share")).At(440, 268, 0, 290),
            new Picture("IconMenuAdvent").At(412, 314, 34), new Label("body", T("UI/AdventFriend_Does")).At(440, 314, 0, 290),
            new ActionButton(Look.Gold, T("UI/AdventFriend_Choose"), "IconHeart", "Choose") { Do = OnClickSelectNpc, Box = Box.At(392, 366, 336, 66) },
        ]);
        guildObject.Children.Add(
        [
            new Glow("#BFA8FF", 0.4f).Around(380, 210, 240, 130), new FigureView("underbed") { Zoom = 0.62f, Box = Box.At(380, 290) },
            new Label("screenTitle", T("UI/AdventFriend_NoKeepers")) { Align = 0.5f, Box = Box.At(60, 310, 640, 50) },
        ]);
        return new(this, new PopupFrame(T("UI/AdventFriend_Title"), 760, 470, Close)
        {
            Children =
            {
                npcObject, guildObject, new RadioButton(T("UI/AdventFriend_TabNest"), T("UI/AdventFriend_TabKeepers"))
                {
                    OnSwitch = Choose, Box = Box.At(200, 44, 360, 46),
                },
            },
        });
    }

    private static Panel Helpers() => new("PanelDeep")
    {
        Box = Box.At(32, 108, 336, 326),
        Children =
        {
            new Widget
            {
                Clips = true, ClipRadius = 16, Box = Box.Fill(4, 4, 4, 4),
                Children =
                {
                    new Place("Incubator") { Box = Box.Centre(1280, 720, 130), Scale = new(0.62f) }, new Glow("#FFF0C0", 0.6f).Around(164, 176, 164, 160),
                    new FigureView("penny") { Animation = "pose", Zoom = 0.62f, Box = Box.At(224, 306) },
                    new FigureView("clover") { Animation = "pose", Zoom = 0.62f, Box = Box.At(103, 312) },
                },
            },
        },
    };
}
