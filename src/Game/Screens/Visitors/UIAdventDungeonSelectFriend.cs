namespace Emberwild.Game;

/// <summary>Who helps against the visitor: the Nest is always there, other keepers are still busy.</summary>
public sealed partial class UIAdventDungeonSelectFriend : ZelmarUI
{
    public override void OnPreStart() => tmpNpcPower.CountTo(AdventDungeon.NestPower, 0.5f);

    private void Choose(int page) => (npcObject.Active, guildObject.Active) = (page == 0, page == 1);

    private void OnClickSelectNpc()
    {
        var advent = AdventDungeonData.Instance;
        if (advent.CurrentSeasonInstanceData is not { } season) return;
        season.SELECT_HELPER_NAME = AdventDungeon.Nest;
        season.MeasureHelper();
        advent.SaveData();
        UIManager.WhenSaved(() =>
        {
            GameUtils.Say("SELECT_FRIEND");
            Close();
        });
    }
}
