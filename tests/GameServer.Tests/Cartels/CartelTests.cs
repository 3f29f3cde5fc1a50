/*
 * Plays cartel life as requests that several players send to the test server: founding, searching,
 * joining, inviting, ranking, throwing out and leaving. A test usually starts with Founder, lets
 * other players act through Ask, and then looks at the error of the answer or at what a later
 * request tells. The helpers at the end look up the IDs that requests need, so a membership, a
 * post or a request must exist before it can be acted on. Time passes by moving Clock, and
 * settings change through Server.Write or Server.Options, so the order of these steps against the
 * requests matters.
 */
using static MetaCartelRank;
using static MetaMessageResponseID;

namespace Vaskel.GameServer.Tests;

public class CartelTests : ServerTest
{
    /// <summary>
    /// Goes as the second number of CreateCartel3 and ChangeCartelDetails3. With it JoinCartel
    /// works at once; a value of 2 is turned down in the table of forbidden requests.
    /// </summary>
    const int Open = 0;
    /// <summary>
    /// With it JoinCartel is declined, and the way in is a request that somebody in the cartel
    /// accepts.
    /// </summary>
    const int InviteOnly = 1;

    [Fact]
    public async Task One_who_asks_is_accepted_joins_rises_and_is_kicked()
    {
        var leader = await Founder("Hérons", InviteOnly);
        var other = await NewPlayer();
        // The search has another case and lacks the last letter, so "HÉRON" must match "Hérons" as
        // a part of the name, accent included. Single fails if there is no match or more than one.
        var found = (await other.Ask("CartelSearch2", [Typed("HÉRON")], [20])).Only(ResponseCartelOverview);
        string cartel = found.Required<List<MetaCartel>>("Cartels").Single().InternalID!;

        await Granted(other.Ask("CartelChatRequestJoin", [Typed("")], u: [cartel]));
        // The 1 accepts the request, while a 0 would turn it down. Accepting does not make the
        // player a member yet: it puts a post in his box, which is why his CartelUID is still null
        // on the next line and is set after AcceptPost.
        await Granted(leader.Ask("CartelActionRequest", i: [1], u: [await RequestIn(leader)]));
        Assert.Null(other.Profile.CartelUID);
        await AcceptPost(other, MetaMessageType.MsgTypeCartelJoinAccept);
        Assert.Equal(cartel, other.Profile.CartelUID!);
        // The order counts here: the leader comes first and the newcomer second, and the index [1]
        // below relies on it.
        Assert.Equal([(leader.PublicId, Leader), (other.PublicId, Member)], await MembersOf(cartel, leader));

        await ChangeRank(leader, other, Elder);
        Assert.Equal(Elder, (await MembersOf(cartel, leader))[1].Rank);
        await ChangeRank(leader, other, Banished);
        // The rank was changed by a request of the leader, so the other client sends a harmless
        // one of its own before its Profile is looked at.
        await other.Ask("Time");
        Assert.Null(other.Profile.CartelUID);
        Assert.Single(await MembersOf(cartel, leader));
    }

    [Fact]
    public async Task A_member_whose_duel_is_settled_long_after_he_left_has_been_away_all_the_same()
    {
        // The founder is the one who goes away. He is alone in his cartel, so the list of members
        // read at the end has one entry, and the opponent belongs to no cartel.
        var (leader, other) = (await Founder("Herons", Open), await NewPlayer());
        var (gone, opponent) = (new Duellist(leader), new Duellist(other));
        await Granted(gone.Find());
        await Granted(opponent.Find());
        await Granted(gone.Watch());
        await Granted(gone.StartMatch());
        // Read after the last request of the player who goes and before the clock moves, so the
        // member's LastActive can be compared with it exactly.
        var left = WallClock.UtcNow;
        // For two minutes the opponent goes on watching while the other is silent. These minutes
        // must not be counted as activity of the one who has left.
        for (var minutes = 0; minutes < 2; minutes++)
        {
            Clock.Advance(TimeSpan.FromMinutes(1));
            await Granted(opponent.Watch());
        }
        // Now neither of them asks anything for a day. The opponent's question about the members
        // comes after it, and the answer must still give the moment of leaving, not that of the
        // duel's end or of the question.
        Clock.Advance(TimeSpan.FromDays(1));

        var answer = await other.Ask("CartelMembers", u: [leader.Profile.CartelUID!]);

        var member = answer.Only(ResponseCartelMembers).Required<MetaCartelMember[]>("Members").Single();
        Assert.Equal(left, member.LastActive!.Time);
    }

