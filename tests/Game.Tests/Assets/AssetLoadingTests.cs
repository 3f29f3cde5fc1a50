/*
 * Checks how assets, bundles and packages are loaded, shared and given back. The constructor
 * writes and binds a package "common" in which a soldier refers to a rifle in another bundle, so
 * loading one asset has to bring in a second bundle. The tests then count users: each load adds
 * one, each release takes one away, and the last release has to free the asset and the bundles
 * behind it. Tests that want to act while files are still being read set asyncLoading and step the
 * engine by hand.
 */
using System.Text;
using Vaskel.Content;
using static Vaskel.Tests.Assets.Packages;

namespace Vaskel.Tests.Assets;

public sealed class AssetLoadingTests : IDisposable
{
    const string Soldier = "Assets/Enemies/Soldier.prefab";
    const string Rifle = "Assets/Weapons/Rifle.prefab";
    const string Town = "Assets/Levels/Town";

    readonly Engine engine = new();
    /// <summary>
    /// Created before the constructor's body runs, so it also hears errors from writing and binding
    /// the package.
    /// </summary>
    readonly HeardLog errors = new(LogKind.Error);

    public AssetLoadingTests()
    {
        var pack = new PackWriter("common");
        var rifle = Template("Rifle");
        pack.Add("weapons.bundle", Rifle, rifle);
        var soldier = Template("Soldier");
        soldier.Add<Carrier>().weapon = rifle;
        pack.Add("enemies.bundle", Soldier, soldier);
        // Names the same bundle twice on purpose: a need that is listed twice must still leave the
        // counts at 0 after the last release.
        pack.Needs("enemies.bundle", "weapons.bundle", "weapons.bundle");
        pack.AddScene("town.bundle", Town, new SceneObject("Town"));
        pack.Install();
        Bind("common");
    }

    public void Dispose()
    {
        errors.Dispose();
        engine.Dispose();
        AssetManager.CleanDataFolder();
    }

    /// <summary>
    /// Holds a reference that crosses from one bundle into another when the two objects are stored
    /// apart.
    /// </summary>
    sealed class Carrier : ScriptComponent
    {
        public SceneObject? weapon;
    }

    [Fact]
    public void Packages_may_have_bundles_of_one_name()
    {
        foreach (var region in (string[])["Port", "Dam"])
        {
            var pack = new PackWriter(region);
            pack.Add("Models.bundle", $"{region}/Crate", Template($"{region} crate"));
            var stack = Template($"{region} stack");
            // Stored as a reference by path. The object given here is called "Crate", so finding
            // "Port crate" or "Dam crate" later proves that it came from the Models.bundle of the
            // same package.
            stack.Add<Carrier>().weapon = BundleWriter.StoredElsewhere($"{region}/Crate", Template("Crate"));
            pack.Add("Things.bundle", $"{region}/Stack", stack);
            pack.Needs("Things.bundle", "Models.bundle");
            pack.Install();
        }
        Bind("common", "Port", "Dam");

        foreach (var region in (string[])["Port", "Dam"])
        {
            var stack = AssetManager.LoadAsset($"{region}/Stack", asyncLoad: false).GetAsset<SceneObject>()!;
            Assert.Equal((($"{region} stack"), ($"{region} crate")), (stack.Name, stack.Get<Carrier>()!.weapon!.Name));
        }
    }

