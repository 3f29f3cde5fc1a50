using System.Collections;

/// <summary>The settings that the game fetches before anything else runs.</summary>
public static partial class BootTweaks
{
    const int DownloadTimeoutSecs = 3;
    const int LargestFile = 1 << 20;
    const int OldestVersion = 1;

    static BootTweaks() => Engine.Ended += static () => BootTweakData = Default;

    public static BootTweak BootTweakData { get; private set; } = Default;

    /// <summary>False if the server didn't respond at the start of the program.</summary>
    public static bool HasProducts => BootTweakData.iapIds is [_, ..];

    static BootTweak Default => new() { version = OldestVersion, requestTimeout = 10 };

    static string LocalFilePath =>
        Path.Combine(Folders.Persistent, $"BootTweak_{ServerDataManager.ServerShortName}.cs");

    /// <summary>
    /// Selects the server, and gets the settings from it, or else from the last run, or else from the program. If they
    /// say that the game is closed, tells the player and stops there.
    /// </summary>
    public static IEnumerator RefreshBootTweak()
    {
        ServerDataManager.SelectServer();
        BootTweak? accepted = null;
        (string Root, string Failure)[] sources =
        [
            (ServerDataManager.ServerCdnUrl, "[bt] no cached"),
            (ServerDataManager.ServerUrl, "[bt] no ncached"),
        ];
        foreach (var (root, failure) in sources)
        {
            using var request = WebRequest.Get(root + BootTweakFormat.FileName, DownloadTimeoutSecs);
            request.LargestAnswer = LargestFile;
            yield return request.Send();
            accepted = Accept(request.Text, failure);
            if (accepted == null)
                continue;
            SavedFiles.Try(() => SafeFile.Write(LocalFilePath, request.Bytes));
            break;
        }
        if (accepted == null)
        {
            accepted = Accept(SavedFiles.ReadText(LocalFilePath), "[bt] no local");
            accepted?.errMsgAnd = null; // only the server knows whether the game is still closed
        }
        if (accepted == null)
            Log.Warning("[bt] default");
        BootTweakData = accepted ?? Default;
        if (BootTweakData.errMsgAnd is { Length: > 0 } message)
        {
            ShowMaintenanceError(message, BootTweakData.errUrlAnd);
            while (true)
                yield return Wait.EndOfFrame;
        }
    }

    /// <summary>Deletes the saved settings if the server has another version. The current ones stay in use.</summary>
    public static void ValidateBootTweak(int version)
    {
        if (version != BootTweakData.version)
            SavedFiles.Try(static () => File.Delete(LocalFilePath));
    }

    /// <param name="absence">Logged if there is no text.</param>
    static BootTweak? Accept(string? text, string absence)
    {
        if (string.IsNullOrEmpty(text))
        {
            Log.Warning(absence);
            return null;
        }
        try
        {
            var tweak = BootTweakFormat.Read(text, ServerDataManager.Settings.Protocol);
            if (tweak.version >= OldestVersion)
            {
                if (tweak.requestTimeout < 1)
                    tweak.requestTimeout = Default.requestTimeout;
                Log.Info("[bt] ok");
                return tweak;
            }
            Log.Warning("[bt] old");
        }
        catch (Exception error)
        {
            Log.Error($"[bt] ds fail: {error.Message}");
        }
        return null;
    }

    /// <summary>No manager exists yet, so there is nothing to pause.</summary>
    static void ShowMaintenanceError(string msg, string? url) =>
        NativeDialog.MessageBox1(
            "bootMaintenance",
            "Attention",
            msg.Replace("\\n", "\n"),
            NativeDialog.IconType.Alert,
            "Go",
            _ =>
            {
                Log.Error($"[bt] The game is closed: {msg} ({url})");
                Browser.Open(url);
                Engine.Current.RequestQuit();
            }
        );
}
