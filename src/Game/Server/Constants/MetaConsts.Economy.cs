public partial class MetaConsts
{
    public int lootDropTime; // seconds
    public int[] timeToHard = []; // pairs of seconds and a premium price; interpolated in between
    public int[] cashToHard = []; // pairs of an amount and its premium price
    public int[] goldToHard = [];
    public int freeUpgradeTime; // seconds; shorter waits can be skipped for free
    public string[] confirmationCommoditySpend = []; // a commodity, a colon, and the amount that needs confirmation
    public string[] pvpEnergyCost = [];
    public string[] eventEnergyCost = [];
    public string[] energyCost = []; // for one unit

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
    public float dynamicOfferRemoteContentCacheTimeout; // how many seconds to keep unused downloaded pictures
    public int dynamicOfferLowCash;
    public int dynamicOfferLowHard;
    public string[] dynamicOfferRepeatCounts = []; // a type of offer, a colon, and how often it may be repeated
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
