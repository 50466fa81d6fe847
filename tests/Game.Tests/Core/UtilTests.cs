/*
 * Pins down the small helpers that other code leans on: loose conversions, dates, weighted draws,
 * curves, the priority queue, JSON lists and timers. Most cases sit at the edges, where a helper
 * must choose between a default, zero, a limit and an exception. Helpers that draw, cache waits or
 * ask for the time are called statically but work on the entered world, so those tests enter one
 * first and set its clock where the time matters.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class UtilTests
{
    /// <summary>
    /// Text that isn't a number gives 0, whereas null and values of unsuitable kind or size give
    /// the default. Doubles are rounded to the nearest whole number and halves to the even one, so
    /// 2.5 becomes 2 and 3.5 becomes 4. An enum gives its number, but a float and a bool aren't
    /// converted at all.
    /// </summary>
    [Theory]
    [InlineData("12", 12)]
    [InlineData("twelve", 0)]
    [InlineData(null, 7)]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    [InlineData(3f, 7)]
    [InlineData(5_000_000_000L, 7)]
    [InlineData(1e300, 7)]
    [InlineData(ERank.U, 100)]
    [InlineData(true, 7)]
    public void Loose_values_become_whole_numbers_or_the_default(object? value, int expected)
    {
        // The default is 7 and not 0, so that a text that failed to parse can be told from a value
        // that wasn't accepted.
        GameUtils.ToInt(value, out int result, 7);
        Assert.Equal(expected, result);
    }

    /// <summary>
    /// The same value can succeed for one target and fail for another: the text 2.5 is a float and
    /// a double but gives 0 as a long, and the float 0.5 falls back to 7 there.
    /// </summary>
    [Theory]
    [InlineData("2.5", 2.5f, 2.5, 0, "2.5")]
    [InlineData("much", 0, 0, 0, "much")]
    [InlineData(2.5, 2.5f, 2.5, 2, "2.5")]
    [InlineData(0.5f, 0.5f, 0.5, 7, "0.5")]
    [InlineData(5_000_000_000L, 5e9f, 5e9, 5_000_000_000, "5000000000")]
    [InlineData(null, 7, 7, 7, "none")]
    public void Loose_values_become_other_numbers_and_texts_too(object? value, float single, double exact, long whole, string text)
    {
        GameUtils.ToFloat(value, out float asFloat, 7);
        GameUtils.ToDouble(value, out double asDouble, 7);
        GameUtils.ToLong(value, out long asLong, 7);
        GameUtils.ToStringValue(value, out string asText, "none");
        Assert.Equal((single, exact, whole, text), (asFloat, asDouble, asLong, asText));
    }

    /// <summary>
    /// A year of 0 in the data stands for the expected result 0. An incomplete date and days that
    /// don't exist, like 30 February, must give 0 and not throw.
    /// </summary>
    [Theory]
    [InlineData("2021-03-05", 2021, 3, 5)]
    [InlineData("2021-03", 0, 0, 0)]
    [InlineData("2021-13-01", 0, 0, 0)]
    [InlineData("2021-02-30", 0, 0, 0)]
    [InlineData("", 0, 0, 0)]
    public void Dates_of_the_services_are_ticks_or_nothing(string text, int year, int month, int day) =>
        Assert.Equal(year == 0 ? 0 : new DateTime(year, month, day).Ticks, GameUtils.ParseDate(text));

    [Fact]
    public void Times_of_the_services_are_ticks_or_nothing()
    {
        Assert.Equal(TimeSpan.FromHours(9.5).Ticks, GameUtils.ParseHourMinute("09:30"));
        // Hours and minutes are added up without a check of their range: 25 hours and 90 minutes
        // make 26.5 hours. Without a colon the result is 0.
        Assert.Equal(TimeSpan.FromHours(26.5).Ticks, GameUtils.ParseHourMinute("25:90"));
        Assert.Equal(0, GameUtils.ParseHourMinute("0930"));
    }

    [Fact]
    public void Draws_follow_their_weights()
    {
        using var world = new World(3);
        using var entered = world.Enter();
        int[] whole = new int[3], part = new int[3];
        for (int i = 0; i < 4000; i++)
        {
            // The second argument is the sum of the weights, 10 + 0 + 30. Index 0 should come up
            // in 10 of 40 draws, about 1000 times in 4000.
            whole[GameUtils.RandomRange([10, 0, 30], 40)]++;
            // These shares add up to 1 and need no total. Index 1 has a quarter, so about 1000
            // draws again.
            part[GameUtils.RandomRange([0f, 0.25f, 0.75f])]++;
        }
        // A weight of zero must never win, whether it stands in the middle or at the very start,
        // where a draw of exactly 0 could hit it.
        Assert.Equal((0, 0), (whole[1], part[0]));
        // The spread of such a count is about 27, the root of 4000 · 0.25 · 0.75, so a margin of
        // 100 leaves room for chance but not for wrong weights.
        Assert.InRange(whole[0], 900, 1100);
        Assert.InRange(part[1], 900, 1100);
        Assert.Equal(0, GameUtils.RandomRange([]));
    }

    [Fact]
    public void Values_in_descriptions_are_coloured_once()
    {
        string text = "{0:P2} and {0}";
        // Changes the text in place. Each place is wrapped together with its format, and two
        // places with the same number get one pair of tags each, not nested ones.
        GameUtils.HighlightPlaceholders(ref text, "#067802");
        Assert.Equal("<color=#067802>{0:P2}</color> and <color=#067802>{0}</color>", text);
    }

    [Fact]
    public void Weeks_begin_on_monday_and_months_on_their_first()
    {
        // A Sunday afternoon is the last day of its week, so the week began six days earlier, here
        // in the month before, and the next one starts the day after. The time of day is dropped.
        long sunday = new DateTime(2024, 3, 3, 15, 0, 0).Ticks;
        Assert.Equal(new DateTime(2024, 2, 26), UIUtils.GetWeekStartDate(sunday));
        Assert.Equal(new DateTime(2024, 3, 4), UIUtils.GetNextWeekStart(sunday));
        Assert.Equal(new DateTime(2024, 3, 1), UIUtils.GetFirstDayOfMonth(sunday));
        Assert.Equal(new DateTime(2024, 3, 1), UIUtils.GetNextMonthStartDate(new DateTime(2024, 2, 29).Ticks));
        Assert.Equal(new DateTime(2025, 1, 1), UIUtils.GetNextMonthStartDate(new DateTime(2024, 12, 31).Ticks));
    }

    [Fact]
    public void Curves_lead_through_their_points()
    {
        // Three of four steps from 0 to 10 make 7.5. A step beyond the last stays at the end
        // value, and step 0 is the start.
        Assert.Equal([7.5f, 10f, 0f], new[] { CurveMath.LerpByStep(0, 10, 3, 4), CurveMath.LerpByStep(0, 10, 5, 4), CurveMath.LerpByStep(0, 10, 0, 4) });
        // The angle is in degrees: -90 leads straight down from (1, 1) by the radius 2. Sine and
        // cosine aren't exact in floats, hence the tolerance.
        Assert.True(Vector2.Distance(CurveMath.PointOnCircle(Vector2.One, -90, 2), new Vector2(1, -1)) < 1e-5f);
        // Halfway the four points weigh 1/8, 3/8, 3/8 and 1/8. For x this is 3 + 1 = 4, and for y
        // 1.5 + 1.5 + 1 = 4.
        Assert.Equal(new Vector2(4, 4), CurveMath.CubicBezier(Vector2.Zero, new(0, 4), new(8, 4), new(8, 8), 0.5f));
    }

    /// <summary>
    /// Runs the queue beside a plain list that holds the same numbers and whose minimum is the
    /// expected answer. Numbers come from a small range, so many are equal, and more are added than
    /// taken, so the queue grows while it is tested.
    /// </summary>
    [Fact]
    public void The_queue_gives_the_smallest_first()
    {
        var random = new RandomSource(5);
        var queue = new PriorityQueue<int>();
        var left = new List<int>();
        for (int i = 0; i < 2000; i++)
        {
            // With nothing left a number has to be added, because neither Min nor Peek has an
            // answer then.
            if (left.Count == 0 || random.Chance(0.6f))
            {
                int number = random.Range(0, 50);
                queue.Enqueue(number);
                left.Add(number);
                continue;
            }
            Assert.Equal(left.Min(), queue.Peek());
            // Remove drops a single copy, so equal numbers stay in step with the queue. A wrong
            // number from Dequeue would show in a later comparison.
            left.Remove(queue.Dequeue());
        }
        queue.Clear();
        Assert.True(queue.IsEmpty());
        Assert.ThrowsAny<ArgumentException>(() => queue.Dequeue());
    }

    [Fact]
    public void Sums_stop_at_the_greatest_number()
    {
        var sums = new Dictionary<string, int>();
        // The second amount already passes the limit: 5 + int.MaxValue would wrap to a negative
        // number in plain int arithmetic. The third shows that a full sum stays where it is.
        foreach (int amount in (int[])[5, int.MaxValue, 1]) ListRandom.AddOrIncrease(sums, "gold", amount);
        Assert.Equal(int.MaxValue, sums["gold"]);
    }

    [Fact]
    public void Records_travel_as_an_object_of_items()
    {
        // The list is wrapped in an object with the single field Items, and FromJson expects the
        // same shape.
        string json = JsonArrayHelper.ToJson<ItemPlace>([new() { Id = 1, Name = "하나" }, new() { Id = 2 }]);
        Assert.Equal(2, JsonUtil.Parse(json)!["Items"].Count);
        Assert.Equal("하나", JsonArrayHelper.FromJson<ItemPlace>(json)[0].Name);
        Assert.Null(JsonUtil.Parse(""));
    }

    private sealed class ItemPlace
    {
        public int Id;
        public string Name = "";
    }

    [Fact]
    public void Waits_are_made_once_and_times_follow_the_clock_of_their_world()
    {
        using World world = new(), other = new() { SystemTime = () => DateTimeOffset.UnixEpoch };
        using var entered = world.Enter();
        Assert.Same(GameUtils.GetCachedWait(0.5f), GameUtils.GetCachedWait(0.5f));
        var now = new DateTime(2026, 1, 1);
        // Sets the clock of the entered world only. The other one still goes by its SystemTime and
        // so stays in 1970.
        ServerTime.Follow(() => now);
        Assert.Equal(now, ServerTime.Now);
        // The start itself doesn't count as between. One tick later it would, as the next line
        // shows.
        Assert.False(ServerTime.IsBetween(now, DateTime.MaxValue));
        Assert.True(ServerTime.IsBetween(now.AddTicks(-1), now.AddTicks(1)));
        using (other.Enter()) Assert.Equal(1970, ServerTime.Now.Year);
    }

    /// <summary>
    /// The clock moves by 2, 1.5, 1.5 and -100 seconds against a timer of 3. After 2 it still
    /// waits, and at 3.5 the first round ends and the timer restarts. After 1.5 more it waits
    /// again, and the jump back ends the second round instead of leaving it stuck for over 100
    /// seconds.
    /// </summary>
    [Fact]
    public void A_timer_goes_by_the_computers_clock_and_outlives_its_being_set_back()
    {
        var now = DateTimeOffset.UnixEpoch;
        using var world = new World { SystemTime = () => now };
        using var entered = world.Enter();
        int rounds = 0;
        world.Root.Add(new Floating()).Run(Count());
        foreach (float passed in (float[])[2, 1.5f, 1.5f, -100]) Pass(passed);
        Assert.Equal(2, rounds);

        void Pass(float seconds)
        {
            now += TimeSpan.FromSeconds(seconds);
            // Many frames pass for each move of the clock, which shows that the timer doesn't
            // count frames.
            for (int i = 0; i < 300; i++) world.Frame();
        }

        Steps Count()
        {
            // The increment runs only once the yielded wait is over, so rounds counts finished
            // waits. The same timer is yielded again after its restart.
            for (WaitTimer timer = new(3); ; timer.Restart(), rounds++) yield return timer;
        }
    }
}
