using Emberwild.Rig;
using Emberwild.Services;

namespace Emberwild.Engine.Tests;

public sealed class DamageTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    public static TheoryData<string, Action<GameFiles, string>> Files => new()
    {
        { "artifacts/cooked/interface/kit.sprites", static (_, file) => SpriteArt.Load(file) },
        { "artifacts/cooked/places/Shop.layout", static (_, file) => SheetLayout.Load(file) },
        { "artifacts/cooked/figures/tori_01.figure", static (_, file) => FigureLayout.Load(file) },
        { "artifacts/cooked/figures/skeletons/adult.json", static (_, file) => Skeleton.Load(file) },
        { "artifacts/cooked/effects/effects.json", static (_, file) => new EffectBook(Json.Parse(File.ReadAllText(file))).Pictures() },
        { "artifacts/cooked/interface/Podium.webp", static (_, file) => Sheet.Load(file).Dispose() },
        { "assets/ui/theme.json", static (files, _) => new Theme(files, new Log()).Dispose() },
        { "assets/ui/fonts/Jua-Regular.ttf", static (files, _) => new Theme(files, new Log()).Dispose() },
    };

    /// <summary>Whoever loads a file expects these failures only. Any other would end the game.</summary>
    [Theory]
    [MemberData(nameof(Files))]
    public void A_damaged_file_is_known_as_one(string file, Action<GameFiles, string> load)
    {
        string home = Path.GetFullPath(Path.Combine(GameFiles.Find().Asset(""), "..")), path = Path.Combine(folder.Path, file);
        foreach (string needed in (string[])["assets/ui/theme.json", "assets/ui/fonts/Jua-Regular.ttf", "assets/ui/fonts/NanumGothic-Bold.ttf", file])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder.Path, needed))!);
            File.Copy(Path.Combine(home, needed), Path.Combine(folder.Path, needed), overwrite: true);
        }
        bool Loads()
        {
            try { load(GameFiles.In(folder.Path), path); }
            catch (Exception e) when (e is IOException or InvalidDataException or FormatException) { return false; }
            return true;
        }

        Assert.True(Loads());
        byte[] whole = File.ReadAllBytes(path);
        var chance = new RandomSource(7);
        for (int i = 0; i < 40; i++)
        {
            byte[] flipped = [.. whole];
            for (int n = 0; n < 3; n++) flipped[chance.Range(0, i % 2 == 0 ? Math.Min(400, whole.Length) : whole.Length)] ^= (byte)chance.Range(1, 256);
            File.WriteAllBytes(path, flipped);
            Loads();
        }
        File.WriteAllBytes(path, whole[..(whole.Length / 2)]);
        Assert.False(Loads(), "half a file");
        File.WriteAllBytes(path, []);
        Assert.False(Loads(), "an empty file");
        File.Delete(path);
        Assert.False(Loads(), "no file");
    }
}
