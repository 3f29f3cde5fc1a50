namespace Vaskel.Client;

/// <summary>Asks the player something while there is no game: in a good system dialog, or in a window, or in a poor dialog.</summary>
static class StartAlert
{
    /// <returns>The index of the button; <see cref="SystemAlert.Dismissed"/> also if there is no screen.</returns>
    public static int Ask(string text, params string[] buttons) =>
        (SystemAlert.SystemHasBox ? AskSystem(text, buttons) : null)
        ?? AskInWindow(text, buttons)
        ?? AskSystem(text, buttons)
        ?? SystemAlert.Dismissed;

    static int? AskSystem(string text, string[] buttons) => SystemAlert.AskWithoutGame(GameWindow.Title, text, buttons);

    static int? AskInWindow(string text, string[] buttons)
    {
        var answer = SystemAlert.Dismissed;
        using var engine = new Engine();
        try
        {
            var window = GameWindow.Open(engine);
            engine.Add(new WindowInput(window));
            engine.Add(new GraphicsDevice(window));
        }
        catch (InvalidOperationException)
        {
            return null;
        }
        LanguageManager.Instance.SelectLanguage(); // whose letters may need a font of the system's
        new SceneObject("Camera").Add<Camera>(); // clears the picture
        SystemAlert.UsesSystem = false;
        SystemAlert.Show(
            GameWindow.Title,
            text,
            buttons,
            button =>
            {
                answer = button;
                engine.RequestQuit();
            }
        );
        FrameLoop.Run(engine);
        return answer;
    }
}
