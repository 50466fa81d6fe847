namespace Emberwild.Game;

/// <summary>Occasions for music; <see cref="AudioController"/> finds the piece. The attributes stand in their own order.</summary>
public enum EBgm
{
    None, Logo, Title,
    AttrStage_Earth, AttrStage_Water, AttrStage_Fire, AttrStage_Wind, AttrStage_Light, AttrStage_Dark,
    MainStage, RiftStage,
}
