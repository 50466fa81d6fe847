namespace Emberwild.Game;

/// <summary>Who goes to the visitor.</summary>
public sealed class UIAdventDungeonDeckSetting()
    : UIDeckSetting<AdventDragonDeck>(new() { Start = new PayableButton(T("UI/DeckSetting_Start"), "Start") }, new(EDeckType.CONTENTS_1))
{
    private static readonly Template Template = new(nameof(UIAdventDungeonDeckSetting), static () => new UIAdventDungeonDeckSetting().Build());

    public static void Open(AdventDungeonInfo visitor, AdventStageInfo row) =>
        UIManager.Open<UIAdventDungeonDeckSetting>(Template, underTopbar: true)?.Show(visitor, row);

    private void Show(AdventDungeonInfo visitor, AdventStageInfo row)
    {
        var stage = new AdventSideStage(row, visitor);
        RefDragonDeck.ShowStage(stage, visitor.Img);
        var start = (PayableButton)RefDragonDeck.Start!;
        (start.Currency, start.Amount) = ("IconTicket", Numbers.Whole(visitor.CostCount));
        start.Buy = () => { if (!UIAdventDungeon.IsOver(visitor)) SetOff(stage); };
        InitSetting();
    }
}
