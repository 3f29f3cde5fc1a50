/// <summary>
/// Messages that the system shows and the player has to answer. Each handler receives the caption of its button.
/// Closing a message without a button counts as the neutral button, or else the negative, or else the only one.
/// </summary>
public static class NativeDialog
{
    public enum IconType
    {
        Alert = 0,
        Info = 1,
        Email = 2,
        Dialer = 3,
        Map = 4,
        Star = 5,
    }

    /// <param name="id">The dialog's name in the log.</param>
    public static void MessageBox1(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        Action<string>? posHandler
    ) => MessageBox3(id, title, msg, icon, posCaption, "", "", posHandler, null, null);

    public static void MessageBox2(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        string negCaption,
        Action<string>? posHandler,
        Action<string>? negHandler
    ) => MessageBox3(id, title, msg, icon, posCaption, "", negCaption, posHandler, null, negHandler);

    /// <summary>Buttons without a caption are left out.</summary>
    public static void MessageBox3(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        string ntlCaption,
        string negCaption,
        Action<string>? posHandler,
        Action<string>? ntlHandler,
        Action<string>? negHandler
    ) =>
        Show(
            id,
            title,
            msg,
            AlertButton.Row(new(posCaption, posHandler), new(ntlCaption, ntlHandler), new(negCaption, negHandler))
        );

    /// <param name="inPicture">As for any <see cref="SystemAlert"/>.</param>
    internal static SystemAlert Show(string id, string title, string msg, AlertButton[] buttons, bool inPicture = false)
    {
        Log.Info($"[ALERT] {id}: {title}");
        return SystemAlert.Show(
            title,
            msg,
            Array.ConvertAll(buttons, static button => button.Caption),
            answer => (answer == SystemAlert.Dismissed ? AlertButton.ForDismissal(buttons) : buttons[answer]).Press(),
            inPicture
        );
    }
}
