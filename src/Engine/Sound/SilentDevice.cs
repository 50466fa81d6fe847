namespace Emberwild.Engine;

/// <summary>Plays nothing and remembers what it was asked for.</summary>
public sealed class SilentDevice : ISoundDevice
{
    private const int Most = 1000;

    public string? Music { get; private set; }
    public string? Prepared { get; private set; }
    public float MusicVolume { get; set; } = 1;

    public List<string> Effects { get; } = [];
    public HashSet<string> Hushed { get; } = [];

    public void PlayMusic(string? name) => Music = name;
    public void PrepareMusic(string? name) => Prepared = name;

    public void PlayEffect(string name, float volume, float pitch)
    {
        if (Effects.Count == Most) Effects.RemoveRange(0, Most / 2);
        Effects.Add(name);
    }

    public void HushEffect(string name) => Hushed.Add(name);
}
