/// <summary>A mission's result, as reported to the server.</summary>
public sealed class MetaEndMissionData
{
    public bool w; // won
    public MetaReason r;
    public bool[]? o; // which objectives were met; null in an arena
    public int h; // cash for head shots
    public int e; // cash that buffs add to that
    public int a; // head shots
    public int m; // cash for multi-kills
    public int u; // cash that buffs add to that
    public int l; // multi-kills
    public int c; // cash that buffs add to the rewards; in an arena, also its cash rewards
    public int p; // the percentage that buffs add to cartel points
    public int tw; // trophies that buffs add for winning a duel
    public int tl; // the same for losing
    public int s; // the chance to keep the streak after a duel
    public int k; // the place in an arena, from 0
    public int cp; // cash picked up in an arena
}

/// <summary>Why a mission ended, if not by winning or losing.</summary>
public enum MetaReason
{
    Undefined,
    Quit,
}
