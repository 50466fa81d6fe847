/*
 * Lays a panel for developers over the battle and redraws it four times a second. Build places the
 * fixed parts once; Start begins the Refresh loop, which hands the current setting to Show, and
 * that rewrites the labels and rebuilds the bars and the team's rows. No results are kept here:
 * times and notes come from the game player's report writer, damage from BattleStatsRecorder. The
 * buttons and bars call the same game player, so what they do shows at the next look.
 */
namespace Emberwild.Game;

/// <summary>
/// What the analyser plays and finds: a bar for each wave, what everybody did, and
/// where it went wrong. A click on a bar plays that wave again.
/// </summary>
public sealed class AnalyserView : Component
{
    public static readonly Template Template = new(nameof(AnalyserView), static () => new AnalyserView().Build());

    /// <summary>
    /// A bar reaches its full height of 140 at 30 seconds. The bars begin at 48 and are 808 wide
    /// together, so they end at 856, where the grid lines end too.
    /// </summary>
    private const float BetweenLooks = 0.25f, Highest = 140, Tallest = 30, Slow = 15, BarsLeft = 48, BarsWide = 808;
    private const int Notes = 3, Further = 10;
    /// <summary>
    /// In the order of AnalyserReportWriter.Damage, whose values ShowTeam sets below these heads.
    /// </summary>
    private static readonly string[] Heads = ["total", "normal", "skill", "taken", "heal"];

    private readonly Label run = Plain.Text(colour: Plain.Grey).At(14, 45, 0, 600),
        wave = new Label("label").At(856, 20, 1), state = Plain.Text(colour: Plain.Good).At(856, 45, 1);
    private readonly Label summary = Plain.Text().At(856, 18, 1);
    /// <summary>
    /// Both are emptied and filled again at each look. They are widgets of their own so that the
    /// headings and grid lines around them stay.
    /// </summary>
    private readonly Widget bars = new() { Box = Box.At(0, 0, 872, 220) }, team = new() { Box = Box.At(0, 0, 380, 330) };
    private readonly Label[] notes = [.. Enumerable.Range(0, Notes).Select(static i => Plain.Text().At(14, 366 + i * 50, 0, 352))];

    /// <summary>
    /// Null while another kind of game manager runs, or none.
    /// </summary>
    private static IngameAnalyserGamePlayer? Game => GameManager.InstanceOrNone as IngameAnalyserGamePlayer;
    /// <summary>
    /// Needs a running analyser game; Refresh makes sure of that before Show comes here.
    /// </summary>
    private static AnalyserReportWriter Result => Game!.AnalyserResult;

    private Canvas Build()
    {
        var (head, below, side) = (Plain.Panel(Box.At(8, 8, 872, 62)), Plain.Panel(Box.At(8, 492, 872, 220)), Plain.Panel(Box.At(892, 8, 380, 704)));
        head.Children.Add([new Label("label", T("UI/Analyser_Title")).At(14, 20, 0, 260), run, wave, state]);
        below.Children.Add([Plain.Text("Seconds for each wave", Plain.Heading).At(14, 18), summary, bars]);
        // Lines for 0, 15 and 30 seconds at 186, 116 and 46. The step of 70 is 15 seconds at the
        // scale of the bars, 140 / 30 for each second, so it must change with that scale.
        for (int line = 0; line < 3; line++)
            below.Children.Add(
            [
                new Fill("#FFFFFF22") { Box = Box.At(44, 186 - line * 70, 812, 1) }, Plain.Text($"{line * 15}", Plain.Grey).At(36, 186 - line * 70, 1),
            ]);
        side.Children.Add(
        [
            Plain.Text("Team", Plain.Heading).At(14, 18), team, Plain.Text("Lost", Plain.Heading).At(14, 338),
            .. notes, Plain.Text("Run", Plain.Heading).At(14, 528),
        ]);
        // ShowTeam uses the same 146 + i * 56 for its numbers; the two must move together.
        for (int i = 0; i < Heads.Length; i++) side.Children.Add(Plain.Text(Heads[i], Plain.Grey).At(146 + i * 56, 42, 1, 54));
        for (int i = 0; i < Buttons.Length; i++)
        {
            var button = Plain.Button(Buttons[i].Text, Buttons[i].Press);
            // Two in a row: button 3 stands at 193, 584. Eight buttons fill four rows and end at
            // 698, just within the panel's 704.
            button.Box = Box.At(12 + i % 2 * 181, 544 + i / 2 * 40, 175, 34);
            side.Children.Add(button);
        }
        return new Canvas(nameof(AnalyserView), DrawOrder.Tooltip) { Components = { this }, Children = { head, below, side } };
    }

