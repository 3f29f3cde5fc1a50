/*
 * Checks that the engine outlives an X11 client that asks for the clipboard and vanishes before it
 * is answered. The test opens a second connection to the X server through Xlib, asks from there
 * for the text that SDL offers, and closes the connection. The steps that follow let SDL answer a
 * window that no longer exists.
 */
using System.Runtime.InteropServices;
using SDL;

namespace Vaskel.Showroom.Tests;

public sealed partial class X11ErrorTests
{
    [Fact]
    public void A_program_that_asks_for_the_clipboard_and_is_gone_before_the_answer_does_not_end_the_game()
    {
        // Elsewhere there is no Xlib to call, and the test passes without checking.
        if (!OperatingSystem.IsLinux())
            return;
        using var engine = new Engine();
        engine.Add(new Window("Test"));
        SDL3.SDL_SetClipboardText("copied");
        engine.Step();

        // Null takes the display named by the environment.
        var other = OpenDisplay(null);
        var asker = CreateSimpleWindow(other, DefaultRootWindow(other), 0, 0, 1, 1, 0, 0, 0);
        var (clipboard, text) = (InternAtom(other, "CLIPBOARD", 0), InternAtom(other, "UTF8_STRING", 0));
        ConvertSelection(other, clipboard, text, text, asker, 0);
        CloseDisplay(other); // sends what was asked for, and takes the window along

        // Xlib's default handler ends the process on an error, so reaching the assertion is
        // already half the proof.
        for (var i = 0; i < 3; i++)
            engine.Step();
        Assert.Equal("copied", SDL3.SDL_GetClipboardText());
    }

    const string X11 = "libX11.so.6";

    [LibraryImport(X11, EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenDisplay(string? name);

    [LibraryImport(X11, EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport(X11, EntryPoint = "XDefaultRootWindow")]
    private static partial nint DefaultRootWindow(nint display);

    [LibraryImport(X11, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint InternAtom(nint display, string name, int onlyIfExists);

    /// <summary>
    /// Window ids and colours are C longs in Xlib, which on Linux are as wide as a pointer, hence
    /// nint.
    /// </summary>
    [LibraryImport(X11, EntryPoint = "XCreateSimpleWindow")]
    private static partial nint CreateSimpleWindow(
        nint display,
        nint parent,
        int x,
        int y,
        uint width,
        uint height,
        uint borderWidth,
        nint border,
        nint background
    );

    [LibraryImport(X11, EntryPoint = "XConvertSelection")]
    private static partial int ConvertSelection(
        nint display,
        nint selection,
        nint target,
        nint property,
        nint asker,
        nint time
    );
}
