using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>
/// Under X11, a program ends at the first request that the screen refuses. Ours may come too late through no fault of
/// its own: while a system dialog holds up the game, another program can ask for the clipboard and be gone before it
/// gets an answer.
/// </summary>
static unsafe partial class X11Errors
{
    public static void Survive()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetHandler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // Without the library, there is no X11.
        }
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;
}
