/// <summary>What a hit earns beyond its damage.</summary>
[Flags]
public enum HitBonus
{
    HeadShot = 1,
    OneShotKill = 2,
    FastKill = 4,
    LongDistance = 8,
}
