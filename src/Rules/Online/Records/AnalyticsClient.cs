namespace Emberwild.Game;

/// <summary>What the player does, as a developer may want to follow it: lines in the log of a debug build. Nothing leaves the computer.</summary>
public static class AnalyticsClient
{
    public const string LevelUp = "level_up";
    private const string Character = "character", Level = "level";

    private static bool Listens => World.Current.Find<SystemInfo>() is { IsDebugBuild: true };

    public static void SetUserId(string userId) => Write("user", "id", userId);
    public static void SetUserProperty(string name, string value) => Write("user", name, value);
    public static void SetCurrentScreen(string name) => Write("screen", "name", name);

    public static void LogEvent(string name) { if (Listens) Say(name); }

    /// <summary>Gold comes with every coin, and would soon be all that the log knows.</summary>
    public static void LogEvent(string name, string parameter, int value) { if (name != nameof(ECurrency.Gold)) Write(name, parameter, value); }

    public static void LogEvent(string name, string parameter, string value) => Write(name, parameter, value);

    public static void LogEvent(QuestBehaviour behaviour, string text, int value)
    {
        if (!Listens) return;
        Say(behaviour switch
        {
            QuestBehaviour.reach_stg => $"reach_stg attr={text} stage={value}",
            QuestBehaviour.tutorial_step => $"tutorial_step key={text} step={value}",
            QuestBehaviour.dragon_lvup => $"{LevelUp} {Character}={text} {Level}={value}",
            QuestBehaviour.lord_lvup => $"{LevelUp}_lord {Character}={text} {Level}={value}",
            _ => $"{behaviour} {text}={value}",
        });
    }

    private static void Write<T>(string name, string parameter, T value) { if (Listens) Say($"{name} {parameter}={value}"); }
    private static void Say(string text) => World.Current.Log.Info("Event: " + text);
}
