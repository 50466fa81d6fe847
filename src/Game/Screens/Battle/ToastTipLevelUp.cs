namespace Emberwild.Game;

/// <summary>Somebody can grow. Leads to her page, until the player knows the way.</summary>
public sealed class ToastTipLevelUp() : TipBanner("IconMenuDragon", "", "UI/TipLevelUp_Go", EContents.DragonManagement, nameof(ToastTipLevelUp))
{
    private const int LevelsUntilKnown = 10;

    private Dragon? dragon;

    /// <summary>The player has raised so many that nobody needs to tell how.</summary>
    public static bool Known => QuestsData.Instance.BehaviourDic.GetValueOrDefault(QuestBehaviour.dragon_lvup) >= LevelsUntilKnown;

    public bool Check()
    {
        var cheapest = Known ? null
            : DeckData.Instance.CurrDeck.Dragons.Where(static one => Growth.GetLevelUpCount(one, 1) > 0).MinBy(static one => DragonsData.Instance.GoldForLevelUp100(one, 1));
        bool affordable = cheapest is not null && UserData.Instance.Gold >= DragonsData.Instance.GoldForLevelUp100(cheapest, 1);
        if (affordable && cheapest != dragon) Text = Words.From(() => LocalizeText.Format("UI/TipLevelUp_Text", cheapest!.Name));
        if (affordable) dragon = cheapest;
        return affordable;
    }

    protected override void Follow()
    {
        if (dragon is not null) UIDragonManagement.Open([.. DeckData.Instance.CurrDeck.Dragons], dragon, static () => { });
    }
}
