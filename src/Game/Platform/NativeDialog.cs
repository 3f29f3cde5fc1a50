/// <summary>Messages that the system shows, and the player has to answer.</summary>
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

    /// <param name="id">Names the dialog for those who look for it.</param>
    /// <param name="posHandler">Gets the text of the button.</param>
    public static void MessageBox1(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        Action<string>? posHandler
    ) => SystemAlert.Show(title, msg, [posCaption], _ => posHandler?.Invoke(posCaption));

    public static void MessageBox2(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        string negCaption,
        Action<string>? posHandler,
        Action<string>? negHandler
    ) =>
        SystemAlert.Show(
            title,
            msg,
            [posCaption, negCaption],
            button => (button == 0 ? posHandler : negHandler)?.Invoke(button == 0 ? posCaption : negCaption)
        );
}
