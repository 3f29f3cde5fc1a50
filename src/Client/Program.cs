using System.Runtime.InteropServices;
using Vaskel.Client;

// Starts the game: play [--report]
var reports = args.Contains("--report");
Log.Written += line =>
{
    if (reports || line.Kind > LogKind.Information)
        Console.WriteLine(line.Kind == LogKind.Exception ? $"{line.Text}\n{line.Trace}" : line.Text);
};

using var engine = new Engine();
GlobalRandom.Seed(Environment.TickCount); // no two games alike
if (OpenWindow() is not { } window)
    return 1;
engine.Add(window);
engine.Add(new WindowInput(window));
engine.Add(new GraphicsDevice(window));
engine.Add(new Speakers());
if (reports)
    engine.Add(new PlayReport());

Core.Init();
GameAssetManager.Instance.BindContent(null, ["levels", "sounds"], assetFallbacks: null, local: true);
Audio.Load(AssetManager.LoadAsset("Sounds", asyncLoad: false).GetAsset<SoundBank>() ?? new SoundBank());
SceneCollection.CreateFromSceneList("Range", ["Levels/FiringRange"]).Get<SceneCollection>()!.LoadAsync(activate: true);
using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
FrameLoop.Run(engine);
return 0;

static Window? OpenWindow()
{
    try
    {
        return new Window("Vaskel");
    }
    catch (InvalidOperationException error)
    {
        Console.Error.WriteLine($"{error.Message}. On Linux, ./play installs what the window needs.");
        return null;
    }
}

void Quit(PosixSignalContext signal)
{
    signal.Cancel = true; // the frame ends first, and then the game
    engine.RequestQuit();
}
