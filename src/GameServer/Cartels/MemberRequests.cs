/*
 * Carries out joining, asking, inviting, changing ranks and leaving, each checked against the
 * membership or cartel as the Store has it now. An open cartel is entered at once through
 * Admission.Join. Otherwise an invitation or an accepted request only sends the player a post, and
 * he enters when he accepts it. Posts and the notes in the player's record together remember who
 * was invited, refused or thrown out. Ranks are compared as numbers, and the lower number is the
 * higher rank.
 */
using static MetaCartel.Accessibility;

namespace Vaskel.GameServer;

/// <summary>What players do about membership in a cartel, their own or somebody else's.</summary>
static class MemberRequests
{
    /// <summary>
    /// Serves both as the life of a post and as the time for which a noted invitation prevents
    /// another.
    /// </summary>
    static readonly TimeSpan InvitationLasts = TimeSpan.FromDays(14);
    static readonly TimeSpan StaysOut = TimeSpan.FromDays(14); // for a player who was thrown out

    static readonly MetaMessageType[] answers =
    [
        MetaMessageType.MsgTypeCartelJoinAccept,
        MetaMessageType.MsgTypeCartelJoinDeny,
    ];

    /// <summary>
    /// An accepted request counts as an invitation, since the player still has to act on it. A
    /// denial doesn't, so a player who was turned down can be invited.
    /// </summary>
    static readonly MetaMessageType[] invitations =
    [
        MetaMessageType.MsgTypeCartelInvite,
        MetaMessageType.MsgTypeCartelJoinAccept,
    ];

    public static void SendOwn(Player player, Request request)
    {
        if (request.Store.CartelOf(player.Record.Id) is { } own)
            request.Reply.Result(own.Shown);
        else
            TellOutsider(player, request);
    }

    /// <summary>
    /// For a game that asks as if its player were still a member. Otherwise it would learn that he was thrown out only
    /// with the next request that isn't quick, and on many screens none comes for minutes.
    /// </summary>
    public static void TellOutsider(Player player, Request request) =>
        request.Reply.Add(MetaMessageResponseID.ResponseProfile, player.Profile);

    public static void UpdateOwn(Player player, Request request)
    {
        // The entry is refreshed and saved before it is sent. A player in no cartel gets no result
        // here.
        if (Admission.Renew(player, request) is { } own)
            request.Reply.Result(own.Shown);
    }

    public static void Join(Player player, Request request)
    {
        var cartel = CartelFor(player, AnyoneCanJoin, request);
        // Stops only this way in: AcceptInvitation doesn't look at ThrownOut, so a cartel can take
        // a player back early by inviting him. Admission.Join then removes the entry.
        if (player.Record.Notes.ThrownOut.TryGetValue(cartel.InternalID!, out var end) && KeepsOut(end, request.Now))
            throw Refusal.Graceful("ThrownOut");
        Admission.Join(player, cartel, request);
    }

    public static void AskToJoin(Player player, Request request)
    {
        var words = request.TypedText(0).Trim();
        ChatLines.RefuseUnlessPlain(words, request.Consts.chatMaxMessageLength, mayBeEmpty: true);
        var cartel = CartelFor(player, InviteOnly, request).InternalID!;
        ChatLines.TakeTurn(player, request);
        // Has to run before the two assignments below, because it finds the old request's line
        // through these same fields and then clears them. Both must be set together, or the new
        // request couldn't be withdrawn.
        Admission.WithdrawRequest(player.Record, request.Store);
        player.Profile.ReqCartelMsg = CartelChat.PostJoinRequest(request.Store, cartel, player.Record, words);
        player.Record.Notes.CartelAsked = cartel;
    }

