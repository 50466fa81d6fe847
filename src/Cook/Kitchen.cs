using System.Collections.Concurrent;
using System.Diagnostics;

namespace Emberwild.Cook;

/// <summary>Cooks what is new or has changed, on all cores, and throws away what nobody makes any more.</summary>
/// <param name="output">Gets the failures, in the form that a build shows as errors.</param>
/// <param name="progress">Hears how many dishes are done, and of how many. From any thread.</param>
public sealed class Kitchen(Pantry pantry, string cooked, TextWriter output, Action<int, int>? progress = null)
{
    /// <summary>What a dish was made from, and the files it gave.</summary>
    private sealed record Entry(string Hash, string[] Files);

    private string BookPath => Path.Combine(cooked, "book.txt");

    /// <summary>Where dishes lie until they are done.</summary>
    private string Table => Path.Combine(cooked, ".table");

    /// <returns>Whether everything is there now.</returns>
    public bool Run(IReadOnlyList<IJob> jobs)
    {
        // Files are only ever replaced, so a game that runs meanwhile keeps the old ones open.
        Directory.CreateDirectory(cooked);
        using var door = new Mutex(false, "emberwild-kitchen-" + Pantry.Sum(Path.GetFullPath(cooked)));
        try { door.WaitOne(); }
        catch (AbandonedMutexException) { }      // the build before was killed: its turn has become ours
        try { return Cook(jobs); }
        finally { door.ReleaseMutex(); }
    }

    private bool Cook(IReadOnlyList<IJob> jobs)
    {
        var watch = Stopwatch.StartNew();
        if (Directory.Exists(Table)) Directory.Delete(Table, recursive: true);      // from a build that was killed
        var old = ReadBook();
        var book = new ConcurrentDictionary<string, Entry>();
        var stale = new List<(string Name, string Hash, Dish Dish)>();
        int failed = 0, done = 0;
        foreach (var (name, hash, dish) in Mix(jobs.Select(job => Plan(job).ToArray())))
        {
            if (old.TryGetValue(name, out var entry) && entry.Hash == hash && entry.Files.All(f => File.Exists(Path.Combine(cooked, f)))) book[name] = entry;
            else stale.Add((name, hash, dish));
        }
        // On a busy computer the thread pool would begin ever more of them at once, and all take memory.
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(stale, EnumerablePartitionerOptions.NoBuffering), cores, item =>
        {
            try { book[item.Name] = new Entry(item.Hash, Make(item.Name, item.Dish)); }
            catch (Exception e)
            {
                Interlocked.Increment(ref failed);
                output.WriteLine($"{item.Name} : error COOK: {e.Message}");
                if (old.TryGetValue(item.Name, out var entry)) book[item.Name] = entry with { Hash = "" };
            }
            progress?.Invoke(Interlocked.Increment(ref done), stale.Count);
        });
        CleanUp(old, book);
        if (stale.Count > 0 || old.Count != book.Count) WriteBook(book);
        if (stale.Count > 0) output.WriteLine($"Cooked {stale.Count - failed} of {stale.Count} dishes in {watch.Elapsed.TotalSeconds:0.0} s.");
        return failed == 0;
    }

    /// <summary>Spreads each kind over the whole time, so that those which need most memory are never all at work at once.</summary>
    private static IEnumerable<T> Mix<T>(IEnumerable<T[]> kinds) =>
        kinds.SelectMany(static kind => kind.Select((one, i) => (One: one, Turn: (double)i / kind.Length)))
            .OrderBy(static each => each.Turn).Select(static each => each.One);

    private IEnumerable<(string Name, string Hash, Dish Dish)> Plan(IJob job)
    {
        string recipe = pantry.Hash(Recipes(job));
        return job.Plan(pantry).Select(dish => (job.Name + "/" + dish.Name, recipe + pantry.Hash(dish.Ingredients.Select(i => "assets/" + i)), dish));
    }

    /// <summary>The cook's own code. Only what a job shares with all others, and its own folder: one job's change leaves the others fresh.</summary>
    private IEnumerable<string> Recipes(IJob job)
    {
        string code = Path.Combine(pantry.Root, "src", "Cook");
        var folder = new DirectoryInfo(code).GetDirectories().FirstOrDefault(d => d.Name.Equals(job.Name, StringComparison.OrdinalIgnoreCase));
        return Directory.GetFiles(code, "*.cs").Where(f => Path.GetFileName(f) is not ("Program.cs" or "Kitchen.cs"))
            .Concat(folder?.GetFiles("*.cs", SearchOption.AllDirectories).Select(f => f.FullName) ?? [])
            .Select(f => Path.GetRelativePath(pantry.Root, f).Replace('\\', '/'))
            .Concat(job.Recipes).Append("Directory.Packages.props").Append("src/Engine/Assets/CookedFile.cs")
            .Append("src/Engine/Drawing/Cell.cs").Append("src/Engine/Drawing/SheetLayout.cs").Append("src/Engine/Drawing/PictureFile.cs");
    }

    private string[] Make(string name, Dish dish)
    {
        string folder = Path.Combine(cooked, Path.GetDirectoryName(name)!), table = Path.Combine(Table, Guid.NewGuid().ToString("N"));
        Directory.CreateDirectory(folder);
        Directory.CreateDirectory(table);
        try
        {
            dish.Cook(Path.Combine(table, Path.GetFileName(name)));
            var files = Directory.GetFiles(table).Order(StringComparer.Ordinal).ToArray();
            foreach (string file in files) File.Move(file, Path.Combine(folder, Path.GetFileName(file)), overwrite: true);
            return [.. files.Select(f => Path.GetDirectoryName(name)!.Replace('\\', '/') + "/" + Path.GetFileName(f))];
        }
        finally { Directory.Delete(table, recursive: true); }
    }

    private void CleanUp(Dictionary<string, Entry> old, ConcurrentDictionary<string, Entry> book)
    {
        var kept = book.Values.SelectMany(e => e.Files).ToHashSet();
        foreach (string file in old.Values.SelectMany(e => e.Files).Where(f => !kept.Contains(f))) File.Delete(Path.Combine(cooked, file));
    }

    private Dictionary<string, Entry> ReadBook() => !File.Exists(BookPath) ? [] : File.ReadAllLines(BookPath)
        .Select(line => line.Split('\t')).Where(p => p.Length > 2).ToDictionary(p => p[0], p => new Entry(p[1], p[2..]));

    private void WriteBook(ConcurrentDictionary<string, Entry> book)
    {
        string draft = BookPath + "." + Environment.ProcessId;
        File.WriteAllLines(draft, book.OrderBy(e => e.Key, StringComparer.Ordinal).Select(e => $"{e.Key}\t{e.Value.Hash}\t{string.Join('\t', e.Value.Files)}"));
        File.Move(draft, BookPath, overwrite: true);
    }
}
