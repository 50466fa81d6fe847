/*
 * Builds the panel for the chosen character and the all-out button beside it, and fits the panel
 * to what is visible. The constructor wires the buttons to the methods of the class. Fit reads the
 * active state of dragonInfo and powerUp, so both must be set before it is called.
 */
namespace Emberwild.Game;

public sealed partial class SelectDragonInfoUI
{
    private const float Wide = 280, High = 118, WithLevel = 170, CornerWide = 96;

    private readonly Button dragonInfo = new(name: "Statuses") { Active = false, Do = static () => UIManager.Open(UIGameInfoPopup.Template) };
    private readonly Medal dragonIcon = new("", size: 66) { Box = Box.Around(42, 42, 66, 66) };
    private readonly Label dragonName = new Label("hudSmall").At(42, 94, 0.5f, 72), level = new("hudSmall") { Align = 0.5f };
    private readonly Button page = new("", "ChosenDragon") { Box = Box.At(6, 6, 74, 96) };
    private readonly Label buffInfo = new("caption") { Colour = "cream", Wraps = true, LineHeight = 23 };
    private readonly StatusSigns signs = new() { Active = false };
    private readonly LevelUpButton levelUp = new() { Box = Box.At(14, 116, 252, 42) };

    private readonly Widget allOutCorner = new() { Box = Box.Pinned(1, 0, 0, 0, CornerWide, High) };
    private readonly Glow powerUp = new Glow("#FFC63C", 0.9f) { Active = false }.Around(48, 40, 46, 46);
    private readonly RoundIcon allOut = new("IconAllOut", "BtnRound", "AllOut") { Box = Box.Around(48, 40, 62, 62) };
    private readonly Picture tick = new Picture("CheckOn") { Active = false }.At(75, 16, 28);
    private readonly Label stones = new Label("hudSmall") { Colour = "goldLight" }.At(49, 100, 0, 40);
    private readonly Label useCount = new Label("numberBig", "-1") { Zoom = 0.8f, Active = false }.At(48, 40, 0.5f);

    public SelectDragonInfoUI() : base("PanelGlass")
    {
        Touchable = true;
        Box = Box.At(0, 0, Wide, High);
        page.Do = OpenPage;
        levelUp.OnChangeCharacter = WriteLevel;
        levelUp.Gained = ShowLevelUp;
        // BulletUp is looked up at the click, so it may be assigned after construction.
        allOut.Do = () => BulletUp?.Invoke();
        var levelTag = new Picture("LevelTag") { Box = Box.At(16, 60, 52, 22), Children = { level } };
        dragonInfo.Children.Add([dragonIcon, dragonName, levelTag, page, buffInfo, signs, levelUp]);
        allOutCorner.Children.Add(
        [
            powerUp, allOut, tick, new Label("hudSmall", T("UI/Game_AllOut")).At(48, 80, 0.5f, 84),
            new Picture("IconYellowStoneBig").At(33, 100, 22), stones, useCount,
        ]);
        Children.Add([dragonInfo, allOutCorner]);
    }

    /// <summary>
    /// As large as what there is to see. The stones for the button come from quests
    /// and the shop: until there are any, there is no button either.
    /// </summary>
    private void Fit()
    {
        var shortcuts = ShortcutManager.Instance;
        // An all-out mode that is on keeps its button even with no stones left, so the player can
        // still switch it off.
        bool hasButton = powerUp.Active || UserData.Instance.YellowStone > 0 || shortcuts.Leads(EContents.Shop) || shortcuts.Leads(EContents.Quest);
        allOutCorner.Active = hasButton;
        Active = hasButton || dragonInfo.Active;
        // Both share one box because WriteBuffs shows either the names or the signs. It also
        // measures the names against this box, so Fit has to run first.
        buffInfo.Box = signs.Box = Box.At(84, 6, hasButton ? 112 : 184, 106);
        // With nobody chosen the panel shrinks to the 96 of the button corner. The height is 170
        // with a character, which makes room for the level button at 116 to 158, and 118 without.
        float width = !dragonInfo.Active ? CornerWide : hasButton ? Wide : Wide - CornerWide + Space.Small;
        Box = Box.At(0, 0, width, dragonInfo.Active ? WithLevel : High);
    }
}
