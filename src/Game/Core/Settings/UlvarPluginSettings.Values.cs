/*
 * Lets callers read and write single account values without handling the settings object. Each
 * property returns a reference to a field of the object that Instance supplies, so an assignment
 * such as TwitterKey = "x" changes that shared object, and later reads see it. Instance gets the
 * object on first use: it loads the asset, or makes an object with empty texts if there is none.
 * When the engine ends, that object is dropped, so a reference kept from before still points into
 * the old one. The array attributionTokens has no property here and is reached through Instance.
 */
namespace Ulvar;

// Static access to the values for this build.
public sealed partial class UlvarPluginSettings
{
    /// <summary>
    /// Nothing here picks between sandbox and production. They are separate fields, so the caller
    /// must take the ID, write key and read key from the same set.
    /// </summary>
    public static ref string KeenSandboxProjectID => ref Instance.keenSandboxProjectID;
    public static ref string KeenSandboxProjectWriteKey => ref Instance.keenSandboxProjectWriteKey;
    public static ref string KeenSandboxProjectReadKey => ref Instance.keenSandboxProjectReadKey;
    public static ref string KeenProductionProjectID => ref Instance.keenProductionProjectID;
    public static ref string KeenProductionProjectWriteKey => ref Instance.keenProductionProjectWriteKey;
    public static ref string KeenProductionProjectReadKey => ref Instance.keenProductionProjectReadKey;
    /// <summary>
    /// The running platform isn't checked; callers choose the property for their store. A value
    /// that nothing has set keeps its field's initial empty text, so test for emptiness, not just
    /// null.
    /// </summary>
    public static ref string EngineAdsAndroidGameID => ref Instance.engineAdsAndroidGameID;
    public static ref string EngineAdsIosGameID => ref Instance.engineAdsIosGameID;
    public static ref string AdColonyAndroidAppID => ref Instance.adColonyAndroidAppID;
    public static ref string AdColonyAndroidZoneID => ref Instance.adColonyAndroidZoneID;
    public static ref string AdColonyAndroidV4VCSecret => ref Instance.adColonyAndroidV4VCSecret;
    public static ref string AdColonyAmazonAppID => ref Instance.adColonyAmazonAppID;
    public static ref string AdColonyAmazonZoneID => ref Instance.adColonyAmazonZoneID;
    public static ref string AdColonyAmazonV4VCSecret => ref Instance.adColonyAmazonV4VCSecret;
    public static ref string AdColonyIosAppID => ref Instance.adColonyIosAppID;
    public static ref string AdColonyIosZoneID => ref Instance.adColonyIosZoneID;
    public static ref string AdColonyIosV4VCSecret => ref Instance.adColonyIosV4VCSecret;
    public static ref string AdColonySandboxAppID => ref Instance.adColonySandboxAppID;
    public static ref string AdColonySandboxZoneID => ref Instance.adColonySandboxZoneID;
    public static ref string AdColonySandboxV4VCSecret => ref Instance.adColonySandboxV4VCSecret;
    public static ref string ChartboostAndroidAppID => ref Instance.chartboostAndroidAppID;
    public static ref string ChartboostAndroidSecret => ref Instance.chartboostAndroidSecret;
    public static ref string ChartboostAmazonAppID => ref Instance.chartboostAmazonAppID;
    public static ref string ChartboostAmazonSecret => ref Instance.chartboostAmazonSecret;
    public static ref string ChartboostIosAppID => ref Instance.chartboostIosAppID;
    public static ref string ChartboostIosSecret => ref Instance.chartboostIosSecret;
    public static ref string VungleAndroidGameID => ref Instance.vungleAndroidGameID;
    public static ref string VungleIosGameID => ref Instance.vungleIosGameID;
    public static ref string LeadboltAndroidGameID => ref Instance.leadboltAndroidGameID;
    public static ref string LeadboltIosGameID => ref Instance.leadboltIosGameID;
    public static ref string FuseAndroidZoneID => ref Instance.fuseAndroidZoneID;
    public static ref string FuseIosZoneID => ref Instance.fuseIosZoneID;
    public static ref string TwitterKey => ref Instance.twitterKey;
    public static ref string TwitterSecret => ref Instance.twitterSecret;
    public static ref string FacebookDisplayName => ref Instance.facebookDisplayName;
    public static ref string FlurryAndroidAPIKey => ref Instance.flurryAndroidAPIKey;
    public static ref string FlurryIosAPIKey => ref Instance.flurryIosAPIKey;
    public static ref string AmplitudeAPIKeyDev => ref Instance.amplitudeAPIKeyDev;
    public static ref string AmplitudeAPIKeyProd => ref Instance.amplitudeAPIKeyProd;
    /// <summary>
    /// Gives the general value even if a retail one is set. The priority of retail values isn't
    /// applied here, so callers must look at the retail properties first: with "A" here and "B" in
    /// the retail field, this still returns "A".
    /// </summary>
    public static ref string OneSignalGoogleProjectNumber => ref Instance.oneSignalGoogleProjectNumber;
    public static ref string OneSignalAppID => ref Instance.oneSignalAppID;
    public static ref string OneSignalGoogleProjectNumberRetail => ref Instance.oneSignalGoogleProjectNumberRetail;
    public static ref string OneSignalAppIDRetail => ref Instance.oneSignalAppIDRetail;
    public static ref string ZendeskUrl => ref Instance.zendeskUrl;
    public static ref string ZendeskApplicationId => ref Instance.zendeskApplicationId;
    public static ref string ZendeskOauthClientId => ref Instance.zendeskOauthClientId;
}
