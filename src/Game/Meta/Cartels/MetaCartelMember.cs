public enum MetaCartelRank
{
    Leader = 0,
    CoLeader = 1,
    Elder = 2,
    Member = 3,
    Banished = 4,
    Unknown = 5,
}

// UNFINISHED: a member's points and league are not read.
/// <summary>A player's place in a cartel.</summary>
public sealed class MetaCartelMember
{
    public MetaID? InternalID; // of the membership
    public MetaID? ProfileID;
    public MetaUTF8String? Name;
    public MetaCartelRank Rank;
    public ServerTime? LastActive;
}
