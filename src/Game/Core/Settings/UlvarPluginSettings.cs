namespace Ulvar;

/// <summary>
/// The game's accounts with outside services. They are stored in a data asset; without one, all are empty.
/// </summary>
public sealed partial class UlvarPluginSettings : Asset
{
    const string AssetName = "UlvarPluginSettings";

    static UlvarPluginSettings? instance;

    // Event analytics, with one project for tests and one for players.
    public string keenSandboxProjectID = "";
    public string keenSandboxProjectWriteKey = "";
    public string keenSandboxProjectReadKey = "";
    public string keenProductionProjectID = "";
    public string keenProductionProjectWriteKey = "";
    public string keenProductionProjectReadKey = "";

    // Adverts, by network and store.
    public string engineAdsAndroidGameID = "";
    public string engineAdsIosGameID = "";
    public string adColonyAndroidAppID = "";
    public string adColonyAndroidZoneID = "";
    public string adColonyAndroidV4VCSecret = "";
    public string adColonyAmazonAppID = "";
    public string adColonyAmazonZoneID = "";
    public string adColonyAmazonV4VCSecret = "";
    public string adColonyIosAppID = "";
    public string adColonyIosZoneID = "";
    public string adColonyIosV4VCSecret = "";
    public string adColonySandboxAppID = "";
    public string adColonySandboxZoneID = "";
    public string adColonySandboxV4VCSecret = "";
    public string chartboostAndroidAppID = "";
    public string chartboostAndroidSecret = "";
    public string chartboostAmazonAppID = "";
    public string chartboostAmazonSecret = "";
    public string chartboostIosAppID = "";
    public string chartboostIosSecret = "";
    public string vungleAndroidGameID = "";
    public string vungleIosGameID = "";
    public string leadboltAndroidGameID = "";
    public string leadboltIosGameID = "";
    public string fuseAndroidZoneID = "";
    public string fuseIosZoneID = "";

    // Social networks.
    public string twitterKey = "";
    public string twitterSecret = "";
    public string facebookDisplayName = "";

    // Gameplay analytics.
    public string flurryAndroidAPIKey = "";
    public string flurryIosAPIKey = "";
    public string amplitudeAPIKeyDev = "";
    public string amplitudeAPIKeyProd = "";

    // Attribution, or where players heard of the game: the game's token, then its milestones' in order.
    public string[] attributionTokens = [];

    // Push messages. The values for retail builds take priority if they are set.
    public string oneSignalGoogleProjectNumber = "";
    public string oneSignalAppID = "";
    public string oneSignalGoogleProjectNumberRetail = "";
    public string oneSignalAppIDRetail = "";

    // Customer support.
    public string zendeskUrl = "";
    public string zendeskApplicationId = "";
    public string zendeskOauthClientId = "";

    static UlvarPluginSettings() => Engine.Ended += static () => instance = null;

    public static UlvarPluginSettings Instance =>
        instance ??= Resources.Load<UlvarPluginSettings>(AssetName) ?? new UlvarPluginSettings { Name = AssetName };
}
