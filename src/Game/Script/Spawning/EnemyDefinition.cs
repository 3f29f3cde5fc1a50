/// <summary>A kind of character, vehicle or prop that can be spawned: its look and its behaviour.</summary>
public sealed class EnemyDefinition
{
    public string friendlyID = "";
    public List<string> baseAssetInfo = []; // skins ("SK:") or templates ("PF:"), used in turn
    public string aiString = ""; // a behaviour string or a preset's name

    List<string>? resolvedBaseAssetInfo;
    int assetInfoIndex;

    /// <summary>Its assets, with tokens replaced. A limit also applies to later calls.</summary>
    /// <param name="maxAssetInfo">The most assets to use; below 1 to keep the present limit.</param>
    public List<string> ResolvedAssetInfo(int maxAssetInfo)
    {
        if (resolvedBaseAssetInfo == null || (maxAssetInfo > 0 && maxAssetInfo != resolvedBaseAssetInfo.Count))
            resolvedBaseAssetInfo =
            [
                .. baseAssetInfo
                    .Take(maxAssetInfo > 0 ? maxAssetInfo : int.MaxValue)
                    .Select(EnemyManager.Instance.TokenizeAssetInfo),
            ];
        return resolvedBaseAssetInfo;
    }

    /// <summary>Empty if there are no assets.</summary>
    public string NextAssetInfo() =>
        ResolvedAssetInfo(0) is { Count: > 0 } assets ? assets[assetInfoIndex++ % assets.Count] : "";

    public void ResetAssetIndex() => assetInfoIndex = 0;

    public void SetAssetInfo(List<string> assetInfo) => (baseAssetInfo, resolvedBaseAssetInfo) = (assetInfo, null);
}

/// <summary>Decks of enemy cards. A line "deck:name" starts a deck, and the following lines are its cards.</summary>
public sealed class EnemyDeckSet
{
    public string deckSetID = "";
    public string[] decks = [];
}

/// <summary>A side in the story.</summary>
public sealed class FactionData
{
    public string factionID = "";
    public string name = "";
    public string bgrdAnimPrefab = ""; // the path of the animated background for its story pages
}

/// <summary>The score for killing an enemy from a deck.</summary>
public sealed class EnemyScoringData
{
    public string deckName = "";
    public int killScore;
}
