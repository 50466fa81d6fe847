namespace Emberwild.Game.Tests;

/// <summary>What pages tell whom, and where their lists begin.</summary>
public sealed class PageTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    [Fact]
    public void Another_tab_shows_its_list_from_the_start()
    {
        visit.Open<UIQuest>(UIQuest.Template);
        var list = visit.Player.World.Root.All<InfinityScrollView<Quest>>().Single();
        visit.Player.Wheel(list.CentreOnScreen, -2);
        visit.Player.Seconds(0.5f);
        Assert.True(list.Area!.Offset > 0);
        visit.Tap("Tab1");
        Assert.Equal(0, list.Area.Offset);
    }
}
