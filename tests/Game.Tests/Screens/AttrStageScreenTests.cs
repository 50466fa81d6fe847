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
}
