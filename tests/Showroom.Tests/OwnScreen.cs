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

    /// <summary>Does something with its mouse, in the words of xdotool.</summary>
    public void Do(params object[] words)
    {
        Assert.SkipWhen(screen == null, "Only Linux has such screens");
        screen.Do(words);
    }

    public void Dispose() => screen?.Dispose();
}
