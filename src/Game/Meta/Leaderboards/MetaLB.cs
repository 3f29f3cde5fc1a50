/// <summary>The part of a leaderboard that was asked for.</summary>
public sealed class MetaLB
{
    public int Rank; // the player's, from 0; -1 for none
    public MetaLBSlot[]? TopN;
    public MetaLBSlot[]? AroundUs;
}

/// <summary>One player or cartel on a leaderboard.</summary>
public sealed class MetaLBSlot
{
    public MetaUTF8String? Name;
    public MetaID? ProfileID;
    public int League;
    public long HeadPack; // the codex of the portrait
    public MetaUTF8String? CartelName;
    public int CartelIcon;
    public int NumMembers;
    public string? Weapon;
    public long Value;
}