    /// <summary>
    /// Each action looks up the game when it is pressed, not when the panel is built. More monsters
    /// means a changed copy of the setting, and Play starts that from wave 1.
    /// </summary>
    private static (string Text, Action Press)[] Buttons =>
    [
        ("Stop", static () => Game!.End()), ("Again", static () => Game!.PlayFrom(1)),
        ("Speed 1", static () => World.Current.Haste = 1), ("Speed 8", static () => World.Current.Haste = 8),
        ($"Monsters +{Further}", static () => Game!.Play(Game.AnalyserSetting! with { MonsterLv = Game.AnalyserSetting.MonsterLv + Further })),
        ("K: power up", static () => Game!.PowerUP()),
        ("Report", static () => World.Current.Get<SystemInfo>().Clipboard = Result.Write(BattleStatsRecorder.Instance.Records)),
        ("Close", ApplicationManager.RestartApp),
    ];

    protected override void Start()
    {
        // A key can come while no analyser game runs, hence the question mark.
        World.Input.KeyPressed += static key => { if (key == Key.K) Game?.PowerUP(); };
        Run(Refresh());
    }

    private Steps Refresh()
    {
        while (true)
        {
            // The wave number is 0 until everything is loaded and Play has run, so until then the
            // loop only waits and looks again.
            if (Game is { CurrWave: > 0, AnalyserSetting: { } setting }) Show(setting);
            yield return GameUtils.GetCachedWait(BetweenLooks);
        }
    }

    private void Show(IngameAnalyserSetting setting)
    {
        run.Text = $"{EnumUtils.GetAttrRegionName(setting.WaveAttr)}   {setting.TotalWaveCnt} waves   monsters Lv. {setting.MonsterLv}   "
            + $"buffs cleared {(setting.BuffResetTerm > 0 ? $"every {setting.BuffResetTerm}" : "never")}";
        // After the last wave the counter stands one higher, at 51 of 50, so it is capped here.
        wave.Text = $"Wave {Math.Min(Game!.CurrWave, setting.TotalWaveCnt)} / {setting.TotalWaveCnt}";
        state.Text = string.Create(Numbers.Culture, $"{Game.LapTime:F2} s   speed {World.Haste}");
        // Lost waves have times below 0 and drop out; the order is needed for the median and the
        // slowest.
        float[] won = [.. Result.WaveTimes.Where(static time => time > 0).Order()];
        // For 10, 12, 14 and 20 seconds the median is the entry at 4 / 2, which is 14, the upper
        // of the middle two. Without a won wave both numbers are 0.
        summary.Text = string.Create(Numbers.Culture,
            $"median {won.ElementAtOrDefault(won.Length / 2):F1}   slowest {won.LastOrDefault():F1}   lost {Result.WaveTimes.Count - won.Length}");
        ShowBars(setting.TotalWaveCnt);
        ShowTeam();
        // Notes are sorted by wave, so the reverse brings the latest first. Lines without a note
        // are emptied, as a replay may have removed what stood there.
        var last = Result.Notes.Reverse().Take(Notes).ToArray();
        for (int i = 0; i < Notes; i++) notes[i].Text = i < last.Length ? $"Wave {last[i].Key}: {last[i].Value}" : "";
    }

    private void ShowBars(int count)
    {
        UIUtils.DestroyChildren(bars);
        float step = BarsWide / count;
        var times = Result.WaveTimes;
        // One step more than there are times, for the wave under way; the second condition drops
        // that step once all waves are done.
        for (int i = 0; i <= times.Count && i < count; i++)
        {
            bool runs = i == times.Count;
            // A lost wave's time is negative, so its size counts. 12 seconds give 56, 45 are cut
            // to 140, and a wave that has just begun still gets 1.4, so its bar can be seen.
            float time = runs ? Game!.LapTime : times[i], high = Math.Clamp(MathF.Abs(time) / Tallest, 0.01f, 1) * Highest;
            // A copy for each bar. The loop's own i is shared by all the actions, and each would
            // then play the wave after the last.
            int number = i + 1;
            // The colour is chosen in this order: lost, still running, slower than 15 seconds, and
            // the rest.
            bars.Children.Add(new Button(name: $"Wave{number}")
            {
                Do = () => Game!.PlayFrom(number), Box = Box.At(BarsLeft + i * step, 186 - high, step * 0.75f, high),
                Children = { new Fill(time < 0 ? Plain.Bad : runs ? Plain.Good : time > Slow ? Plain.Heading : "#6FB7E8") { Radius = 2 } },
            });
            if (number == 1 || number % 5 == 0) bars.Children.Add(Plain.Text($"{number}", Plain.Grey).At(BarsLeft + (i + 0.4f) * step, 202, 0.5f));
        }
    }

    private void ShowTeam()
    {
        UIUtils.DestroyChildren(team);
        float top = 70;
        foreach (var (who, record) in BattleStatsRecorder.Instance.Records)
        {
            team.Children.Add(Plain.Text($"{who.CharData?.Code} {who.CharData?.Lv}").At(14, top - 8, 0, 200));
            float[] values = AnalyserReportWriter.Damage(record);
            // The total stands out in white. From 1000 on, the short form gets a decimal.
            for (int i = 0; i < values.Length; i++)
                team.Children.Add(Plain.Text(NumberFormat.ToShortString(values[i], oneDecimal: values[i] >= 1000), i == 0 ? Plain.White : Plain.Grey)
                    .At(146 + i * 56, top + 11, 1, 54));
            top += 42;
        }
    }
}
