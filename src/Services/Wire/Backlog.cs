namespace Emberwild.Services;

/// <summary>
/// How many bytes a server holds for all players together: messages that came in part, and those that wait to go out.
/// Where that is too much, whoever has more than her share is let go, so that nobody can fill the memory.
/// </summary>
/// <param name="most">for all</param>
/// <param name="share">of one, which she always has</param>
public sealed class Backlog(long most, int share)
{
    private long held;

    /// <param name="own">what she holds with these</param>
    public bool Add(int bytes, int own) => Interlocked.Add(ref held, bytes) <= most || own <= share;
    public void Remove(int bytes) => Interlocked.Add(ref held, -bytes);
}
