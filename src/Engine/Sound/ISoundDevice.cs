namespace Emberwild.Engine;

/// <summary>What sounds are played on. Names are those of the files; the main thread calls.</summary>
public interface ISoundDevice
{
    /// <summary>Plays it from its beginning and over and over, in place of what played before; null ends the music.</summary>
    void PlayMusic(string? name);

    float MusicVolume { set; }

    void PlayEffect(string name);
}
