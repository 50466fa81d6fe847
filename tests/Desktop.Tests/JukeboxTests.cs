using Emberwild.Engine;
using Emberwild.Rig;
using SDL;

namespace Emberwild.Desktop.Tests;

public sealed class JukeboxTests : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly List<string> decoded = [];

    public void Dispose() => folder.Dispose();

    private Task<SoundClip?> Decode(string file)
    {
        decoded.Add(Path.GetFileNameWithoutExtension(file));
        return Task.FromResult<SoundClip?>(SoundClip.Decode(file));
    }

    [Fact]
    public unsafe void Music_that_comes_back_goes_on_with_its_next_piece()
    {
        Directory.CreateDirectory(folder.At("music"));
        foreach (string name in (string[])["Way", "Way_2", "Fight"])
            File.Copy(Path.Combine(GameFiles.Find().Asset("audio"), "sounds", "stage_won.ogg"), folder.At($"music/{name}.ogg"));
        var jukebox = new Jukebox(new SoundFiles(folder.Path), Decode);
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_S16, channels = 2, freq = 44100 };
        var stream = SDL3.SDL_CreateAudioStream(&format, &format);
        foreach (string name in (string[])["Way", "Fight", "Way", "Fight", "Way"])
        {
            jukebox.Prepare(name);
            SDL3.SDL_ClearAudioStream(stream);
            jukebox.Play(name);
            jukebox.Update(stream);
        }
        SDL3.SDL_DestroyAudioStream(stream);
        jukebox.Play(null);
        Assert.Equal(["Way", "Fight", "Way_2", "Fight", "Way"], decoded);
    }
}
