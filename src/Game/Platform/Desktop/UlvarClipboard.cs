/// <summary>
/// Copies text to and from the clipboard; null or empty text isn't written and gives false.
/// </summary>
public static class UlvarClipboard
{
    public static bool SetClipboard(string? text) => !string.IsNullOrEmpty(text) && Clipboard.Write(text);

    public static string? GetClipboard() => Clipboard.Read();
}
