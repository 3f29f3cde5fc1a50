namespace Ulvar;

/// <summary>Finds assets by path or guid, and the assets of a bundle. Look-ups need <see cref="BuildAssetMaps"/> first.</summary>
public sealed partial class AssetList
{
    const int MadeAtRunTime = -1;

    public int dataVersion = MadeAtRunTime;
    public AssetInfoList assetInfo = new();

    readonly Dictionary<string, AssetInfo> byName = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, AssetInfo> byGuid = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<AssetInfo>> byBundle = [];
    readonly Dictionary<string, List<AssetInfo>> byNormalisedBundle = [];
    List<AssetFallbackSet> assetFallbacks = [];

    public static string Serialize(AssetList list) => UlvarJson.ToJson(list, UlvarJson.JsonLib.MapperJson);

    public static AssetList? DeSerialize(string json) =>
        UlvarJson.ToObject<AssetList>(json, UlvarJson.JsonLib.MapperJson);

    /// <summary>If several assets have the same path, the last one counts.</summary>
    public void BuildAssetMaps()
    {
        byName.Clear();
        byGuid.Clear();
        byBundle.Clear();
        byNormalisedBundle.Clear();
        foreach (var info in assetInfo)
        {
            byName[info.sourcePath] = info;
            if (!info.guid.Any(char.IsUpper))
                byGuid[info.guid] = info;
            Add(byBundle, info.bundlePath, info);
            Add(byNormalisedBundle, info.NormalisedBundlePath, info);
        }
    }

    /// <summary>Finds an asset by path in any case, or by guid. For a missing asset, there may be a stand-in.</summary>
    public AssetInfo? FindAsset(string? asset) => FindAsset(asset, mostStandIns: assetFallbacks.Count);

    public AssetInfo? FindAssetInfoByBundle(string bundle) => FindAllAssetInfoByBundle(bundle)?[0];

    /// <summary>In the order of the list; null if the list has nothing from that bundle.</summary>
    /// <param name="bundle">The bundle's path, with or without the package root.</param>
    public List<AssetInfo>? FindAllAssetInfoByBundle(string bundle) =>
        FindBundle(bundle) ?? FindBundle(bundle.ToLowerInvariant());

    // Each missing stand-in uses up one set, so that a circular chain ends.
    AssetInfo? FindAsset(string? asset, int mostStandIns)
    {
        if (string.IsNullOrEmpty(asset))
            return null;
        if (byName.TryGetValue(asset, out var info) || byGuid.TryGetValue(asset, out info) || mostStandIns == 0)
            return info;
        foreach (var set in assetFallbacks)
        {
            if (set.TryGetAssetName(asset) is { Length: > 0 } standIn)
                return FindAsset(standIn, mostStandIns - 1);
        }
        return null;
    }

    List<AssetInfo>? FindBundle(string bundle) =>
        byBundle.GetValueOrDefault(bundle) ?? byNormalisedBundle.GetValueOrDefault(bundle);

    static void Add(Dictionary<string, List<AssetInfo>> map, string bundle, AssetInfo info)
    {
        if (!map.TryGetValue(bundle, out var infos))
            map[bundle] = infos = [];
        infos.Add(info);
    }
}
