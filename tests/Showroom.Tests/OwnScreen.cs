using SDL;
using Vaskel.Tests;

[assembly: AssemblyFixture(typeof(Vaskel.Showroom.Tests.OwnScreen))]

namespace Vaskel.Showroom.Tests;

/// <summary>Gives the tests' windows a screen that nobody sees, where there is such a thing.</summary>
public sealed class OwnScreen : IDisposable
{
    readonly VirtualScreen? screen;

    public OwnScreen()
    {
        if (!OperatingSystem.IsLinux())
            return;
        screen = new VirtualScreen();
        SDL3.SDL_setenv_unsafe("DISPLAY", screen.Name, 1);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "x11"u8);
    }

    public void Dispose() => screen?.Dispose();
}
