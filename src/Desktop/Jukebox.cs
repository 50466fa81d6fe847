using Emberwild.Engine;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>
/// Plays the pieces of one music in turn, without a gap. Each is decoded while the one before it ends, so there are
/// never more than two in memory.
/// </summary>
internal sealed unsafe class Jukebox(SoundFiles files, Func<string, Task<SoundClip?>> decode)
{
    /// <summary>Seconds of the last piece that are left when the next one is decoded. Turns of the program may be late, but not so late.</summary>
    private const int Ahead = 15;

    private string[] pieces = [];
    private int at;
    private Task<SoundClip?>? coming;
    private SoundClip? newest, ending;
    private (string Name, Task<SoundClip?> Clip)? prepared;

    public string? Name { get; private set; }

    /// <summary>Decodes its first piece already.</summary>
    public void Prepare(string? name)
    {
        if (name is not null && prepared?.Name == name) return;
        Free(prepared?.Clip);
        prepared = name is not null && files.Music(name) is [var first, ..] ? (name, decode(first)) : null;
    }

    /// <summary>From the beginning, in an empty stream. The one that played before must be cleared or gone, since it reads the clips themselves.</summary>
    public void Play(string? name)
    {
        End();
        Name = name;
        if (name is null) return;
        Prepare(name);
        (pieces, at, coming, prepared) = (files.Music(name), 0, prepared?.Clip, null);
    }

    private void End()
    {
        Free(coming);
        if (ending != newest) ending?.Dispose();
        newest?.Dispose();
        (pieces, coming, newest, ending) = ([], null, null, null);
    }

    /// <summary>In every turn of the program.</summary>
    public void Update(SDL_AudioStream* stream)
    {
        if (pieces.Length == 0) return;
        int queued = SDL_GetAudioStreamQueued(stream);
        if (ending is not null && queued < newest!.Bytes)
        {
            if (ending != newest) ending.Dispose();
            ending = null;
        }
        if (ending is not null || newest is not null && queued > Ahead * newest.Rate * newest.Channels * sizeof(short)) return;
        coming ??= pieces.Length == 1 && newest is not null ? Task.FromResult<SoundClip?>(newest) : decode(pieces[at]);
        if (coming.IsCompleted) Append(stream, coming.Result);
    }

    private void Append(SDL_AudioStream* stream, SoundClip? clip)
    {
        coming = null;
        if (clip is null)
        {
            // It can't be read, and would be asked for again and again.
            pieces = [.. pieces.Where((_, i) => i != at)];
            at = pieces.Length == 0 ? 0 : at % pieces.Length;
            return;
        }
        SoundDevice.SetFormat(stream, clip);
        SDL_PutAudioStreamDataNoCopy(stream, (nint)clip.Samples, clip.Bytes, null, 0);
        (ending, newest, at) = (newest, clip, (at + 1) % pieces.Length);
    }

    private static void Free(Task<SoundClip?>? clip) => clip?.ContinueWith(static old => old.Result?.Dispose(), TaskScheduler.Default);
}
