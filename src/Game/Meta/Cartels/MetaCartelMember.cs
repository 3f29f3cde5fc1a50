/// <summary>From the highest to the lowest.</summary>
public enum MetaCartelRank
{
    Leader = 0,
    CoLeader = 1,
    Elder = 2,
    Member = 3,
    Banished = 4, // kicked out
    Unknown = 5, // not in any cartel
}

/// <summary>A player's place in a cartel, and how the others see him there.</summary>
public sealed class MetaCartelMember
{
    public MetaID? InternalID; // of the membership
    public MetaID? ProfileID; // the public identifier
    public MetaUTF8String? Name;
    public MetaCartelRank Rank;
    public ServerTime? LastActive;
    public ServerTime? Joined;
    public long HeadPack; // the codex of the portrait
    public int League;
    public long Level;
    public long Trophies;
    public long GearPoints;
    public long WeaponPoints;
    public long PerkPoints;
    public long CartelPoints; // that he has earned for the cartel
    public long TroopDonations; // the number of cards that he has given to the cartel

    /// <summary>For the log.</summary>
    public override string ToString() =>
        $"{Name}\nLastActive {LastActive}\n{Rank}\nLevel {Level}\nTrophies {Trophies}\nGear Points {GearPoints}\n"
        + $"Weapon Points {WeaponPoints}\nPerk Points {PerkPoints}\nCartelPoints {CartelPoints}\nTroopDonations {TroopDonations}\nLeague {League}\n";
}
