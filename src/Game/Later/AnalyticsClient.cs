namespace Emberwild.Game;

/// <summary>Stands in until somebody wants to know what players do.</summary>
public static class AnalyticsClient
{
    public static void SetCurrentScreen(string name) { }
    public static void LogEvent(string name) { }
    public static void LogEvent(string name, string parameter, int value) { }
    public static void LogEvent(string name, string parameter, string value) { }
    public static void LogEvent(QuestBehaviour behaviour, string text, int value) { }
}
