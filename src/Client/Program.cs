using System.Runtime.InteropServices;
using Vaskel.Client;

// Starts the game: play [--report]
var reports = args.Contains("--report");
Log.Written += line =>
{
    if (reports || line.Kind > LogKind.Information)
        Console.WriteLine(line.Text);
};

using var engine = new Engine();
GlobalRandom.Seed(Environment.TickCount); // no two games alike
var window = engine.Add(new Window("Vaskel"));
engine.Add(new WindowInput(window));
engine.Add(new GraphicsDevice(window));
engine.Add(new Speakers());
if (reports)
    engine.Add(new PlayReport());

GameAssetManager.Instance.BindContent(null, ["levels", "sounds"], assetFallbacks: null, local: true);
Audio.Load(AssetManager.LoadAsset("Sounds", asyncLoad: false).GetAsset<SoundBank>() ?? new SoundBank());
SceneCollection.CreateFromSceneList("Range", ["Levels/FiringRange"]).Get<SceneCollection>()!.LoadAsync(activate: true);
using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
FrameLoop.Run(engine);

void Quit(PosixSignalContext signal)
{
    signal.Cancel = true; // the frame ends first, and then the game
    engine.RequestQuit();
}