    [Fact]
    public void An_asset_stays_with_all_that_it_needs_until_the_last_user_gives_it_back()
    {
        var soldier = AssetManager.LoadAsset(Soldier, asyncLoad: true);
        // Gives the same handle and counts a second user, so two releases are needed below.
        Assert.Same(soldier, AssetManager.LoadAsset(Soldier, asyncLoad: false));
        Assert.False(soldier.keepWaiting);
        var template = soldier.GetAsset<SceneObject>()!;
        var weapon = template.Get<Carrier>()!.weapon;
        var rifle = AssetManager.LoadAsset(Rifle, asyncLoad: false);
        Assert.Same(rifle.Asset, weapon);

        // Two users have the soldier: the first release leaves it alive, the second frees it, and
        // a third finds nothing to give back and answers false.
        Assert.True(AssetManager.UnloadAsset(Soldier));
        Assert.True(template.Alive());
        Assert.True(soldier.UnloadAsset());
        Assert.False(soldier.UnloadAsset());
        Assert.Equal((false, null), (soldier.Loaded, soldier.Asset));
        Assert.False(template.Alive());
        Assert.True(weapon.Alive()); // somebody else still has it

        // The soldier's hold on the weapons bundle is gone already, so this was the last user and
        // the rifle goes too.
        rifle.UnloadAsset();
        Assert.False(weapon.Alive());
        Assert.All(AssetManager.Instance.BundleRefArray, bundle => Assert.Equal(0, bundle.RefCount));
        // After everything is back at 0, the same asset has to load again from the start.
        Assert.NotNull(AssetManager.LoadAsset(Soldier, asyncLoad: false).Asset);
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData(1, 0, true)] // loads, releases while the files are being read, whether it is loaded in the end
    [InlineData(2, 1, true)]
    [InlineData(1, 1, false)]
    [InlineData(2, 2, false)]
    public void Loads_and_releases_that_overlap_come_out_even(int loads, int releases, bool loaded)
    {
        // Without this the load could be complete on return, and there would be nothing to overlap
        // with.
        AssetManager.Instance.asyncLoading = true;
        AssetRef soldier = null!;
        var called = 0;
        for (var i = 0; i < loads; i++)
            soldier = AssetManager.LoadAsset(Soldier, asyncLoad: true, _ => called++);
        Assert.False(soldier.Loaded);
        for (var i = 0; i < releases; i++)
            Assert.True(soldier.UnloadAsset());

        // Limited to 10 steps, so a load that never finishes fails the test instead of hanging it.
        for (var i = 0; i < 10 && soldier.keepWaiting; i++)
            engine.Step();
        // A release also takes back a waiting callback: two loads and one release call once, not
        // twice. If all loads are released, nothing is called and nothing is loaded.
        Assert.Equal((loaded, loaded ? 1 : 0), (soldier.Loaded, called));
        Assert.Equal(loaded, soldier.Asset.Alive());
        // Gives back what users are left until the handle answers false; then no bundle may be
        // held or loaded.
        while (soldier.UnloadAsset()) { }
        Assert.All(
            AssetManager.Instance.BundleRefArray,
            bundle => Assert.Equal((0, false), (bundle.RefCount, bundle.Loaded))
        );
    }

    [Fact]
    public void What_is_missing_loads_as_nothing_until_content_with_it_is_bound()
    {
        const string late = "Assets/Late.prefab";
        var handle = AssetManager.LoadAsset(late, asyncLoad: false);
        // A path that no package knows still counts as loaded, so whoever waits for it goes on and
        // finds null.
        Assert.Equal((true, true, null), (handle.Loaded, handle.MissingAsset(), handle.Asset));
        handle.UnloadAsset();

        var pack = new PackWriter("region");
        pack.Add("late.bundle", late, Template("Late"));
        pack.Install();
        // A package that does not exist does not make the binding fail.
        Assert.Equal(AssetManager.ContentUpdateResult.successComplete, Bind("region", "not there"));
        Assert.Equal("Late", AssetManager.LoadAsset(late, asyncLoad: false).Asset!.Name);

        Assert.False(AssetManager.AssetExists(Soldier)); // only the packages of the last binding count
        // "common" is still listed as bound although its assets are no longer found, and the
        // package that does not exist is not listed.
        Assert.Equal(["common", "region"], AssetManager.Instance.BoundContentPackages);
    }

