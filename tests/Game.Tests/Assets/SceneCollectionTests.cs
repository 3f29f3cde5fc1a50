/*
 * Loads and unloads groups of scenes through SceneCollection, taking some from an installed
 * package and some from scenes defined on the engine. The constructor sets up both sources, and
 * each root it makes carries a Listener that counts its OnSceneLoaded calls. Finish steps the
 * engine until an operation is done, and References shows whether a package scene is still held.
 * The last tests turn to the parts around a scene: the grouped waking of meshes below a SceneRoot,
 * named sections, and the partitions of SceneManager.
 */
using Ulvar;
using Vaskel.Content;
using static Vaskel.Tests.Assets.Packages;

namespace Vaskel.Tests.Assets;

public sealed class SceneCollectionTests : IDisposable
{
    readonly Engine engine = new();

    public SceneCollectionTests()
    {
        var pack = new PackWriter("levels");
        foreach (var name in (string[])["Town", "Harbour", "Sky"])
            pack.AddScene($"{name}.bundle", $"Levels/{name}", Root(name));
        pack.Install();
        Bind("levels");
        foreach (var name in (string[])["Menu", "Shared"])
            engine.Scenes.Define(name, scene => scene.Adopt(Root(name)));
        // Two roots in one scene show that a collection gathers roots and not just one for each
        // scene.
        engine.Scenes.Define(
            "Double",
            scene =>
            {
                scene.Adopt(Root("Double"));
                scene.Adopt(Root("Other"));
            }
        );
    }

    public void Dispose()
    {
        engine.Dispose();
        AssetManager.CleanDataFolder();
    }

    static SceneObject Root(string name)
    {
        var item = new SceneObject(name);
        item.Add<SceneRoot>().sceneRootName = name;
        item.Add<Listener>();
        return item;
    }

    sealed class Listener : ScriptComponent, ISceneRoot
    {
        public int heard;

        public void OnSceneLoaded() => heard++;
    }

    static SceneCollection Collection(params string[] paths) =>
        SceneCollection.CreateFromSceneList("Test", paths).Get<SceneCollection>()!;

    /// <summary>
    /// An operation that is still waiting after 30 steps fails the test here, so a stuck load
    /// cannot hang the run.
    /// </summary>
    void Finish(SceneCollectionAsyncOperation operation)
    {
        for (var i = 0; i < 30 && operation.keepWaiting; i++)
            engine.Step();
        Assert.False(operation.keepWaiting);
    }

    /// <summary>
    /// An asset that is not found counts as 0, so the tests cannot tell it from one that is present
    /// without references.
    /// </summary>
    static int References(string path) => AssetManager.FindAsset(path)?.AssetRefCount ?? 0;

    [Fact]
    public void A_collection_loads_from_packages_and_from_the_program_and_goes_as_a_whole()
    {
        var collection = Collection("Levels/Town", "Scenes/Menu.scene", "Scenes/Double.scene");
        Finish(collection.LoadAsync(activate: true));

        Assert.True(collection.Loaded);
        // The roots come in the order of the paths given to the collection, and within a scene in
        // the order they were adopted.
        Assert.Equal(["Town", "Menu", "Double", "Other"], collection.RootObjects().Select(root => root.Name));
        Assert.All(
            collection.RootObjects(),
            root => Assert.Equal((true, 1), (root.Active, root.Get<Listener>()!.heard))
        );
        Assert.Equal(1, References("Levels/Town"));

        Finish(collection.UnloadAsync());
        Assert.False(collection.Loaded);
        // The scene that remains is the engine's own, which the test of the flattened scene lists
        // as "Main".
        Assert.Single(engine.Scenes.Loaded);
        Assert.Equal(0, References("Levels/Town"));
    }

    /// <summary>
    /// Sky belongs to both collections. Whichever side goes first, it is told of the other
    /// collection, so that Sky is neither dropped by the unload nor loaded a second time.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Scenes_that_two_collections_share_stay_loaded_in_a_switch(bool unloadFirst)
    {
        var old = Collection("Levels/Town", "Levels/Sky");
        var next = Collection("Levels/Sky", "Levels/Harbour");
        Finish(old.LoadAsync(activate: true));
        var sky = old.EnumerateRootObjects()["Sky"];

        if (unloadFirst)
            Finish(old.UnloadAsync(next));
        Finish(next.LoadAsync(activate: false, old));
        if (!unloadFirst)
            Finish(old.UnloadAsync(next));

        // The same root object proves that Sky was kept and not loaded anew, and its count of 1
        // that the new collection did not add a second reference. Only Town, which the next
        // collection lacks, has gone.
        Assert.Same(sky, next.EnumerateRootObjects()["Sky"]);
        Assert.Equal((0, 1, 1), (References("Levels/Town"), References("Levels/Sky"), References("Levels/Harbour")));
        Assert.Null(engine.Scenes.Find("Town"));
        Assert.Empty(old.RootObjects());
        Finish(next.UnloadAsync());
        Assert.False(sky.Alive());
    }

