using Emberwild.Benchmarks;

// dotnet run -c Release --project benchmarks [part of a scene's name]
string wanted = args.FirstOrDefault() ?? "";
using var bench = new Bench();
Console.WriteLine($"{"",-26}{"update ms",16}{"recording ms",16}{"garbage",12}{"simulated",12}");
Console.WriteLine($"{"",-26}{"median   99 %",16}{"median   99 %",16}{"B a frame",12}{"x real time",12}");
foreach (var (name, fill) in Scenes.All)
    if (name.Contains(wanted, StringComparison.OrdinalIgnoreCase)) Console.WriteLine($"{name,-26}{bench.Measure(fill)}");
Console.WriteLine($"{"Budget of a full battle",-26}{"1.50",8}{"",8}{"2.50",8}{"",8}{"170",12}{"300",12}");
if (wanted == "") Console.WriteLine($"\nFirst picture {Bench.StartMilliseconds():F0} ms after the start; the budget to the title is 1500 ms.");
