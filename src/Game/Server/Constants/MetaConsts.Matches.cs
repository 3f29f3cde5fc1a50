public partial class MetaConsts
{
    /// <summary>
    /// An initial value stands for as long as nothing sets the field; number and bool fields
    /// without one start at 0 or false.
    /// </summary>
    public float arenaModeRespawnTime = 10;
    public float arenaModeRespawnPurchaseValidTime = 10;
    public int arenaModeScoreBonusHeadshot = 10;
    public int arenaModeScoreBonusFastKill = 10;
    public int arenaModeScoreBonusLongDistanceKill = 10;
    public int arenaModeOpponentScoreMinIncrement = 10;
    public float arenaModeOpponentFinaliseScoresPeriod = 5;
    public float arenaModeOpponentRandScoreTimeAdjust = 1;
    public float arenaMultiKillInterval = 0.5f;
    public int[] arenaMultiKillBonuses = [];
    public string[] arenaRankRewards = []; // by rank; later ranks get nothing
    public string arenaHeadShotReward = "";
    public string arenaNoDeathReward = "";
    public string[] arenaKillingSpreeReward = [];
    public string[] arenaWinningStreakReward = [];
    public string[] arenaFirstPlaceReward = [];
    public string[] arenaRankClanRewardBase = [];
    public string arenaPickupReward = "";
    public float arenaPickupInvulnerabilityTime;
    /// <summary>
    /// The first element is for a stake of 1, so a stake of 3 takes the one at index 2. An empty
    /// list has no element for any stake.
    /// </summary>
    public float[] arenaStaminaWinMultipliers = []; // by the energy staked, from 1
    public int arenaModeScoreBonusBodyshot;
    public int arenaModeScoreBonusArmshot;
    public int arenaModeScoreBonusLegshot;
    public int arenaModeScoreBonusOneShotKill;
    public string arenaPickupsWeights = "";

    public string[] pvpEntryWeaponSpecs = [];
    public int pvpBaseWinTrophies;
    public int pvpBaseLoseTrophies;
    public float[] pvpStaminaWinMultipliers = []; // by the energy staked, from 1
    public float[] pvpStaminaLoseMultipliers = [];
    /// <summary>
    /// A player without a streak takes index 0; the third win in a row takes index 2, since two
    /// wins came before it.
    /// </summary>
    public int[] pvpWinStreakTrophies2 = []; // by the streak before the match
    /// <summary>
    /// An interval despite its name: 500 means two updates a second, and a larger value means
    /// fewer.
    /// </summary>
    public int pvpMatchUpdateFrequency; // milliseconds
    public int pvpLobbyUpdateFrequency; // milliseconds
    public bool pvpEnabled;
    public string[] pvpTutorialBotNames1 = []; // text keys
    public string[] pvpTutorialBotNames2 = [];
    public string[] pvpTutorialBotNames3 = [];
    public string pvpTutorialBotSkin1 = ""; // skin parts, separated by plus signs
    public string pvpTutorialBotSkin2 = "";
    public string pvpTutorialBotSkin3 = "";
    /// <summary>
    /// Also an interval, so larger is rarer. The index is the count of matches already played, so
    /// index 0 is for a player's first match.
    /// </summary>
    public float[] pvpDirectionFreq = []; // seconds, by the number of matches played
    public bool pvpLoggingEnabled;
}
