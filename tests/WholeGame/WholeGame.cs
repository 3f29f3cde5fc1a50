using System.Diagnostics;
using System.Runtime.CompilerServices;
using Vaskel.GameServer;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

/// <summary>
/// The game as it ships, without a window: it boots against a real server of its own, and is played through the mouse and
/// the keys. An error or a warning in its log fails the test. Set VASKEL_LOG=1 to see the whole log.
/// </summary>
sealed partial class WholeGame : IDisposable
{
    public const float Frame = 1 / 30f;
    const float LongestFrame = 0.1f;
    const int LinesInAFailure = 30;

    static readonly bool printsLog = Environment.GetEnvironmentVariable("VASKEL_LOG") != null;

    /// <summary>
    /// The address of a server on which other games play too. Then time goes by as it does for them, and this game runs in it.
    /// </summary>
    public static string? SharedServer { get; set; }

    /// <summary>Installed packs, which one game hands on to the next so that it needn't download them.</summary>
    static readonly string sparePacks = Path.Combine(Folders.Persistent, "Spare packs");

    readonly FreshSaves saves = new();
    readonly MovableClock? clock = SharedServer == null ? new() : null;
    readonly string dataBefore = Folders.Data;
    readonly Random serversChance = new(1); // so that chests hold the same every time
    readonly List<LogLine> log = [];
    readonly List<string> expectedFaults = [];
    Engine engine = null!;
    InputSource input = null!;
    GameServerHost? server;
    string served;
    long lastFrame = Stopwatch.GetTimestamp();
    bool hasFailed;
    bool sharesPacks;

    // Has the folder for the spare packs worked out before the first game makes one of its own.
    static WholeGame() { }

    WholeGame()
    {
        Folders.Data = BuiltContent.Data;
        served = $"{Folders.Data}/Served";
        Log.Written += Hear;
    }

    public static MenuModes CurrentScreen => MenuController.GetMode();

    public static MissionInstance Mission => MissionManager.LastStartedMission;

    /// <summary>That a frame takes.</summary>
    public float FrameSeconds { get; set; } = Frame;

    /// <summary>Lines of this kind or a worse one fail the test.</summary>
    public LogKind LeastFault { get; set; } = LogKind.Warning;

    /// <summary>Everything that the log has said, over all starts.</summary>
    public List<string> Lines => Heard(LogKind.Information).ConvertAll(static line => line.Text);

    /// <summary>Starts the program with an empty save folder. Nothing has run yet.</summary>
    public static WholeGame Started(Action<Engine>? equip = null)
    {
        var game = new WholeGame();
        game.ChooseLanguage();
        game.Start(equip);
        return game;
    }

    /// <summary>A new player, who has just got control in the first mission.</summary>
    public static WholeGame InFirstMission(Action<Engine>? equip = null)
    {
        var game = Started(equip);
        game.BorrowPacks();
        game.Guarded(game.WaitForControl);
        return game;
    }

    /// <summary>A new player, who has quit the first mission.</summary>
    public static WholeGame InMainMenu(bool guided = true, Action<Engine>? equip = null)
    {
        var game = InFirstMission(equip);
        if (!guided)
        {
            TutorialManager.Instance.ConsumeAndClear(TutorialManager.Instance.GetActiveTutorialID()!);
            TutorialManager.Instance.enableTutorial = false;
        }
        game.Guarded(game.QuitToMainMenu);
        return game;
    }

    /// <summary>Out of the mission that a new player is sent into at every start.</summary>
    public void QuitToMainMenu()
    {
        WaitForControl();
        Press(Key.Escape);
        Press("Quit");
        WaitFor(MenuModes.mainMenu);
    }

    /// <summary>Ends the program and starts it again with the same saves, up to its first screen.</summary>
    public void Restart(TimeSpan after = default)
    {
        Stop();
        MoveClock(after);
        Start();
        WaitUntil(() => MenuController.InStableMode);
    }

