/*
 * Checks expeditions: sending one out, collecting it, drawing new places and saving. Each test
 * gets its own NewPlayer, whose clock it moves by hand, and works on the shared
 * ExpeditionData.Instance. FirstOffer draws the places and returns the first, which Start sends
 * out and Collect pays for once its minutes have passed.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public sealed class ExpeditionTests : IDisposable
{
    private readonly NewPlayer player = new();

    private static ExpeditionData Expeditions => ExpeditionData.Instance;

    public void Dispose() => player.Dispose();

    private static ExpeditionInfo FirstOffer()
    {
        // Draws the offers first, since the list of ids is read right after it.
        Expeditions.InitExpedition();
        return Expeditions.GetExpeditionInfo(Expeditions.LIST_EXPEDITION_TEMPLATE_ID[0])!;
    }

    [Fact]
    public void They_come_home_at_the_very_second_and_are_paid_once()
    {
        var row = FirstOffer();
        Assert.False(Expeditions.CheckValidGetExpedition(row));
        Assert.True(Expeditions.Start(row));
        // While somebody is away, neither a second start nor a redraw is allowed.
        Assert.False(Expeditions.Start(row) || Expeditions.Redraw());
        Assert.Equal((1, 1), (Expeditions.TOTAL_SEND_COUNT, player.Count(QuestBehaviour.start_expedition)));

        // One tick short of the full time nothing can be collected, and the next tick makes it
        // ready, so the limit itself counts as arrived.
        player.Now = player.Now.AddMinutes(row.Time).AddTicks(-1);
        Assert.Equal((false, null), (Expeditions.CanCollect, Expeditions.Collect(row)));
        player.Now = player.Now.AddTicks(1);
        Assert.True(Expeditions.CanCollect);
        var (gains, big) = Expeditions.Collect(row)!.Value;
        // A big success brings one gain more than the usual three.
        Assert.Equal(big ? 4 : 3, gains.Count);
        Assert.Equal((null, false, 3, 1), (Expeditions.Collect(row), Expeditions.IsAway, Expeditions.LIST_EXPEDITION_TEMPLATE_ID.Count, Expeditions.TOTAL_SEND_COUNT));
    }

    [Fact]
    public void Setting_a_clock_brings_nobody_home()
    {
        var moved = TimeSpan.Zero;
        // The first function gives the time as shown, the second how far the clock was set. Both
        // jump by two days, and the time left must not change.
        ServerTime.Follow(() => player.Now + moved, () => moved);
        var row = FirstOffer();
        Expeditions.Start(row);
        moved = TimeSpan.FromDays(2);
        Assert.Equal((false, row.Time), (Expeditions.CanCollect, (int)Expeditions.TimeLeft.TotalMinutes));
    }

    [Fact]
    public void Only_places_within_reach_are_offered_and_others_cost_diamonds()
    {
        Me.SetEdit(ECurrency.Diamond, 120);
        for (int i = 0; i < 30; i++)
        {
            Expeditions.InitExpedition();
            Assert.All(Expeditions.LIST_EXPEDITION_TEMPLATE_ID, static id => Assert.True(UserConditionData.Instance.CheckCondition(Expeditions.GetExpeditionInfo(id)!.UserConditionId)));
        }
        // Two redraws bring 120 diamonds down to 20, so each costs 50. The third is refused and
        // takes nothing.
        Assert.Equal([true, true, false], new[] { 1, 2, 3 }.Select(static _ => Expeditions.Redraw()));
        Assert.Equal(20, Me.Currency(ECurrency.Diamond));
    }

    [Fact]
    public void Diamonds_always_bring_a_place_that_was_not_offered_before()
    {
        Me.SetEdit(ECurrency.Diamond, 300 * ExpeditionData.RefreshCost);
        Expeditions.InitExpedition();
        for (int i = 0; i < 300; i++)
        {
            // A copy, so that the comparison holds even if Redraw changes the list in place.
            string[] before = [.. Expeditions.LIST_EXPEDITION_TEMPLATE_ID];
            Assert.True(Expeditions.Redraw());
            Assert.NotEmpty(Expeditions.LIST_EXPEDITION_TEMPLATE_ID.Except(before));
        }
    }

    [Fact]
    public void The_save_keeps_its_numbers_as_texts_and_reads_either()
    {
        const string away = """{"SELECT_EXPEDITION":{"EXPEDITION_ID":"3007","HELP_COUNT":"2","START_TIME_TICK":"639094000000000000"},"LIST_EXPEDITION":["1003","1003","4006"],"TOTAL_SEND_COUNT":9}""";
        // Turns two of the texts into bare numbers. Both forms must load, and saving writes them
        // as texts again.
        Expeditions.LoadPermanentDataFromServer(away.Replace("\"2\"", "2").Replace("\"639094000000000000\"", "639094000000000000"));
        Assert.Equal(away, Expeditions.JsonStr);
        // A save with an empty list and nobody away leaves the earlier state as it was.
        Expeditions.LoadPermanentDataFromServer("""{"LIST_EXPEDITION":[]}""");
        Assert.Equal(away, Expeditions.JsonStr);
        // This start lies thousands of years ahead, yet no more than 360 minutes may be left.
        Expeditions.LoadPermanentDataFromServer("""{"SELECT_EXPEDITION":{"EXPEDITION_ID":"3007","START_TIME_TICK":"3000000000000000000"}}""");
        Assert.Equal(360, Expeditions.TimeLeft.TotalMinutes);
    }
}
