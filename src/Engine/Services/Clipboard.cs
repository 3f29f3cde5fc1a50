using SDL;

namespace Vaskel;

/// <summary>The desktop's clipboard. An engine without a screen has one of its own.</summary>
public static class Clipboard
{
    static string? own;

    static Clipboard() => Engine.Ended += static () => own = null;

    public static string? Read() => Time.RealClock == null ? own : SDL3.SDL_GetClipboardText();

    public static bool Write(string text)
    {
        own = text;
        return Time.RealClock == null || SDL3.SDL_SetClipboardText(text);
    }
}
