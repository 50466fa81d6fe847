using System.Globalization;
using Emberwild.Cook;

// Cook ROOT: turns the art of the source tree into sheets, in artifacts/cooked. The build runs it.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
string root = Path.GetFullPath(args[0]);
IJob[] jobs =
[
    new FigureJob(),
    new EffectJob(),
    new InterfaceJob(),
    new PlaceJob(),
];
try
{
    return new Kitchen(new Pantry(root), Path.Combine(root, "artifacts", "cooked"), Console.Out).Run(jobs) ? 0 : 1;
}
catch (Exception e) when (e is InvalidDataException or FormatException or IOException)
{
    Console.Error.WriteLine($"cook : error COOK: {e.Message}");
    return 1;
}
