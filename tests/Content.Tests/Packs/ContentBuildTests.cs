using Ulvar;
using Vaskel.Content.Characters;

namespace Vaskel.Content.Tests;

public sealed class ContentBuildTests : IDisposable
{
    static readonly Vector3 Person = new(0, 1.6f, 0);

    readonly string folder = Directory.CreateTempSubdirectory("vaskel-content").FullName;
    readonly string before = Folders.Data;

    public ContentBuildTests() => Folders.Data = $"{folder}/Data";

    public void Dispose()
    {
        Folders.Data = before;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_package_is_made_again_when_its_sources_change()
    {
        Write("Sky/Cloud.cs", "soft");
        Write("Sea/Wave.cs", "high");
        var (sky, sea) = (new Notes("sky", "Sky"), new Notes("sea", "Sea"));

        Assert.Equal(["sky", "sea"], Build());
        Assert.Empty(Build());
        Write("Sea/Wave.cs", "low");
        Assert.Equal(["sea"], Build());
        File.Move($"{folder}/Sky/Cloud.cs", $"{folder}/Sky/Fog.cs");
        Assert.Equal(["sky"], Build());

        IReadOnlyList<string> Build() => ContentBuild.Run(folder, $"{folder}/out", sky, sea);
    }

    [Fact]
    public void A_package_whose_builder_reports_an_error_is_made_again()
    {
        ContentBuild.Run(folder, $"{folder}/out", new Faulty());
        Assert.Equal(["faulty"], ContentBuild.Run(folder, $"{folder}/out", new Faulty()));
    }

    [Fact]
    public void The_firing_range_loads_from_its_package_and_runs()
    {
        ContentBuild.Run(folder, Folders.Packages, new LevelsOnly());
        using var engine = new Engine();
        var assets = AssetManager.Instance;
        assets.StartCoroutine(
            assets.BindContent(null, ["levels"], AssetManager.ResolveContentPlatform(), local: true, null)
        );
        var level = SceneCollection.CreateFromSceneList("Range", ["Levels/FiringRange"]).Get<SceneCollection>()!;
        var loading = level.LoadAsync(activate: true);
        for (var i = 0; i < 30 && loading.keepWaiting; i++)
            engine.Step();

        var car = Find.AllActive<MeshRenderer>().Single(renderer => renderer.Name == "Target car").Transform;
        var start = car.Position;
        for (var i = 0; i < 120; i++)
            engine.Step();

        Assert.True(Vector3.Distance(start, car.Position) > 3);
        var spots = Find.AllActive<Transform>().Where(place => place.Name.StartsWith("Spot")).ToList();
        Assert.NotEmpty(spots);
        var eye = spots.Single(place => place.Name == "Spot marksman").Position + Person;
        foreach (var spot in spots)
        {
            Assert.True(Hits(spot.Position + Person, -Vector3.UnitY, Person.Y + 0.2f), $"{spot.Name} has no ground");
            var sight = spot.Position + Person - eye;
            Assert.False(Hits(eye, sight.Normalised(), sight.Length()), $"{spot.Name} can't be seen");
        }

        var plates = Find.AllActive<SwingingPlate>();
        Assert.True(plates.Count >= 10);
        foreach (var plate in plates)
        {
            var middle = plate.Get<MeshRenderer>()!.Bounds.Centre;
            Assert.True(Physics.RayCast(eye, (middle - eye).Normalised(), out var hit));
            Assert.True(hit.Collider.Get<SwingingPlate>() == plate, $"{hit.Collider} hides a {plate.Transform.Parent}");
        }

        var walk = new NavigationPath();
        var market = spots.Single(place => place.Name == "Spot fountain").Position;
        foreach (var point in Find.AllActive<Transform>().Where(place => place.Parent?.Name.StartsWith("Path") == true))
        {
            Assert.True(Navigation.Mesh!.FindPath(market, point.Position, walk));
            Assert.True(
                Vector3.Distance(walk.Points[^1], point.Position) < 1,
                $"{point.Name} of {point.Parent!.Name} can't be reached: {point.Position}, {walk.Points[^1]}"
            );
        }

        static bool Hits(Vector3 from, Vector3 direction, float length) =>
            Physics.RayCast(from, direction, out _, length);
    }

    [Fact]
    public void Registries_find_the_names_of_the_zones_that_shots_hit()
    {
        ResourceFile.Save();
        using var engine = new Engine();
        new SceneObject("Registry").Add<DRCS>();

        Assert.Equal("Head", DRCS.GetTag((int)Zone.Head));
        Assert.Equal("Leg, Armoured", DRCS.GetTag((int)(Zone.Leg | Zone.Armoured)));
    }

    void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName($"{folder}/{file}")!);
        File.WriteAllText($"{folder}/{file}", text);
    }

    sealed class Notes(string id, string madeBy) : Pack(id, madeBy)
    {
        public override void Fill(PackWriter pack) => pack.Add("Notes.bundle", Id, new TextAsset(Id));
    }

    sealed class Faulty() : Pack("faulty")
    {
        public override void Fill(PackWriter pack)
        {
            pack.Add("Notes.bundle", Id, new TextAsset(Id));
            Log.Error("[TEST] Something is missing");
        }
    }

    /// <summary>The real package, without the sources that it depends on.</summary>
    sealed class LevelsOnly() : Pack("levels")
    {
        public override void Fill(PackWriter pack) => new LevelsPack().Fill(pack);
    }
}
