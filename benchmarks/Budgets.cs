using System.Globalization;

namespace Emberwild.Benchmarks;

/// <summary>One line of the table.</summary>
internal sealed record Row(string Figure, string Measured, string Budget, bool Kept)
{
    public static Row AtMost(string figure, double measured, double budget, string unit, string format = "0.00") =>
        new(figure, Text(measured, format, unit), Text(budget, format, unit), measured <= budget);

    public static Row AtLeast(string figure, double measured, double budget, string unit) =>
        new(figure, Text(measured, "0", unit), Text(budget, "0", unit), measured >= budget);

    private static string Text(double value, string format, string unit) => value.ToString(format, CultureInfo.InvariantCulture) + " " + unit;
}

/// <summary>What the game may cost, and how that is measured.</summary>
internal static class Budgets
{
    public static readonly (string Name, Func<IEnumerable<Row>> Measure)[] All =
    [
        ("battle", FullBattle.Measure),
        ("pictures", FullBattle.MeasurePictures),
        ("garbage", SteadyBattle.Measure),
        ("screens", ScreenTour.Measure),
        ("simulation", Simulation.Measure),
        ("start", RealProgram.MeasureStarts),
        ("hidden", RealProgram.MeasureHidden),
        ("memory", LongPlay.Measure),
        ("server", FullHouse.Measure),
        ("guest", BadGuest.Measure),
    ];
}
