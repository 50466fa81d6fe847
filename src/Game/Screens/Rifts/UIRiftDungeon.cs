namespace Emberwild.Game;

/// <summary>The rifts by their levels: first the rewards are drawn, then the door opens onto three rooms, and at the end everything is collected.</summary>
public sealed partial class UIRiftDungeon : ZelmarUI
{
    private int selectedLevel = 1;
    private RiftDungeon? riftDungeon;
    private Routine? spinning;

    private static RiftDungeonData Rifts => RiftDungeonData.Instance;

    public override ECurrency? DealsIn => ECurrency.RiftStone;

    public override void OnPreStart() => refTab.Pages.Selected += tab => RefreshPage(tab + 1);
    public override void OnShow() => RefreshPage(selectedLevel);

    public void RefreshPage(int level)
    {
        selectedLevel = level;
        spinning?.Stop();
        if ((riftDungeon = Rifts.Select(level)) is not { } rift)
        {
            GameUtils.Say("instance null error");
            return;
        }
        for (int i = 0; i < Levels; i++)
        {
            refTab.Lock(i, !Rifts.CheckClearLastDiff(i + 1));
            refTab.Mark(i, Rifts.myRiftDungeonInstanceDataDic.GetValueOrDefault(i + 1) is { CanCollect: true });
        }
        (riftDungeonSummonObject.Active, riftDungeonEnterObject.Active) = (!rift.IsOpen, rift.IsOpen);
        if (rift.IsOpen) RefreshEnterPanel(rift);
        else RefreshSummonPanel(rift);
    }

    private void RefreshSummonPanel(RiftDungeon rift)
    {
        if (Rifts.GetRiftDungeonInfo(selectedLevel, rift.RIFT_INFO_TEMPLATE_KEY) is not { } row) return;
        (door.Sprite, title.Words, words.Words) = (row.Img, Named(row.NameKey), Named(row.DescKey));
        rewards.Show(rift);
        RefreshButtons(rift);
    }

    private void RefreshButtons(RiftDungeon rift)
    {
        bool drawn = rift.LIST_FIXED_REWARD.Count > 0;
        PlaceButtons(drawn);
        btnRiftStone.Verb = T(drawn ? "UI/RiftDungeon_DrawAgain" : "UI/RiftDungeon_Draw");
        btnRiftStone.SetCost(ECurrency.RiftStone, Rifts.DrawCost);
        btnRiftStone.Lacks = !Rifts.CheckClearLastDiff(selectedLevel);
        btnRiftSummon.SetCost(ECurrency.RiftStone, Rifts.OpenCost);
        btnRiftSummon.Lacks = !drawn;
    }

    private void RefreshEnterPanel(RiftDungeon rift)
    {
        int next = rift.LIST_STAGE_INFO.FindIndex(static stage => !stage.IsCleared);
        for (int i = 0; i < Math.Min(Rooms, rift.LIST_STAGE_INFO.Count); i++)
        {
            var stage = rift.LIST_STAGE_INFO[i];
            listRiftStage[i].IsNext = i == next;
            if (StagesData.Instance.GetRiftStageInfo(stage.STAGE_TEMPLATE_ID) is { } row)
                listRiftStage[i].Show(row, stage.STAGE_LEVEL, stage.IsCleared ? RoomState.Asleep : RoomState.Open);
        }
        btnCalc.Disabled = !rift.CanCollect;
        listCalcReward.Children.Clear();
        listCalcReward.Children.Add(rift.LIST_FIXED_REWARD.Select(static reward => new UICommonItem(reward) { Box = Box.At(0, 0, 80, 80) }));
    }

    private void OnClickRefresh()
    {
        if (spinning is { IsRunning: true })
        {
            GameUtils.Say("잠시 후 다시 시도해 주세요");
            return;
        }
        if (riftDungeon is not { } rift || !Rifts.DrawRewards()) return;
        AudioController.Instance.PlaySound(ESound.riftrefresh);
        spinning = Run(rewards.Spin(rift, Rifts.GetRiftDungeonInfo(selectedLevel, rift.RIFT_INFO_TEMPLATE_KEY)!.Rewards));
        RefreshButtons(rift);
    }

    private void OnClickSummonDungeon()
    {
        if (Rifts.Open()) RefreshPage(selectedLevel);
    }

    private void OnClickGiveUpDungeon() => GameUtils.Ask(LocalizeText.Translate("RIFT_DUNGEON_GIVEUP"), () =>
    {
        Rifts.GiveUp();
        RefreshPage(selectedLevel);
    });

    private void OnClickCalculateDungeon()
    {
        if (riftDungeon is not { CanCollect: true } rift) return;
        UIRiftDungeonFinalResultPopup.Open(rift, () => RefreshPage(selectedLevel));
    }

    private void OnClickDeckSetting(int room)
    {
        if (riftDungeon?.LIST_STAGE_INFO.ElementAtOrDefault(room) is not { } stage) return;
        if (stage.IsCleared) GameUtils.Say("이미 처치된 보스입니다.");
        else if (StagesData.Instance.GetRiftStageInfo(stage.STAGE_TEMPLATE_ID) is { } row) UIRiftDungeonDeckSetting.Open(row);
    }
}
