/// <summary>How a mission went, as the server is told.</summary>
public sealed class MetaEndMissionData
{
    public bool w; // won
    public MetaReason r;
    public bool[]? o; // which objectives were met; none in an arena
    public int h; // cash for head shots
    public int e; // what buffs add to that
    public int a; // head shots
    public int m; // cash for multi-kills
    public int u; // what buffs add to that
    public int l; // multi-kills
    public int c; // cash that buffs add to the rewards; in an arena, its cash rewards too
    public int p; // per cent that buffs add to cartel points
    public int tw; // a duel's trophies that buffs add to a win
    public int tl; // and to a loss
    public int s; // a duel's chance to keep the streak
    public int k; // the place in an arena, from 0
    public int cp; // cash picked up there
}

/// <summary>Why a mission ended, where winning or losing doesn't say it.</summary>
public enum MetaReason
{
    Undefined,
    Quit,
}
