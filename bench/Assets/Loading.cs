/*
 * Writes a pack with one prefab to a temporary folder, binds it, and checks that taking and
 * releasing the asset allocates nothing while it is held elsewhere.
 */
using Vaskel.Content;

namespace Vaskel.Bench;

public static class Loading
{
    public static Result Allocation_of_taking_and_releasing_a_loaded_asset()
    {
        const string path = "Assets/Barrel.prefab";
        Folders.Persistent = Directory.CreateTempSubdirectory("loading").FullName;
        using var engine = new Engine();
        var pack = new PackWriter("common");
        pack.Add("props.bundle", path, new SceneObject("Barrel", engine.Scenes.Templates));
        pack.Save(AssetManager.PackageBundlePathRoot(isRemote: true), "Any");
        var manager = AssetManager.Instance;
        manager.StartCoroutine(manager.BindContent(null, ["common"], "Any", local: false, null));

        // Held throughout, so that the pairs below find the asset loaded and don't release its
        // last use.
        var barrel = AssetManager.LoadAsset(path, asyncLoad: true);
        var bytes = Measures.Allocated(() => AssetManager.UnloadAsset(AssetManager.LoadAsset(path, asyncLoad: true)));
        // A load that fails might allocate nothing too and pass, hence the exception below.
        var isLoaded = barrel.Asset.Alive();
        Directory.Delete(Folders.Persistent, recursive: true);
        return isLoaded ? Result.NoBytes(bytes) : throw new InvalidOperationException("Nothing was loaded");
    }
}
