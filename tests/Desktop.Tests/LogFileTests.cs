using Emberwild.Engine;

namespace Emberwild.Desktop.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("emberwild-files").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AFullLogThatCantBeMovedGoesOn()
    {
        string file = Path.Combine(folder, "emberwild.log");
        string inTheWay = Directory.CreateDirectory(file + ".older").FullName;
        File.WriteAllText(Path.Combine(inTheWay, "held"), "");
        var log = new Log();
        using (var written = new LogFile(log))
        {
            written.Open(folder);
            for (int i = 0; i < 12; i++) log.Info($"{i} {new string('x', 100_000)}");
            Directory.Delete(inTheWay, recursive: true);
            log.Info("moves");
            log.Info("last");
        }
        Assert.Contains("Info 11 x", File.ReadAllText(file + ".older"));
        Assert.EndsWith("Info last\n", File.ReadAllText(file));
    }
}
