using Emberwild.Engine;
using Emberwild.Rig;

namespace Emberwild.Benchmarks;

/// <summary>
/// What the program holds after hours. Most of them pass quickly, since nobody looks. Where a program does the work of
/// the graphics card, that one and its pictures lie in the same memory: they are measured and named apart.
/// </summary>
internal static class LongPlay
{
    private const int SecondsSeen = 30;

    public static IEnumerable<Row> Measure()
    {
        double alone = Megabytes();
        using var card = new Card();
        using (var nothing = new World(seed: 1)) card.Draw(nothing);
        double driver = Megabytes() - alone;
        using var arena = Fight.On(card, SecondsSeen);
        PlayAnHour(arena, card);
        double first = Beside(card, driver);
        yield return Tell("Memory after an hour", card, driver, 350);
        PlayAnHour(arena, card);
        yield return Tell("An hour later", card, driver, Math.Min(350, first * 1.1));
    }

    private static void PlayAnHour(BattleArena arena, Card card)
    {
        arena.Seconds(3600);
        arena.Player.FrameEnded = () => card.Draw(arena.World);
        arena.Seconds(SecondsSeen);
        arena.Player.FrameEnded = null;
    }

    private static Row Tell(string figure, Card card, double driver, double budget)
    {
        double own = Beside(card, driver);
        if (card.IsProgram) figure += $", beside {Megabytes() - own:0} of software OpenGL";
        return Row.AtMost(figure, own, budget, "MB", "0");
    }

    private static double Beside(Card card, double driver) => card.IsProgram ? Megabytes() - driver - card.Bytes / 1048576.0 : Megabytes();

    private static double Megabytes() => Environment.WorkingSet / 1048576.0;
}