    [Fact]
    public async Task Cartels_are_closed_to_those_below_their_level()
    {
        var leader = await Founder("Herons", Open);
        // The cartel is founded while the new minimum level is not yet written, so there is one to
        // join. The server is then stopped before its constants are replaced, and the next request
        // runs under them.
        string herons = leader.Profile.CartelUID!;
        Server.Stop();
        Server.Write("constants.json", """{ "cartelMinHeroLevel": 2 }""");
        // A cartel costs 100, as Founder shows by going from 250 to 150. The novice can pay, so
        // his level is what stands in the way of founding, and the XP lets him rise later.
        var novice = await NewPlayer("", "commodityCash:100", "commodityXP:100");

        await IsDeclined(novice.Ask("CreateCartel3", [Typed("Magpies"), Typed("Motto")], [0, Open, 0, 0]));
        await IsDeclined(novice.Ask("JoinCartel", u: [herons]));
        // Nothing but the level changes between the declined JoinCartel and the granted one, which
        // shows that the level was the reason.
        await Granted(novice.Ask("LevelUp", [], [0, 1], [novice.Card("heroHero_1_1").IID!]));
        await Granted(novice.Ask("JoinCartel", u: [herons]));
    }

    [Fact]
    public async Task A_founder_is_told_that_not_everybody_can_read_the_name()
    {
        // Has more than the price of 100, and the motto and numbers are ones that other tests
        // found cartels with, so the name is left as the reason to decline.
        var founder = await NewPlayer("", "commodityCash:500");

        await IsDeclined(founder.Ask("CreateCartel3", [Typed("\uF8FFs"), Typed("Motto")], [0, 0, 0, 0])); // only Macs have it
    }

    [Fact]
    public async Task A_cartel_without_a_price_is_founded_for_nothing()
    {
        // Written before this test makes its first player, so no Stop is needed. An empty price
        // must be read as no price rather than as an error, and the founder below is given no cash
        // at all.
        Server.Write("constants.json", """{ "cartelCostToCreate2": "" }""");
        var founder = await NewPlayer();

        await Granted(founder.Ask("CreateCartel3", [Typed("Herons"), Typed("Motto")], [0, Open, 0, 0]));
    }

    [Fact]
    public async Task A_cartel_in_older_saves_is_found_by_its_name()
    {
        var founder = await Founder("Ворон", Open);
        Server.Stop();
        // Puts the plain lower-case name into the saved column, marked as version 9. Names are
        // compared by their look elsewhere in these tests, so the stored form has to be brought in
        // line with what a search looks for. The server must be stopped while its data is changed.
        OlderSaves.Restore(Server.Options.DataFolder, version: 9, "UPDATE cartels SET folded_name = 'ворон'");

        var found = (await founder.Ask("CartelSearch2", [Typed("ВОРОН")], [20])).Only(ResponseCartelOverview);

        Assert.Single(found.Required<List<MetaCartel>>("Cartels"));
    }

