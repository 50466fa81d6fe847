/*
 * Shows a dragon's skills and its tier, and raises the tier for gold and spare copies. Refresh
 * redraws the cards and the tier, and RefreshEliteUp decides what the button offers. After a
 * successful rise, hasRisen waits through the celebration until OnShow makes the available skills
 * move.
 */
namespace Emberwild.Game;

/// <summary>The skills of a dragon. Breaking its limit with spare copies makes them stronger and opens further ones.</summary>
public sealed partial class UIDragonManagementSkill : UIDragonTabBase
{
    /// <summary>
    /// Set by HandleBtnEliteUp and cleared by OnShow, so one rise gives one show.
    /// </summary>
    private bool hasRisen;

    private Dragon Dragon => (Dragon)Character!;

    protected override void Refresh()
    {
        stage.Show(Dragon);
        property.SetProperty(Dragon);
        for (int i = 0; i < skillDetailArray.Length; i++) skillDetailArray[i].SetSkillInfo(Dragon.SkBucket.Skills[i]);
        eliteTier.Text = $"{Dragon.Elite:00}";
        eliteTier.Colour = Dragon.Elite > StepsBar.Count ? "gold" : "info";
        steps.Step = Dragon.Elite;
        itemDragon.SetDragonInfo(Dragon);
        RefreshEliteUp();
    }

    private void RefreshEliteUp()
    {
        int need = DragonsData.Instance.DragonStackForEliteUp(Dragon);
        itemDragon.SetCost(need);
        // Either a need of 0 or the highest tier means there is nothing more to buy. The return
        // keeps the price from being set over the final words.
        if (need == 0 || Dragon.Elite >= PlayableCharacter.MaxElite)
        {
            eliteUp.SetMax(T("MAX_ELITE_WORD"));
            return;
        }
        eliteUp.SetCost(ECurrency.Gold, DragonsData.Instance.GoldForEliteUp(Dragon));
        // Looks at spare copies alone; the price in gold has gone to SetCost.
        if (Dragon.Stack < need) eliteUp.SetShortage();
    }

    private void HandleBtnEliteUp()
    {
        if (!Growth.EliteUp(Dragon)) return;
        // Set before Celebrate, so the flag is ready when the result closes and this page is shown
        // again.
        hasRisen = true;
        Celebrate(ESummonSubInfoType.SkillRankUp);
    }

    /// <summary>After the feast the stronger skills show themselves, one after the other.</summary>
    public override void OnShow()
    {
        if (!hasRisen) return;
        hasRisen = false;
        for (int i = 0; i < skillDetailArray.Length; i++)
        {
            var card = skillDetailArray[i];
            // Cards start at 0.3, 0.42, 0.54 and 0.66. Empty or locked ones are passed over but
            // keep their turn, so the delay depends on the card's place.
            if (card.CharSkill is { Available: true }) card.Delayed(0.3f + 0.12f * i, () => card.Punch(0.04f, 0.4f));
        }
    }
}
