namespace Emberwild.Engine;

/// <summary>The sound of a world: music that goes on and on, and any number of effects.</summary>
public sealed class Sounds(ISoundDevice device, SoundFiles files) : Component, IUpdate
{
    /// <summary>The same effect starts at most every 80 ms, and within a second it never sounds quite the same.</summary>
    private const int FramesBetween = 5, FramesRemembered = 60;

    private const float LeastStrength = 0.75f, PitchSpread = 0.03f;

    /// <summary>Seconds in which muted music sinks away: at once it would tick.</summary>
    private const float MuteGlide = 0.1f;

    private readonly Dictionary<string, Effect> effects = [];
    private string? playing;
    private float volume = 1, fadeSeconds, unmuted = 1, told = 1;
    private double rest;

    /// <summary>The music that plays or is about to.</summary>
    public string? Music { get; private set; }

    /// <summary>Muted music goes on unheard.</summary>
    public bool MusicMuted { get; set; }

    public bool EffectsMuted { get; set; }

    /// <summary>Nobody sees the game: what happens in it makes no sound, and the music goes on.</summary>
    public bool Unseen { get; set; }

    /// <summary>Fades out what plays and begins the other one. The same one again just goes on; null ends the music.</summary>
    public void PlayMusic(string? name, float fade = 0.6f)
    {
        if (name is not null && files.Music(name).Length == 0)
        {
            World.Log.Warn($"There is no music \"{name}\"");
            return;
        }
        (Music, fadeSeconds) = (name, fade);
        device.PrepareMusic(name == playing ? null : name);
        if (playing is null) Begin();
    }

    /// <summary>No music begins in the next seconds: an effect has a melody of its own.</summary>
    public void RestMusic(float seconds) => rest = World.Clock.Now + seconds;

    /// <summary>Plays an effect once, in one of its variants.</summary>
    public void Play(string name)
    {
        if (EffectsMuted || Unseen) return;
        if (!effects.TryGetValue(name, out var effect))
        {
            effects[name] = effect = new Effect(files.Variants(name));
            if (effect.Variants.Length == 0) World.Log.Warn($"There is no sound \"{name}\"");
        }
        long since = World.Clock.Frame - effect.Started;
        if (effect.Variants.Length == 0 || since < FramesBetween) return;
        effect.Started = World.Clock.Frame;
        var looks = World.Looks;
        string variant = effect.PickNext(looks);
        // Only what has variants: a melody or a button must keep its note.
        if (effect.Variants.Length == 1 || since > FramesRemembered) device.PlayEffect(variant, 1, 1);
        else device.PlayEffect(variant, looks.Range(LeastStrength, 1f), looks.Range(1 - PitchSpread, 1 + PitchSpread));
    }

    /// <summary>What it belongs to is over before its time.</summary>
    public void Hush(string name)
    {
        foreach (string variant in files.Variants(name)) device.HushEffect(variant);
    }

    public void Update()
    {
        float step = fadeSeconds > 0 ? World.Clock.Delta / fadeSeconds : 1;
        // Music that is asked for again while it fades comes back.
        volume = Math.Clamp(volume + (Music == playing ? step : -step), 0, 1);
        if (volume == 0 || playing is null) Begin();
        unmuted = Math.Clamp(unmuted + (MusicMuted ? -1 : 1) * World.Clock.Delta / MuteGlide, 0, 1);
        float heard = unmuted * volume;
        if (heard != told) device.MusicVolume = told = heard;
    }

    private void Begin()
    {
        if (World.Clock.Now < rest) return;
        if (Music != playing) device.PlayMusic(playing = Music);
        volume = 1;
    }

    private sealed class Effect(string[] variants)
    {
        public string[] Variants => variants;

        private int last;

        /// <summary>The frame in which it last began.</summary>
        public long Started { get; set; } = -2 * FramesRemembered;

        /// <summary>Any but the one that was heard last.</summary>
        public string PickNext(RandomSource looks) => variants[last = (last + looks.Range(1, Math.Max(2, variants.Length))) % variants.Length];
    }
}
