namespace Emberwild.Game;

/// <summary>Somebody can grow: the dragons, until the player knows the way to their pages, then the lord, until he has learned something new.</summary>
public sealed class ToastTipLevelUp() : TipBanner("IconMenuDragon", "", "UI/TipLevelUp_Go", EContents.DragonManagement, nameof(ToastTipLevelUp))
{
    private const int LevelsUntilKnown = 10;

    private PlayableCharacter? shown;

    /// <summary>The player has raised so many that nobody needs to tell how.</summary>
    public static bool Known => QuestsData.Instance.BehaviourDic.GetValueOrDefault(QuestBehaviour.dragon_lvup) >= LevelsUntilKnown;

    private static SelectDragonManager Selection => GameManager.Instance.RefSelectDragonManager;

    public bool Check()
    {
        PlayableCharacter? next = Known ? LordToRaise() : DeckData.Instance.CurrDeck.Dragons.Where(static one => Growth.GetLevelUpCount(one, 1) > 0).MinBy(Price);
        bool affordable = next is not null && UserData.Instance.Gold >= Price(next);
        if (affordable && next != shown) Text = Words.From(() => Tell(next!));
        if (affordable) shown = next;
        return affordable;
    }

    private static double Price(PlayableCharacter one) => DragonsData.Instance.GoldForLevelUp100(one, 1);

    /// <summary>The lord, as long as he has only his first skill. Whoever looks at him already sees how.</summary>
    private static DragonLord? LordToRaise()
    {
        var lord = DragonLordsData.Instance.CurrentDragonLord;
        return lord?.DragonLordSkillArray[1] is { Lock: true } && Selection.SelectDragonScript?.CharData != lord ? lord : null;
    }

    private static string Tell(PlayableCharacter next) => next is DragonLord lord
        ? LocalizeText.Format("UI/TipLevelUp_Lord", lord.Name, lord.DragonLordSkillArray[1]!.OpenLv)
        : LocalizeText.Format("UI/TipLevelUp_Text", next.Name);

    protected override void Follow()
    {
        if (shown is Dragon dragon) UIDragonManagement.Open([.. DeckData.Instance.CurrDeck.Dragons], dragon, static () => { });
        else if (GameManager.Instance.RefDragonProducer.CurrentDragonLord is { } lord) Selection.SetSelectDragon(lord);
    }
}
