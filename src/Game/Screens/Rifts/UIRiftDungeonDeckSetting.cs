namespace Emberwild.Game;

/// <summary>Who goes into a room of the rift.</summary>
public sealed class UIRiftDungeonDeckSetting()
    : UIDeckSetting<RiftDungeonDragonDeck>(new() { Start = new PayableButton(T("UI/DeckSetting_Start"), "Start") }, new(EDeckType.RIFT_DECK))
{
    private static readonly Template Template = new(nameof(UIRiftDungeonDeckSetting), static () => new UIRiftDungeonDeckSetting().Build());

    public override ECurrency? DealsIn => ECurrency.RiftStone;

    public static void Open(RiftRoundInfo row) => UIManager.Open<UIRiftDungeonDeckSetting>(Template, underTopbar: true)?.Show(row);

    private void Show(RiftRoundInfo row)
    {
        var stage = new RiftSideStage(row);
        RefDragonDeck.USE_DRAGON_COUNT = row.UseDragon;
        RefDragonDeck.ShowStage(stage, row.Img);
        var start = (PayableButton)RefDragonDeck.Start!;
        start.SetCost(ECurrency.RiftStone, RiftDungeonData.Instance.RoomCost);
        start.Buy = () => SetOff(stage);
        InitSetting();
    }
}
