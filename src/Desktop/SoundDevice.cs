using Emberwild.Engine;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>
/// The computer's loudspeakers: one stream of music and sixteen voices, mixed by SDL. Files are decoded aside. Without
/// a device everything goes on in silence until one is plugged in.
/// </summary>
internal sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    private const int Voices = 16;

    /// <summary>Shots, hits and coins are shorter than so many seconds, and melodies are longer.</summary>
    private const float Brief = 0.65f;

    /// <summary>So much softer each turn is what fades.</summary>
    private const float FadeStep = 0.08f;

    private readonly SoundFiles files;
    private readonly Log log;
    private readonly Jukebox jukebox;
    private readonly Dictionary<string, Task<SoundClip?>> effects = [];
    private readonly List<Start> awaited = [];
    private readonly Voice[] voices = new Voice[Voices];
    private SDL_AudioDeviceID device;
    private SDL_AudioStream* musicStream;
    private float musicVolume = 1;
    private bool looked;

    public SoundDevice(SoundFiles files, Log log)
    {
        (this.files, this.log) = (files, log);
        jukebox = new Jukebox(files, Decode);
    }

    private readonly record struct Start(Task<SoundClip?> Clip, float Volume, float Pitch);

    private struct Voice
    {
        public SDL_AudioStream* Stream;
        public Start Plays;
        public bool PlaysMelody, Fades;
    }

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
        for (int i = 0; i < Voices; i++) voices[i].Stream = NewStream();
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

    public void PrepareMusic(string? name) => jukebox.Prepare(name);

    public void PlayMusic(string? name)
    {
        if (musicStream is not null) SDL_ClearAudioStream(musicStream);
        jukebox.Play(name);
    }

    public void PlayEffect(string name, float volume, float pitch)
    {
        if (looked && device == 0) return;
        if (!effects.TryGetValue(name, out var clip))
            effects[name] = clip = files.Effect(name) is { } file ? Decode(file) : Task.FromResult<SoundClip?>(null);
        var start = new Start(clip, volume, pitch);
        if (looked && clip.IsCompleted) Begin(start);
        else awaited.Add(start);
    }

    public void HushEffect(string name)
    {
        if (!effects.TryGetValue(name, out var clip)) return;
        awaited.RemoveAll(start => start.Clip == clip);
        foreach (ref var voice in voices.AsSpan()) voice.Fades |= voice.Plays.Clip == clip;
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

    /// <summary>Sounds that are still being decoded.</summary>
    internal int Awaited => awaited.Count;

    /// <summary>In every turn of the program: starts what has been decoded and keeps the music going.</summary>
    public void Update()
    {
        if (!looked) return;
        for (int i = awaited.Count - 1; i >= 0; i--)
        {
            if (!awaited[i].Clip.IsCompleted) continue;
            Begin(awaited[i]);
            awaited.RemoveAt(i);
        }
        foreach (ref var voice in voices.AsSpan()) if (voice.Fades) FadeOn(ref voice);
        if (musicStream is not null) jukebox.Update(musicStream);
    }

    private static void FadeOn(ref Voice voice)
    {
        float volume = voice.Plays.Volume - FadeStep;
        voice.Plays = voice.Plays with { Volume = volume };
        voice.Fades = volume > 0;
        if (voice.Fades) SDL_SetAudioStreamGain(voice.Stream, volume);
        else SDL_ClearAudioStream(voice.Stream);
    }

    private void Begin(in Start start)
    {
        if (start.Clip.Result is not { } clip || device == 0) return;
        bool isMelody = clip.Bytes > Brief * clip.Rate * clip.Channels * sizeof(short);
        if (FindVoice(isMelody) is not (>= 0 and var free)) return;
        var voice = voices[free].Stream;
        voices[free] = new Voice { Stream = voice, Plays = start, PlaysMelody = isMelody };
        SDL_ClearAudioStream(voice);
        SetFormat(voice, clip);
        SDL_SetAudioStreamGain(voice, start.Volume);
        SDL_SetAudioStreamFrequencyRatio(voice, start.Pitch);
        SDL_PutAudioStreamData(voice, (nint)clip.Samples, clip.Bytes);
        SDL_FlushAudioStream(voice);
    }

    /// <summary>A silent one, or the one that ends soonest. What is brief never cuts off a melody: then there is none for it.</summary>
    private int FindVoice(bool forMelody)
    {
        int found = -1, least = int.MaxValue;
        for (int i = 0; i < Voices && least > 0; i++)
        {
            int queued = SDL_GetAudioStreamQueued(voices[i].Stream);
            if (queued >= least || queued > 0 && voices[i].PlaysMelody && !forMelody) continue;
            (found, least) = (i, queued);
        }
        return found;
    }

    internal static void SetFormat(SDL_AudioStream* stream, SoundClip clip)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate };
        SDL_SetAudioStreamFormat(stream, &format, null);
    }

    /// <summary>The music goes on with its next piece on the next device.</summary>
    private void Close()
    {
        SDL_DestroyAudioStream(musicStream);
        foreach (var voice in voices) SDL_DestroyAudioStream(voice.Stream);
        SDL_CloseAudioDevice(device);
        Array.Clear(voices);
        musicStream = null;
        device = 0;
        jukebox.Play(jukebox.Name);
    }

    public void Dispose()
    {
        if (device != 0) Close();
        jukebox.Play(null);
    }
}
