using Emberwild.Cook;
using Emberwild.Rig;
using SkiaSharp;

namespace Emberwild.Engine.Tests;

public sealed class KitchenTests : IDisposable
{
    /// <summary>Makes a file of each text in assets/soup, and fails at salt.</summary>
    private sealed class Soup : IJob
    {
        public string Name => "soup";

        public int Cooked;

        public IEnumerable<Dish> Plan(Pantry pantry) => pantry.Files("soup", "*.txt").Select(file => new Dish(Path.GetFileNameWithoutExtension(file), [file], path =>
        {
            string text = File.ReadAllText(pantry.Asset(file));
            if (text == "salt") throw new InvalidDataException("Too salty.");
            Interlocked.Increment(ref Cooked);
            File.WriteAllText(path + ".bowl", text.ToUpperInvariant());
        }));
    }

    private readonly TemporaryFolder folder = new();

    private readonly StringWriter said = new();

    public KitchenTests()
    {
        Directory.CreateDirectory(Path.Combine(folder.Path, "src", "Cook"));
        Directory.CreateDirectory(Path.Combine(folder.Path, "assets", "soup"));
    }

    public void Dispose() => folder.Dispose();

    private void Write(string name, string text) => File.WriteAllText(Path.Combine(folder.Path, "assets", "soup", name), text);

    private (bool Done, int Cooked, string Bowls) Run()
    {
        var job = new Soup();
        string cooked = Path.Combine(folder.Path, "cooked");
        bool done = new Kitchen(new Pantry(folder.Path), cooked, TextWriter.Synchronized(said)).Run([job]);
        return (done, job.Cooked, string.Join(' ', Directory.GetFiles(Path.Combine(cooked, "soup")).Order(StringComparer.Ordinal).Select(File.ReadAllText)));
    }

    [Fact]
    public void CooksOnlyWhatChanged()
    {
        Write("a.txt", "leek");
        Write("b.txt", "carrot");
        Assert.Equal((true, 2, "LEEK CARROT"), Run());
        Assert.Equal((true, 0, "LEEK CARROT"), Run());

        Write("a.txt", "onion");
        Assert.Equal((true, 1, "ONION CARROT"), Run());

        File.Delete(Path.Combine(folder.Path, "cooked", "soup", "b.bowl"));
        Assert.Equal((true, 1, "ONION CARROT"), Run());

        File.Delete(Path.Combine(folder.Path, "assets", "soup", "b.txt"));
        Assert.Equal((true, 0, "ONION"), Run());

        File.WriteAllText(Path.Combine(folder.Path, "src", "Cook", "Spoon.cs"), "// a new way of stirring");
        Assert.Equal((true, 1, "ONION"), Run());
    }

    [Fact]
    public void AFailureStopsNothingElseAndIsTriedAgain()
    {
        Write("a.txt", "leek");
        Write("b.txt", "salt");
        Assert.Equal((false, 1, "LEEK"), Run());
        Assert.Contains("soup/b : error COOK: Too salty.", said.ToString());
        Assert.Equal((false, 0, "LEEK"), Run());
        Write("b.txt", "carrot");
        Assert.Equal((true, 1, "LEEK CARROT"), Run());
        Write("b.txt", "salt");
        Assert.Equal((false, 0, "LEEK CARROT"), Run());      // the old bowl is better than none
    }

    [Fact]
    public void AMistakeInARosterIsNamedByItsPlace()
    {
        string rosters = Path.Combine(folder.Path, "generators");
        Directory.CreateDirectory(rosters);
        Directory.CreateDirectory(Path.Combine(folder.Path, "assets", "waves"));
        File.WriteAllText(Path.Combine(rosters, "monsters.csv"), "index,first_id,code\n0,210001,nobody\n");
        Assert.False(new Kitchen(new Pantry(folder.Path), Path.Combine(folder.Path, "cooked"), TextWriter.Synchronized(said)).Run([new TableJob(folder.Path)]));
        Assert.Contains("tables/Monsters : error COOK: generators/monsters.csv:2:code: ", said.ToString());
    }

    [Fact]
    public void TwoBuildsAtOnceShareTheWork()
    {
        for (int i = 0; i < 20; i++) Write($"{i:00}.txt", "pea");
        var results = new (bool Done, int Cooked, string)[2];
        Parallel.For(0, 2, i => results[i] = Run());
        Assert.True(results[0].Done && results[1].Done);
        Assert.Equal(20, results[0].Cooked + results[1].Cooked);
    }

    [Theory]
    [InlineData(40, 300, 1)]
    [InlineData(200, 900, 4)]       // too many for one sheet
    public void PacksWithoutOverlaps(int count, int largest, int sheetsAtMost)
    {
        var sizes = Enumerable.Range(0, count).Select(i => new SKSizeI(10 + i * 7919 % largest, 10 + i * 104729 % largest)).ToArray();
        var packing = SheetPacker.Pack(sizes);
        Assert.InRange(packing.Sheets.Length, 1, sheetsAtMost);
        Assert.All(packing.Sheets, s => Assert.True(s.Width <= SheetPacker.Largest && s.Height <= SheetPacker.Largest));
        for (int i = 0; i < count; i++)
        {
            var (sheet, x, y) = (packing.Places[i].Sheet, packing.Places[i].X, packing.Places[i].Y);
            var room = SKRectI.Create(x - SheetPacker.Gap, y - SheetPacker.Gap, sizes[i].Width + 2 * SheetPacker.Gap, sizes[i].Height + 2 * SheetPacker.Gap);
            Assert.True(SKRectI.Create(packing.Sheets[sheet].Width, packing.Sheets[sheet].Height).Contains(room));
            for (int n = 0; n < i; n++)
                Assert.False(packing.Places[n].Sheet == sheet && room.IntersectsWith(SKRectI.Create(packing.Places[n].X, packing.Places[n].Y, sizes[n].Width, sizes[n].Height)));
        }
    }
}