    /// <summary>Doesn't add the player: he still has to accept, and may have changed his mind.</summary>
    public static void AnswerRequest(Player player, Request request)
    {
        var isAccepted = request.Number(0, least: 0, most: 1) == 1;
        var own = Membership.Of(player, request);
        if (!own.AnswersRequests)
            throw Refusal.Graceful(Admission.NotPermitted);
        if (CartelChat.TakeJoinRequest(request.Store, own.Cartel, request.Id(0)) is not { } line)
            return; // another member was faster
        var other = request.Store.PlayerWithPublicId(line.FetchProfileID())!;
        // The line is gone already, so this just clears the request from the player's record. It
        // can't hit a newer request, as asking another cartel would have removed this line first.
        Admission.WithdrawRequest(other, request.Store);
        request.Store.SaveForLater(other);
        // Must come before the new post, which is of one of these kinds and would be removed too.
        PostsFrom(own.Cartel, other, request.Store, answers).ForEach(request.Store.RemovePost); // the new one counts
        Post(
            isAccepted ? MetaMessageType.MsgTypeCartelJoinAccept : MetaMessageType.MsgTypeCartelJoinDeny,
            own,
            other,
            request
        );
    }

    public static void Invite(Player player, Request request)
    {
        var own = Membership.Of(player, request);
        ChatLines.RefuseIfBanned(player, request);
        if (!request.Consts.Permits(own.Rank, MetaCartelPermitIndex.Invite))
            throw Refusal.Graceful(Admission.NotPermitted);
        var other = request.Store.PlayerWithPublicId(request.Id(0)) ?? throw Refusal.Graceful("UnknownPlayer");
        // A member of another cartel may be invited; he is refused only on accepting, if he is
        // still in one.
        if (request.Store.CartelOf(other.Id)?.Cartel == own.Cartel)
            throw Refusal.Graceful("AlreadyMember");
        // Asked before NoteInvitation, which would make it true.
        if (IsInvited(other, own.Cartel, request))
            throw Refusal.Graceful("AlreadyInvited");
        NoteInvitation(other.Notes, own.Cartel, request.Now);
        request.Store.Save(other, other.Write()); // his game needn't hear of this
        Post(MetaMessageType.MsgTypeCartelInvite, own, other, request);
        request.Server.FairShares.Approach(Contact.Invitation, player, [other], request);
    }

    public static void ChangeRank(Player player, Request request)
    {
        var rank = (MetaCartelRank)request.Number(0, (int)MetaCartelRank.Leader, (int)MetaCartelRank.Banished);
        var (store, own) = (request.Store, Membership.Of(player, request));
        // The id is looked up among the members of all cartels, so the cartel has to be compared
        // as well.
        if (store.MembershipWithId(request.Id(0)) is not { } member || member.Cartel != own.Cartel)
            throw Refusal.Graceful("NoLongerMember");
        // A member can change only those below him, so never himself, and can't give a rank above
        // his own. A CoLeader, for example, can't make anybody Leader.
        if (
            member.Rank <= own.Rank
            || rank < own.Rank
            || CartelPermits.ForChange(member.Rank, rank) is not { } permit
            || !request.Consts.Permits(own.Rank, permit)
        )
            throw Refusal.Graceful(Admission.NotPermitted);

        var other = store.PlayerWithId(member.Player)!;
        if (rank == MetaCartelRank.Banished)
        {
            CartelChat.Post(store, own.Cartel, other, CartelChat.Kicked);
            Admission.Leave(other, member, store);
            // An invitation still among his posts could otherwise bring him straight back.
            RemoveInvitations(own.Cartel, other, store);
            var thrownOut = other.Notes.ThrownOut;
            foreach (var (past, _) in thrownOut.Where(entry => !KeepsOut(entry.Value, request.Now)).ToList())
                thrownOut.Remove(past);
            // Thrown out on day 10, he can join again from day 24. KeepsOut ignores an end 28 days
            // or more ahead.
            thrownOut[own.Cartel] = request.Now + StaysOut;
            // Saves the end set above and also the CartelUID that Admission.Leave cleared, since
            // Leave doesn't save the record.
            store.SaveForLater(other);
            Posts.Send(store, other.Id, Posts.News("ThrownOut", store.CartelWithId(own.Cartel)!.Name!));
        }
        else
        {
            store.Save(member with { Rank = rank });
            // Only a leader gets this far with this rank. He steps down as the other rises, so the
            // cartel doesn't have two leaders.
            if (rank == MetaCartelRank.Leader)
                store.Save(own with { Rank = MetaCartelRank.CoLeader });
            var news = rank < member.Rank ? CartelChat.Promoted : CartelChat.Demoted;
            // The key is built from the rank's name in the enum, as in TX_CARTEL_Stature_Leader,
            // so renaming a rank changes the key.
            CartelChat.Post(store, own.Cartel, other, news, $"TX_CARTEL_Stature_{rank}");
        }
        // Read again so that the number of members is right after somebody was thrown out.
        CartelRequests.Tell(store.CartelWithId(own.Cartel)!, request);
    }

