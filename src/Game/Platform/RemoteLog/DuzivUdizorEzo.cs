using System.Collections;
using System.Globalization;

/// <summary>
/// The remote log: sends the log lines of selected players to a syslog collector. It is off unless the server's
/// operator specifies a collector. Any thread may write; only the main one sends.
/// </summary>
public sealed class DuzivUdizorEzo : MonoSingletonAuto<DuzivUdizorEzo>
{
    [Flags]
    public enum RemoteFlags
    {
        None = 0,
        ConsoleToRemote = 1, // sends every line of the engine's log
        RemoteToConsole = 2, // if not: copies every sent line to the engine's log
        LogInit = 4,
        LogIntIp = 8,
        LogQModeDumpOldest = 16, // a full queue drops its oldest line, not the new one
        EditToRemote = 32,
        CallStackError = 64,
        CallStackAssert = 128,
        CallStackWarning = 256,
        CallStackLog = 512,
        CallStackException = 1024,
    }

    const int SecondsForAddress = 10;
    const int LongestAddress = 256; // bytes
    const string ConsoleGroup = "Con";
    const string IdFilename = "Rlid9.JSON";
    const string IdVersion = "0";
    const RemoteFlags DevelopmentFlags = (RemoteFlags)1055; // all from ConsoleToRemote to the queue's, and exceptions' stacks

    static DuzivUdizorEzo? running;

    [ThreadStatic]
    static bool isSentAlready; // true while this thread writes an error that was already sent

    readonly Queue<Line> queue = new(); // also used as its own lock
    readonly int mainThread = Environment.CurrentManagedThreadId;

    BootTweaks.BootTweak settings = new();
    RemoteFlags flags;
    string[] chosenIds = [];
    string serviceName = "";
    SyslogCollector? collector;
    (string Id, float Sample, int TestValue) player = ("", 0, 0);
    bool isEnabled,
        isPaused,
        echoes;
    int datagrams;

    /// <summary>Whether this player's lines are sent. Once true, it stays so for the run.</summary>
    public static bool IsEnabled => running is { isEnabled: true };

    static string IdFile => $"{Folders.Persistent}/{IdFilename}";

    /// <summary>Sets whose log is sent, and where. On a development server, everybody's is.</summary>
    public static void Init(BootTweaks.BootTweak settings, string serverName, bool isProduction)
    {
        var log = Instance;
        log.settings = settings;
        log.flags = isProduction ? (RemoteFlags)settings.RlogFlags : DevelopmentFlags;
        log.chosenIds = isProduction ? settings.RlogIds ?? [] : ["*"];
        if (running == null)
        {
            running = log;
            log.serviceName =
                $"{SystemFacts.PackageId}.{UlvarAnalyticsManager.GetOsType()}.{GlobalVersion.Version}.{serverName}";
            log.Open();
        }
        log.LoadId();
        log.UpdateEnable();
    }

    /// <param name="group">A short tag of the caller.</param>
    public static void Log(string? text, string? stackTrace, LogKind kind, string group) =>
        running?.Route(new Line(text ?? "", stackTrace ?? "", kind, group));

    /// <summary>Also writes the error to the engine's log, since the remote log is usually off.</summary>
    public static void Log(Exception error, string group)
    {
        running?.Take(new Line(error.Message, error.StackTrace ?? "", LogKind.Exception, group));
        isSentAlready = true;
        Vaskel.Log.Exception(error);
        isSentAlready = false;
    }

    /// <summary>Sets the player's identity, also for the next start, which logs before it has logged in.</summary>
    /// <param name="sample">The player's number from 0 to 100; players below the threshold are logged.</param>
    public static void SaveId(string id, float sample)
    {
        if (running is not { } log)
            return;
        var before = log.player.Id;
        log.player = (id, sample, AnalyticsDataManager.TestUserVal());
        log.UpdateEnable();
        Log(
            $"[IdSet] id0={id}{(before.Length > 0 && before != id ? $",id1={before}" : "")}",
            "",
            LogKind.Warning,
            "Rlg"
        );
        OnFile(() =>
            ScrambledFile.Write(
                IdFile,
                string.Create(CultureInfo.InvariantCulture, $"{IdVersion}|{id}|{sample}|{log.player.TestValue}")
            )
        );
    }

    protected override void OnFrame()
    {
        collector?.SendWaiting();
        for (var i = 0; i < settings.RlogQDrain && TryDequeue(out var line); i++)
            Send(line);
    }

    protected override void OnPause(bool paused)
    {
        isPaused = paused;
        Close();
        if (!paused && running == this)
            Open();
    }

    protected override void OnDisabled()
    {
        Vaskel.Log.Written -= HandleLogAnyThread;
        Close();
        running = null;
    }