    [Fact]
    public async Task A_cartel_may_keep_what_was_allowed_when_it_was_founded()
    {
        // Founded with the motto "Motto" of five letters and 0 trophies, both of which break the
        // limits written next: two letters at most, and 100 to 300 trophies.
        var leader = await Founder("Herons", Open);
        Server.Stop();
        Server.Write(
            "constants.json",
            """{ "cartelCreateMinPlayerTrophy": 100, "cartelCreateMaxPlayerTrophy": 300, "cartelMaxMottoLength": 2 }"""
        );
        // Passes the motto and the trophies through and keeps the rest fixed, so the calls below
        // differ in these two values alone.
        Task<RawClient.Answer> Save(string motto, int trophies) =>
            leader.Ask("ChangeCartelDetails3", [Typed(motto)], [0, InviteOnly, trophies, 0]);

        await Granted(leader.LogIn());
        // Both values break the new limits but are the ones already saved, so they pass, although
        // the access changes from Open to InviteOnly in the same request.
        await Granted(Save("Motto", 0));
        // Moves both values inside the limits. From here on the old ones are no longer what the
        // cartel has, so the exception ends: 0 trophies is refused, and "Motto" is unreadable
        // again with its five letters against two.
        await Granted(Save("Mo", 100));
        await IsRefused(Save("Mo", 0));
        Assert.Equal("GracefulFail:UnreadableText", (await Save("Motto", 100)).Error);
        // A new cartel has no earlier values to keep. The name and the motto fit and the player
        // can pay 100, so the 0 trophies, below the minimum of 100, are what is refused.
        await IsRefused(
            (await NewPlayer("", "commodityCash:100")).Ask("CreateCartel3", [Typed("New"), Typed("Mo")], [0, 0, 0, 0])
        );
    }

