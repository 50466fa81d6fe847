namespace Emberwild.Game;

/// <summary>Music by situation and sounds by id. A world without a sound device stays silent.</summary>
public sealed class AudioController : MonoSingleton<AudioController>
{
    private const float LogoMelody = 3.7f;

    private Sounds? Sounds => World.Find<Sounds>();

    /// <summary>The same music again just goes on. The logo has none of its own and leaves it as it is.</summary>
    public void PlayBgm(EBgm bgm)
    {
        if (bgm != EBgm.Logo) Sounds?.PlayMusic(FindPiece(bgm));
    }

    /// <summary>
    /// Most occasions have a piece of their name. Raids and visitors share that of the giants, and on the way each land has
    /// its own, before the three that belong to all lands.
    /// </summary>
    private static string? FindPiece(EBgm bgm)
    {
        if (bgm is not (EBgm.MainStage or EBgm.RiftStage)) return bgm == EBgm.None ? null : $"{bgm}";
        var stages = StagesData.Instance;
        return stages.CurrStageInfo?.Kind switch
        {
            EStageKind.Raid or EStageKind.AdventDungeon => "BossStage",
            EStageKind.Main when bgm == EBgm.MainStage && stages.CurrStageAttr != EAttr.None => $"{EBgm.AttrStage_Earth + (int)stages.CurrStageAttr}+{bgm}",
            _ => $"{bgm}",
        };
    }

    public void PlaySound(ESound id)
    {
        if (id != ESound.None) Sounds?.Play(id.ToString());
    }

    /// <summary>What goes on in a fight is only heard while it is seen.</summary>
    public void PlayOfFight(ESound id)
    {
        if (MainCameraHolder.IsSeen) PlaySound(id);
    }

    /// <summary>For what opens by itself: whatever comes of a side stage has a melody already.</summary>
    public void PlayNews(ESound id)
    {
        if (GameManager.InstanceOrNone is not { StageEnd: true }) PlaySound(id);
    }

    /// <summary>The melody of the makers; music waits until it is over.</summary>
    public void PlayLogo()
    {
        PlaySound(ESound.logo);
        Sounds?.RestMusic(LogoMelody);
    }

    public void PlayClickButton() => PlaySound(ESound.button);
    public void PlayTouch() => Sounds?.Play("Touch");
    public void PlayDamaged() => Sounds?.Play("Damaged");

    /// <summary>Until the next start, or until the player chooses: her own choice stands in <see cref="SettingData"/>.</summary>
    public void MuteBGM(bool mute) => Sounds?.MusicMuted = mute;
    public void MuteSFX(bool mute) => Sounds?.EffectsMuted = mute;
}
