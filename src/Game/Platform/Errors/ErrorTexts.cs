using static ServerDataManager;

/// <summary>The texts of an error alert.</summary>
readonly record struct ErrorTexts(string Title, string Body, string Button)
{
    const int DaysThatMeanForEver = 364;

    public static ErrorTexts OfKeys(string title, string body, string button) =>
        new(TextManager.Msg(title), TextManager.Msg(body).Replace("\\n", "\n"), TextManager.Msg(button));

    public static ErrorTexts Named(string name) =>
        OfKeys($"SRVERR_TITLE_{name}", $"SRVERR_BODY_{name}", $"SRVERR_BTN_{name}");

    /// <summary>A path in the notation of the player's system.</summary>
    public static string? Shown(string? path) => path?.Replace('/', Path.DirectorySeparatorChar);

    /// <summary>Includes the error's number, in case the player asks for help.</summary>
    public static ErrorTexts Generic(ServerErrorType type)
    {
        const string Advice = "Unable to connect with the server.\nPlease check your connection and try again.";
        var isOurDisk = type == ServerErrorType.DiskFull && Settings.IsOwnServer;
        var texts = NamedOr(isOurDisk ? "OwnDiskFull" : $"{type}", new("Network Error", Advice, "Try Again"));
        return texts with { Body = $"{texts.Body.Replace("<FOLDER>", Shown(Folders.Persistent))} [{(int)type}]" };
    }

    /// <param name="cause">What was refused for the second time.</param>
    public static ErrorTexts Again(ErrorTexts texts, string cause) =>
        texts with
        {
            Body = $"{texts.Body}\n{TextManager.Msg("SRVERR_BODY_Again").Replace("<CAUSE>", cause)}",
            Button = TextManager.Msg("SRVERR_BTN_Again"),
        };

    /// <summary>The texts of a retry alert, with the caption of the restart button.</summary>
    /// <param name="fault">Why the game can't trust the server's certificate, if that is the cause.</param>
    public static ErrorTexts Retry(ServerErrorType type, CertificateFault fault) =>
        OfKeys(
            $"SRVERR_TITLE_Retry_{type}",
            fault == CertificateFault.None ? $"SRVERR_BODY_Retry_{type}" : $"SRVERR_BODY_Certificate_{fault}",
            $"SRVERR_BTNB_Retry_{type}"
        );

    /// <summary>For a failed content update.</summary>
    /// <param name="restart">Whether the button restarts the game.</param>
    public static ErrorTexts Patch(Exception? error, bool restart)
    {
        var cause =
            error is HeldFileException ? "FileInUse"
            : Patch2.PackUpdate.IsDiskFull(error) ? "NoDiscSpace"
            : "GenericError";
        var texts = OfKeys(
            $"PATCHERR_TITLE_{cause}",
            $"PATCHERR_BODY_{cause}",
            $"PATCHERR_BTN_{(restart ? "ReloadGame" : cause)}"
        );
        return texts with { Body = texts.Body.Replace("<FILE>", Shown((error as HeldFileException)?.File)) };
    }

    /// <param name="details">The player's identifier, optionally with a colon and the end of the block.</param>
    public static ErrorTexts ProfileBlocked(string details)
    {
        var texts = NamedOr(
            nameof(ServerErrorType.ProfileBlocked),
            new("Profile Blocked", "This profile has been blocked.\n", "OK")
        );
        var parts = details.Split(':');
        var left = TimeUntil(parts.ElementAtOrDefault(1));
        var duration = left is { Days: < DaysThatMeanForEver } span ? $"\n{Duration(span)}" : "";
        return texts with { Body = $"{texts.Body}\nID : {parts[0]}{duration}" };
    }

    /// <param name="end">If it isn't a time, the line that would mention it is left out.</param>
    public static ErrorTexts Maintenance(string end)
    {
        const string TimeToken = "<TIME>";
        var texts = Named("ServerMaintainance");
        var body = TimeUntil(end) is { } left
            ? texts.Body.Replace(TimeToken, Duration(left))
            : string.Join('\n', texts.Body.Split('\n').Where(static line => !line.Contains(TimeToken)));
        return texts with { Body = body };
    }

    static ErrorTexts NamedOr(string name, ErrorTexts otherwise) =>
        TextManager.GetHasMessage($"SRVERR_TITLE_{name}") ? Named(name) : otherwise;

    /// <summary>Null if the text isn't a time, or the time has passed.</summary>
    static TimeSpan? TimeUntil(string? time) =>
        long.TryParse(time, out _) && new ServerTime(time) is var end && end.IsInTheFuture() ? end.SpanToServer : null;

    /// <summary>Such as "3d 2h", rounded up to whole minutes.</summary>
    static string Duration(TimeSpan span)
    {
        span = TimeSpan.FromMinutes(Math.Ceiling(span.TotalMinutes));
        (int Count, char Unit)[] parts = [(span.Days, 'd'), (span.Hours, 'h'), (span.Minutes, 'm')];
        return string.Join(
            ' ',
            parts.Where(static part => part.Count > 0).Select(static part => $"{part.Count}{part.Unit}")
        );
    }
}
