namespace Emberwild.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Says what happened. An error that repeats every frame is said once and counted.</summary>
public sealed class Log
{
    private readonly Dictionary<string, int> said = [];

    public event Action<LogLevel, string>? Written;

    public int Errors { get; private set; }

    /// <summary>Part of the game is missing from the disk. The player should hear of it.</summary>
    public bool HasDamage { get; private set; }

    public void Info(string text) => Write(LogLevel.Info, text);
    public void Warn(string text) => Write(LogLevel.Warning, text);

    public void Error(string text, Exception? cause = null)
    {
        Errors++;
        Write(LogLevel.Error, cause is null ? text : text + ": " + cause);
    }

    /// <summary>A file that came with the game is missing or damaged; the game goes on without it.</summary>
    public void Damage(string text, Exception? cause = null)
    {
        HasDamage = true;
        Error(text, cause);
    }

    /// <summary>Runs what belongs to somebody. If it fails, that is said here and costs nobody else anything.</summary>
    public void Guard<T>(T who, Action<T> action) where T : class
    {
        try { action(who); }
        catch (Exception e) { Error($"{who} failed", e); }
    }

    private void Write(LogLevel level, string text)
    {
        lock (said)
        {
            int times = said[text] = said.GetValueOrDefault(text) + 1;
            if (level != LogLevel.Info && times > 1)
            {
                if (times % 1000 != 0) return;
                text = $"{times} times: {text}";
            }
            if (said.Count > 2000) said.Clear();
        }
        Written?.Invoke(level, text);
    }
}
