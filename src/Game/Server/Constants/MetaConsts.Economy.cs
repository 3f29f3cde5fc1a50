public partial class MetaConsts
{
    public int lootDropTime; // seconds
    public int[] timeToHard = []; // pairs of seconds and their premium price, for times in between too
    public int[] cashToHard = []; // pairs of an amount and its premium price
    public int[] goldToHard = [];
    public int freeUpgradeTime; // seconds; shorter waits are skipped for nothing
    public string[] confirmationCommoditySpend = []; // a commodity, a colon and the amount from which the game asks first
    public string[] pvpEnergyCost = [];
    public string[] eventEnergyCost = [];
    public string[] energyCost = []; // of one unit

    public int purchaseWaitTimeout; // seconds
    public string[] purchaseOverlays = []; // pairs of a price or product, and a badge: 0 for a great deal, 1 for the best deal
    public string rateDataUrl = "";
    public int rateDataMaxAge; // days
    public string[] iapTitlesDebug = [];
    public string[] iapTitlesChinaDebug = [];
    public int dynamicOfferAvailabilityHours;
    public int dynamicOfferRepeatHours;
    public int dynamicOfferCooldownMinutes;
    public int dynamicOfferConsecutiveDeathsCooldownReset;
    public float dynamicOfferRemoteContentCacheTimeout; // seconds to keep downloaded pictures that nobody uses
    public int dynamicOfferLowCash;
    public int dynamicOfferLowHard;
    public string[] dynamicOfferRepeatCounts = []; // a type of offer, a colon and how often it may come again
    public string[] offerTypes_MET_Hard = [];
    public string[] offerTypes_MET_Cash = [];
    public string[] offerTypes_MET_Consumables = [];
    public string[] offerTypes_MET_SpecialOffers = [];
    public string[] offerTypes_InGame_ArmourPiercing = [];
    public string[] offerTypes_InGame_SlowMo = [];
    public bool enableVideoAd;
    public bool enableVideoAd_512;
    public bool dumpResourcesVideoAd_1Gb;
    public bool dumpResourcesVideoAd_512;
}
