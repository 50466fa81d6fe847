namespace Emberwild.Game.Tests;

public class AttrStageScreenTests
{
    [Theory]
    [InlineData(3, 0)]
    [InlineData(7, 525)]
    public void The_floors_open_at_the_last_one_that_can_be_entered(int reached, float offset)
    {
        using var visit = new Visit();
        var stages = StagesData.Instance;
        for (int won = 1; won < reached; won++)
        {
            stages.SetAttrStageInfo(30100 + won);
            stages.ProceedAttrStage();
        }
        UIAttrStageDetail.Open(EAttr.Fire);
        visit.Player.Seconds(0.6f);
        var list = visit.Player.World.Root.All<InfinityScrollView<AttrStageInfo>>().Single();
        Assert.Equal((reached, offset), (list.SelectedItemData!.Stage, list.Area!.Offset));
    }

    [Fact]
    public void The_result_closes_by_itself_although_its_time_ran_out_while_the_line_was_lost()
    {
        using var home = new Home();
        bool closed = false;
        UIAttrResult.Show([new(700001, 5)], () => closed = true);
        home.Faults.ClockIsDown = true;
        UIManager.Instance.OpenUIDisConnectNetwork("", null);
        home.Player.Seconds(10);
        Assert.False(closed);
        home.Faults.ClockIsDown = false;
        home.Player.Until(() => closed, "the way home", 3);
    }

    [Fact]
    public void At_midnight_other_doors_open()
    {
        using var visit = new Visit();
        var now = new DateTime(2026, 3, 18, 23, 59, 59);
        ServerTime.Follow(() => now);
        visit.Open<UIAttrStage>(UIAttrStage.Template);
        Assert.Equal(Expected(), Open());
        var before = Open();
        now = now.AddSeconds(1);
        visit.Player.Seconds(1);
        Assert.Equal(Expected(), Open());
        Assert.NotEqual(before, Open());

        HashSet<string> Open() => [.. visit.Player.World.Root.All<UIAttrStageItem>().Where(static door => door.IsOpen).Select(static door => door.Name)];
        HashSet<string> Expected() => [.. Enum.GetValues<EAttr>().Where(attr => attr != EAttr.None && StagesData.AttrStageOpenDay(attr, now.DayOfWeek)).Select(static attr => $"Door{attr}")];
    }
}