    /// <summary>
    /// Ends the program without a word to it, and starts it again with the same saves. Whatever it writes on its way out is
    /// lost.
    /// </summary>
    public void KillAndStart()
    {
        var saves = SavedFiles().ToDictionary(static file => file, File.ReadAllBytes);
        StopServer();
        engine.Dispose();
        foreach (var file in SavedFiles().Except(saves.Keys))
            File.Delete(file);
        foreach (var (file, content) in saves)
            File.WriteAllBytes(file, content);
        Start();
    }

    /// <summary>Moves the date on, without any frames.</summary>
    public void MoveClock(TimeSpan by) => clock!.Advance(by);

    /// <summary>Sets the machine's clock, though no time has gone by.</summary>
    public void JumpClock(TimeSpan ahead) => clock!.Jump(ahead);

    /// <summary>Lets so many seconds go by.</summary>
    public void Wait(float seconds)
    {
        for (var left = seconds; left > 0; left -= FrameSeconds)
            Step();
    }

    /// <summary>Lets frames go by until something holds, and fails if it doesn't within so many seconds of the game.</summary>
    public void WaitUntil(
        Func<bool> holds,
        float seconds = 60,
        [CallerArgumentExpression(nameof(holds))] string what = ""
    )
    {
        for (var left = seconds; !holds(); left -= FrameSeconds)
        {
            if (left < 0)
                throw Failure($"This never came to hold: {what}");
            Step();
        }
    }

    /// <summary>
    /// Until that screen, or one of several, has come in and takes clicks. An offer that lies over a lost mission is declined.
    /// </summary>
    public void WaitFor(params MenuModes[] screens)
    {
        WaitUntil(
            () =>
            {
                if (CurrentScreen == MenuModes.inGame)
                    ModalDialog_DynamicOffer.Hide();
                return screens.Contains(CurrentScreen) && IsAtRest;
            },
            what: $"the screen is {string.Join(" or ", screens)}"
        );
        if (CurrentScreen == MenuModes.mainMenu)
            Wait(1.5f); // its tiles come in one by one
    }

    /// <summary>Lines with one of these in them may be errors or warnings from now on.</summary>
    public void Tolerate(params string[] faults) => expectedFaults.AddRange(faults);

    /// <summary>The window loses its focus, or gets it back.</summary>
    public void SetFocus(bool hasFocus)
    {
        engine.Pause(!hasFocus);
        Step();
    }

    public void StopServer()
    {
        server?.Dispose();
        server = null;
    }

    /// <param name="limit">Changes what a server allows on which only this player plays.</param>
    public void StartServer(Action<ServerLimits>? limit = null)
    {
        if (SharedServer != null)
        {
            ServerDataManager.Settings = ServerSettings.Remote([SharedServer], allowHttp: false);
            return;
        }
        if (served != $"{Folders.Data}/Served")
            new ServedTables(served).MarkAsChecked(); // a test may want the very faults that the server would name
        var options = ServerOptions.Embedded(served, Folders.Persistent) with
        {
            Developer = true,
            Chance = serversChance,
            Port = ServerDataManager.ServerUrl is { Length: > 0 } known ? new Uri(known).Port : 0,
        };
        options.Limits.NewProfiles = int.MaxValue; // all neighbours have one address
        options.Limits.CartelsJoinedADay = int.MaxValue; // a long evening is one day
        limit?.Invoke(options.Limits);
        server = GameServerHost.StartAsync(options).GetAwaiter().GetResult();
        ServerDataManager.Settings = ServerSettings.Embedded(server.Address);
    }

    public void Dispose()
    {
        Stop();
        Log.Written -= Hear;
        if (sharesPacks && !hasFailed && !Directory.Exists(sparePacks))
            Directory.Move(AssetManager.ResolveDataPathRoot, sparePacks);
        Directory.Delete(Folders.Persistent, recursive: true);
        Folders.Data = dataBefore;
        clock?.Dispose();
        saves.Dispose();
        if (!hasFailed && Faults() is [_, ..] faults)
            throw new InvalidOperationException($"The log has faults:\n{string.Join('\n', faults)}");
    }

