/// <summary>A kind of character, vehicle or prop that can be spawned: what it looks like and how it behaves.</summary>
public sealed class EnemyDefinition
{
    public string friendlyID = "";
    public List<string> baseAssetInfo = []; // "SK:" skins or "PF:" templates, which are used in turn
    public string aiString = ""; // a behaviour string, or the name of a preset

    List<string>? resolvedBaseAssetInfo;
    int assetInfoIndex;

    /// <summary>Its assets, with tokens replaced. Asking for fewer keeps it to those from then on.</summary>
    /// <param name="maxAssetInfo">Below 1 for as many as it is kept to.</param>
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

    /// <summary>Empty if it has none.</summary>
    public string NextAssetInfo() =>
        ResolvedAssetInfo(0) is { Count: > 0 } assets ? assets[assetInfoIndex++ % assets.Count] : "";

    public void ResetAssetIndex() => assetInfoIndex = 0;

    public void SetAssetInfo(List<string> assetInfo) => (baseAssetInfo, resolvedBaseAssetInfo) = (assetInfo, null);
}

/// <summary>Decks of enemy cards: a line "deck:name" opens one, and the lines after it are its cards.</summary>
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
    public string bgrdAnimPrefab = ""; // the path of what moves behind its story pages
}

/// <summary>What a kill from a deck is worth.</summary>
public sealed class EnemyScoringData
{
    public string deckName = "";
    public int killScore;
}
