using System.Diagnostics;
using Emberwild.Benchmarks;

// dotnet run -c Release --project benchmarks [part of a name]
const char Alone = '=';

string wanted = args.FirstOrDefault() ?? "";
if (wanted.StartsWith(Alone))
{
    foreach (var row in Budgets.All.Single(one => one.Name == wanted[1..]).Measure())
        Console.WriteLine($"{row.Figure,-56}{row.Measured,12}{row.Budget,12}{(row.Kept ? "" : "   <<<")}");
    return 0;
}
Console.WriteLine($"{"",-56}{"measured",12}{"budget",12}");
int failed = 0;
foreach (var (name, _) in Budgets.All)
{
    if (!name.Contains(wanted, StringComparison.OrdinalIgnoreCase)) continue;
    // A process for each, so that none pays for what another has left.
    using var process = Process.Start(Environment.ProcessPath!, Alone + name);
    process.WaitForExit();
    if (process.ExitCode == 0) continue;
    failed++;
    Console.WriteLine($"{name} couldn't be measured   <<<");
}
return failed;
