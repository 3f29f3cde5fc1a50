public partial class BuffManager
{
    // The names of the statistics in the buff table.
    public static readonly int PlyDamageHash = Hash("PlyDamage"); // damage that the player takes
    /// <summary>
    /// Matches by its own name: a buff on "PlyDamage" leaves this number alone unless the caller
    /// also applies PlyDamageHash.
    /// </summary>
    public static readonly int PlyVaskelDamageHash = Hash("PlyVaskelDamage"); // damage to the player from marksmen
    public static readonly int PlyReloadTimeHash = Hash("PlyReloadTime");
    public static readonly int InstantReloadHash = Hash("InstantReload");
    public static readonly int EnemyDamageHash = Hash("EnemyDamage"); // damage that enemies take
    public static readonly int EnemyTimedDamageHash = Hash("EnemyTimedDamage"); // damage that enemies take over time
    public static readonly int EnemyAlertTimeHash = Hash("EnemyAlertTime");
    public static readonly int EnemyTagTimeHash = Hash("EnemyTagTime");
    public static readonly int CriticalHitHash = Hash("CriticalHit");
    public static readonly int NoFriendlyFireHash = Hash("NoFriendlyFire");
    public static readonly int ThermalTimeHash = Hash("ThermalTime");
    public static readonly int SpotlightAngleHash = Hash("SpotlightAngle");
    public static readonly int BreachTimeHash = Hash("BreachTime");
    public static readonly int HeadShotRewardHash = Hash("HeadShotReward");
    public static readonly int MultiKillRewardHash = Hash("MultiKillReward");
    public static readonly int MissionRewardHash = Hash("MissionReward");
    public static readonly int ClanPointsPercentHash = Hash("ClanPointsPercent");
    public static readonly int ArenaKillingSpreeHash = Hash("ArenaKillingSpree");
    /// <summary>
    /// The table's name ends in "Cash", unlike the field's. Rows match on the text, so changing it
    /// here means changing modifyStats in the table too.
    /// </summary>
    public static readonly int ArenaFirstPlaceHash = Hash("ArenaFirstPlaceCash");
    public static readonly int ArenaHeadshotPointsHash = Hash("ArenaHeadshotPoints");
    public static readonly int ArenaMultikillPointsHash = Hash("ArenaMultikillPoints");
    public static readonly int PVPTrophyHash = Hash("PVPTrophy");
    public static readonly int PVPTrophyLossHash = Hash("PVPTrophyLoss");
    public static readonly int PVPKeepWinStreakHash = Hash("PVPKeepWinStreak");
    /// <summary>
    /// GetPVPDecoyTime starts from 0, as do the getters for the four statistics below, so a
    /// percentage counts only after an effect that sets or adds: "+5" gives 5, but "+5%" alone
    /// gives 0 * 105 / 100 = 0.
    /// </summary>
    public static readonly int PVPDecoyHash = Hash("PVPDecoy"); // seconds that a decoy lasts
    public static readonly int PVPMissTagHash = Hash("PVPMissTag"); // seconds that an opponent who missed stays marked
    public static readonly int PVPThermalScramblerHash = Hash("PVPThermalScrambler"); // seconds
    public static readonly int PVPLaserGlowHash = Hash("PVPLaserGlow"); // metres
    public static readonly int PVPHotColdHash = Hash("PVPHotCold");

    /// <summary>
    /// EquippedBuff hashes the names in modifyStats with the same function, and ModifyStatBuff
    /// compares only the numbers. Both sides must keep using it, or buffs stop matching. A name in
    /// the table that equals none of these is not reported; its change just never applies.
    /// </summary>
    static int Hash(string statistic) => GlobalStringCache.GetHashCode(statistic);
}
