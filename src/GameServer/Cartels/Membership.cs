namespace Vaskel.GameServer;

/// <summary>A player's place in a cartel.</summary>
/// <param name="Player">His login id.</param>
/// <param name="Shown">The player as others see him; his rank there is as of when it was written.</param>
sealed record Membership(string Player, string Cartel, MetaCartelRank Rank, MetaCartelMember Shown)
{
    /// <summary>Refuses gracefully a player who is in no cartel.</summary>
    public static Membership Of(Player player, Request request) =>
        request.Store.CartelOf(player.Record.Id) ?? throw Refusal.Graceful(Admission.NotAMember);

    /// <summary>What other members' games send to change this member's rank.</summary>
    public string Id => Shown.InternalID!;

    /// <summary>Whether the member decides about requests to join, and so can read them.</summary>
    public bool AnswersRequests => Rank <= MetaCartelRank.Elder;
}