    /// <summary>Whatever is refused must not change anybody, so one world serves for all.</summary>
    [Fact]
    public async Task Nobody_can_do_what_his_place_does_not_allow()
    {
        var leader = await Founder("Herons", Open);
        // The space and the two letters i in this name are needed by the look-alikes in the table:
        // doubled and unbreakable spaces, dotted i, and l written for I.
        var rival = await Founder("Mag pies", InviteOnly);
        var (deputy, elder, member) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        // The rich one can pay the price of 100, so his attempts at founding fail for the reason
        // noted in the row and not for want of cash. The poor one is given nothing.
        var (poor, rich) = (await NewPlayer(), await NewPlayer("", "commodityCash:500"));
        string herons = leader.Profile.CartelUID!;
        string magpies = rival.Profile.CartelUID!;
        // Must happen while the cartel is still open, because JoinCartel is declined once the
        // access is InviteOnly.
        foreach (var joining in (RawClient[])[deputy, elder, member])
            await Granted(joining.Ask("JoinCartel", u: [herons]));
        await ChangeRank(leader, deputy, Elder);
        await ChangeRank(leader, deputy, CoLeader);
        await ChangeRank(leader, elder, Elder);
        // From now on it takes trophies and a request, which one player has made before he became poor.
        await Granted(leader.Ask("ChangeCartelDetails3", [Typed("Motto")], [0, InviteOnly, 0, 0]));
        // Made while 0 trophies are enough. After the next line the same request would fail, as
        // the rich player's does in the table, so these two cannot change places.
        await Granted(poor.Ask("CartelChatRequestJoin", [Typed("")], u: [herons]));
        await Granted(leader.Ask("ChangeCartelDetails3", [Typed("Motto")], [0, InviteOnly, 500, 0]));
        // The ID of the poor player's request, kept for the rows in which outsiders and simple
        // members try to accept it.
        var message = await RequestIn(leader);
        // The position in this array is the number that a failing row prints as the player, and
        // World goes through the same array.
        RawClient[] everybody = [leader, rival, deputy, elder, member, poor, rich];
        // Taken once, when everything has been set up. The table below asks for memberships while
        // it is built, and those questions must leave the world as it is, too.
        var before = await World();

        (RawClient Who, string Type, string[] Texts, int[] Numbers, string Id)[] requests =
        [
            (poor, "CreateCartel3", ["New", "Motto"], [0, 0, 0, 0], ""), // can't pay
            (rich, "CreateCartel3", ["HERONS", "Motto"], [0, 0, 0, 0], ""), // the name is taken
            (rich, "CreateCartel3", ["Her\u200Dons", "Motto"], [0, 0, 0, 0], ""), // looks the same, as do the next ten
            (rich, "CreateCartel3", ["\uFF28erons", "Motto"], [0, 0, 0, 0], ""), // a wide letter
            (rich, "CreateCartel3", ["Mag pi\u0307es", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["MAG PI\u0307ES", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["Her\u034Fons", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["Herons\uFE0F", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["Her\u180Bons", "Motto"], [0, 0, 0, 0], ""), // a mark that is never drawn
            (rich, "CreateCartel3", ["Mag ples", "Motto"], [0, 0, 0, 0], ""), // for "Mag pIes"
            (rich, "CreateCartel3", ["H\u0435rons", "Motto"], [0, 0, 0, 0], ""), // a Cyrillic letter
            (rich, "CreateCartel3", ["Mag  pies", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["Mag\u00A0pies", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["\u202Eabc", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["Far too long", "Motto"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["New", "a\nb"], [0, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["New", "Motto"], [2, 0, 0, 0], ""), // there is no third colour
            (rich, "CreateCartel3", ["New", "Motto"], [1 << 30, 0, 0, 0], ""),
            (rich, "CreateCartel3", ["New", "Motto"], [0, 2, 0, 0], ""),
            (rich, "CreateCartel3", ["New", "Motto"], [0, 0, 1001, 0], ""),
            (leader, "CreateCartel3", ["New", "Motto"], [0, 0, 0, 0], ""), // has one
            (rich, "JoinCartel", [], [], magpies), // by invitation only
            (rich, "JoinCartel", [], [], "Nowhere"),
            (member, "CartelChatRequestJoin", [""], [], magpies),
            (rich, "CartelChatRequestJoin", [""], [], herons), // too few trophies
            (rich, "CartelActionRequest", [], [1], message),
            (member, "CartelActionRequest", [], [1], message),
            (rich, "CartelInviteMember", [""], [], poor.PublicId),
            (elder, "CartelInviteMember", [""], [], poor.PublicId),
            (leader, "CartelInviteMember", [""], [], member.PublicId),
            (rich, "ChangeCartelDetails3", ["Mine"], [0, InviteOnly, 500, 0], ""),
            (member, "ChangeCartelDetails3", ["Motto"], [1, InviteOnly, 500, 0], ""),
            (deputy, "ChangeCartelDetails3", ["Mine"], [0, InviteOnly, 500, 0], ""), // may change all but the motto
            (rich, "ChangeCartelMemberRank", [], [4], await MembershipOf(member)),
            (rival, "ChangeCartelMemberRank", [], [4], await MembershipOf(member)),
            (member, "ChangeCartelMemberRank", [], [4], await MembershipOf(leader)),
            (elder, "ChangeCartelMemberRank", [], [2], await MembershipOf(member)),
            (elder, "ChangeCartelMemberRank", [], [4], await MembershipOf(deputy)),
            (deputy, "ChangeCartelMemberRank", [], [1], await MembershipOf(leader)),
            (deputy, "ChangeCartelMemberRank", [], [0], await MembershipOf(deputy)),
            (deputy, "ChangeCartelMemberRank", [], [0], await MembershipOf(member)), // can't give more than he has
            (leader, "ChangeCartelMemberRank", [], [4], await MembershipOf(leader)),
        ];
        // The rows run one after another in the same world, so a request that got through would
        // spoil those after it. Checking after each of them makes the first culprit the one that
        // is reported.
        foreach (var (who, type, texts, numbers, id) in requests)
        {
            // Texts travel encoded, so they are converted here and the table can stay readable.
            // Rows without an ID send an empty one.
            var answer = await who.Ask(type, Array.ConvertAll(texts, Typed), numbers, [id]);

            var what =
                $"{type} {string.Join(' ', texts)} {string.Join(' ', numbers)} by player {Array.IndexOf(everybody, who)}";
            // Any error will do, since the rows fail for different reasons. The label with type,
            // texts, numbers and player tells which row it was.
            Assert.True(answer.Error != null, what);
            Assert.True(before == await World(), $"{what} changes something");
        }

        // Joins what can be seen of all players and both cartels into one string, so that a single
        // comparison finds a change in anybody's state, post, cartel data or list of members.
        async Task<string> World()
        {
            var parts = new List<string>();
            // Keeps the piece after the first "I" mark, so the front of the answer does not take
            // part in the comparison. If the mark were missing, the index [1] would throw instead
            // of comparing nothing.
            foreach (var player in everybody)
                parts.Add(await StateOf(player) + (await player.Ask("PostBoxNumQ")).Text.Split("\"I\"")[1]);
            foreach (var cartel in (string[])[herons, magpies])
            {
                // The leader asks about the rival's cartel as well. Again the answer is cut at a
                // known word, and a missing word throws.
                parts.Add((await leader.Ask("CartelDataQ", u: [cartel])).Text.Split("CartelData")[1]);
                parts.Add((await leader.Ask("CartelMembers", u: [cartel])).Text.Split("Members\":[")[1]);
            }
            return string.Join('\n', parts);
        }
    }

    [Fact]
    public async Task A_cartel_outlives_its_leader_but_not_its_last_member()
    {
        var leader = await Founder("Herons", Open);
        string cartel = leader.Profile.CartelUID!;
        var (first, second) = (await NewPlayer(), await NewPlayer());
        // The order of joining decides the rest: the first to join becomes leader when the founder
        // leaves, and the second stays a member.
        await Granted(first.Ask("JoinCartel", u: [cartel]));
        await Granted(second.Ask("JoinCartel", u: [cartel]));

        await Granted(leader.Ask("LeaveCartel"));

        // Asked by the founder, who is outside by now, so the list of members is open to
        // strangers.
        Assert.Equal([(first.PublicId, Leader), (second.PublicId, Member)], await MembersOf(cartel, leader));
        // The member leaves before the new leader does, so the last to go is a leader with nobody
        // to follow him. After that no cartel is found.
        await Granted(second.Ask("LeaveCartel"));
        await Granted(first.Ask("LeaveCartel"));
        Assert.Empty(
            (await leader.Ask("RandomCartels", i: [20])).Only(ResponseCartelOverview).Required<MetaCartel[]>("Cartels")
        );
        // The name must be free again, or this would fail as a taken one. The founder had 250 and
        // paid 100, so the 150 left cover a second founding.
        await Granted(leader.Ask("CreateCartel3", [Typed("Herons"), Typed("Motto")], [0, Open, 0, 0]));
    }

    [Fact]
    public async Task An_answer_takes_the_place_of_the_same_cartels_earlier_one()
    {
        var leader = await Founder("Herons", InviteOnly);
        var player = await NewPlayer();
        // Denied, accepted, denied. The player never acts on the post that accepts him, so he
        // stays outside and can ask again.
        foreach (var isAccepted in (int[])[0, 1, 0])
        {
            // A second request right after the first is turned down as too fast, so two seconds
            // pass before each.
            Clock.Advance(TimeSpan.FromSeconds(2));
            await Granted(player.Ask("CartelChatRequestJoin", [Typed("")], u: [leader.Profile.CartelUID!]));
            // RequestIn expects exactly one open request, which works in each round because the
            // answered one has gone from the cartel's chat.
            await Granted(leader.Ask("CartelActionRequest", i: [isAccepted], u: [await RequestIn(leader)]));
        }

        // Three answers were sent and one post is left. It must be the last of them, so the
        // accepting one cannot be used any more after the later denial.
        var post = Assert.Single((await player.Ask("PostBox")).Only(ResponseMessages).Payload<List<MetaMessage>>());

        Assert.Equal(MetaMessageType.MsgTypeCartelJoinDeny, post.MsgType);
    }

    [Fact]
    public async Task An_invitation_comes_once_and_is_void_after_two_weeks_or_for_a_full_cartel()
    {
        var leader = await Founder("Herons", Open);
        var (guest, latecomer) = (await NewPlayer(), await NewPlayer());
        Task<RawClient.Answer> Invite(RawClient player) =>
            leader.Ask("CartelInviteMember", [Typed("")], u: [player.PublicId]);
        await Granted(Invite(latecomer));
        // One day more than the two weeks. The post can still be found in the box, but acting on
        // it is declined.
        Clock.Advance(TimeSpan.FromDays(15));
        await IsDeclined(
            latecomer.Ask("ActionPost", u: [await PostOf(latecomer, MetaMessageType.MsgTypeCartelInvite)])
        );

        await Granted(Invite(guest));
        // The same cartel asks the same player again while the first invitation is open.
        await IsDeclined(Invite(guest));
        // The founder and these eight make nine members, which fills the cartel. The guest's
        // invitation is still fresh, so the want of room is what makes it fail below.
        for (var i = 0; i < 8; i++)
            await Granted((await NewPlayer()).Ask("JoinCartel", u: [leader.Profile.CartelUID!]));

        var post = await PostOf(guest, MetaMessageType.MsgTypeCartelInvite);

        await IsDeclined(guest.Ask("ActionPost", u: [post]));
        Assert.Null(guest.Profile.CartelUID);
    }

    [Fact]
    public async Task Whoever_joins_by_himself_keeps_no_invitation_from_his_own_cartel()
    {
        var (leader, guest) = (await Founder("Herons", Open), await NewPlayer());
        await Granted(leader.Ask("CartelInviteMember", [Typed("")], u: [guest.PublicId]));

        await Granted(guest.Ask("JoinCartel", u: [leader.Profile.CartelUID!]));

        // The box must be quite empty: the invitation that joining has made pointless is gone
        // without the guest touching it.
        Assert.Empty((await guest.Ask("PostBox")).Only(ResponseMessages).Payload<List<MetaMessage>>());
    }

    [Fact]
    public async Task A_player_who_does_not_want_to_join_is_left_in_peace()
    {
        // Lives at another place than those who invite him. The chat tests show that neighbours
        // are let through where strangers are held back, so the place matters for the limits
        // below.
        var guest = await NewPlayerAt(2);
        var leader = await Founder("Herons", Open);
        await Granted(Invite(leader));
        await Granted(guest.Ask("DismissPost", u: [await PostOf(guest, MetaMessageType.MsgTypeCartelInvite)]));
        // Dismissing the post does not clear the way for another one. The cartel has to wait as if
        // the invitation were still lying there.
        Assert.Equal("GracefulFail:AlreadyInvited", (await Invite(leader)).Error);

        // Runs for 1 to 4, so with the first leader five cartels have invited the guest. The
        // friend's is the sixth and comes too often.
        for (var i = 1; i < 5; i++)
            await Granted(Invite(await Founder($"Crows {i}", Open)));
        var friend = await Founder("Rooks", Open);
        Assert.Equal("GracefulFail:InvitedTooOften", (await Invite(friend)).Error);
        // Once the guest has written to the friend himself, the friend's invitation passes
        // although the limit is reached.
        await Granted(
            guest.Ask("PrivateChatDirectPM", [Typed("TX_CHATMESSAGE_Player"), Typed("hi")], u: [friend.PublicId])
        );
        await Granted(Invite(friend));

        // After more than two weeks the first leader may ask again. This is also his first
        // invitation in the count that follows.
        Clock.Advance(TimeSpan.FromDays(15));
        await Granted(Invite(leader));
        // Nineteen more players make twenty invitations from this leader, and the twenty-first is
        // one too many. Each goes to somebody new, so AlreadyInvited cannot get in the way.
        for (var i = 1; i < 20; i++)
            await Granted(leader.Ask("CartelInviteMember", [Typed("")], u: [(await NewPlayer()).PublicId]));
        var another = await NewPlayer();
        Assert.Equal(
            "GracefulFail:TooManyInvitations",
            (await leader.Ask("CartelInviteMember", [Typed("")], u: [another.PublicId])).Error
        );

        Task<RawClient.Answer> Invite(RawClient from) =>
            from.Ask("CartelInviteMember", [Typed("")], u: [guest.PublicId]);
    }

    [Fact]
    public async Task Whoever_is_banned_from_the_chats_neither_names_anything_nor_invites()
    {
        var (staff, other) = (await NewPlayer(), await NewPlayer());
        // Gives the role with which the BanProfile requests below are granted. The operator's
        // command works on the data folder and not through a request.
        await Operator.Run(["role", staff.Profile.AdminID!, "5082"], Server.Options.DataFolder);
        // The leader founds his cartel before the ban, since he could not do so afterwards. The
        // outsider has exactly the price of 100, so it is the ban that keeps him from founding.
        var (leader, outsider) = (await Founder("Herons", Open), await NewPlayer("", "commodityCash:100"));
        foreach (var banned in (RawClient[])[leader, outsider])
            await Granted(staff.Ask("BanProfile", [], [1, 2], [banned.PublicId]));

        // The four requests are sent in this order while the array is filled, and each must fail
        // for the ban itself and not for some other reason.
        foreach (
            var answer in new[]
            {
                await leader.Ask("ProfileRename", [Typed("Insult")]),
                await leader.Ask("ChangeCartelDetails3", [Typed("Insult")], [0, Open, 0, 0]),
                await leader.Ask("CartelInviteMember", [Typed("")], u: [other.PublicId]),
                await outsider.Ask("CreateCartel3", [Typed("Insult"), Typed("Motto")], [0, Open, 0, 0]),
            }
        )
            Assert.Equal("GracefulFail:ChatBanned", answer.Error);
        // A banned leader may still change the access, because the motto he sends is the one the
        // cartel already has. What is forbidden is new text.
        await Granted(leader.Ask("ChangeCartelDetails3", [Typed("Motto")], [0, InviteOnly, 0, 0]));
    }

    [Fact]
    public async Task Whoever_was_thrown_out_stays_out_until_he_is_asked_in_or_two_weeks_have_passed()
    {
        var leader = await Founder("Herons", Open);
        var other = await NewPlayer();
        Task<RawClient.Answer> Join() => other.Ask("JoinCartel", u: [leader.Profile.CartelUID!]);
        await Granted(Join());
        await ChangeRank(leader, other, Banished);
        Assert.Equal("GracefulFail:ThrownOut", (await Join()).Error);

        // An invitation outweighs having been thrown out, without any time passing.
        await Granted(leader.Ask("CartelInviteMember", [Typed("")], u: [other.PublicId]));
        await AcceptPost(other, MetaMessageType.MsgTypeCartelInvite);

        Assert.Equal(leader.Profile.CartelUID, other.Profile.CartelUID);
        // Thrown out a second time, now to see that time alone is enough: fifteen days later he
        // joins without an invitation.
        await ChangeRank(leader, other, Banished);
        Clock.Advance(TimeSpan.FromDays(15));
        await Granted(Join());

        // He is thrown out while the clock stands 400 days ahead, and then it goes back. That
        // moment now lies far in the future and must not keep him out until it comes.
        Clock.Jump(TimeSpan.FromDays(400));
        await ChangeRank(leader, other, Banished);
        Clock.Jump(TimeSpan.FromDays(-400));
        await Granted(Join());
        Errors.Clear(); // it says that the clock has jumped
    }

    [Fact]
    public async Task Nobody_joins_cartels_without_end()
    {
        // Lowered so that two rounds reach the limit, and set before the first player of this test
        // is made.
        Server.Options.Limits.CartelsJoinedADay = 2;
        var (leader, other) = (await Founder("Herons", Open), await NewPlayer());
        Task<RawClient.Answer> Join() => other.Ask("JoinCartel", u: [leader.Profile.CartelUID!]);
        // Leaving does not give a join back: after two rounds he is in no cartel, and yet the
        // third join is one too many. A day later he may join again.
        for (var i = 0; i < 2; i++)
        {
            await Granted(Join());
            await Granted(other.Ask("LeaveCartel"));
        }

        Assert.Equal("GracefulFail:JoinedTooOften", (await Join()).Error);

        Clock.Advance(TimeSpan.FromDays(1));
        await Granted(Join());
    }

    /// <summary>
    /// Player-written text travels in this encoded form, so names, mottos and messages pass through
    /// here before they are sent.
    /// </summary>
    static string Typed(string text) => MetaUTF8String.Encode(text);

    /// <summary>
    /// Takes the member by the ID of his membership, not of his profile, so he must be in a cartel
    /// at this moment. Any error fails the test here, which is why the forbidden changes are sent
    /// with Ask directly.
    /// </summary>
    static async Task ChangeRank(RawClient by, RawClient of, MetaCartelRank rank) =>
        Assert.Null((await by.Ask("ChangeCartelMemberRank", i: [(int)rank], u: [await MembershipOf(of)])).Error);

    /// <summary>
    /// The question carries no ID: it tells the asking player's own membership, so it has to be
    /// sent by the one whose ID is wanted.
    /// </summary>
    static async Task<string> MembershipOf(RawClient player) =>
        (await player.Ask("CartelMemberQ")).Result.Payload<MetaCartelMember>().InternalID!;

    /// <summary>
    /// Keeps the server's order, which the tests compare. The player who asks need not belong to
    /// the cartel.
    /// </summary>
    static async Task<(string, MetaCartelRank Rank)[]> MembersOf(string cartel, RawClient asking) =>
        [
            .. (await asking.Ask("CartelMembers", u: [cartel]))
                .Only(ResponseCartelMembers)
                .Required<MetaCartelMember[]>("Members")
                .Select(static member => ((string)member.ProfileID!, member.Rank)),
        ];

    /// <summary>The message by which somebody asks to join that player's cartel.</summary>
    static async Task<string> RequestIn(RawClient member) =>
        (await member.Ask("CartelChatGetAllQ", [""], [50]))
            .Result.Payload<MetaChatMessageAll>()
            .Messages.Single(static line => line.MsgType == MetaChatType.CartelJoinRequest)
            .InternalID!;

    /// <summary>
    /// Fails if the box holds no post of that type or more than one, so a test cannot act on the
    /// wrong one.
    /// </summary>
    static async Task<string> PostOf(RawClient player, MetaMessageType type) =>
        (await player.Ask("PostBox"))
            .Only(ResponseMessages)
            .Payload<List<MetaMessage>>()
            .Single(post => post.MsgType == type)
            .InternalID!;

    static async Task AcceptPost(RawClient player, MetaMessageType type) =>
        Assert.Null((await player.Ask("ActionPost", u: [await PostOf(player, type)])).Error);

    /// <summary>
    /// Gives 250 and expects 150 afterwards, so each founding also checks that the price of 100 was
    /// taken once. Tests that need a dearer or cheaper cartel must not found it through here. The
    /// motto is "Motto", which later requests repeat when they mean to leave it unchanged.
    /// </summary>
    async Task<RawClient> Founder(string name, int access)
    {
        var founder = await NewPlayer("", "commodityCash:250");
        Assert.Null((await founder.Ask("CreateCartel3", [Typed(name), Typed("Motto")], [0, access, 0, 0])).Error);
        Assert.Equal(150, founder.Amount("commodityCash"));
        return founder;
    }
}
