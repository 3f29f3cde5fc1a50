/*
 * Runs the game's networking against a small real server, with a forwarding line in between. The
 * game is given the line's address, and Forward notes each request, passes it on to Server and
 * sends the answer back through Tamper. BeginBoot replaces the engine but keeps the saves and the
 * server, so a second boot meets the files of the first. Nothing moves unless a test steps the
 * engine, which Await, Run and Until do until their condition holds.
 */
using System.Collections;
using System.Net;

namespace Vaskel.Tests.Server;

/// <summary>The game's side of the server and no more of the game, against a real server, through a line that a test can tamper with.</summary>
sealed class ConnectedGame : IDisposable
{
    const int MostFrames = 3000;

    readonly FreshSaves saves = new();
    readonly LocalServer line;
    Engine engine = new();

    public ConnectedGame()
    {
        // Property initialisers run before this body, so Server and Tamper are there before a
        // first request can reach Forward. The settings below need the line's address and so come
        // second.
        line = new LocalServer(Forward);
        ServerDataManager.Settings = ServerSettings.Embedded(line.Address);
    }

    public static ProfileManager Player => ProfileManager.Instance;

    public static ServerDataManager Link => ServerDataManager.Instance;

    public MovableClock Clock { get; } = new();

    public SmallServer Server { get; } = new();

    public HeardLog Errors { get; } = new(LogKind.Error);

    /// <summary>The type of each request that has gone out since the last start, behind its method.</summary>
    public List<string> Sent { get; } = [];

    /// <summary>Gets each path and the server's answer to it, and gives what the game gets; none for a line that breaks.</summary>
    public Func<string, byte[], byte[]?> Tamper { get; set; } = static (_, answer) => answer;

    public static string IdentityFile => Path.Combine(Folders.Persistent, "VSK_Embedded_UID.json");

    public void Dispose()
    {
        // The engine goes first so that the game stops asking, then the line, which forwards to
        // Server, and only then Server itself. The saves outlast all that might use them.
        engine.Dispose();
        line.Dispose();
        Server.Dispose();
        Clock.Dispose();
        Errors.Dispose();
        saves.Dispose();
    }

    /// <summary>Starts the program anew, and begins its boot.</summary>
    public RequestHandle BeginBoot()
    {
        engine.Dispose();
        engine = new Engine();
        Sent.Clear();
        Run(BootTweaks.RefreshBootTweak());
        // These four files make up the whole boot group, so a first boot fetches four. The group
        // must be known by its name before it is chosen for the boot below.
        Player.AddServerFileGroup(
            "First",
            new(static () => 1, CardDefinitionManager.Instance.LoadData),
            new(static () => 1, MetaConstsManager.LoadData),
            new(static () => 1, MetaHotConstsManager.LoadData),
            new(static () => 1, MetaExperimentsManager.LoadData)
        );
        Player.SetBootFileGroups(["First"]);
        Player.BootReset();
        ErrorManager.Instance.RegisterServerRetryHandler();
        return Player.BootServer(null);
    }

    public void Boot() => Assert.False(Await(BeginBoot()).ResponseError, string.Join('\n', Errors));

    public RequestHandle Await(RequestHandle handle)
    {
        Until(() => !handle.keepWaiting);
        return handle;
    }

    public SystemAlert AwaitAlert()
    {
        Until(static () => SystemAlert.Open != null);
        return SystemAlert.Open!;
    }

    public void Run(IEnumerator routine)
    {
        var done = false;
        EngineExtender.Instance.StartCoroutine(routine, () => done = true);
        // An open alert also ends the wait, since a routine may hang on its answer. The routine
        // may therefore be unfinished on return.
        Until(() => done || SystemAlert.Open != null);
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            engine.Step();
    }

    public void Until(Func<bool> condition)
    {
        // The condition is checked before each step, so one that already holds costs no frame. The
        // limit turns a hang into a failure that shows the alert and the errors.
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(
                frame < MostFrames,
                $"The game is stuck. Alert: {SystemAlert.Open?.Text}\n{string.Join('\n', Errors)}"
            );
            engine.Step();
        }
    }

    /// <summary>The next reply to that type of request is these bytes.</summary>
    public void ReplaceOnce(string type, Func<byte[], byte[]?> replace)
    {
        var done = 0;
        // The exchange lets just one request win, even if answers are handled on several threads.
        // The path is compared first, so other requests don't use up the one replacement.
        Tamper = (path, answer) =>
            path == $"/{type}/" && Interlocked.Exchange(ref done, 1) == 0 ? replace(answer) : answer;
    }

    void Forward(HttpListenerContext exchange)
    {
        var (request, path) = (exchange.Request, exchange.Request.Url!.AbsolutePath);
        // Only paths that end in a slash are noted, apart from /TC2/, so plain file paths stay out
        // of the counts.
        if (path.EndsWith('/') && path != "/TC2/")
            Sent.Add($"{request.HttpMethod} {path.Trim('/')}");
        using var message = new HttpRequestMessage(
            new HttpMethod(request.HttpMethod),
            Server.Address + request.RawUrl![1..]
        );
        if (request.HasEntityBody)
        {
            message.Content = new StreamContent(request.InputStream);
            message.Content.Headers.Add("Content-Type", request.ContentType);
        }
        using var response = RawClient.Http.Send(message);
        exchange.Response.StatusCode = (int)response.StatusCode;
        var answer = Tamper(path, response.Content.ReadAsByteArrayAsync().Result);
        // If Tamper gives null, the game gets the server's status with an empty body.
        exchange.Response.OutputStream.Write(answer ?? []);
    }
}
