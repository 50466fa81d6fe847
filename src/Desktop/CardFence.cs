using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>Keeps the program from describing pictures faster than the card draws them: some drivers would store them all.</summary>
internal sealed unsafe class CardFence
{
    private const uint WhenAllIsDrawn = 0x9117, Flush = 1;
    private const ulong Patience = 500_000_000;

    private readonly delegate* unmanaged[Cdecl]<uint, uint, nint> make = (delegate* unmanaged[Cdecl]<uint, uint, nint>)Find("glFenceSync");
    private readonly delegate* unmanaged[Cdecl]<nint, uint, ulong, uint> wait = (delegate* unmanaged[Cdecl]<nint, uint, ulong, uint>)Find("glClientWaitSync");
    private readonly delegate* unmanaged[Cdecl]<nint, void> delete = (delegate* unmanaged[Cdecl]<nint, void>)Find("glDeleteSync");
    private nint last;

    private static nint Find(string function) => SDL_GL_ExtensionSupported("GL_ARB_sync") ? SDL_GL_GetProcAddress(function) : 0;

    /// <summary>The picture is described.</summary>
    public void Set()
    {
        if (make is not null) last = make(WhenAllIsDrawn, 0);
    }

    /// <summary>Waits until the card has drawn the picture before.</summary>
    public void Wait()
    {
        if (last == 0) return;
        wait(last, Flush, Patience);
        delete(last);
        last = 0;
    }
}