    [Fact]
    public void A_load_waits_until_every_scene_is_ready_and_leaves_marked_roots_asleep()
    {
        var collection = Collection("Menu", "Shared");
        var ready = false;
        // Both roots are put to sleep as their scenes load, so a root found awake later was woken
        // by the collection. Shared holds the load back through its condition, while Menu is
        // marked to stay asleep.
        engine.Scenes.SceneLoaded += scene =>
        {
            if (scene.Name == "Shared")
                scene.Roots[0].Get<SceneRoot>()!.isSceneReady.Add(() => ready);
            else
                scene.Roots[0].Add<DisabledOnLoad>();
            scene.Roots[0].Active = false;
        };
        var loading = collection.LoadAsync(activate: true);
        for (var i = 0; i < 10; i++)
            engine.Step();
        // Ten steps change nothing while one condition is false, and the collection does not count
        // as loaded either.
        Assert.Equal((true, false), (loading.keepWaiting, collection.Loaded));

        ready = true;
        Finish(loading);
        var roots = collection.EnumerateRootObjects();
        Assert.Equal((false, true), (roots["Menu"].Active, roots["Shared"].Active));
        // A plain activation passes over a root with DisabledOnLoad, so waking Menu takes the
        // extra argument.
        collection.ActivateRootNodes(true, activateLoadDisabled: true);
        Assert.True(roots["Menu"].Active);
        Assert.False(collection.LoadAsync(activate: false).keepWaiting); // all is there and ready
        // By now Menu's listener has been called twice in all, and the last load with activate:
        // false has put Shared back to sleep.
        Assert.Equal((2, false), (roots["Menu"].Get<Listener>()!.heard, roots["Shared"].Active));
    }

    /// <summary>
    /// The operation ends although one scene cannot be found, but Loaded stays false because the
    /// collection is incomplete. Callers therefore cannot take the end of waiting for success.
    /// </summary>
    [Fact]
    public void A_scene_that_is_missing_is_reported_and_does_not_keep_the_others_waiting()
    {
        using var errors = new HeardLog(LogKind.Error);
        var collection = Collection("Nowhere", "Menu");
        Finish(collection.LoadAsync(activate: true));
        Assert.Equal("Menu", Assert.Single(collection.RootObjects()).Name);
        Assert.False(collection.Loaded);
        Assert.StartsWith("[SCENE] Error : Nowhere", Assert.Single(errors));
    }

