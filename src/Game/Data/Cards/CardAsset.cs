/// <summary>A picture or model of cards, and how many widgets show it.</summary>
public sealed class CardAsset
{
    public string assetPath = "";
    public int refCount;
    public bool loading;
    public int releaseCount; // rises with each asset that is let go, so the oldest has the lowest
}
