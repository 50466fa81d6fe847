using Emberwild.Benchmarks;

// dotnet run -c Release --project benchmarks [part of a name]
string wanted = args.FirstOrDefault() ?? "";
Console.WriteLine($"{"",-44}{"measured",16}{"budget",16}");
foreach (var (name, measure) in Budgets.All)
{
    if (!name.Contains(wanted, StringComparison.OrdinalIgnoreCase)) continue;
    foreach (var row in measure())
        Console.WriteLine($"{row.Figure,-44}{row.Measured,16}{row.Budget,16}{(row.Kept ? "" : "   <<<")}");
}
