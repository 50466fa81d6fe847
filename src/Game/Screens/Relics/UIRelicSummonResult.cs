namespace Emberwild.Game;

/// <summary>What came out of the dealer's coat, one after the other. From here the player can summon again.</summary>
public sealed partial class UIRelicSummonResult : UIReveal
{
    private const float Gathering = 2, Between = 0.12f, BeforeRare = 0.45f;

    private List<SummonedRelic> relics = [];

    public Action? ReBuyAction { get; set; }
    public Action? ReBuyTenAction { get; set; }

    /// <summary>Shows the new relics in the list below.</summary>
    public Action? RefreshGrid { get; set; }

    public void SetResult(List<SummonedRelic> summoned)
    {
        relics = summoned;
        for (int i = 0; i < relics.Count; i++) found.Children.Add(Make(relics[i].Row, i, relics.Count));
        refPayableBtn.SetCost(ECurrency.StrongToken, RelicSummon.PriceOf(1));
        refPayableBtnTen.SetCost(ECurrency.StrongToken, RelicSummon.PriceOf(10));
    }

    protected override Steps Reveal()
    {
        summonVFX.Play();
        yield return Moment(Gathering);
        if (summonVFX.Age < Gathering) summonVFX.Rewind();
        AudioController.Instance.PlaySound(ESound.relicgacha);
        for (int i = 0; i < relics.Count; i++)
        {
            yield return Moment(relics[i].Row.rank >= ERank.S ? BeforeRare : Between);
            found.Children[i].Play("popupOpen");
        }
        if (relics is [var only])
        {
            selected.Active = only.Picked;
            tmpRelicName.Words = Words.From(() => LocalizeText.Format("RELIC_SUMMON_RESULT_TOOLTIP", LocalizeText.GetText(only.Row.name)));
        }
        RefreshGrid?.Invoke();
        yield return GameUtils.GetCachedWait(0.3f);
        again.Active = btnClose.Active = true;
    }

    /// <summary>Back to the page, which sells by its own price.</summary>
    private void ReGacha(Action? buy)
    {
        Close();
        buy?.Invoke();
    }

    public override void Back()
    {
        if (btnClose.Active) Close();
        else Hurry();
    }
}
