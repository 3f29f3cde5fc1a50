using Ulvar;

/// <summary>What a package of content says of itself: its name, how it was made, and every asset that is in it.</summary>
public sealed class ContentPackage
{
    public const string FileName = "contentinfo.txt";

    public string packageID = "";
    public string[] deployPlatforms = [];
    public string[] compressPlatforms = [];
    public string buildTime = "";
    public string buildVersion = "";
    public AssetList assetList = new();
}
