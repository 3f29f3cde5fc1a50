using static NativeDialog;

/// <summary>
/// Alerts that pause the game until they are answered. Use <see cref="ErrorManager"/> to report errors, and
/// <see cref="NativeDialog"/> for questions when there is no game to pause, as during a boot.
/// </summary>
public static class DialogWrapper
{
    /// <summary>If false, the game draws all alerts itself.</summary>
    public static bool useNativeDialogs
    {
        get => SystemAlert.UsesSystem;
        set => SystemAlert.UsesSystem = value;
    }

    public static void MessageBox1(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        Action<string> posHandler
    ) => MessageBox3(id, title, msg, icon, posCaption, "", "", posHandler, null, null);

    public static void MessageBox2(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        string negCaption,
        Action<string> posHandler,
        Action<string> negHandler
    ) => MessageBox3(id, title, msg, icon, posCaption, "", negCaption, posHandler, null, negHandler);

    public static void MessageBox3(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        string ntlCaption,
        string negCaption,
        Action<string> posHandler,
        Action<string>? ntlHandler,
        Action<string>? negHandler
    ) =>
        Open(
            id,
            title,
            msg,
            AlertButton.Row(new(posCaption, posHandler), new(ntlCaption, ntlHandler), new(negCaption, negHandler))
        );

    /// <param name="inPicture">As for any <see cref="SystemAlert"/>.</param>
    internal static SystemAlert Open(string id, string title, string msg, AlertButton[] buttons, bool inPicture = false)
    {
        PauseManager.Instance.OnAlert(isOpen: true);
        return Show(
            id,
            title,
            msg,
            Array.ConvertAll(buttons, static button => button with { Handler = button.Handler + Resume }),
            inPicture
        );
    }

    static void Resume(string _) => PauseManager.Instance.OnAlert(isOpen: false);
}
