using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;

namespace Emberwild.Benchmarks;

/// <summary>Plays on, opens every screen of the menus for the first time, and counts the frames that come late by themselves.</summary>
internal static class ScreenTour
{
    private const int Seconds = 30;
    private const double Late = 1000 / 30.0;

    public static IEnumerable<Row> Measure()
    {
        using var display = new Display();
        using var arena = Fight.On(display, seconds: 10);
        Prepare(arena, display);
        int frames = 0, late = 0;
        string doing = "fighting";
        var recording = new Recording(arena.World);
        void Play(float seconds)
        {
            for (int i = 0; i < seconds * 60; i++, frames++)
            {
                var start = ProcessorTime.Now;
                arena.World.Frame();
                var update = ProcessorTime.Now - start;
                display.Draw(arena.World);
                var all = ProcessorTime.Now - start;
                if (all.TotalMilliseconds < Late) continue;
                late++;
                Console.WriteLine($"  {update.TotalMilliseconds:F0} ms update, {recording.Last.TotalMilliseconds:F0} recording, {(all - update - recording.Last).TotalMilliseconds:F0} drawing while {doing}");
            }
        }
        Play(Seconds);
        foreach (var feature in Features.All.Where(static one => one.Leads))
        {
            doing = $"opening {feature.Screen!.Name}";
            feature.Open();
            Play(1.5f);
            doing = $"closing {feature.Screen!.Name}";
            UIManager.CloseAll();
            Play(0.5f);
        }
        doing = "turning ten cards over";
        UIManager.Open<UIGachaShopResult>(UIGachaShopResult.Template)!.SetResult([.. DragonsData.Instance.DragonInfoDic.Keys.Take(10).Select(static id => new ItemAmount(id, 1))]);
        Play(3.5f);
        ((Button)arena.World.Root.FindBelow("OpenAll")!).Press();
        Play(8);
        yield return Row.AtMost($"Late frames, of {frames}", late, Math.Ceiling(frames / 10_000.0), "", "0");
    }

    /// <summary>What the game does behind its title.</summary>
    private static void Prepare(BattleArena arena, Display display)
    {
        var strokes = new FirstStrokes();
        arena.World.Root.Children.Add(strokes);
        arena.Player.FrameEnded = () => display.Draw(arena.World);
        arena.Seconds(2);
        arena.Player.FrameEnded = null;
        strokes.Destroy();
    }
}
