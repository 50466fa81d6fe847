using System.Numerics;

namespace Emberwild.Game;

/// <summary>Who answered a summon. All of it is the player's already; here she finds out, card by card or all in a row.</summary>
public sealed partial class UIGachaShopResult : UIReveal, IUpdate
{
    private const float Gathering = 2, Patience = 6, Rare = 1.1f;

    private UIGachaShopResultInfo[] listResultInfo = [];
    private int openedCount;
    private Routine? opening;

    private bool AllAreOpen => openedCount == listResultInfo.Length;

    /// <summary>The cards ask for a click once all of them lie there, and only while one can be turned.</summary>
    public void Update() => hint.Active = opening is not { IsRunning: true }
        && listResultInfo.Any(static card => card.CanTurn) && !listResultInfo.Any(static card => card.IsAppearing);

    public void SetResult(IReadOnlyList<ItemAmount> rewards)
    {
        listResultInfo = [.. rewards.Select((_, i) => new UIGachaShopResultInfo($"Card{i}") { ClickEndCallBack = OnResultOpened, Shaken = Shake })];
        for (int i = 0; i < rewards.Count; i++) listResultInfo[i].SetResultInfo(rewards[i]);
        Arrange();
    }

    /// <summary>The pictures of the cards are read while their light gathers, so that nothing stutters when they come.</summary>
    protected override Steps Reveal()
    {
        summonVFX.Play();
        cards.Children.Add(listResultInfo);
        double latest = World.Clock.Now + Patience;
        yield return Moment(Gathering);
        while (World.Clock.Now < latest && !listResultInfo.All(static card => card.IsReady)) yield return null;
        TakeTime();
        if (summonVFX.Age < Gathering) summonVFX.Rewind();
        summonBackGroundVFX.Active = true;
        float stagger = Theme.Of(World).Motion("cardFlip").Stagger;
        for (int i = 0; i < listResultInfo.Length; i++) listResultInfo[i].Appear(new Vector2(640, MiddleY) - listResultInfo[i].Box.Offset, i * stagger);
        yield return GameUtils.GetCachedWait(0.4f);
        allOpenBtn.Active = listResultInfo.Length > 1 && !AllAreOpen;
    }

    private void OnResultOpened()
    {
        openedCount++;
        if (!AllAreOpen) return;
        allOpenBtn.Active = closeBtn.Disabled = false;
        closeBtn.Punch(0.1f, 0.4f);
    }

    private void OnClickAll()
    {
        allOpenBtn.Active = false;
        AudioController.Instance.PlaySound(ESound.gachaopen);
        TakeTime();
        opening = Run(OpenInTurn());
    }

    /// <summary>One after the other; a tap opens the rest at once.</summary>
    private Steps OpenInTurn()
    {
        float stagger = Theme.Of(World).Motion("cardFlip").Stagger;
        foreach (var card in listResultInfo)
        {
            if (card.ShowResult) continue;
            card.IsQuiet = true;
            card.OnClickResult();
            yield return Moment(card.IsRare ? Rare : 2 * stagger);
        }
    }

    private void Shake(Shake shake) => cards.Shake(new Vector2(0, shake.Pixels), shake.Seconds);

    /// <summary>Nobody leaves before every card is open.</summary>
    public override void Back()
    {
        if (AllAreOpen) Close();
        else if (hint.Active) OnClickAll();
        else Hurry();
    }
}
