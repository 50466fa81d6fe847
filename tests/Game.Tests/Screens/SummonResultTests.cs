/*
 * Opens the summon result page for a chosen kind, target and sub kind and compares the texts a
 * player could see with the expected ones. Celebrate shows the page and lets its build-up run out;
 * Said then gathers the texts of the visible labels. The tests work on the data that the
 * instance's own Visit has loaded, and they change it freely before the page is opened.
 */
using static Emberwild.Game.Tests.Visit;

namespace Emberwild.Game.Tests;

public sealed class SummonResultTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    /// <summary>
    /// Single throws unless exactly one result page is in the tree, so a test that shows two has to
    /// close the first before it reads this.
    /// </summary>
    private string[] Said => [.. visit.Player.World.Root.All<UISummonResult>().Single().Root.All<Label>().Where(IsSeen).Select(static label => label.Text)];

    /// <summary>
    /// Climbs to the root, because a node that is active itself still can't be seen below an
    /// inactive parent. A null node counts as seen, since the loop ends at once.
    /// </summary>
    private static bool IsSeen(Node? node)
    {
        for (; node is not null; node = node.Parent) if (!node.Active) return false;
        return true;
    }

    private void Celebrate(ESummonResultType kind, object? target, ESummonSubInfoType subKind)
    {
        UIManager.Open<UISummonResult>(UISummonResult.Template)!.SetInfo(kind, target, subKind);
        visit.Player.Seconds(5);
    }

    /// <summary>
    /// One and the same dragon, Elite 2 and a Hatchling, has to show 1 and 2 for SkillRankUp but
    /// 100 and 300 for Evol. A label must consist of the number alone to match.
    /// </summary>
    [Theory]
    [InlineData(ESummonSubInfoType.SkillRankUp, 1, 2)]
    [InlineData(ESummonSubInfoType.Evol, 100, 300)]
    public void What_has_grown_shows_its_old_and_its_new_limit(ESummonSubInfoType kind, int before, int after)
    {
        (First.Elite, First.Evol) = (2, EEvolution.Hatchling);
        Celebrate(ESummonResultType.Dragon, First, kind);
        Assert.Contains(First.Name, Said);
        Assert.Contains($"{before}", Said);
        Assert.Contains($"{after}", Said);
    }

    [Fact]
    public void The_long_numbers_of_a_strong_dragon_stay_within_their_frames()
    {
        var strong = DragonsData.Instance.AddDragon(106006, 1);
        (strong.Elite, strong.Evol, strong.Lv) = (20, EEvolution.Adult, 2000);
        Array.Fill(strong.PartsLvs, 1200);
        // Runs after level, evolution and parts are set, so that the figures rest on them. The
        // next check makes sure the power has at least eight digits, without which the frames
        // would hardly be tested.
        DragonsData.Instance.CalculateStatusAll();
        Assert.True(strong.Power > 10_000_000);
        Celebrate(ESummonResultType.Dragon, strong, ESummonSubInfoType.Evol);
        var frames = visit.Player.World.Root.All<ValueChange>().Where(IsSeen).ToArray();
        Assert.Equal(2, frames.Length);
        // Compares left and right edges in screen coordinates; heights are not checked. The
        // label's text serves as the message of a failure.
        Assert.All(frames, static frame => Assert.All(frame.All<Label>(), label => Assert.True(
            label.ToScreen(default).X >= frame.ToScreen(default).X && label.ToScreen(label.Size).X <= frame.ToScreen(frame.Size).X, label.Text)));
    }

    [Fact]
    public void A_mixed_dragon_introduces_itself_and_a_find_bears_its_name()
    {
        var row = DragonsData.Instance.DragonInfoDic[First.Id];
        Celebrate(ESummonResultType.Dragon, First, ESummonSubInfoType.DragonMix);
        // Except strikes out the expected texts that are on the page, so a failure lists just the
        // missing ones.
        Assert.Empty(new[] { LocalizeText.GetText(row.intro!), EnumUtils.ToLocalizedString(row.role), EnumUtils.ToLocalizedString(row.attr) }.Except(Said));
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(1);

        var relic = RelicsData.Instance.AddRelic(325002, 1)!;
        Celebrate(ESummonResultType.Relic, relic, ESummonSubInfoType.None);
        Assert.Empty(new[] { relic.GetName(), relic.GetDesc() }.Except(Said));
    }

    [Fact]
    public void A_mixed_dragon_whom_the_player_has_already_counts_the_spares()
    {
        string greeting = LocalizeText.GetText("UI/SummonResult_Mixed");
        Celebrate(ESummonResultType.Dragon, First, ESummonSubInfoType.DragonMix);
        Assert.Contains(greeting, Said);
        visit.Tap("Close");
        // Adding 3 of a dragon the player already has turns the greeting into a count of 3 spares.
        Celebrate(ESummonResultType.Dragon, DragonsData.Instance.AddDragon(First.Id, 3), ESummonSubInfoType.DragonMix);
        Assert.DoesNotContain(greeting, Said);
        Assert.Contains(LocalizeText.Format("UI/IncubationResult_Spares", First.Name, 3), Said);
    }

    [Fact]
    public void Whoever_is_in_a_hurry_sees_the_end_first_and_leaves_then()
    {
        UIManager.Open<UISummonResult>(UISummonResult.Template)!.SetInfo(ESummonResultType.Dragon, First, ESummonSubInfoType.Evol);
        visit.Player.Seconds(0.3f);
        // After 0.3 seconds the page is still building up, so Escape may only bring its end
        // forward. Celebrate would have waited too long for this.
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(0.3f);
        Assert.True(visit.IsOpen(UISummonResult.Template));
        visit.Tap("Close");
        Assert.False(visit.IsOpen(UISummonResult.Template));
    }
}
