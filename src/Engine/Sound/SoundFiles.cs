namespace Emberwild.Engine;

/// <summary>The sounds that come with the game, by name: one folder of music and one of effects.</summary>
public sealed class SoundFiles
{
    private readonly Dictionary<string, string> music, effects;

    public SoundFiles(string folder)
    {
        music = FilesIn(Path.Combine(folder, "music"));
        effects = FilesIn(Path.Combine(folder, "sounds"));
    }

    public string? Music(string name) => music.GetValueOrDefault(name);
    public string? Effect(string name) => effects.GetValueOrDefault(name);

    /// <summary>An effect and its variants: shot_fire, shot_fire_2, shot_fire_3. None if it doesn't exist.</summary>
    public string[] Variants(string name)
    {
        if (!effects.ContainsKey(name)) return [];
        var found = new List<string> { name };
        for (int i = 2; effects.ContainsKey($"{name}_{i}"); i++) found.Add($"{name}_{i}");
        return [.. found];
    }

    private static Dictionary<string, string> FilesIn(string folder) => !Directory.Exists(folder) ? []
        : Directory.GetFiles(folder, "*.ogg").ToDictionary(static f => Path.GetFileNameWithoutExtension(f)!);
}
