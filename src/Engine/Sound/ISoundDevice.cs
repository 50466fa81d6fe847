namespace Emberwild.Engine;

/// <summary>What sounds are played on. Names are those of the files; the main thread calls.</summary>
public interface ISoundDevice
{
    /// <summary>Plays it and its sisters in turn, over and over, in place of what played before; null ends the music.</summary>
    void PlayMusic(string? name);

    /// <summary>It is asked for soon, so that it can begin without a pause then; null when nothing is.</summary>
    void PrepareMusic(string? name);

    float MusicVolume { set; }

    /// <param name="pitch">1 as it was recorded, 2 an octave higher</param>
    void PlayEffect(string name, float volume, float pitch);

    /// <summary>Fades it out wherever it still sounds.</summary>
    void HushEffect(string name);
}
