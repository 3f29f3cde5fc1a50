using Ulvar;

/// <summary>The description of a content package: its name, how it was made, and all its assets.</summary>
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
