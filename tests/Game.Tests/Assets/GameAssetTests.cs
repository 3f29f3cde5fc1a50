/*
 * Drives GameAssetManager against a small pack that the constructor writes, installs and binds
 * anew for each test. Loads are asynchronous, so Finish steps the engine until the returned
 * instruction stops waiting. Loaded then tells which of the three plain templates are in memory,
 * and other tests look at reference counts, scene objects or names handed out. Dispose ends the
 * engine before it clears the data folder.
 */
using Vaskel.Content;

namespace Vaskel.Tests.Assets;

public sealed class GameAssetTests : IDisposable
{
    const string Context = "Test";

    readonly Engine engine = new();

    public GameAssetTests()
    {
        AssetManager.Instance.asyncLoading = true; // so that loads take more than a frame
        var pack = new PackWriter("common");
        foreach (var name in (string[])["A", "B", "C"])
            pack.Add($"{name}.bundle", name, Packages.Template(name));
        var chest = Packages.Template("Chest");
        pack.Add("chest.bundle", "Assets/Content/Base/Interface/Chests/PrefabsNew/PF_CON_ChestCommon.prefab", chest);
        var holder = Packages.Template("Holder");
        holder.Add<GameResourceHolder>().prefabReferences.Add(chest);
        pack.Add("holder.bundle", "Holder", holder);
        // The holder's template refers to the chest's, which lies in another bundle, so that
        // bundle has to be declared as needed.
        pack.Needs("holder.bundle", "chest.bundle");
        pack.Install();
        Packages.Bind("common");
    }

    static GameAssetManager Manager => GameAssetManager.Instance;

    public void Dispose()
    {
        engine.Dispose();
        AssetManager.CleanDataFolder();
    }

    T Finish<T>(T work, Action? eachFrame = null)
        where T : UlvarYieldInstruction
    {
        // The limit of 100 frames turns a load that never ends into a failed assertion instead of
        // a hanging test.
        for (var i = 0; i < 100 && work.keepWaiting; i++)
        {
            engine.Step();
            eachFrame?.Invoke();
        }
        Assert.False(work.keepWaiting);
        return work;
    }

    /// <summary>
    /// Asking for a factory loads nothing, so this can be called at any time. "AB" means that A and
    /// B have their prefab and C has not.
    /// </summary>
    static string Loaded() =>
        string.Concat(
            ((string[])["A", "B", "C"]).Where(name => Manager.GetAssetFactory($"PF:{name}", Context)!.Prefab != null)
        );

    /// <summary>
    /// Without merging, the second list replaces the first, so A goes; with merging, A stays beside
    /// B and C.
    /// </summary>
    [Theory]
    [InlineData(false, "BC")]
    [InlineData(true, "ABC")]
    public void A_context_changes_its_assets_without_letting_go_of_those_that_stay(bool merge, string expected)
    {
        Finish(
            Manager.DeltaLoadFactoryAssets("first", Context, false, ["PF:A", "PF:A", "PF:B", "XX:unknown", "no kind"])
        );
        Assert.Equal("AB", Loaded());
        Finish(
            Manager.DeltaLoadFactoryAssets("second", Context, merge, ["PF:B", "PF:C"]),
            () => Assert.Contains("B", Loaded())
        );
        Assert.Equal(expected, Loaded());
        // B was asked for by both loads, yet the context holds it just once.
        Assert.Equal(1, AssetManager.FindAsset("B")!.AssetRefCount);

        Finish(Manager.OnBootStart(bootCount: 1)!);
        Assert.Equal("", Loaded());
    }

    [Fact]
    public void What_is_given_back_while_it_loads_keeps_nobody_waiting()
    {
        var first = Manager.DeltaLoadFactoryAssets("first", Context, false, ["PF:A"]);
        // The second list drops A while its load is still under way; the first instruction must
        // end all the same.
        Finish(Manager.DeltaLoadFactoryAssets("second", Context, false, ["PF:B"]));
        Finish(first);
        Assert.Equal("B", Loaded());

        var chest = Manager.LoadAndInstantiateChest("Standard", new SceneObject("Place"), layer: 0);
        Manager.ReleaseChest("Standard");
        // The chest was released before it arrived, so the wait ends with nothing.
        Assert.Null(Finish(chest).Param());
    }

    [Fact]
    public void A_factory_makes_copies_while_somebody_has_it_loaded()
    {
        var factory = Manager.GetAssetFactory("PF:A", Context)!;
        Assert.Same(factory, Manager.GetAssetFactory("PF:A", Context));
        // A factory belongs to its identifier and its context together.
        Assert.NotSame(factory, Manager.GetAssetFactory("PF:A", "another"));
        Assert.Null(factory.Instantiate());

        // Loads are counted: after two loads and one unload the factory still makes copies, and
        // the second unload ends that.
        factory.Load();
        Finish(factory.Load());
        factory.Unload();
        Assert.Equal(
            (true, "A(Clone)"),
            (factory.Instantiate()!.GameObject.Active, factory.Instantiate()!.GameObject.Name)
        );
        Assert.False(factory.InstantiateDisabled()!.GameObject.Active);
        factory.Unload();
        Assert.Null(factory.Instantiate());
    }