    static void OnFile(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Vaskel.Log.Warning($"[RLOG] {IdFilename} can't be used: {error.Message}");
        }
    }

    void LoadId()
    {
        player = (Ulvar.Utils.DeviceUniqueIdentifier(), 0, 0);
        if (!File.Exists(IdFile))
            return;
        OnFile(() =>
        {
            if (
                $"{ScrambledFile.Read(IdFile)}|0".Split('|') is [IdVersion, var id, var sample, var test, ..]
                && float.TryParse(sample, CultureInfo.InvariantCulture, out var number)
                && int.TryParse(test, CultureInfo.InvariantCulture, out var testValue)
            )
                player = (id, number, testValue);
        });
    }

    void UpdateEnable()
    {
        var isChosen = chosenIds.Contains("*") || chosenIds.Contains(player.Id);
        if (isEnabled || !(isChosen || player.Sample < settings.RlogThreshold || player.TestValue != 0))
            return;
        isEnabled = true;
        if (flags.HasFlag(RemoteFlags.ConsoleToRemote))
            Vaskel.Log.Written += HandleLogAnyThread;
        else
            echoes = flags.HasFlag(RemoteFlags.RemoteToConsole);
        if (flags.HasFlag(RemoteFlags.LogInit))
            Log(
                $"RemoteLog i:{(flags.HasFlag(RemoteFlags.LogIntIp) ? SyslogCollector.OwnAddress() : null)}",
                "",
                LogKind.Information,
                "Init"
            );
        if (settings.RlogTestAdrs is [_, ..] addresses)
            StartCoroutine(FindExternalAddress(addresses));
    }

    /// <summary>Asks the pages one after the other for this machine's external address, until one answers.</summary>
    static IEnumerator FindExternalAddress(string[] addresses)
    {
        var found = "";
        foreach (var address in addresses.Where(static address => Uri.IsWellFormedUriString(address, UriKind.Absolute)))
        {
            using var request = WebRequest.Get(address, SecondsForAddress);
            request.LargestAnswer = LongestAddress;
            yield return request.Send();
            found = request.Error == null ? request.Text.Trim() : "";
            if (found.Length > 0)
                break;
        }
        Log($"RemoteLog e:{found}", "", LogKind.Information, "Init2");
    }

    void Open()
    {
        if ((settings.RlogSvcMask & 1) == 0)
            return;
        if (settings is { RlogIps: [var host, ..], RlogPorts: [var port, ..] })
            collector = new SyslogCollector(host, port);
        else
            Vaskel.Log.Error("[RLOG] The remote log is on, but no collector is named; nothing is sent");
    }

    void Close()
    {
        collector?.Dispose();
        collector = null;
    }

    // These lines come from the engine's log, so they are never copied back.
    void HandleLogAnyThread(LogLine line)
    {
        if (!isSentAlready)
            Take(new Line(line.Text, line.Trace, line.Kind, ConsoleGroup));
    }

    void Route(Line line)
    {
        Take(line);
        if (!isPaused && !echoes)
            return;
        if (line.Kind == LogKind.Information)
            Vaskel.Log.Info(line.Text);
        else if (line.Kind == LogKind.Warning)
            Vaskel.Log.Warning(line.Text);
        else
            Vaskel.Log.Error(line.Kind == LogKind.Exception ? $"Exception:{line.Text},{line.Trace}" : line.Text);
    }

    void Take(Line line)
    {
        if (!isEnabled || isPaused)
            return;
        if (Environment.CurrentManagedThreadId == mainThread)
        {
            Send(line);
            return;
        }
        lock (queue)
        {
            if (queue.Count >= settings.RlogQSize && flags.HasFlag(RemoteFlags.LogQModeDumpOldest))
                queue.TryDequeue(out _);
            if (queue.Count < settings.RlogQSize)
                queue.Enqueue(line);
        }
    }

    bool TryDequeue(out Line line)
    {
        lock (queue)
            return queue.TryDequeue(out line);
    }

    void Send(Line line)
    {
        if (collector == null || !IsWanted(line.Text))
            return;
        var sender = $"{serviceName} {player.Id}";
        collector.Send(sender, line.Kind, line.Group, line.Text, ref datagrams);
        if (line.Trace.Length == 0 || !flags.HasFlag(CallStackFlagOf(line.Kind)))
            return;
        foreach (var call in (line.Trace.EndsWith('\n') ? line.Trace[..^1] : line.Trace).Split('\n'))
            collector.Send(sender, line.Kind, line.Group, $"-> {call}", ref datagrams);
    }

    bool IsWanted(string text) =>
        (settings.RlogInclude is not [_, ..] wanted || wanted.Any(text.Contains))
        && settings.RlogExclude?.Any(text.Contains) != true;

    static RemoteFlags CallStackFlagOf(LogKind kind) =>
        kind switch
        {
            LogKind.Information => RemoteFlags.CallStackLog,
            LogKind.Warning => RemoteFlags.CallStackWarning,
            LogKind.Exception => RemoteFlags.CallStackException,
            _ => RemoteFlags.CallStackError,
        };

    readonly record struct Line(string Text, string Trace, LogKind Kind, string Group);
}
