namespace Vaskel.GameServer;

/// <summary>Limits what a player's game says of his buffs in a duel to what his loadout can do.</summary>
sealed class DuelBuffs(Player player, Tables tables)
{
    readonly LoadoutBuffs loadout = new(player, tables, MissionManager.pvpMissionType);

    /// <param name="statistic">One of the hashes of <see cref="BuffManager"/>.</param>
    public float Most(float value, int statistic) => loadout.Most(value, statistic);

    /// <summary>What a player claims that his buffs add to a value, as far as that is possible.</summary>
    public int Bounded(int claimed, int value, int statistic)
    {
        var most = (int)MathF.Ceiling(Most(value, statistic)) - value;
        var least = (int)loadout.Least(value, statistic) - value;
        return Math.Clamp(claimed, Math.Min(least, most), Math.Max(least, most));
    }

    public PVPSessionBuffs Bounded(PVPSessionBuffs claimed) =>
        new(
            Of(claimed.d, BuffManager.PVPDecoyHash),
            Of(claimed.m, BuffManager.PVPMissTagHash),
            Of(claimed.t, BuffManager.PVPThermalScramblerHash),
            Of(claimed.l, BuffManager.PVPLaserGlowHash),
            Of(claimed.h, BuffManager.PVPHotColdHash)
        );

    float Of(float claimed, int statistic) =>
        float.IsFinite(claimed) ? Math.Clamp(claimed, 0, MathF.Max(0, Most(0, statistic))) : 0;
}
