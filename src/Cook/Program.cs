using System.Globalization;
using Emberwild.Cook;
using Emberwild.Engine;
using SkiaSharp;

// Cook ROOT: turns the art of the source tree into sheets, in artifacts/cooked. The build runs it.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
SystemMemory.ReturnAtOnce();
SKGraphics.Init();
string root = Path.GetFullPath(args[0]);
IJob[] jobs =
[
    // What takes longest begins first.
    new EffectJob(),
    new PlaceJob(),
    new InterfaceJob(),
    new FigureJob(),
    new TableJob(root),
];
try
{
    using var line = new WaitingLine();
    return new Kitchen(new Pantry(root), Path.Combine(root, "artifacts", "cooked"), Console.Out, line.Show).Run(jobs) ? 0 : 1;
}
catch (Exception e) when (e is InvalidDataException or FormatException or IOException)
{
    Console.Error.WriteLine($"cook : error COOK: {e.Message}");
    return 1;
}
