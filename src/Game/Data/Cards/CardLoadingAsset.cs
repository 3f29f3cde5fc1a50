/// <summary>A picture or model of cards that is on its way, and who waits for it.</summary>
public sealed class CardLoadingAsset
{
    public string assetPath = "";
    public readonly List<AssetManager.AssetLoadedDelegate> assetLoadedDelegates = [];
}
