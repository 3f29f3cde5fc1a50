namespace Vaskel.GameServer;

/// <summary>A player's place in a cartel.</summary>
/// <param name="Player">His login id.</param>
/// <param name="Shown">As the others see him; his rank there is as of when it was written.</param>
sealed record Membership(string Player, string Cartel, MetaCartelRank Rank, MetaCartelMember Shown)
{
    /// <summary>What others name to change his rank.</summary>
    public string Id => Shown.InternalID!;

    /// <summary>He decides about requests to join, and so he reads them.</summary>
    public bool AnswersRequests => Rank <= MetaCartelRank.Elder;
}
