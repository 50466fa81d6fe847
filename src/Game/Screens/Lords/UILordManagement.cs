/*
 * Leafs through the player's lords, strongest order settled once in OnPush. Turn picks a lord and
 * redraws everything, while RefreshPanels repeats just the parts that growth or equipment can
 * change.
 */
namespace Emberwild.Game;

/// <summary>The player's lords, each in his own land: what they can do and wear, their level, and the mana they share.</summary>
public sealed partial class UILordManagement : ZelmarUI
{
    private readonly List<DragonLord> lordList = [.. DragonLordsData.Instance.LordDic.Values];
    private int lordIndex;

    public override int DealsInItem => ItemsData.ITEM_ID_EVOL_STONE_2;

    public override void OnPush()
    {
        lordList.Sort(SortComparers.CompareCharacterByPower);
        // Searched after sorting, since sorting moves the places. If the leader isn't found, -1
        // becomes 0.
        lordIndex = Math.Max(0, lordList.FindIndex(static lord => lord.Id == StagesData.Instance.DragonLordId));
        Turn(0);
    }

    private void Turn(int step)
    {
        // Adding the count keeps the sum from going negative: with 4 lords, a step of -1 from 0
        // gives 3. There must be at least one lord.
        lordIndex = (lordIndex + step + lordList.Count) % lordList.Count;
        var lord = lordList[lordIndex];
        ground.ShowLand(lord.Attr);
        stage.Show(lord);
        property.SetProperty(lord);
        RefreshPanels(lord);
    }

    private void RefreshPanels(PlayableCharacter changed)
    {
        // The callbacks speak of any playable character, but only a lord may arrive here.
        var lord = (DragonLord)changed;
        info.SetInfo(lord);
        levelUp.SetInfo(lord);
        mana.SetInfo(lord);
        UIManager.Instance.ShowPurses();
    }

    private void OnClickManaPlus()
    {
        // A refusal leaves the panels untouched.
        if (!Growth.ExpandMana(lordList[lordIndex])) return;
        mana.Celebrate();
        RefreshPanels(lordList[lordIndex]);
    }
}
