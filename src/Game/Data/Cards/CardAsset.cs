/// <summary>A picture or model for cards, and how many widgets show it.</summary>
public sealed class CardAsset
{
    public string assetPath = "";
    public int refCount;
    public bool loading;
    public int releaseCount; // increases with each released asset, so the oldest has the lowest count
}
