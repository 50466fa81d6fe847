/*
 * Drives Sounds with a SilentDevice, which records what would be heard, and advances time by
 * calling Frame on the world, 60 times for a second. The tests read from the device which music
 * plays or is prepared, how loud it is and which effects were started. One test leaves this setup
 * aside and decodes the game's real audio files.
 */
using Emberwild.Rig;

namespace Emberwild.Engine.Tests;

public sealed class SoundsTests : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly SilentDevice device = new();
    private readonly World world = new();
    private readonly Sounds sounds;

    public SoundsTests()
    {
        foreach (string name in (string[])["music/Title", "music/MainStage", "sounds/button", "sounds/shot_fire", "sounds/shot_fire_2", "sounds/shot_fire_3"])
        {
            string path = Path.Combine(folder.Path, name + ".ogg");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // Empty files will do, as the silent device never needs their content; just the names
            // matter. The numbered ones are variants of the same sound.
            File.WriteAllText(path, "");
        }
        sounds = world.Root.Add(new Sounds(device, new SoundFiles(folder.Path)));
    }

    public void Dispose() => folder.Dispose();

    private void Frames(int count) { for (int i = 0; i < count; i++) world.Frame(); }

    [Fact]
    public void TheSameSoundStartsAtMostEveryEightyMilliseconds()
    {
        var starts = new List<int>();
        for (int frame = 0; frame < 60; frame++)
        {
            int before = device.Effects.Count;
            // Three requests in one frame must give one start at most.
            for (int i = 0; i < 3; i++) sounds.Play("shot_fire");
            if (device.Effects.Count > before) starts.Add(frame);
            // A different sound during the pause of the first: each has its own limit. It is
            // played after the count was compared, so it isn't taken for a shot.
            if (frame == 2) sounds.Play("button");
            Frames(1);
        }
        // 80 milliseconds are 4.8 frames, so a start is possible in every fifth: 0, 5, 10 up to
        // 55, which makes 12.
        Assert.Equal(12, starts.Count);
        Assert.All(starts.Zip(starts.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, 5, 6));
        Assert.Equal(["button", "shot_fire", "shot_fire_2", "shot_fire_3"], device.Effects.Distinct().Order());
    }

    [Fact]
    public void MusicFadesIntoTheNextAndGoesOnWhenAskedForAgain()
    {
        sounds.PlayMusic("Title");
        Assert.Equal("Title", device.Music);
        sounds.PlayMusic("MainStage", fade: 0.5f);
        Assert.Equal("MainStage", device.Prepared);
        Frames(15);
        Assert.Equal("Title", device.Music);
        // The fade lasts 30 frames. After 15 the old music is at about half, while the next is
        // prepared but not yet heard.
        Assert.InRange(device.MusicVolume, 0.4f, 0.6f);
        sounds.PlayMusic("Title", fade: 0.5f);
        Frames(20);
        // Asked for again during its own fade, Title rises from where it was and the change is
        // called off.
        Assert.Equal(("Title", 1f), (device.Music, device.MusicVolume));
        sounds.PlayMusic("MainStage", fade: 0.5f);
        Frames(35);
        Assert.Equal(("MainStage", 1f), (device.Music, device.MusicVolume));

        sounds.PlayMusic(null, fade: 0);
        Frames(1);
        Assert.Null(device.Music);
        sounds.PlayMusic("no such music");
        Assert.Null(device.Music);
    }

    [Fact]
    public void EachMuteSilencesItsOwnAndMusicSinksAway()
    {
        sounds.PlayMusic("Title");
        sounds.MusicMuted = sounds.EffectsMuted = true;
        sounds.Play("button");
        Frames(3);
        // Muting fades the music within about a tenth of a second instead of cutting it, so three
        // frames in it is near half.
        Assert.InRange(device.MusicVolume, 0.4f, 0.6f);
        Frames(4);
        Assert.Equal((0f, 0), (device.MusicVolume, device.Effects.Count));
        sounds.MusicMuted = sounds.EffectsMuted = false;
        sounds.Play("button");
        Frames(7);
        // Title was silent but never stopped. The single effect is the second button: the one
        // played while muted was dropped, not kept for later.
        Assert.Equal(("Title", 1f, 1), (device.Music, device.MusicVolume, device.Effects.Count));
    }

    [Fact]
    public void WhatNobodySeesMakesNoSoundButTheMusicGoesOn()
    {
        sounds.PlayMusic("Title");
        sounds.Unseen = true;
        sounds.Play("button");
        Frames(10);
        Assert.Equal(("Title", 1f, 0), (device.Music, device.MusicVolume, device.Effects.Count));
    }

    [Fact]
    public void MusicWaitsForAMelody()
    {
        sounds.RestMusic(1);
        sounds.PlayMusic("Title");
        Frames(30);
        // During the rest of one second the music is prepared but doesn't start.
        Assert.Equal((null, "Title"), (device.Music, device.Prepared));
        sounds.PlayMusic("MainStage");
        Frames(32);
        // After 62 frames the rest is over, and the latest request is the one that plays.
        Assert.Equal(("MainStage", 1f), (device.Music, device.MusicVolume));
    }

    [Fact]
    public void EveryFileOfTheGameCanBeDecoded()
    {
        var files = Directory.GetFiles(GameFiles.Find().Asset("audio"), "*.ogg", SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        Parallel.ForEach(files, static file =>
        {
            using var clip = SoundClip.Decode(file);
            Assert.True(Loudest(clip) > 500, $"{file} is silent");
        });
    }

    private static unsafe int Loudest(SoundClip clip)
    {
        int loudest = 0;
        // Bytes counts bytes, so it is halved for 16-bit samples. The cast comes before Abs
        // because Abs of a short throws for -32768. The span points into the clip's memory, so the
        // clip must not be disposed of while this runs.
        foreach (short sample in new ReadOnlySpan<short>(clip.Samples, clip.Bytes / sizeof(short))) loudest = Math.Max(loudest, Math.Abs((int)sample));
        return loudest;
    }
}
