/*
 * Shows how far a dragon has evolved and lets the player pay for the next age. Refresh draws
 * everything from the current dragon and leaves out the step onwards once the last age is reached.
 * A successful purchase sets hasGrown and calls Celebrate, which refreshes the page and opens the
 * result once the change is saved. When the page is shown again, OnShow uses up that flag to play
 * the arrow's move.
 */
namespace Emberwild.Game;

/// <summary>The three ages of a dragon, and what it takes to reach the next one.</summary>
public sealed partial class UIDragonManagementEvol : UIDragonTabBase
{
    /// <summary>The arrow stands between two ages.</summary>
    private static readonly (float X, float Y)[] Steps = [(209, 312), (410, 304)];

    /// <summary>
    /// Set by a successful evolution and cleared by the next OnShow, so the arrow's move plays once
    /// and not at every return to the page.
    /// </summary>
    private bool hasGrown;

    public override int DealsInItem => ItemsData.ITEM_ID_EVOL_STONE_2;

    private Dragon Dragon => (Dragon)Character!;

    protected override void Refresh()
    {
        stage.Show(Dragon);
        property.SetProperty(Dragon);
        namePlate.SetInfo(Dragon);
        foreach (var age in evolutionArray) age.SetDragonInfo(Dragon);
        arrow.Active = growth.Active = !Dragon.MaxEvolution;
        // At the last age there is nothing left to reach, so null is passed in place of the amount
        // needed, here and for the stones.
        parts.SetCount(Dragon.PartsAtMax, Dragon.MaxEvolution ? null : Dragon.PartsCount);
        stones.SetCount(ItemsData.Instance.GetItemCount(ItemsData.ITEM_ID_EVOL_STONE_2),
            Dragon.MaxEvolution ? null : DragonsData.Instance.EvolStone_2ForEvolution(Dragon));
        RefreshEvolutionButton();
        // Shows the limit of the next age, or that of the present one when there is no next. It is
        // set before the return below because this label stays visible at the last age.
        after.Text = PartLimit(Dragon.MaxEvolution ? Dragon.Evol : Dragon.Evol + 1);
        // Steps has two entries for three ages, so the last age must not get as far as the lookup
        // by Evol.
        if (Dragon.MaxEvolution) return;
        arrow.At(Steps[(int)Dragon.Evol].X, Steps[(int)Dragon.Evol].Y, 52);
        before.Text = PartLimit(Dragon.Evol);
    }

    /// <summary>
    /// An age without a row in the table gives a limit of 0.
    /// </summary>
    private static string PartLimit(EEvolution age) => Numbers.Whole(DragonsData.Instance.FindDragonPartsInfo(1, age)?.maxLv ?? 0);

    /// <summary>Grey until everything is there. Only missing gold turns the price red.</summary>
    private void RefreshEvolutionButton()
    {
        if (Dragon.MaxEvolution)
        {
            evolve.SetMax(T("COMPELTE_EVOLUTION"));
            return;
        }
        evolve.SetCost(ECurrency.Gold, DragonsData.Instance.GoldForEvolution(Dragon));
        if (!Dragon.ReadyToEvolve) evolve.SetShortage();
    }

    private void HandleBtnEvolution()
    {
        // When Evolve returns false, the flag stays as it is and there is no feast.
        if (!Growth.Evolve(Dragon)) return;
        hasGrown = true;
        Celebrate(ESummonSubInfoType.Evol);
    }

    /// <summary>After the feast the arrow goes one step on.</summary>
    public override void OnShow()
    {
        if (!hasGrown) return;
        hasGrown = false;
        // Refresh has already put the arrow at its new place, and Position shifts it from there.
        // The shift is (-201, 8), so from (410, 304) it starts at (209, 312), the former place,
        // and glides back to no shift.
        arrow.Position = new(Steps[0].X - Steps[1].X, Steps[0].Y - Steps[1].Y);
        arrow.MoveTo(default, 0.6f).Delay(0.3f);
    }
}