    [Fact]
    public void A_flattened_scene_is_split_into_one_scene_for_each_root()
    {
        engine.Scenes.Define(
            "Flat",
            scene =>
            {
                foreach (var name in (string[])["Street", "FLAT", "Shared"])
                    scene.Adopt(Root(name));
            }
        );
        // Shared is both in this list and a root of the flattened scene, yet only one scene of
        // that name may be loaded afterwards.
        var collection = Collection("Menu", "Shared");
        collection.flattenedScene = "Levels/Flat.scene";
        Finish(collection.LoadAsync(activate: true));

        Assert.Equal(
            ["Flat", "Main", "Menu", "Shared", "Street"],
            engine.Scenes.Loaded.Select(scene => scene.Name).Order()
        );
        // The root FLAT differs from the name of its scene only in case. It gets no scene of its
        // own and is not marked as a proxy, whereas Street gets both.
        var roots = collection.EnumerateRootObjects();
        Assert.Equal(
            (false, true),
            (roots["FLAT"].Get<SceneRoot>()!.FlattenedProxy, roots["Street"].Get<SceneRoot>()!.FlattenedProxy)
        );
        Finish(collection.UnloadAsync());
        Assert.Single(engine.Scenes.Loaded);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Meshes_are_stored_asleep_in_groups_and_woken_at_once_or_by_and_by(bool paced)
    {
        var root = new SceneObject("Town").Add<SceneRoot>();
        root.asyncAwake = true;
        var combined = new Mesh { Name = "Houses Combined" };
        // Three holders share the combined mesh and the other 630 have none. Those 630 make twelve
        // groups of 51, which is 612, and a last group of 18.
        for (var i = 0; i < 123 + 510; i++)
        {
            var item = new SceneObject($"Item {i}");
            item.Transform.Parent = root.Transform;
            item.Add<MeshHolder>().Mesh = i < 3 ? combined : null;
        }
        root.OnPostProcessScene();

        // Holders that were put to sleep are not found by GetAllBelow, so its count is the number
        // that are awake.
        int Awake() => root.SceneObject.GetAllBelow<MeshHolder>().Count;
        Assert.Equal(0, Awake());
        Assert.Equal(3, Assert.Single(root.combinedMeshAwakeList).list.Count);
        Assert.Equal(
            (13, 51, 18),
            (
                root.nonCombinedMeshAwakeList.Count,
                root.nonCombinedMeshAwakeList[0].list.Count,
                root.nonCombinedMeshAwakeList[^1].list.Count
            )
        );

        if (!paced)
        {
            root.AsyncAwake();
        }
        else
        {
            root.StartCoroutine(root.AsyncAwake_Async(root.combinedMeshAwakeList, root.nonCombinedMeshAwakeList));
            var most = 0;
            // The count is taken before and after each step, and the largest difference must be
            // four full groups, 204 holders. What StartCoroutine itself may wake comes before the
            // first count and is left out.
            for (var before = Awake(); root.AsyncAwakeYield!.keepWaiting; before = Awake())
            {
                engine.Step();
                most = Math.Max(most, Awake() - before);
            }
            Assert.Equal(4 * 51, most);
        }
        Assert.Equal(633, Awake());
    }

    [Fact]
    public void Sections_are_shown_by_name()
    {
        var sections = new SceneObject("Sections").Add<SceneSectionRoot>();
        foreach (var name in (string[])["Market", "Pier"])
            sections.sceneSections.Add(new SceneObject(name).Add<SceneSection>());
        sections.ShowAllSections(false);
        Assert.True(sections.ShowNamedSection("Pier", true));
        // Names must match in case. A name that is not found returns false and leaves Pier shown.
        Assert.False(sections.ShowNamedSection("pier", true));
        Assert.Equal([false, true], sections.sceneSections.Select(section => section.SceneObject.Active));
    }

    [Fact]
    public void The_partitions_stand_in_order_below_a_root_that_survives_loads()
    {
        var thing = new SceneObject("Thing");
        thing.Transform.Position = new(1, 2, 3);
        SceneManager.AddToPartition(thing, PartitionID.Spawned);

        // The parent of the thing is its partition, and the parent of that is the common root.
        var root = thing.Transform.Parent!.Parent!;
        Assert.Same(engine.Scenes.Persistent, root.SceneObject.Scene);
        // A partition's place among the children equals the number in its name, so the order of
        // the children matters.
        Assert.Equal("[6] Partition : Spawned", root.Child(6).Name);
        // Moving a thing below its partition must not shift it in the world.
        Assert.Equal(new Vector3(1, 2, 3), thing.Transform.Position);
    }

    /// <summary>
    /// Every partition gets one thing, so whatever is empty later was emptied by a flush. The
    /// engine steps before each look, so the things need not vanish within the call itself.
    /// </summary>
    [Fact]
    public void A_flush_empties_the_partitions_that_do_not_persist()
    {
        foreach (var id in Enum.GetValues<PartitionID>())
            SceneManager.AddToPartition(new SceneObject($"Thing {id}"), id);
        SceneManager.FlushPartition(PartitionID.Persistent);
        SceneManager.FlushPartition(PartitionID.Spawned);
        engine.Step();
        Assert.Null(SceneManager.FindInPartitions("Thing Spawned"));
        Assert.NotNull(SceneManager.FindInPartition(PartitionID.VFX, "Thing VFX"));

        SceneManager.FlushPartitions();
        engine.Step();
        // The ids come in the order of the enum's values, and PersistentPartitions has to list its
        // own in that order too.
        var left = Enum.GetValues<PartitionID>().Where(id => SceneManager.GetPartition(id).Transform.ChildCount > 0);
        Assert.Equal(ProjectGlobals.PersistentPartitions(), left);
    }
}
