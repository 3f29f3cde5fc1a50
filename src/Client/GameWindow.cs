namespace Vaskel.Client;

/// <summary>The program's window, with its name and face.</summary>
static class GameWindow
{
    public const string Title = "Vaskel";

    /// <exception cref="InvalidOperationException">As for any <see cref="Window"/>.</exception>
    public static Window Open(Engine engine)
    {
        var window = engine.Add(new Window(Title));
        using var icon = new MemoryStream();
        using var stored = typeof(GameWindow).Assembly.GetManifestResourceStream("Vaskel.ico")!;
        stored.CopyTo(icon);
        window.SetIcon(icon.ToArray());
        return window;
    }
}
