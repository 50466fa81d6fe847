using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>One game that wants to hear of something, until it or its game ends that.</summary>
internal sealed class Hearer<T>(Session session, Action<T> call) : IDisposable
{
    private volatile bool ended;

    public bool HasEnded => ended || session.HasEnded;
    public void Dispose() => ended = true;

    /// <summary>Her part of the time that it took to look for news.</summary>
    public void Owe(TimeSpan time) => session.Spent(time);

    /// <param name="make">makes it anew for each game, to which it then belongs</param>
    public void Tell(Func<T> make) => session.Post(() =>
    {
        if (!ended) call(make());
    });
}
