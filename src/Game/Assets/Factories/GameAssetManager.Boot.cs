using System.Collections;

// What happens at each start of the game, and which packs the server names.
public sealed partial class GameAssetManager
{
    const char PackSeparator = ':';

    Dictionary<string, string>? regionContentMap;

    /// <summary>The pack that everything needs.</summary>
    public static string CommonContentPack() => BootContentPacks.FirstOrDefault("");

    static string[] BootContentPacks => MetaConstsManager.metaConsts?.bootContentPacks ?? [];

    /// <summary>The pack of a region; empty if it has none.</summary>
    public string RegionContentPack(string region) => ResolveRegionContentMap().GetValueOrDefault(region, "");

    public List<string> AllContentPacks() => [.. ResolveRegionContentMap().Values.Union(BootContentPacks)];

    /// <summary>From the second start on, first releases what the last run loaded.</summary>
    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        regionContentMap = null;
        AssetManager.Instance.ClearDeployedContentPacks();
        if (bootCount == 0)
            return null;
        var releasing = new UlvarYieldInstruction("GameAssetManager : OnBootStart");
        StartCoroutine(releasing.During(ReleaseAll()));
        return releasing;
    }

    IEnumerator ReleaseAll()
    {
        foreach (var name in managedCharacterContexts.Keys.ToArray())
            yield return ReleaseManagedCharacter(name);
        foreach (var context in assetFactoryLoaders.Keys.ToArray())
            yield return ReleaseFactoryAssets(context);
    }

    Dictionary<string, string> ResolveRegionContentMap()
    {
        if (regionContentMap != null)
            return regionContentMap;
        regionContentMap = [];
        foreach (var entry in MetaConstsManager.metaConsts?.regionContentPacks ?? [])
        {
            if (entry.Split(PackSeparator) is not [var region, var pack, ..] || !regionContentMap.TryAdd(region, pack))
                Log.Error($"[ASSETS] \"{entry}\" names no pack for a region that has none yet; it is left out");
        }
        return regionContentMap;
    }
}
