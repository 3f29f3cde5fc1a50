/// <summary>An index into the list of what a rank may do.</summary>
public enum MetaCartelPermitIndex
{
    PromoteToLeader = 0,
    PromoteToCoLeader = 1,
    PromoteToElder = 2,
    DemoteToMember = 3,
    DemoteToElder = 4,
    KickCoLeader = 5,
    KickElder = 6,
    KickMember = 7,
    Invite = 8,
    ChangeCartelIcon = 9,
    ChangeCartelDescription = 10,
    ChangeCartelAccess = 11,
    ChangeCartelMOTD = 12,
}

/// <summary>What the ranks of a cartel may do. Screens and server go by the same lists.</summary>
public static class CartelPermits
{
    /// <summary>False in any case of doubt.</summary>
    public static bool Permits(this MetaConsts consts, MetaCartelRank rank, MetaCartelPermitIndex what)
    {
        var permits = rank switch
        {
            MetaCartelRank.Leader => consts.cartelLeaderPermit,
            MetaCartelRank.CoLeader => consts.cartelCoLeaderPermit,
            MetaCartelRank.Elder => consts.cartelElderPermit,
            MetaCartelRank.Member => consts.cartelMemberPermit,
            _ => [],
        };
        return permits.ElementAtOrDefault((int)what);
    }

    /// <summary>The permit needed to change a member's rank; null if nobody can.</summary>
    public static MetaCartelPermitIndex? ForChange(MetaCartelRank from, MetaCartelRank to) =>
        (from, to) switch
        {
            (MetaCartelRank.CoLeader or MetaCartelRank.Elder or MetaCartelRank.Member, MetaCartelRank.Leader) =>
                MetaCartelPermitIndex.PromoteToLeader,
            (MetaCartelRank.CoLeader, MetaCartelRank.Elder) => MetaCartelPermitIndex.DemoteToElder,
            (MetaCartelRank.CoLeader, MetaCartelRank.Banished) => MetaCartelPermitIndex.KickCoLeader,
            (MetaCartelRank.Elder, MetaCartelRank.CoLeader) => MetaCartelPermitIndex.PromoteToCoLeader,
            (MetaCartelRank.Elder, MetaCartelRank.Member) => MetaCartelPermitIndex.DemoteToMember,
            (MetaCartelRank.Elder, MetaCartelRank.Banished) => MetaCartelPermitIndex.KickElder,
            (MetaCartelRank.Member, MetaCartelRank.Elder) => MetaCartelPermitIndex.PromoteToElder,
            (MetaCartelRank.Member, MetaCartelRank.Banished) => MetaCartelPermitIndex.KickMember,
            _ => null,
        };
}
