/*
 * Loads and unloads scenes, from a bundle file or from a builder given to Define, and checks when
 * that is announced. Load returns a handle at once, and the scene or the error is there after a
 * later step. The constructor subscribes to the three scene events and collects them in one list,
 * so the tests can compare both the order and the moment of the notices.
 */
namespace Vaskel.Tests;

public sealed class SceneLoadingTests : IDisposable
{
    readonly Engine engine = new();
    readonly string file = Path.GetTempFileName();
    readonly List<string> notices = [];

    public SceneLoadingTests()
    {
        engine.Scenes.SceneLoaded += scene => notices.Add($"{scene.Name} loaded");
        engine.Scenes.SceneUnloaded += scene => notices.Add($"{scene.Name} unloaded");
        engine.Scenes.SceneFailed += name => notices.Add($"{name} failed");
    }

    public void Dispose()
    {
        engine.Dispose();
        File.Delete(file);
    }

    public sealed class Neighbour : ScriptComponent
    {
        public Neighbour? other;

        [NotAuthored]
        public bool sawOther;

        /// <summary>
        /// Needs other to be set and its object to be active, which holds for both neighbours only
        /// if the scene is linked and activated before anything in it wakes.
        /// </summary>
        protected override void OnWake() => sawOther = other!.SceneObject.ActiveInHierarchy;
    }

    [Fact]
    public void A_stored_scene_wakes_as_a_whole_and_is_announced_in_a_later_frame()
    {
        // The two refer to each other, so neither link can be set until both exist. OnWake would
        // find other still null here.
        var one = new SceneObject("One", engine.Scenes.Templates).Add<Neighbour>();
        var two = new SceneObject("Two", engine.Scenes.Templates).Add<Neighbour>();
        (one.other, two.other) = (two, one);
        var writer = new BundleWriter();
        writer.AddScene("levels/Harbour", [one.SceneObject, two.SceneObject]);
        writer.Save(file);
        // Opening the bundle also makes its scenes known to the engine, and Load then finds this
        // one by the last part of its path.
        Assert.Equal(["levels/Harbour.scene"], Bundle.Open(file)!.ScenePaths);

        var loading = engine.Scenes.Load("Harbour");
        Assert.Null(engine.Scenes.Find("Harbour"));
        Assert.Empty(notices);
        engine.Step();

        Assert.Equal(["Harbour loaded"], notices);
        Assert.Same(engine.Scenes.Find("Harbour"), loading.Scene);
        Assert.Equal(["One", "Two"], loading.Scene!.Roots.Select(root => root.Name));
        Assert.All(loading.Scene.Roots, root => Assert.True(root.Get<Neighbour>()!.sawOther));
    }

    [Fact]
    public void Scenes_unload_at_once_or_later_and_missing_ones_are_reported()
    {
        engine.Scenes.Define("Street", scene => new SceneObject("House", scene));
        var street = engine.Scenes.Load("Street");
        var missing = engine.Scenes.Load("Nowhere");
        engine.Step();
        Assert.Equal(["Street loaded", "Nowhere failed"], notices);
        Assert.NotNull(missing.Error);

        // A builder that throws counts as a failed load, and no scene of that name is left behind.
        engine.Scenes.Define("Ruin", _ => throw new InvalidOperationException("on purpose"));
        engine.Scenes.Load("Ruin");
        engine.Step();
        Assert.Equal("Ruin failed", notices[^1]);
        Assert.Null(engine.Scenes.Find("Ruin"));

        notices.Clear();
        var house = street.Scene!.Roots[0];
        // The objects are gone when the call returns, but the notice waits for the next step. A
        // second call for the same scene returns false.
        Assert.True(engine.Scenes.UnloadNow(street.Scene));
        Assert.False(house.Alive());
        Assert.False(engine.Scenes.UnloadNow(street.Scene));
        Assert.Empty(notices);
        engine.Step();
        Assert.Equal(["Street unloaded"], notices);

        street = engine.Scenes.Load("Street");
        engine.Step();
        // Unlike UnloadNow, this leaves the scene loaded until the next step.
        var unloading = engine.Scenes.Unload(street.Scene!);
        Assert.True(street.Scene!.IsLoaded);
        engine.Step();
        Assert.True(unloading.Done);
        Assert.False(street.Scene.IsLoaded);
    }

    [Fact]
    public void A_listener_that_fails_keeps_the_notice_from_nobody()
    {
        // It subscribes before the listener that must be heard. Invoking the event as a whole
        // would stop at this exception, so listeners have to be called one by one.
        engine.Scenes.SceneLoaded += _ => throw new InvalidOperationException("on purpose");
        engine.Scenes.SceneLoaded += _ => notices.Add("heard");
        engine.Scenes.Define("Street", _ => { });

        engine.Scenes.Load("Street");
        engine.Step();

        Assert.Contains("heard", notices);
    }

    [Fact]
    public void What_is_made_in_a_scene_that_is_gone_belongs_to_one_that_is_there()
    {
        var gone = engine.Scenes.Create("Gone");
        engine.Scenes.UnloadNow(gone);

        // The scene passed in is already unloaded, yet the new object must be found among the
        // living.
        var late = new SceneObject("Late", gone);

        Assert.Same(late, Find.Named("Late"));
    }
}
