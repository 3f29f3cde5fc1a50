using System.Runtime.InteropServices;
using System.Text;
using Vaskel.Client;
using Vaskel.GameServer;

if (OperatingSystem.IsWindows())
    Console.OutputEncoding = Encoding.UTF8; // else its console shows names without their accents

if (args.Contains("--help"))
{
    Console.WriteLine(Options.Usage);
    return 0;
}
try
{
    var options = Options.Read(args);
    Log.Written += line =>
    {
        if (line.Kind > LogKind.Information)
            Console.WriteLine($"{line.Kind}: {line.Text}{(line.Kind == LogKind.Exception ? $"\n{line.Trace}" : "")}");
        else if (options.Report || options.Requests) // some requests are answered only there
            Console.WriteLine(line.Text);
    };
    while (!HasPlayed(options))
    {
        if (!DamagedSaves.Replace())
            return 1;
    }
    return 0;
}
catch (Exception error) when (error is ArgumentException or ServerStartException or NoStartException)
{
    Console.Error.WriteLine(error.Message);
    if (Console.IsErrorRedirected && Console.IsInputRedirected) // a player who clicked an icon has no terminal
    {
        var reason = error is ServerStartException { IsRunning: true }
            ? StartTexts.Of("TX_START_Running")
            : error.Message;
        StartAlert.Ask($"{StartTexts.Of("TX_START_Failed")}\n{reason}", StartTexts.Quit);
    }
    return 1;
}

// False if the saves are damaged.
static bool HasPlayed(Options options)
{
    try
    {
        Play(options);
        return true;
    }
    catch (ServerStartException error) when (error.IsDamage)
    {
        Console.Error.WriteLine(error.Message);
        return false;
    }
}

static void Play(Options options)
{
    RequireSaves();
    var remote = options.Server.IsEmpty ? null : ServerSettings.Remote(options.Server, options.AllowHttp);
    var starting = remote == null ? StartOwnServer(forDeveloper: options.Requests) : null; // while the window opens

    using var engine = new Engine();
    GlobalRandom.Seed(Environment.TickCount); // no two games alike
    OpenWindow(engine, options);
    using var server = starting?.GetAwaiter().GetResult();
    Certificates.Known = options.Certificate;
    ServerDataManager.Settings = remote ?? ServerSettings.Embedded(server!.Address);
    engine.Scenes.Load(GameFlow.BootScene);

    using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
    FrameLoop.Run(engine);

    void Quit(PosixSignalContext signal)
    {
        signal.Cancel = !SystemAlert.HoldsFrame; // the engine can't quit while a frame is held
        engine.RequestQuit();
    }
}

static void RequireSaves()
{
    try
    {
        using var _ = File.Create(
            Path.Combine(Folders.Persistent, $"writable{Environment.ProcessId}"),
            1,
            FileOptions.DeleteOnClose
        );
        Preferences.Has(""); // reads them now, since a file that another program has locked can still stop the start
    }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException)
    {
        throw new NoStartException($"The game can't use its save folder: {error.Message}");
    }
}

static Task<GameServerHost> StartOwnServer(bool forDeveloper) =>
    GameServerHost.StartAsync(
        ServerOptions.Embedded($"{Folders.Data}/Served", Folders.Persistent) with
        {
            Developer = forDeveloper,
        }
    );

static void OpenWindow(Engine engine, Options options)
{
    Window window;
    try
    {
        window = GameWindow.Open(engine);
    }
    catch (InvalidOperationException error)
    {
        string[] screens = ["DISPLAY", "WAYLAND_DISPLAY"]; // without a screen, no package helps
        var advice =
            OperatingSystem.IsLinux()
            && screens.Any(name => Environment.GetEnvironmentVariable(name) is { Length: > 0 })
                ? " A window needs libgl1, libegl1, libgbm1, libx11-6 and libxi6, as Debian calls them."
                : "";
        throw new NoStartException($"{error.Message}.{advice}");
    }
    window.Fit(options.Size, options.FullScreen);
    Screen.RunInBackground = options.InBackground || options.Requests; // the terminal takes the focus
    engine.Add(new WindowInput(window));
    // A processor would have to give up the fine finish anyway, in the first seconds of a mission and with a jolt.
    engine.Add(new GraphicsDevice(window)).Fine = !Window.DrawsInSoftware;
    engine.Add(new Speakers());
    if (options.Report)
        engine.Add(new PlayReport());
    if (options.Requests)
        engine.Add(new RequestPrompt());
}

sealed class NoStartException(string message) : Exception(message);