    /// <summary>Without the installed packs, which are large, and the server's, which has a life of its own.</summary>
    static List<string> SavedFiles() =>
        [
            .. Directory
                .EnumerateFiles(Folders.Persistent, "*", SearchOption.AllDirectories)
                .Where(static file =>
                    !file.StartsWith(AssetManager.ResolveDataPathRoot, StringComparison.Ordinal)
                    && !file.StartsWith($"{Folders.Persistent}/Server/", StringComparison.Ordinal)
                ),
        ];

    void BorrowPacks()
    {
        sharesPacks = true;
        if (Directory.Exists(sparePacks))
            Directory.Move(sparePacks, AssetManager.ResolveDataPathRoot);
    }

    void Start(Action<Engine>? equip = null)
    {
        engine = new Engine();
        equip?.Invoke(engine);
        input = engine.Add(new InputSource());
        StartServer();
        engine.Scenes.Load(GameFlow.BootScene);
    }

    void Stop()
    {
        engine.Dispose();
        StopServer();
    }

    void Step()
    {
        clock?.Advance(TimeSpan.FromSeconds(FrameSeconds));
        engine.Step(clock == null ? WaitForFrame() : FrameSeconds);
        if (rival != null && Time.FrameCount % FramesBetweenPushes == 0)
            Do(rival.KeepUp());
    }

    /// <summary>Answers how long the frame has taken.</summary>
    float WaitForFrame()
    {
        var left = Frame - Stopwatch.GetElapsedTime(lastFrame).TotalSeconds;
        if (left > 0)
            Thread.Sleep(TimeSpan.FromSeconds(left));
        var passed = Stopwatch.GetElapsedTime(lastFrame).TotalSeconds;
        lastFrame = Stopwatch.GetTimestamp();
        return (float)Math.Min(passed, LongestFrame);
    }

    /// <summary>A game that never reaches the test must not keep the next test from having an engine.</summary>
    void Guarded(Action steps)
    {
        try
        {
            steps();
        }
        catch
        {
            hasFailed = true;
            Dispose();
            throw;
        }
    }

    void Hear(LogLine line)
    {
        lock (log) // the server writes from threads of its own
            log.Add(line);
        if (printsLog)
            Console.WriteLine($"{Time.FrameCount, 5} {Describe(line)}");
    }

    List<LogLine> Heard(LogKind least)
    {
        lock (log)
            return log.FindAll(line => line.Kind >= least);
    }

    public List<string> Faults() =>
        [
            .. Heard(LeastFault)
                .Where(line => !expectedFaults.Exists(line.Text.Contains))
                .Select(Describe)
                .Distinct()
                .Take(LinesInAFailure),
        ];

    /// <summary>What the mission's scripts have done of late, and what came of it.</summary>
    public static IEnumerable<string> ScriptNotes(int count) =>
        DebugMessagerManager.ValidInstance()
            ? DebugMessagerManager.Instance.messageInstances.TakeLast(count).Select(static note => $"{note}")
            : [];

    static string Describe(LogLine line) =>
        line.Kind switch
        {
            LogKind.Information => line.Text,
            LogKind.Exception => $"{line.Text}\n{line.Trace}",
            _ => $"{line.Kind}: {line.Text}",
        };

    public InvalidOperationException Failure(string what)
    {
        hasFailed = true;
        return new InvalidOperationException(
            $"""
            {what}
            On the screen {CurrentScreen}: {string.Join(" | ", Texts())} {SystemAlert.Open?.Text}
            Faults in the log:
            {string.Join('\n', Faults())}
            The last lines:
            {string.Join('\n', Lines.TakeLast(LinesInAFailure))}
            What scripts have done last:
            {string.Join('\n', ScriptNotes(LinesInAFailure))}
            """
        );
    }
}
