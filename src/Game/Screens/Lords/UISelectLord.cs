/*
 * Lets the player look at every lord but lead with one she owns. A click in the list runs
 * SetLordInfo, which shows the lord and remembers him; the button asks for confirmation, and only
 * then is the choice saved.
 */
namespace Emberwild.Game;

/// <summary>Who leads the next journey?</summary>
public sealed partial class UISelectLord : ZelmarUI
{
    private DragonLord lord = null!;

    /// <summary>Asks the player. Done when she has chosen, or has left it as it was.</summary>
    public static Steps Choose() => UIManager.AwaitChoice(Template);

    public override void OnPush()
    {
        List<DragonLordInfo> lords = [.. DragonLordsData.Instance.DragonLordInfoDic.Values];
        // Must come before ClickItemAt, because that first click is what fills the panels and sets
        // lord.
        scrollView.OnClickItem += SetLordInfo;
        scrollView.SetItems(lords);
        scrollView.ClickItemAt(Math.Max(0, lords.FindIndex(static row => row.id == StagesData.Instance.DragonLordId)));
    }

    private void SetLordInfo(DragonLordInfo row)
    {
        var owned = DragonLordsData.Instance.FindLord(row.id);
        // A lord she doesn't own is shown as he would be at level 1. He exists for the preview,
        // and the button stays disabled.
        lord = owned ?? new DragonLord(row, 1);
        lord.UpdateStats();
        ground.ShowLand(lord.Attr);
        stage.Show(lord);
        info.SetProperty(lord);
        for (int i = 0; i < skillDetailArray.Length; i++) skillDetailArray[i].SetInfo(lord.DragonLordSkillArray[i]);
        itemEquipment.Active = lord.HasEquipment();
        if (lord.HasEquipment()) itemEquipment.SetItemInfo(lord.Equipment);
        select.Disabled = owned is null;
    }

    private void HandleBtnSelect() => GameUtils.Ask(LocalizeText.Format("CONFIRM_SELECT_LORD", lord.Name), ApplySelectedLord);

    private void ApplySelectedLord()
    {
        // Set before SaveData so that the new leader is what gets saved.
        StagesData.Instance.DragonLordId = lord.Id;
        StagesData.Instance.SaveData();
        Close();
    }
}
