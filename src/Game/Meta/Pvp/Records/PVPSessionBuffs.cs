/// <summary>What a player's buffs do in a match against another player.</summary>
public sealed class PVPSessionBuffs(float d, float m, float t, float l, float h)
{
    const float Longest = 3600; // seconds

    public float d = d; // seconds that a decoy stands
    public float m = m; // seconds that an opponent who missed stays marked
    public float t = t; // seconds for which thermal views are scrambled
    public float l = l; // metres at which the opponent's laser glows
    public float h = h; // seconds between two readings of how near the aim is; 0 for none

    public PVPSessionBuffs()
        : this(0, 0, 0, 0, 0) { }

    public float DecoyTime() => d;

    public float MissTagTime() => m;

    public float ThermalScramblerTime() => t;

    public float LaserGlowDistance() => l;

    public float HotCold() => h;

    /// <summary>Whether the values are usable numbers.</summary>
    public bool Finite() => float.IsFinite(d + m + t + l + h) && MathF.Abs(d) < Longest;
}
