using Vaskel.Client;
using Vaskel.Content;

// Starts the game: play [--report]
var reports = args.Contains("--report");
Log.Written += line =>
{
    if (reports || line.Kind > LogKind.Information)
        Console.WriteLine(line.Text);
};

GameContent.Refresh();
using var engine = new Engine();
GlobalRandom.Seed(Environment.TickCount); // no two games alike
var window = engine.Add(new Window("Vaskel"));
engine.Add(new WindowInput(window));
engine.Add(new GraphicsDevice(window));
engine.Add(new Speakers());
if (reports)
    engine.Add(new PlayReport());

GameAssetManager.Instance.BindContent(null, [GameContent.Package], assetFallbacks: null, local: true);
Audio.Load(AssetManager.LoadAsset(GameContent.Sounds, asyncLoad: false).GetAsset<SoundBank>()!);
AssetManager.LoadAsset(GameContent.FiringRange, asyncLoad: false);
engine.Scenes.Load(SceneCollection.SceneNameFromScenePath(GameContent.FiringRange));
FrameLoop.Run(engine);
