/// <summary>Shows a page in the player's browser, and notices when he returns.</summary>
public sealed class UlvarWebManager : MonoSingletonAuto<UlvarWebManager>
{
    /// <summary>
    /// Static callers reach this state through Instance, and it stands for one page at a time: a
    /// second WebView call replaces the first one's callback.
    /// </summary>
    bool webViewOpen;
    Action? webViewClosedCallback;

    public static bool IsWebViewOpen() => Instance.webViewOpen;

    public static void WebView(string? link, Action? webViewClosedCallback = null)
    {
        (Instance.webViewOpen, Instance.webViewClosedCallback) = (true, webViewClosedCallback);
        if (!Browser.Open(link))
            Instance.Close();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused && webViewOpen)
            Close();
    }

    void Close()
    {
        // Both fields are cleared before the call, so a callback that opens another page keeps the
        // state it has just set.
        var closed = webViewClosedCallback;
        (webViewOpen, webViewClosedCallback) = (false, null);
        closed?.Invoke();
    }
}
