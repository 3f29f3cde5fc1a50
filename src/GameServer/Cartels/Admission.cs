namespace Vaskel.GameServer;

/// <summary>How players join a cartel and leave it.</summary>
static class Admission
{
    // Each names a text in the game that tells the player why not.
    public const string NotAMember = "NotAMember";
    public const string NotPermitted = "NotPermitted";

    /// <summary>
    /// For a player whom the cartel has invited. Refuses gracefully if the cartel is full or gone, or if he has joined
    /// another.
    /// </summary>
    public static void AcceptInvitation(Player player, MetaID cartelId, Request request) =>
        Join(player, CartelToJoin(player, cartelId, request), request);

    public static void Join(Player player, MetaCartel cartel, Request request)
    {
        var notes = player.Record.Notes;
        if (DailyCount.On(request.Now, notes.CartelsJoined) >= request.Server.Limits.CartelsJoinedADay)
            throw Refusal.Graceful("JoinedTooOften");
        notes.CartelsJoined = DailyCount.OneMore(request.Now, notes.CartelsJoined);
        notes.ThrownOut.Remove(cartel.InternalID!);
        notes.InvitedBy.Remove(cartel.InternalID!); // if he leaves, he may be invited again
        MemberRequests.RemoveInvitations(cartel.InternalID!, player.Record, request.Store);
        Enter(player, cartel.InternalID!, MetaCartelRank.Member, request);
        CartelChat.Post(request.Store, cartel.InternalID!, player.Record, CartelChat.Joined);
    }

    /// <summary>For a player who wants to found a cartel or to be in one.</summary>
    public static void RefuseUnlessEligible(Player player, Request request)
    {
        if (request.Store.CartelOf(player.Record.Id) != null)
            throw Refusal.Graceful("AlreadyInCartel");
        if (Appearance.LevelOf(player.Record, request.Tables) < request.Consts.cartelMinHeroLevel)
            throw Refusal.Graceful("LevelTooLow");
    }

    /// <summary>Refuses gracefully if the player can't join the cartel now, however it admits people.</summary>
    public static MetaCartel CartelToJoin(Player player, MetaID cartelId, Request request)
    {
        RefuseUnlessEligible(player, request);
        var cartel = request.Store.CartelWithId(cartelId) ?? throw Refusal.Graceful("CartelGone");
        return cartel.NumMembers < request.Consts.cartelMaxMembers ? cartel : throw Refusal.Graceful("CartelFull");
    }

    public static void Enter(Player player, MetaID cartel, MetaCartelRank rank, Request request)
    {
        WithdrawRequest(player.Record, request.Store);
        var shown = new MetaCartelMember { InternalID = Store.NewToken(), Joined = new ServerTime(request.Now) };
        Describe(player, shown, request);
        request.Store.Add(new Membership(player.Record.Id, cartel, rank, shown));
        player.Profile.CartelUID = cartel;
    }

    /// <summary>The highest and longest-serving member succeeds a leader. An empty cartel ends.</summary>
    /// <param name="record">The caller has to save it.</param>
    public static void Leave(PlayerRecord record, Membership member, Store store)
    {
        store.Remove(member);
        record.Profile.CartelUID = null;
        var others = store.MembersOf(member.Cartel);
        if (others.Count == 0)
        {
            CartelChat.Clear(store, member.Cartel);
            store.RemoveCartel(member.Cartel);
        }
        else if (member.Rank == MetaCartelRank.Leader)
        {
            store.Save(others[0] with { Rank = MetaCartelRank.Leader });
        }
    }

    /// <summary>A player can ask only one cartel at a time.</summary>
    public static void WithdrawRequest(PlayerRecord player, Store store)
    {
        if (player.Notes.CartelAsked is { } cartel && player.Profile.ReqCartelMsg is { } message)
            CartelChat.TakeJoinRequest(store, cartel, message);
        (player.Notes.CartelAsked, player.Profile.ReqCartelMsg) = (null, null);
    }

    /// <summary>Shows the other members the player as he is now. Null if he is in no cartel.</summary>
    public static Membership? Renew(Player player, Request request)
    {
        if (request.Store.CartelOf(player.Record.Id) is not { } own)
            return null;
        Describe(player, own.Shown, request);
        request.Store.Save(own);
        return own;
    }

    /// <summary>Updates what the other members see of the player.</summary>
    static void Describe(Player player, MetaCartelMember shown, Request request)
    {
        shown.ProfileID = player.Record.PublicId;
        shown.Name = player.Profile.Name;
        shown.LastActive = new ServerTime(player.Record.Notes.LastSeen ?? request.Now); // a duel may be settled later
        shown.HeadPack = Appearance.PortraitOf(player.Record, request.Tables);
        shown.League = (int)player.Amount("miscLeagueLevel");
        shown.Level = Appearance.LevelOf(player.Record, request.Tables);
        shown.Trophies = player.Amount(Commodities.Trophies);
        shown.GearPoints = player.Amount(Commodities.GearPoints);
        shown.WeaponPoints = player.Amount(Commodities.WeaponPoints);
        shown.PerkPoints = player.Amount(Commodities.PerkPoints);
        shown.CartelPoints = player.Amount(Commodities.CartelPointsGiven);
    }
}