    public static void Leave(Player player, Request request)
    {
        if (request.Store.CartelOf(player.Record.Id) is not { } own)
            return;
        // Posted before he leaves: if he is the last member, Admission.Leave clears the chat, and
        // a later line would remain in the room of a cartel that is gone.
        CartelChat.Post(request.Store, own.Cartel, player.Record, CartelChat.Left);
        Admission.Leave(player.Record, own, request.Store);
    }

    /// <summary>An end that lies much too far ahead comes from a clock that was wrong.</summary>
    static bool KeepsOut(DateTime end, DateTime now) => end > now && end < now + 2 * StaysOut;

    /// <summary>
    /// The checks that Join and AskToJoin share. Having exactly MinTrophies is enough.
    /// AcceptInvitation goes round this method, so an invited player needs neither the right access
    /// nor the trophies.
    /// </summary>
    static MetaCartel CartelFor(Player player, MetaCartel.Accessibility access, Request request)
    {
        var cartel = Admission.CartelToJoin(player, request.Id(0), request);
        if (cartel.Access != access)
            throw Refusal.Graceful("AccessChanged");
        return player.Amount(Commodities.Trophies) >= cartel.MinTrophies
            ? cartel
            : throw Refusal.Graceful("NotEnoughTrophies");
    }

    /// <summary>True even if the player has dismissed the invitation, or he would have no peace.</summary>
    static bool IsInvited(PlayerRecord player, string cartel, Request request) =>
        (player.Notes.InvitedBy.TryGetValue(cartel, out var time) && IsRecent(time, request.Now))
        || PostsFrom(cartel, player, request.Store, invitations).Count > 0;

    /// <summary>
    /// Duration drops the sign, so a time 3 days ahead still counts, but one 20 days ahead, from a
    /// wrong clock, doesn't and is cleared by NoteInvitation.
    /// </summary>
    static bool IsRecent(DateTime invited, DateTime now) => (now - invited).Duration() < InvitationLasts;

    static void NoteInvitation(PlayerNotes receiver, string cartel, DateTime now)
    {
        // Drops outdated entries of all cartels, so that the notes don't grow without end.
        foreach (var (past, _) in receiver.InvitedBy.Where(entry => !IsRecent(entry.Value, now)).ToList())
            receiver.InvitedBy.Remove(past);
        receiver.InvitedBy[cartel] = now;
    }

    public static void RemoveInvitations(string cartel, PlayerRecord player, Store store) =>
        PostsFrom(cartel, player, store, invitations).ForEach(store.RemovePost);

    /// <summary>
    /// Text(1) is the cartel's id, which Post puts second in Strs; the order there must not change
    /// without this.
    /// </summary>
    static List<MetaMessage> PostsFrom(string cartel, PlayerRecord to, Store store, MetaMessageType[] kinds) =>
        store.PostsOf(to.Id).FindAll(post => kinds.Contains(post.MsgType) && post.Text(1) == cartel);

    static void Post(MetaMessageType type, Membership from, PlayerRecord to, Request request) =>
        Posts.Send(
            request.Store,
            to.Id,
            new MetaMessage
            {
                MsgType = type,
                Strs =
                [
                    request.Store.CartelWithId(from.Cartel)!.Name!,
                    new MetaUTF8String(from.Cartel),
                    new MetaUTF8String(from.Shown.ProfileID!),
                ],
                ExpireDate = new ServerTime(request.Now + InvitationLasts),
            }
        );
}