    [Fact]
    public void An_asset_comes_from_the_package_that_is_bound_now()
    {
        // Loads and releases the rifle once, so that a handle or bundle remembered from "common"
        // could be handed out by mistake after the second binding.
        AssetManager.LoadAsset(Rifle, asyncLoad: false).UnloadAsset();
        var pack = new PackWriter("region");
        pack.Add("weapons.bundle", Rifle, Template("Better rifle"));
        pack.Install();
        Bind("region");
        Assert.Equal("Better rifle", AssetManager.LoadAsset(Rifle, asyncLoad: false).Asset!.Name);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"packageID\":")]
    [InlineData("{\"packageID\":null,\"assetList\":null}")]
    [InlineData("{\"packageID\":\"\\ud800\"}")] // half a character
    [InlineData("{\"assetList\":{\"assetInfo\":{\"assetInfoList\":[null]}}}")]
    public void A_package_that_is_damaged_keeps_no_other_from_being_bound(string description)
    {
        // Written straight into the folder of downloaded packages, since PackWriter makes whole
        // ones.
        var folder = $"{AssetManager.PackageBundlePathRoot(isRemote: true)}/{Packages.Platform}/damaged";
        SafeFile.Write($"{folder}/{ContentPackage.FileName}", Encoding.ASCII.GetBytes(description));
        Assert.Equal(AssetManager.ContentUpdateResult.successComplete, Bind("damaged", "common"));
        Assert.True(AssetManager.AssetExists(Soldier));
    }

    [Theory]
    [InlineData("\"packageRoot\":\"", "../../")]
    [InlineData("\"bundlePath\":\"", "../../../")]
    public void A_package_that_names_a_bundle_outside_the_packages_is_left_out(string field, string way)
    {
        var file = $"{AssetManager.ResolveDataPathRoot}{Packages.Platform}/common/{ContentPackage.FileName}";
        // Puts the way up in front of the value that is stored, for example "../../" before the
        // package root. The constructor has bound the unchanged description, so it has to be bound
        // again for this to count.
        File.WriteAllText(file, File.ReadAllText(file).Replace(field, field + way));
        Bind("common");
        Assert.False(AssetManager.AssetExists(Soldier));
    }

    [Fact]
    public void A_lost_bundle_is_reported_and_its_assets_load_as_nothing()
    {
        // Deleted after binding, so the list still names the bundle and the load gets as far as
        // the missing file. That sets it apart from an asset no package knows.
        File.Delete(AssetManager.Instance.GetAssetBundleRef("weapons.bundle")!.BundleFullPath());
        var rifle = AssetManager.LoadAsset(Rifle, asyncLoad: false);
        Assert.Equal((true, null), (rifle.Loaded, rifle.Asset));
        Assert.Contains(errors, line => line.StartsWith("ASSETBUNDLE IS NULL "));
    }

    [Fact]
    public void Bundles_that_are_fetched_by_address_come_one_at_a_time()
    {
        // Bundles come through a queue under this policy. After one step the first is there and
        // the second still waits.
        AssetManager.Instance.SetLoadPolicy("wwwOnly");
        IAssetBundleRef[] bundles =
        [
            AssetManager.LoadBundle("town.bundle", true)!,
            AssetManager.LoadBundle("weapons.bundle", true)!,
        ];
        engine.Step();
        Assert.Equal([true, false], bundles.Select(bundle => bundle.Loaded));
        // Even a load that is not asked to be asynchronous has to wait for steps here, because its
        // bundles are fetched one after another.
        var soldier = AssetManager.LoadAsset(Soldier, asyncLoad: false);
        for (var i = 0; i < 10 && soldier.keepWaiting; i++)
            engine.Step();
        Assert.Equal("Rifle", soldier.GetAsset<SceneObject>()!.Get<Carrier>()!.weapon!.Name);
    }

    [Fact]
    public void A_scene_loads_by_its_name_once_its_asset_is_there()
    {
        var town = AssetManager.LoadAsset(Town, asyncLoad: false);
        // A scene has no object to hand out: its handle is loaded with a null asset, and the scene
        // can then be loaded by name.
        Assert.Equal((true, null), (town.Loaded, town.Asset));
        engine.Scenes.Load("Town");
        engine.Step();
        Assert.Equal("Town", engine.Scenes.Find("Town")!.Roots[0].Name);
    }

    [Fact]
    public void A_group_loads_in_turn_and_is_given_back_as_a_whole()
    {
        // The empty name is dropped and the repeated soldier counts once, which leaves 2 assets.
        var blob = new AssetBlob([Soldier, Rifle, "", Soldier]);
        var called = 0;
        blob.OnLoadedCallback = _ => called++;
        // Finishes inside this call, without a step of the engine, because asyncLoading is not
        // set.
        AssetManager.Instance.StartCoroutine(blob.LoadAndYield(asyncLoad: true));

        Assert.Equal((2, true, 1), (blob.NumAssets, blob.Loaded, called));
        // Compares which assets are in the groups, not their order.
        Assert.True(blob.Compare(new AssetBlob([Rifle, Soldier])));
        Assert.False(blob.Compare(new AssetBlob([Rifle])));
        // Fetched before the group is given back, as the group is empty afterwards.
        var rifle = blob.GetAssetRef(Rifle)!;
        blob.Unload();
        Assert.Equal((0, 0, null), (blob.NumAssets, rifle.AssetRefCount, rifle.Asset));
    }

    [Fact]
    public void A_group_that_is_given_back_while_it_loads_leaves_nothing_behind()
    {
        AssetManager.Instance.asyncLoading = true;
        var blob = new AssetBlob([Soldier, Rifle]);
        var loading = AssetManager.Instance.StartCoroutine(blob.LoadAndYield(asyncLoad: true));
        // The coroutine is still waiting for its files. It has to run to its end all the same and
        // give back whatever it has taken by then.
        blob.Unload();
        for (var i = 0; i < 10 && !loading.Finished; i++)
            engine.Step();
        Assert.Equal((true, 0), (loading.Finished, blob.AssetRefArray.Length));
        Assert.All(AssetManager.Instance.AssetRefArray, asset => Assert.Equal(0, asset.AssetRefCount));
    }

    [Fact]
    public void Finding_loading_and_releasing_what_is_loaded_allocates_nothing()
    {
        // This user stays, so the loop only adds a second one and takes it away, and no file is
        // read. Asking once whether the asset exists keeps what a first call may allocate out of
        // the measurement.
        AssetManager.LoadAsset(Soldier, asyncLoad: true);
        Assert.True(AssetManager.AssetExists(Soldier));
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100 && AssetManager.AssetExists(Soldier); i++)
            AssetManager.UnloadAsset(AssetManager.LoadAsset(Soldier, asyncLoad: true));
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
