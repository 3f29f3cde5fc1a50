namespace Vaskel.GameServer;

/// <summary>Who may come into a cartel.</summary>
static class Admission
{
    public const string AlreadyInCartel = "AlreadyInCartel";
    public const string CartelGone = "CartelGone";
    public const string CartelFull = "CartelFull";

    /// <summary>
    /// For a player whom the cartel has asked in. Refuses gracefully if it has become full, is no longer there, or if he
    /// has joined another.
    /// </summary>
    public static void AcceptInvitation(Player player, MetaID cartelId, Request request) =>
        Enter(player, CartelToJoin(player, cartelId, request), MetaCartelRank.Member, request);

    public static MetaCartel CartelToJoin(Player player, MetaID cartelId, Request request)
    {
        if (request.Store.CartelOf(player.Record.Id) != null)
            throw Refusal.Graceful(AlreadyInCartel);
        var cartel = request.Store.CartelWithId(cartelId) ?? throw Refusal.Graceful(CartelGone);
        return cartel.NumMembers < request.Consts.cartelMaxMembers ? cartel : throw Refusal.Graceful(CartelFull);
    }

    public static void Enter(Player player, MetaCartel cartel, MetaCartelRank rank, Request request)
    {
        var shown = new MetaCartelMember { InternalID = Store.NewToken(), Joined = new ServerTime(request.Now) };
        MemberCard.Fill(shown, player, request);
        request.Store.Add(new Membership(player.Record.Id, cartel.InternalID!, rank, shown));
        player.Profile.CartelUID = cartel.InternalID;
    }
}
