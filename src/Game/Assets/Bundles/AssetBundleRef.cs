using System.Collections;
using Ulvar;

/// <summary>
/// The shared handle of one bundle. It reads the file once, however many callers request it. When the last of them
/// releases it, the bundle and everything loaded from it are unloaded.
/// </summary>
public sealed class AssetBundleRef : IAssetBundleRef
{
    const string FileListName = "localfilelist";

    string packageRoot = "";
    bool deployed;
    AssetList? fileList;

    public bool Loaded { get; private set; }

    public bool Loading { get; private set; }

    /// <summary>Null while the bundle isn't loaded, or if it can't be read.</summary>
    public Bundle? Bundle { get; private set; }

    public string Error { get; private set; } = "";

    public string BundleName { get; private set; } = "";

    public int RefCount { get; private set; }

    public AssetList? FileList =>
        fileList ??= Bundle?.Load<TextAsset>(FileListName) is { } text ? AssetList.DeSerialize(text.Text) : null;

    /// <summary>Binds the handle to a bundle of the bound content; false if there is no such bundle.</summary>
    public bool Init(string bundlePath)
    {
        if (AssetManager.Instance.FindAssetInfoByBundle(bundlePath) is not { } info)
            return false;
        BundleName = info.bundlePath;
        packageRoot = info.packageRoot;
        deployed = info.deployedAsset;
        return true;
    }

    public string BundleFullPath() => $"{AssetManager.PackageBundlePathRoot(deployed)}/{packageRoot}/{BundleName}";

    /// <summary>Adds a request, and loads the bundle if it isn't loaded.</summary>
    public void RequestBundle(bool asyncLoad, bool forceAsyncOverride)
    {
        RefCount++;
        if (Loaded || Loading)
            return;
        Loading = true;
        var manager = AssetManager.Instance;
        manager.StartCoroutine(
            manager.Policy == AssetManager.LoadPolicy.wwwOnly
                ? LoadByAddress()
                : LoadFile(later: asyncLoad && forceAsyncOverride)
        );
    }

    /// <summary>Releases one request. False while the bundle isn't loaded; a load under way is then kept.</summary>
    public bool Unload()
    {
        var last = RefCount == 1;
        RefCount = Math.Max(0, RefCount - 1);
        if (!Loaded)
            return false;
        if (last)
        {
            AssetManager.Instance.BundleUnloads++;
            LetGo(destroyLoaded: true);
        }
        return true;
    }

    public bool UserUnload() => Unload();

    /// <summary>Unloads the packed data but keeps what was loaded from it. The next request reads it again.</summary>
    public void UnloadCompressedData() => LetGo(destroyLoaded: false);

    void LetGo(bool destroyLoaded)
    {
        Bundle?.Unload(destroyLoaded);
        Bundle = null;
        Loaded = false;
    }

    IEnumerator LoadFile(bool later)
    {
        var path = BundleFullPath();
        if (later)
        {
            var opening = Bundle.OpenLater(path);
            yield return opening;
            Bundle = opening.Bundle;
        }
        else
        {
            Bundle = Bundle.Open(path);
        }
        (Loading, Loaded) = (false, true);
        if (Bundle != null)
            yield break;
        Log.Error($"ASSETBUNDLE IS NULL {path}");
        if (AssetManager.Instance.throwOnNullBundle_FILE)
            throw new FileNotFoundException($"There is no bundle {path}", path);
    }

    IEnumerator LoadByAddress()
    {
        var manager = AssetManager.Instance;
        while (manager.StreamingBundles > 0)
            yield return Core.WaitForEndOfFrame;
        manager.StreamingBundles++;
        var opening = Bundle.OpenLater($"{AssetManager.PackageBundleURLRoot(deployed)}/{packageRoot}/{BundleName}");
        yield return opening;
        manager.StreamingBundles--;
        Bundle = opening.Bundle;
        Error = opening.Error ?? "";
        if (Error.Length > 0)
            Log.Error(Error);
        (Loading, Loaded) = (false, true);
    }
}
