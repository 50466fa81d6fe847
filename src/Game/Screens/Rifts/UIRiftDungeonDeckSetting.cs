namespace Emberwild.Game;

/// <summary>Who goes into a room of the rift.</summary>
public sealed class UIRiftDungeonDeckSetting() : UIDeckSetting<RiftDungeonDragonDeck>(new() { Start = new PayableButton(T("UI/DeckSetting_Start"), "Start") }, new(EDeckType.RIFT_DECK))
{
    private static readonly Template Template = new(nameof(UIRiftDungeonDeckSetting), static () => new UIRiftDungeonDeckSetting().Build());

    public override ECurrency? DealsIn => ECurrency.RiftStone;

    public static void Open(RiftRoundInfo row, RiftDungeonStage stage) => UIManager.Open<UIRiftDungeonDeckSetting>(Template, underTopbar: true)?.Show(row, stage);

    private void Show(RiftRoundInfo row, RiftDungeonStage stage)
    {
        RefDragonDeck.USE_DRAGON_COUNT = row.UseDragon;
        RefDragonDeck.ShowStage(row.Img, row.NameKey, stage.STAGE_LEVEL);
        var start = (PayableButton)RefDragonDeck.Start!;
        start.SetCost(ECurrency.RiftStone, 1);
        start.Buy = () => SetOff(new RiftSideStage(row));
        InitSetting();
    }
}
