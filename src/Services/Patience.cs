namespace Emberwild.Services;

/// <summary>Other programs, such as virus scanners, read files as well, and on Windows stand in the way meanwhile. That passes.</summary>
public static class Patience
{
    private const int Attempts = 20, Pause = 50;

    /// <exception cref="IOException">It was still in the way after a second.</exception>
    public static void With(Action work)
    {
        for (int left = Attempts; ; left--)
        {
            try
            {
                work();
                return;
            }
#pragma warning disable RS0030 // nothing tells when the other program has finished
            catch (Exception e) when (left > 1 && e is IOException or UnauthorizedAccessException) { Thread.Sleep(Pause); }
#pragma warning restore RS0030
        }
    }
}
