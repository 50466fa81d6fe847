namespace Emberwild.Engine;

/// <summary>The sound of a world: one looping music and any number of effects.</summary>
public sealed class Sounds(ISoundDevice device, SoundFiles files) : Component, IUpdate
{
    private const int MostAtOnce = 8, FramesAtOnce = 6;

    private readonly Dictionary<string, Effect> effects = [];
    private string? playing;
    private float volume = 1, fadeSeconds, told = 1;

    /// <summary>The music that plays or is about to.</summary>
    public string? Music { get; private set; }

    /// <summary>Muted music goes on unheard.</summary>
    public bool MusicMuted { get; set; }

    public bool EffectsMuted { get; set; }

    /// <summary>Fades out what plays and begins the other one. The same one again just goes on; null ends the music.</summary>
    public void PlayMusic(string? name, float fade = 0.6f)
    {
        if (name is not null && files.Music(name) is null)
        {
            World.Log.Warn($"There is no music \"{name}\"");
            return;
        }
        (Music, fadeSeconds) = (name, fade);
        if (playing is null) Begin();
    }

    /// <summary>Plays an effect once, in one of its variants. So many of the same at one moment that they would only be loud are left out.</summary>
    public void Play(string name)
    {
        if (EffectsMuted) return;
        if (!effects.TryGetValue(name, out var effect))
        {
            effects[name] = effect = new Effect(files.Variants(name));
            if (effect.Variants.Length == 0) World.Log.Warn($"There is no sound \"{name}\"");
        }
        if (effect.Variants.Length > 0 && effect.MayStart(World.Clock.Frame)) device.PlayEffect(World.Looks.Pick(effect.Variants));
    }

    public void Update()
    {
        float step = fadeSeconds > 0 ? World.Clock.Delta / fadeSeconds : 1;
        // Music that is asked for again while it fades comes back.
        volume = Math.Min(1, volume + (Music == playing ? step : -step));
        if (volume <= 0) Begin();
        float heard = MusicMuted ? 0 : volume;
        if (heard != told) device.MusicVolume = told = heard;
    }

    private void Begin()
    {
        if (Music != playing) device.PlayMusic(playing = Music);
        volume = 1;
    }

    private sealed class Effect(string[] variants)
    {
        private readonly long[] starts = [.. Enumerable.Repeat<long>(-FramesAtOnce, MostAtOnce)];
        private int oldest;

        public string[] Variants => variants;

        public bool MayStart(long frame)
        {
            if (frame - starts[oldest] < FramesAtOnce) return false;
            starts[oldest] = frame;
            oldest = (oldest + 1) % MostAtOnce;
            return true;
        }
    }
}