    [Fact]
    public void Contexts_get_the_smallest_free_number()
    {
        Assert.Equal(["card0", "card1", "card2"], Enumerable.Range(0, 3).Select(_ => Manager.GetFreeContextID("card")));
        Manager.FreeGearCardID("card1");
        // With 0, 2 and 3 counted from the gap, 1 is free again and goes first; 0 and 2 are still
        // taken, so 3 follows.
        Assert.Equal(["card1", "card3"], Enumerable.Range(0, 2).Select(_ => Manager.GetFreeContextID("card")));
    }

    [Theory]
    [InlineData("A:x", "A:x:y", true)]
    [InlineData("A:x", "B:x", false)]
    [InlineData("A:x", "A:xy", false)]
    public void Identifiers_are_the_same_up_to_their_second_colon(string a, string b, bool same)
    {
        var comparer = new GameAssetKeyComparer();
        Assert.Equal(same, comparer.Equals(a, b));
        // Equal identifiers need equal hash codes, or a dictionary would miss them: "A:x" and
        // "A:x:y" must share one.
        Assert.Equal(same, comparer.GetHashCode(a) == comparer.GetHashCode(b));
    }

    [Theory]
    [InlineData("Standard", true)]
    [InlineData("no such chest", true)]
    [InlineData("GoldChest", false)] // its template is missing
    public void A_chest_appears_below_its_object(string type, bool appears)
    {
        var place = new SceneObject("Place");
        var chest = Finish(Manager.LoadAndInstantiateChest(type, place, Layers.Find("UlvarUI_3D"))).Param();
        // An unknown type still gets a chest, while a known one without its template gives null
        // and adds no child.
        Assert.Equal(appears ? 1 : 0, place.Transform.ChildCount);
        Assert.Equal(appears ? 14 : null, chest?.Layer);
        // The chest for the unknown type is held under "Standard", so it has to be released by
        // that name.
        Manager.ReleaseChest(appears ? "Standard" : type);
        // A failed load must not leave a reference behind either.
        Assert.All(AssetManager.Instance.AssetRefArray, asset => Assert.Equal(0, asset.AssetRefCount));
    }

    [Fact]
    public void A_singleton_comes_from_its_template_once()
    {
        var loading = Manager.LoadSingletonAsset<GameResourceHolder>("Holder", iEnabled: true);
        // A second request during the load joins the first, so only one object is made.
        Assert.Same(loading, Manager.LoadSingletonAsset<GameResourceHolder>("Holder", iEnabled: true));
        Finish(loading);
        engine.Step();
        Assert.Single(Find.AllActive<GameResourceHolder>());
        Assert.Equal("Chest", GameResourceHolder.Instance!.GetReferencedPrefab("Chest")!.Name);

        Finish(Manager.LoadSingletonAsset<MenuController>("not there", iEnabled: true));
        // A missing template ends the wait but leaves no valid reference.
        Assert.False(Manager.ValidSingletonAssetRef<MenuController>());
    }

    [Fact]
    public void Each_menu_character_is_an_enemy_of_its_own_as_long_as_there_are_any()
    {
        string Load(string name) =>
            (
                (GameAssetManager.ManagedCharacterContext)Finish(Manager.LoadManagedCharacter(name, ["head"], "", ""))
            ).EnemyProxy;

        // There are four proxies, so the fifth character shares uiProxy0 with the first.
        Assert.Equal(
            ["uiProxy0", "uiProxy1", "uiProxy2", "uiProxy3", "uiProxy0"],
            ((string[])["a", "b", "c", "d", "e"]).Select(Load)
        );
        Finish(Manager.ReleaseManagedCharacter("b"));
        // Releasing "b" frees uiProxy1, which the next character takes.
        Assert.Equal("uiProxy1", Load("f"));
        Assert.False(Manager.ReleaseManagedCharacter("unknown").keepWaiting);
    }

    [Fact]
    public void The_server_says_which_packs_a_region_needs()
    {
        MetaConstsManager.metaConsts = new MetaConsts
        {
            bootContentPacks = ["common", "town"],
            regionContentPacks = ["1:town", "2:harbour", "broken", "2:again"],
        };
        Assert.Equal("common", GameAssetManager.CommonContentPack());
        Assert.Equal(("harbour", ""), (Manager.RegionContentPack("2"), Manager.RegionContentPack("3")));
        // "town" is named by both lists but comes out once, and the common pack comes last.
        Assert.Equal(["town", "harbour", "common"], Manager.AllContentPacks());
    }
}
