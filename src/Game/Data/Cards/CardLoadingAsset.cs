/// <summary>A picture or model for cards that is still loading, and who is waiting for it.</summary>
public sealed class CardLoadingAsset
{
    public string assetPath = "";
    public readonly List<AssetManager.AssetLoadedDelegate> assetLoadedDelegates = [];
}
