/*
 * Trains the parts of a dragon one slot at a time. Connect ties each row to its slot and places
 * the marks when the stage's Spine has arrived. SetInfo handles a newly set dragon, while training
 * goes through ShowTrained to Changed, which refreshes the rows and the total and tells the
 * opener.
 */
namespace Emberwild.Game;

/// <summary>Trains the five parts of a dragon. All of them at their top open the way to the next age.</summary>
public sealed partial class UIDragonManagementParts : UIDragonTabBase
{
    /// <summary>
    /// Can be asked before a dragon has been set, and then answers 0; afterwards the stone follows
    /// the dragon's Attr.
    /// </summary>
    public override int DealsInItem => Character is null ? 0 : ItemsData.MakePowerStoneID(Character.Attr);

    private Dragon Dragon => (Dragon)Character!;

    private void Connect()
    {
        for (int i = 0; i < partsArray.Length; i++)
        {
            // A copy for each turn: the lambda would otherwise share i, which equals the array's
            // length once the loop is over.
            int slot = i;
            partsArray[i].OnLevelUp = () => ShowTrained(slot);
        }
        stage.Spine.Arrived += () => { foreach (var mark in marks) mark.PutOn(stage.Spine); };
    }

    protected override void SetInfo(PlayableCharacter character)
    {
        // Must come first, because it sets Character, which Dragon reads below.
        base.SetInfo(character);
        stage.Show(character);
        foreach (var mark in marks) mark.SetInfo(Dragon);
        hint.Words = T(Dragon.MaxEvolution ? "UI/DragonParts_HintGrown" : "UI/DragonParts_Hint");
    }

    protected override void Refresh()
    {
        foreach (var part in partsArray) part.SetPartsInfo(Dragon);
        totalLv.Text = $"+{Numbers.Whole(Dragon.GetTotalPartsLevel())}";
    }

    private void SelectLevelUpButton(int mode)
    {
        foreach (var part in partsArray) part.SelectMode(mode);
    }

    private void ShowTrained(int slot)
    {
        // Leaves just the trained slot chosen, in the rows and on the marks alike.
        for (int i = 0; i < partsArray.Length; i++) partsArray[i].IsChosen = marks[i].IsChosen = i == slot;
        partsArray[slot].PlayLevelUpEffect();
        marks[slot].PlayLevelUpEffect();
        Changed();
    }
}
