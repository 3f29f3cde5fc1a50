using SDL;

namespace Vaskel;

/// <summary>The player's web browser.</summary>
public static class Browser
{
    static Browser() => Engine.Ended += static () => LastOpened = null;

    /// <summary>The last address opened; an engine without a screen only records it.</summary>
    public static string? LastOpened { get; private set; }

    /// <summary>Opens a web page. Any other kind of address could start a program, and is refused.</summary>
    public static bool Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning($"[BROWSER] \"{address}\" is no web page, so it is not opened");
            return false;
        }
        return Hand(uri);
    }

    /// <summary>Opens a new message in the player's mail program.</summary>
    public static bool Compose(string to, string subject, string body) =>
        Uri.TryCreate(
            $"mailto:{Uri.EscapeDataString(to).Replace("%40", "@")}"
                + $"?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}",
            UriKind.Absolute,
            out var uri
        ) && Hand(uri);

    static bool Hand(Uri uri)
    {
        LastOpened = uri.AbsoluteUri;
        if (Time.RealClock == null || SDL3.SDL_OpenURL(uri.AbsoluteUri))
            return true;
        Log.Warning($"[BROWSER] {uri} can't be opened: {SDL3.SDL_GetError()}");
        return false;
    }
}
