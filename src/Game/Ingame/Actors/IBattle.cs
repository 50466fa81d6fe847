namespace Emberwild.Game;

/// <summary>The fight as those in it know it.</summary>
public interface IBattle
{
    /// <summary>How fast it goes; 0 while it is paused.</summary>
    float GameSpeed { get; }

    TargetManager RefTargetManager { get; }

    /// <summary>The side stage that is fought; none on the main way.</summary>
    SideStage? SideStage => null;

    /// <summary>Where developers read who did what; none while nothing is recorded.</summary>
    BattleStatsRecorder? Recorder { get; }

    /// <summary>A dragon or the lord has fallen.</summary>
    void CheckDragonDead(bool lordDied);
}
