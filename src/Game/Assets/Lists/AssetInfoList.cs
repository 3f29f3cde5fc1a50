/*
 * Keeps assets in the order in which they were added, which matters to AssetList: of two entries
 * with the same path, the later one wins.
 */
namespace Ulvar;

/// <summary>The entries of an asset list, in stored form.</summary>
public sealed class AssetInfoList
{
    public List<AssetInfo> assetInfoList = [];

    public int Count => assetInfoList.Count;

    public AssetInfo this[int index] => assetInfoList[index];

    public void Add(AssetInfo info) => assetInfoList.Add(info);

    public void AddRange(AssetInfoList infos) => assetInfoList.AddRange(infos.assetInfoList);

    public void AddRange(IEnumerable<AssetInfo> infos) => assetInfoList.AddRange(infos);

    /// <summary>
    /// Enough for foreach, without an interface or an allocation; adding during the loop makes it
    /// throw.
    /// </summary>
    public List<AssetInfo>.Enumerator GetEnumerator() => assetInfoList.GetEnumerator();
}
