using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;

namespace Emberwild.Benchmarks;

/// <summary>The fullest battle that can come about, kept at that: everybody shoots, and nobody falls.</summary>
internal sealed class FullBattle(BattleArena arena)
{
    private const int Frames = 400, Monsters = 18, Shots = 300, Effects = 60;

    private int next;

    private static int Flying => BulletPools.Instance.All.Sum(static pool => pool.Pool.Count(static shot => !shot.InPool));

    public static IEnumerable<Row> Measure()
    {
        // Without a graphics card small pictures come sooner. What is measured here is the same.
        using var display = new Display(640, 360);
        using var arena = Fight.On(display, seconds: 5);
        var battle = new FullBattle(arena);
        var recording = new Recording(arena.World);
        double[] updates = new double[Frames], recordings = new double[Frames];
        for (int i = -Frames / 2; i < Frames; i++)
        {
            battle.Fill();
            var start = ProcessorTime.Now;
            arena.World.Frame();
            var update = ProcessorTime.Now - start;
            display.Draw(arena.World);
            if (i >= 0) (updates[i], recordings[i]) = (update.TotalMilliseconds, recording.Last.TotalMilliseconds);
        }
        yield return Row.AtMost("Fullest battle, update of a frame", Median(updates), 1.5, "ms");
        yield return Row.AtMost("Fullest battle, recording of its drawing", Median(recordings), 2.5, "ms");
    }

    /// <summary>What all cores together take for a picture where the processor draws it, in the worst second of ten.</summary>
    public static IEnumerable<Row> MeasurePictures()
    {
        const int filling = 200, seconds = 10, frames = 60;
        using var display = new Display();
        using var arena = Fight.On(display, seconds: 5);
        var battle = new FullBattle(arena);
        for (int i = 0; i < filling; i++) battle.Draw(display);
        var worst = TimeSpan.Zero;
        for (int second = 0; second < seconds; second++)
        {
            var drawing = TimeSpan.Zero;
            for (int i = 0; i < frames; i++) drawing += battle.Draw(display);
            if (drawing > worst) worst = drawing;
        }
        yield return Row.AtMost("Fullest battle, a picture without a card", worst.TotalMilliseconds / frames, 60, "ms");
    }

    private TimeSpan Draw(Display display)
    {
        Fill();
        arena.World.Frame();
        var start = Environment.CpuUsage.TotalTime;
        display.Draw(arena.World);
        return Environment.CpuUsage.TotalTime - start;
    }

    private static double Median(double[] times)
    {
        Array.Sort(times);
        return times[times.Length / 2];
    }

    /// <summary>Makes up for whoever and whatever has gone since the last frame.</summary>
    private void Fill()
    {
        var (allies, monsters) = (arena.Game.CharacterBhList, arena.Game.RefMonsterProducer.MonsterBhList);
        for (; monsters.Count < Monsters; next++)
            arena.Game.RefMonsterProducer.MakeMonster(new SpawnMonsterInfo($"{next % 3};Basic;PO{next % 9 + 5};PA{next % 16 + 1};x;0;12", 0), EAttr.Water, 1);
        foreach (var one in allies.Concat(monsters)) if (one.RefDamageable.HpRatio < 0.5f) one.RefDamageable.SetHealthMax();
        if (Flying < Shots)
            foreach (var launcher in allies.Concat(monsters).SelectMany(static one => one.LauncherArray).OfType<BulletLauncher>()) launcher.Volley();
        for (int i = 0; i < Effects / 30; i++)
            VFXController.Instance.Trigger(allies[0].LauncherArray[0].Info.HitEffect(EAttr.Fire), monsters[next++ % monsters.Count].Position, EAttr.Fire);
    }
}
