using Emberwild.Engine;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>
/// The computer's loudspeakers: one stream of music and sixteen voices, mixed by SDL. Files are decoded aside. Without
/// a device everything goes on in silence until one is plugged in.
/// </summary>
internal sealed unsafe class SoundDevice(SoundFiles files, Log log) : ISoundDevice, IDisposable
{
    private const int Voices = 16;

    private readonly Dictionary<string, Task<SoundClip?>> effects = [];
    private readonly List<Task<SoundClip?>> awaited = [];
    private readonly nint[] voices = new nint[Voices];
    private SDL_AudioDeviceID device;
    private SDL_AudioStream* musicStream;
    private Task<SoundClip?>? music;
    private float musicVolume = 1;
    private bool looked, musicPlays;

    public float MusicVolume
    {
        set
        {
            musicVolume = value;
            if (musicStream is not null) SDL_SetAudioStreamGain(musicStream, value);
        }
    }

    /// <summary>Looks for a device. Takes a moment, so the first picture comes before it.</summary>
    public void Open()
    {
        looked = true;
        if (device != 0) return;
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device == 0)
        {
            log.Info($"No sound: {SDL_GetError()}");
            return;
        }
        musicStream = NewStream();
        for (int i = 0; i < Voices; i++) voices[i] = (nint)NewStream();
        MusicVolume = musicVolume;
    }

    private SDL_AudioStream* NewStream()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = 2, freq = 44100 };
        var stream = SDL_CreateAudioStream(&format, null);
        if (stream is null || !SDL_BindAudioStream(device, stream)) log.Warn($"A sound stream can't be opened: {SDL_GetError()}");
        return stream;
    }

    public void Answer(in SDL_Event e)
    {
        if (e.Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && e.adevice.which == device) Close();
        if (e.Type is SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED or SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED && !e.adevice.recording) Open();
    }

    public void PlayMusic(string? name)
    {
        EndMusic();
        if (name is not null && files.Music(name) is { } file) music = Decode(file);
    }

    public void PlayEffect(string name)
    {
        if (looked && device == 0) return;
        if (!effects.TryGetValue(name, out var clip))
            effects[name] = clip = files.Effect(name) is { } file ? Decode(file) : Task.FromResult<SoundClip?>(null);
        if (looked && clip.IsCompleted) Start(clip.Result);
        else awaited.Add(clip);
    }

    private Task<SoundClip?> Decode(string file) => Task.Run(SoundClip? () =>
    {
        try { return SoundClip.Decode(file); }
        catch (Exception e)
        {
            log.Damage($"The sound {file} can't be played", e);
            return null;
        }
    });

    /// <summary>In every turn of the program: starts what has been decoded and keeps the music going.</summary>
    public void Update()
    {
        if (!looked) return;
        for (int i = awaited.Count - 1; i >= 0; i--)
        {
            if (!awaited[i].IsCompleted) continue;
            Start(awaited[i].Result);
            awaited.RemoveAt(i);
        }
        if (musicStream is null || music is not { IsCompleted: true, Result: { } clip }) return;
        if (!musicPlays) SetFormat(musicStream, clip);
        musicPlays = true;
        // One whole round always waits behind the one that plays: no gap, however late the next turn is.
        if (SDL_GetAudioStreamQueued(musicStream) < clip.Bytes) SDL_PutAudioStreamDataNoCopy(musicStream, (nint)clip.Samples, clip.Bytes, null, 0);
    }

    private void Start(SoundClip? clip)
    {
        if (clip is null || device == 0) return;
        var voice = (SDL_AudioStream*)voices.MinBy(static v => SDL_GetAudioStreamQueued((SDL_AudioStream*)v));
        SDL_ClearAudioStream(voice);
        SetFormat(voice, clip);
        SDL_PutAudioStreamData(voice, (nint)clip.Samples, clip.Bytes);
        SDL_FlushAudioStream(voice);
    }

    private static void SetFormat(SDL_AudioStream* stream, SoundClip clip)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate };
        SDL_SetAudioStreamFormat(stream, &format, null);
    }

    private void EndMusic()
    {
        if (musicStream is not null) SDL_ClearAudioStream(musicStream);
        music?.ContinueWith(static old => old.Result?.Dispose(), TaskScheduler.Default);
        (music, musicPlays) = (null, false);
    }

    private void Close()
    {
        SDL_DestroyAudioStream(musicStream);
        foreach (nint voice in voices) SDL_DestroyAudioStream((SDL_AudioStream*)voice);
        SDL_CloseAudioDevice(device);
        Array.Clear(voices);
        musicStream = null;
        (device, musicPlays) = (0, false);
    }

    public void Dispose()
    {
        if (device != 0) Close();
        EndMusic();
    }
}
