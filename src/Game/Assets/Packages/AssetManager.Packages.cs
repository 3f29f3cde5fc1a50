using System.Collections;
using System.Text;
using System.Text.Json;
using Ulvar;

// Packages: folders of bundles, each with a description of its contents. Binding them makes their assets loadable.
public sealed partial class AssetManager
{
    readonly Dictionary<string, ContentPackage> deployedContentPackages = [];
    bool hasFoundDamage;

    /// <summary>The outcome of a content change.</summary>
    public enum ContentUpdateResult
    {
        none = 0,
        successNothingToDo = 1,
        successComplete = 2,
        successStartingInstall = 3,
        errorGeneric = 4,
        errorFile = 5,
    }

    /// <summary>Every package that has been bound so far, in the order of first binding.</summary>
    public List<string> BoundContentPackages { get; } = [];

    public bool ContentPackageBound(string packageID) => BoundContentPackages.Contains(packageID);

    /// <summary>Forgets which packages were found, so that they are searched for again.</summary>
    public void ClearDeployedContentPacks() => deployedContentPackages.Clear();

    /// <summary>The description in a package's folder; null if it is missing or can't be read.</summary>
    public static ContentPackage? LoadDeployedContentPackage(string folder)
    {
        var file = $"{folder}/{ContentPackage.FileName}";
        try
        {
            Patch2.PackUpdate.Finish(folder);
            if (!File.Exists(file))
                return null;
            var text = Encoding.ASCII.GetString(PatientFile.Read(file));
            var package = UlvarJson.ToObject<ContentPackage>(text, UlvarJson.JsonLib.EngineJson)!;
            if (package.assetList.assetInfo.assetInfoList.TrueForAll(IsAmongThePackages))
                return package;
            Log.Error($"[ASSETS] {file} has an asset in no place where one can be, so its package is left out");
            return null;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"[ASSETS] {file} can't be read, so its package is left out: {error.Message}");
            return null;
        }
    }

    /// <summary>The installed and complete packages, in the order in which they are requested.</summary>
    /// <param name="session">The update that knows the packages' versions; null for packages without sessions.</param>
    public static List<ContentPackage> EnumerateDeployedContentPackages(
        ApplySession? session,
        IEnumerable<string> packageIDs,
        string installRoot
    )
    {
        var found = new List<ContentPackage>();
        foreach (var id in packageIDs)
        {
            if (
                !CheckPatchFlagFile(id, session)
                && LoadDeployedContentPackage(FixPath($"{installRoot}/{id}")) is { } package
            )
                found.Add(package);
        }
        return found;
    }

    /// <summary>Whether the package is on this machine. One that was found before counts as still present.</summary>
    /// <param name="local">Looks among the packages that come with the program, instead of the downloaded ones.</param>
    public bool ContentPackDeployed(ApplySession? session, string packageID, string platform, bool local)
    {
        if (!deployedContentPackages.ContainsKey(packageID))
            Remember(EnumerateDeployedContentPackages(session, [packageID], InstallRoot(platform, local)));
        return deployedContentPackages.ContainsKey(packageID);
    }

    /// <summary>
    /// Marks the package of an unreadable bundle for reinstallation at the next boot, and tells the player.
    /// </summary>
    void OnDamagedBundle(string file)
    {
        var root = FixPath($"{InstallRoot(ResolveContentPlatform(), local: false)}/");
        var path = FixPath(file);
        if (!path.StartsWith(root, StringComparison.Ordinal))
            return; // it came with the program and can't be downloaded again
        var folder = root + path[root.Length..].Split('/')[0];
        if (!Patch2.PackUpdate.HasVersion(folder))
            return;
        Patch2.PackUpdate.DropVersion(folder);
        hasFoundDamage = true;
        ErrorManager.Instance.ShowDamagedContent();
    }

    /// <summary>
    /// Marks damaged packages for reinstallation at the next boot: those with unreadable bundles, or else all that are
    /// bound.
    /// </summary>
    public void DropVersions()
    {
        if (!hasFoundDamage)
            BoundContentPackages.ForEach(id =>
                Patch2.PackUpdate.DropVersion($"{InstallRoot(ResolveContentPlatform(), local: false)}/{id}")
            );
        hasFoundDamage = false;
    }

    /// <summary>
    /// Marks a downloaded package for reinstallation if its description or any part of a bundle is missing: without its
    /// version it counts as not installed. Packages found complete since the game started aren't checked again.
    /// </summary>
    void DropVersionIfDamaged(string packageID, string platform)
    {
        var folder = $"{InstallRoot(platform, local: false)}/{packageID}";
        if (deployedContentPackages.ContainsKey(packageID) || !Patch2.PackUpdate.HasVersion(folder))
            return;
        if (LoadDeployedContentPackage(folder) is { } package && HasAllBundles(package))
            Remember([package]);
        else
            Patch2.PackUpdate.DropVersion(folder);
    }

    static bool HasAllBundles(ContentPackage package)
    {
        var bundles = package.assetList.assetInfo.assetInfoList.DistinctBy(static asset => asset.NormalisedBundlePath);
        return bundles.All(static bundle =>
            new FileInfo($"{ResolveDataPathRoot}{bundle.NormalisedBundlePath}") is { Exists: true, Length: var length }
            && (length == bundle.bundleLength || bundle.bundleLength == 0)
        );
    }

    /// <summary>Binds downloaded packages, or those that come with the program.</summary>
    public IEnumerator BindContent(
        ApplySession? session,
        IEnumerable<string> packageIDs,
        string platform,
        bool local,
        Action<ContentUpdateResult>? done
    ) => BindContent(session, InstallRoot(platform, local), packageIDs, done);

    /// <summary>A routine that makes only the assets of these packages loadable. Leaves out missing packages.</summary>
    public IEnumerator BindContent(
        ApplySession? session,
        string installRoot,
        IEnumerable<string> packageIDs,
        Action<ContentUpdateResult>? done
    )
    {
        if (useAssetBundles)
            Bind(EnumerateDeployedContentPackages(session, packageIDs, installRoot));
        done?.Invoke(useAssetBundles ? ContentUpdateResult.successComplete : ContentUpdateResult.successNothingToDo);
        yield break;
    }

    void Bind(List<ContentPackage> packages)
    {
        Remember(packages);
        fileList = new AssetList();
        foreach (var package in packages)
        {
            fileList.assetInfo.AddRange(package.assetList.assetInfo);
            BoundContentPackages.AddUnique(package.packageID);
        }
        fileList.BuildAssetMaps();
    }

    void Remember(List<ContentPackage> packages)
    {
        foreach (var package in packages)
            deployedContentPackages[package.packageID] = package;
    }

    // Descriptions come from the network, and mustn't make the game read files outside the packages.
    static bool IsAmongThePackages(AssetInfo? asset) =>
        asset != null
        && Patch2.PackPath.StaysInside(asset.packageRoot)
        && Patch2.PackPath.StaysInside(asset.bundlePath);

    static string InstallRoot(string platform, bool local) => $"{PackageBundlePathRoot(isRemote: !local)}/{platform}";
}
