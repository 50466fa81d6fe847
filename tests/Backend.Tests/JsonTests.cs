/*
 * Checks the Json type: that documents survive parsing and printing, that values convert
 * leniently, and that removing members keeps the order and stays fast. Each test builds its own
 * documents and shares no state with the others.
 */
using System.Diagnostics;
using Emberwild.Services;

namespace Emberwild.Backend.Tests;

public class JsonTests
{
    [Fact]
    public void A_document_keeps_its_order_and_its_numbers()
    {
        // 9007199254740993 is 2^53 + 1, which a double would round to 9007199254740992, so numbers
        // must not pass through one.
        const string text = """{"b":1,"a":[0.1,true,null,"한글 <b>"],"c":{"big":9007199254740993}}""";
        Assert.Equal(text, Json.Parse(text).ToString());
        Json made = Json.Object();
        made["x"] = 0.1f;
        // Setting a member again replaces it, and the float prints as 0.3, not with the longer
        // digits it has once widened to a double.
        made["x"] = 0.3f;
        Assert.Equal("""{"x":0.3}""", made.ToString());
    }

    [Fact]
    public void Numbers_are_read_from_texts_and_missing_members_are_empty()
    {
        var json = Json.Parse("""{"n":"12","f":"1.5","t":7,"yes":"true"}""");
        Assert.Equal((12, 1.5f, "7", true), (json["n"].AsInt, json["f"].AsFloat, json["t"].AsText, json["yes"].AsBool));
        Assert.Equal((0, "", false, 0), (json["no"]["deeper"].AsInt, json["no"].AsText, json["no"].AsBool, json["no"].Count));
    }

    [Fact]
    public void Members_go_from_anywhere_and_the_others_keep_their_order()
    {
        const int Many = 100;
        var (record, left) = (Json.Object(), Enumerable.Range(0, Many).Select(static number => $"{number}").ToList());
        foreach (string key in left) record[key] = 1;
        for (int step = 0; left.Count > 0; step++)
        {
            // The index is (step * 7 % count) / (1 + step % 3), so it stays below the count and
            // jumps about: step 1 with 100 left gives 7 / 2 = 3.
            string gone = left[step * 7 % left.Count / (1 + step % 3)];
            Assert.Equal((true, false), (record.Remove(gone), record.Remove(gone)));
            left.Remove(gone);
            if (step % 4 == 0)
            {
                // One step in four puts the key back, at the end; the other three shrink the list,
                // so the loop ends.
                record[gone] = 2;
                left.Add(gone);
            }
            Assert.Equal((left.Count, false), (record.Count, record.Has("x")));
            Assert.Equal(left, record.Keys);
            Assert.Equal(left, record.Copy().Keys);
            Assert.Equal(left, Json.Parse(record.ToString()).Keys);
            Assert.Equal(left.Count, record.Count(static value => value.AsInt > 0));
        }
    }

    /// <summary>At a friends' server everybody's saves wait for it.</summary>
    [Fact]
    public void Taking_members_from_the_front_of_a_long_record_takes_no_longer_than_reading_it()
    {
        const int Many = 20_000;
        string text = "{" + string.Join(',', Enumerable.Range(0, Many).Select(static number => $"\"{number}\":1")) + "}";
        (TimeSpan Reading, TimeSpan Removing) best = (TimeSpan.MaxValue, TimeSpan.MaxValue);
        // The shortest times of five rounds count, since other work on the computer tends to
        // lengthen them.
        for (int round = 0; round < 5; round++)
        {
            long start = Stopwatch.GetTimestamp();
            var record = Json.Parse(text);
            var reading = Stopwatch.GetElapsedTime(start);
            for (int i = 0; i < Many / 4; i++) record.Remove($"{i}");
            best = (TimeSpan.FromTicks(Math.Min(best.Reading.Ticks, reading.Ticks)), TimeSpan.FromTicks(Math.Min(best.Removing.Ticks, (Stopwatch.GetElapsedTime(start) - reading).Ticks)));
        }
        Assert.True(best.Removing < 5 * best.Reading, $"{best}");
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":1")]
    [InlineData("{} x")]
    public void Whatever_is_no_whole_document_is_refused(string text)
    {
        Assert.Throws<FormatException>(() => Json.Parse(text));
        Assert.False(Json.TryParse(text, out _));
    }
}
