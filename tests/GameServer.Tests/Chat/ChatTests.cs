/*
 * Checks what players can write to each other and read: in the global chat, in private rooms and
 * groups, and in a cartel's chat. Put and Direct send lines, while Global, Cartel, Rooms and
 * Private fetch what a player gets to see, and the tests compare the two. Lines come newest first.
 * A player who writes twice without time between is turned away as too fast, so most tests let two
 * seconds pass on Clock, within Put or by hand, to reach the rule they are about.
 */
namespace Vaskel.GameServer.Tests;

public class ChatTests : ServerTest
{
    /// <summary>
    /// The key that goes before free text. Other keys take the name of a card instead, so the same
    /// words can be right under one key and refused under another.
    /// </summary>
    const string Typed = "TX_CHATMESSAGE_Player";
    const string Unreadable = "GracefulFail:UnreadableText";

    [Fact]
    public async Task A_line_reaches_everybody_once_with_what_the_server_knows_of_its_sender()
    {
        // The XP is given so that the line has a number to show which the writer did not send
        // himself. The name comes from the renaming below in the same way.
        var (writer, reader) = (await NewPlayer(gifts: "commodityXP:70"), await NewPlayer());
        await writer.Ask("ProfileRename", [MetaUTF8String.Encode("Ånna 李")]);
        await Granted(Put(writer, "<b>1st</b>"));
        await Granted(Put(writer, "second"));

        var chat = await Global(reader);

        // Newest first, and the markup comes back letter for letter, neither stripped nor escaped.
        Assert.Equal(["second", "<b>1st</b>"], chat.Messages.Select(static line => line.Slot(1)));
        var line = chat.Messages[0];
        Assert.Equal((writer.PublicId, "Ånna 李", 70), (line.ProfileID!.ID, line.Name!.text, line.XP));
        Assert.Equal((MetaChatType.NewGlobal, MetaCartelRank.Unknown), (line.MsgType, line.Rank));
        // The whole answer is written out and searched, so the writer's internal ID may not turn
        // up in any field. Readers know him by his PublicId.
        Assert.DoesNotContain(writer.ProfileId, Wire.Write(chat));
        // A reader who sends the hash he already has gets an empty one back when there is nothing
        // new. After another line the same old hash brings the whole chat again, three lines and
        // not just the third.
        Assert.Equal("", (await Global(reader, chat.Hash)).Hash);
        await Granted(Put(reader, "third"));
        Assert.Equal(3, (await Global(reader, chat.Hash)).Messages.Count);
    }

    [Fact]
    public async Task A_line_stays_newer_than_those_before_it_when_the_clock_is_set_back()
    {
        var player = await NewPlayer();
        await Granted(Put(player, "first"));
        // Put moves the clock on by two seconds, so the second line is written three seconds
        // before the first by the clock. It must still pass as not too fast and get a later time,
        // or it would be sorted below the first.
        Clock.Jump(TimeSpan.FromSeconds(-5));
        await Granted(Put(player, "second"));

        var lines = (await Global(player)).Messages;

        Assert.Equal("second", lines[0].Slot(1));
        Assert.True(lines[0].TimeStamp!.Time > lines[1].TimeStamp!.Time);
    }

    /// <summary>
    /// A null error means that the text is taken. With their spaces "eleven lett" has 11 characters
    /// and passes, while "twelve letters" has 14 and does not. The invisible characters show that a
    /// text must have something to see and not just be non-empty.
    /// </summary>
    [Theory]
    [InlineData(Typed, "", Unreadable)]
    [InlineData(Typed, "\u200B\u3164", Unreadable)] // nobody sees these
    [InlineData(Typed, "broken \uFFFD", Unreadable)]
    [InlineData(Typed, "a line\nand another", Unreadable)]
    [InlineData(Typed, "twelve letters", Unreadable)]
    [InlineData("TX_GENERIC_OK", "hello", Refused)]
    [InlineData("TX_CARTELMESSAGE_Brag_PvP", "weaponRifle", Refused)] // is for the cartel
    [InlineData(Typed, "eleven lett", null)]
    public async Task Only_plain_text_of_a_fair_length_is_taken(string key, string text, string? error)
    {
        var player = await NewPlayer();

        var answer = await Put(player, text, key);

        // For a text that is taken the expected start is empty and fits any answer, so it is the
        // count on the next line that proves it arrived. For the others that count shows that
        // nothing was kept.
        Assert.StartsWith(error ?? "", answer.Error ?? "");
        Assert.Equal(error == null ? 1 : 0, (await Global(player)).Messages.Count);
    }

    [Fact]
    public async Task Whoever_writes_too_fast_or_is_banned_is_told_so()
    {
        var (staff, player) = (await NewPlayer(), await NewPlayer());
        // Gives the role that lets BanProfile be granted below.
        await Operator.Run(["role", staff.Profile.AdminID!, "5082"], Server.Options.DataFolder);
        await Granted(Put(player, "one"));

        // Sent without moving the clock, right after "one".
        Assert.Equal("GracefulFail:ChatTooFast", (await Put(player, "two", wait: false)).Error);
        await Granted(staff.Ask("BanProfile", [], [1, 2], [player.PublicId]));
        // This Put waits its two seconds, so haste is ruled out and the ban is the reason.
        Assert.Equal("GracefulFail:ChatBanned", (await Put(player, "three")).Error);

        // Two days are enough for this ban to end by itself, without anybody lifting it.
        Clock.Advance(TimeSpan.FromDays(2));
        await Granted(Put(player, "four"));
    }

    [Fact]
    public async Task Nobody_talks_everybody_else_out_of_the_global_chat()
    {
        var (talker, other, reader) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        await Granted(Put(other, "hello"));
        var said = 0;
        // Sixty tries at two seconds each last two minutes. Haste is no hindrance at that pace, so
        // what stops the talker is a limit on how much one player says.
        for (var tries = 0; tries < 60; tries++)
            said += (await Put(talker, "I")).Error == null ? 1 : 0;

        // With at most 30 lines of his, the older "hello" still fits into the 50 that Global asks
        // for, where it is the last and oldest.
        Assert.InRange(said, 20, 30);
        Assert.Equal("hello", (await Global(reader)).Messages[^1].Slot(1));

        // A minute of silence gives the talker room to speak again, so the limit looks back over a
        // stretch of time and is no lasting ban.
        Clock.Advance(TimeSpan.FromMinutes(1));
        await Granted(Put(talker, "again"));
    }

    [Fact]
    public async Task Nobody_washes_the_global_chat_away_with_many_profiles()
    {
        // The one whose line must survive lives at another place than the talkers, who are all
        // made at the usual one.
        var (reader, other) = (await NewPlayer(), await NewPlayerAt(2));
        await Granted(Put(other, "hello"));
        Server.Stop(); // the next request starts it again
        // Four profiles with 20 lines each stay within what a single player may say, so every line
        // is granted. Together they are 80, more than the 50 that a reader asks for.
        for (var profiles = 0; profiles < 4; profiles++)
        {
            var talker = await NewPlayer();
            for (var lines = 0; lines < 20; lines++)
                await Granted(Put(talker, "I"));
        }

        var chat = (await Global(reader)).Messages;

        // The answer is full, and its oldest line is still "hello" although 80 newer ones exist.
        // So the lines are not simply the latest 50: those from one place have to leave room for
        // others.
        Assert.Equal(50, chat.Count);
        Assert.Equal("hello", chat[^1].Slot(1));
    }

    [Fact]
    public async Task Who_is_muted_takes_no_place_among_the_lines_that_a_player_gets()
    {
        var (talker, other, reader) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        await Granted(Put(other, "hello"));
        // Three lines from the talker lie above "hello", more than the two that the reader asks
        // for below.
        for (var lines = 0; lines < 3; lines++)
            await Granted(Put(talker, "I"));
        await Granted(reader.Ask("ChatUpdateMutes", [""], [1], [talker.PublicId]));

        // Muted lines must be left out before the two are counted. Counted first, they would use
        // up both places and the answer would be empty.
        var chat = (await reader.Ask("ChatGetAllQ", [""], [2], ["global"])).Result.Payload<MetaChatMessageAll>();

        Assert.Equal("hello", Assert.Single(chat.Messages).Slot(1));
    }

    [Fact]
    public async Task Strangers_do_not_push_friends_out_of_the_list_of_chats()
    {
        // The player's place decides who counts below: the strangers come from the usual one, his
        // neighbours from his own.
        var player = await NewPlayerAt(2);
        // Five new chats from one place are let through, and the sixth, from yet another profile
        // there, comes too often.
        for (var strangers = 0; strangers < 5; strangers++)
            await Granted(Direct(await NewPlayer(), player, "hello"));
        Assert.Equal("GracefulFail:ChatNewTooOften", (await Direct(await NewPlayer(), player, "hello")).Error);
        // The limit belongs to the place the strangers write from, so somebody at a third place
        // still gets through.
        await Granted(Direct(await NewPlayerAt(3), player, "hello")); // somebody else lives there
        // Six, one more than strangers are allowed, so that it shows that neighbours are not
        // counted.
        for (var neighbours = 0; neighbours < 6; neighbours++)
            await Granted(Direct(await NewPlayerAt(2), player, "hello")); // as at a party or in a school
        // Made at the same place as the strangers, which has used up its share. Being in one
        // cartel with the player is what lets the friend write, so the cartel must be joined
        // first.
        var friend = await NewPlayer(gifts: "commodityCash:500");
        await Granted(friend.Ask("CreateCartel3", Line("A motto", "Herons"), [0, 0, 0, 0]));
        await Granted(player.Ask("JoinCartel", u: [friend.Profile.CartelUID!]));
        await Granted(Direct(friend, player, "hello")); // no stranger

        // Now the player himself opens chats: twenty in a day are granted, and the next is one too
        // many until a day has passed.
        for (var others = 0; others < 20; others++)
            await Granted(Write(await NewPlayer()));
        var last = await NewPlayer();
        Assert.Equal("GracefulFail:ChatNewTooMany", (await Write(last)).Error);
        Clock.Advance(TimeSpan.FromDays(1));
        await Granted(Write(last));

        Task<RawClient.Answer> Write(RawClient other)
        {
            // The same player writes each time, so without this the answer would be ChatTooFast
            // before the limit is reached.
            Clock.Advance(TimeSpan.FromSeconds(2));
            return Direct(player, other, "hello");
        }
    }

    [Fact]
    public async Task A_shout_is_news_for_everybody_and_leads_nowhere_but_to_the_web()
    {
        var (staff, player) = (await NewPlayer(), await NewPlayer());
        // Gives the role with which the second shout is granted. The first is refused in spite of
        // it, so the address is the reason.
        await Operator.Run(["role", staff.Profile.AdminID!, "6739"], Server.Options.DataFolder);

        await IsRefused(Shout("file:///etc/passwd"));
        await Granted(Shout("https://example.org/news"));

        // There is one post for two shouts, so the refused one left nothing behind. The four texts
        // keep their places, with the address as the last, Text(3).
        var news = Assert.Single(
            (await player.Ask("PostBox")).Only(MetaMessageResponseID.ResponseMessages).Payload<List<MetaMessage>>()
        );
        Assert.Equal((MetaMessage.InBoxGroup.News, "Snow in the valley"), (news.InboxGroup, news.Text(0)));
        Assert.Equal("https://example.org/news", news.Text(3));

        // The words are the same both times, and just the address changes from one shout to the
        // other.
        Task<RawClient.Answer> Shout(string address) =>
            staff.Ask(
                "ShoutEveryone",
                [.. new[] { "Snow in the valley", "Dress warmly.", "Read on", address }.Select(MetaUTF8String.Encode)]
            );
    }

    [Fact]
    public async Task Two_players_share_one_private_room_whoever_writes_first()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        await Granted(Direct(one, other, "hello"));
        // Kept from before the answer, so that its TimeStamp can be used to ask what has changed
        // since.
        var seen = await Rooms(other);
        // Needs no waiting, because the two lines have different writers and haste is judged for
        // each writer.
        await Granted(Direct(other, one, "hi"));

        var room = Assert.Single((await Rooms(one)).Rooms);
        // The room is told of again because a line came after seen.TimeStamp. With the newer time
        // stamp the list is empty further down, as nothing has happened since.
        var changed = await Rooms(other, seen.TimeStamp);

        // One began the room and is its owner, even though the last line is the other's.
        Assert.Equal((true, "hi", other.PublicId), (room.Owner, room.LastMessage!.text, room.LastSender!.ID));
        Assert.Equal(Assert.Single(seen.Rooms).InternalID, Assert.Single(changed.Rooms).InternalID);
        Assert.Empty((await Rooms(other, changed.TimeStamp)).Rooms);
        Assert.Equal(["hi", "hello"], (await Private(one, room)).Messages.Select(static line => line.Slot(1)));
        Clock.Advance(TimeSpan.FromSeconds(2));
        // A room is addressed by its type and the IDs of its members, here 0 for a room of two,
        // and not by its InternalID.
        await Granted(one.Ask("PrivateChatPutMsg", Line("bye"), [0], [.. room.UIDs.Select(static id => id.ID)]));
        Assert.Equal(3, (await Private(other, room)).Messages.Count);
    }

    [Fact]
    public async Task A_private_room_in_older_saves_is_still_there()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        await Granted(Direct(one, other, "hello"));
        // The saved data can be put back to an older form just while the server is stopped. The
        // next request then has to find the room in it.
        Server.Stop();
        OlderSaves.Restore(Server.Options.DataFolder);

        Clock.Advance(TimeSpan.FromSeconds(2));
        // Written by the other player, so the room must be found from his side as well. Otherwise
        // there would be a second room, and "hello" would be missing from the first.
        await Granted(Direct(other, one, "hi"));

        var room = Assert.Single((await Rooms(one)).Rooms);
        Assert.Equal(["hi", "hello"], (await Private(one, room)).Messages.Select(static line => line.Slot(1)));
    }

    [Fact]
    public async Task Whoever_wants_to_be_asked_gets_one_line_and_then_decides()
    {
        var (stranger, careful) = (await NewPlayer(), await NewPlayer());
        // With 2 a stranger's first line arrives but waits for approval; with 1, as other tests
        // show, no private messages come at all.
        await Granted(careful.Ask("PrivateChatSetPMStatus", null, [2]));
        await Granted(Direct(stranger, careful, "hello"));
        Clock.Advance(TimeSpan.FromSeconds(2));
        // Two seconds have passed, so it is the missing approval that holds this line back.
        Assert.Equal("GracefulFail:ChatNotApproved", (await Direct(stranger, careful, "hello?")).Error);

        var room = Assert.Single((await Rooms(careful)).Rooms);
        Assert.Equal((PrivateChatRoomStatus.WaitApproval, "hello"), (room.RoomStatus, room.LastMessage!.text));
        var approved = await ChangeRoom(careful, "PrivateChatApprove", room);
        // Granted without moving the clock again, so the line that was turned down does not count
        // as written. It was not kept either: the room holds "hello" and "hello!", two lines and
        // not three.
        await Granted(Direct(stranger, careful, "hello!"));

        Assert.Equal(PrivateChatRoomStatus.Enabled, Assert.Single(approved.Rooms).RoomStatus);
        Assert.Equal(2, (await Private(careful, room)).Messages.Count);
    }

    [Fact]
    public async Task Whoever_leaves_a_private_room_is_not_reached_there_until_he_writes_again()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        await Granted(Direct(one, other, "hello"));

        // The answer to leaving still names the room, as Disabled, so that the game can drop it. A
        // fresh list does not contain it any more.
        var room = Assert.Single((await ChangeRoom(other, "PrivateChatLeave", (await Rooms(other)).Rooms[0])).Rooms);

        Assert.Equal(PrivateChatRoomStatus.Disabled, room.RoomStatus);
        Assert.Empty((await Rooms(other)).Rooms);
        Clock.Advance(TimeSpan.FromSeconds(2));
        await IsDeclined(Direct(one, other, "still there?"));
        // By writing, the one who left opens the room again for both sides, and the other's next
        // line is granted at once.
        await Granted(Direct(other, one, "yes"));
        await Granted(Direct(one, other, "good"));
        Assert.Equal("good", Assert.Single((await Rooms(other)).Rooms).LastMessage!.text);
    }

    [Fact]
    public async Task A_group_hears_each_of_its_members_and_nobody_who_wants_no_messages_is_in_it()
    {
        var (one, other, third, closed) = (await NewPlayer(), await NewPlayer(), await NewPlayer(), await NewPlayer());
        var annoyed = await NewPlayer();
        // Has muted the founder, which must keep him out of the founder's groups just as wanting
        // no messages does for the next player.
        await Granted(annoyed.Ask("ChatUpdateMutes", [""], [1], [one.PublicId]));
        await Granted(closed.Ask("PrivateChatSetPMStatus", null, [1]));
        // Most groups here have the same name, so that they differ by their members alone.
        Task<RawClient.Answer> Begin(params RawClient[] members) => BeginAs("Herons", members);
        Task<RawClient.Answer> BeginAs(string name, params RawClient[] members) =>
            one.Ask(
                "PrivateChatCreateGroup",
                [MetaUTF8String.Encode(name)],
                u: [.. members.Select(static member => member.PublicId)]
            );
        // A group of nobody but its founder is refused.
        await IsRefused(Begin());
        Assert.Equal(Unreadable, (await BeginAs("\u202Esnoreh", other)).Error); // turns the text round
        // Both are left out, so nobody remains. In the next call the same two are dropped quietly,
        // because others are there to form a group with.
        await IsDeclined(Begin(closed, annoyed));
        // One player is named twice and must be in the group once, as the list of IDs below shows.
        await Granted(Begin(closed, annoyed, other, third, other));
        Clock.Advance(TimeSpan.FromSeconds(2));
        await Granted(Begin(other, third));
        Clock.Advance(TimeSpan.FromSeconds(2));
        // Repeats the request just before it, and that repetition is turned down. The two earlier
        // ones named different players and left two rooms, as the count below shows. Two seconds
        // have passed, so haste is not the reason.
        Assert.Equal("GracefulFail:ChatGroupExists", (await Begin(other, third)).Error);

        var rooms = (await Rooms(third)).Rooms;
        Assert.Equal(2, rooms.Select(static room => room.InternalID).Distinct().Count());
        var room = rooms[^1];
        // The founder comes first and the rest in the order they were named, with neither the
        // double nor the two who may not be in it.
        Assert.Equal([one.PublicId, other.PublicId, third.PublicId], room.UIDs.Select(static id => id.ID));
        Assert.Equal(("Herons", false), (room.Name!.text, room.Owner));
        await Granted(Write(third, "hi"));
        Assert.Equal("hi", (await Private(other, room)).Messages[0].Slot(1));
        // An outsider who knows the room's members gets an empty answer when he reads, but an
        // error when he writes.
        Assert.Empty((await Private(closed, room)).Messages);
        await IsDeclined(Write(closed, "let me in"));

        await ChangeRoom(other, "PrivateChatLeave", room);
        Clock.Advance(TimeSpan.FromSeconds(2));
        await Granted(Write(third, "he has gone"));
        // After leaving he sees nothing of the group, not even the "hi" he could read before,
        // while those who stay get the new line.
        Assert.Empty((await Private(other, room)).Messages);
        Assert.Equal("he has gone", (await Private(one, room)).Messages[0].Slot(1));

        // Takes the members from the room found above, so it can be called only after that. The 1
        // marks a group, in contrast to the 0 of a room of two.
        Task<RawClient.Answer> Write(RawClient member, string text) =>
            member.Ask("PrivateChatPutMsg", Line(text), [1], [.. room.UIDs.Select(static id => id.ID)]);
    }

    [Fact]
    public async Task A_player_begins_only_a_few_groups_a_day()
    {
        var player = await NewPlayer();
        // Each group has a new player, so ChatGroupExists cannot occur, and the sixth group of the
        // day is turned down for the number alone.
        for (var begun = 0; begun < 5; begun++)
            await Granted(Begin(await NewPlayer()));
        var late = await NewPlayer();

        Assert.Equal("GracefulFail:TooManyInvitations", (await Begin(late)).Error);
        Clock.Advance(TimeSpan.FromDays(1));
        await Granted(Begin(late));

        Task<RawClient.Answer> Begin(RawClient other)
        {
            // Keeps the founder from being too fast, so that the daily limit is what answers.
            Clock.Advance(TimeSpan.FromSeconds(2));
            return player.Ask("PrivateChatCreateGroup", [MetaUTF8String.Encode("Herons")], u: [other.PublicId]);
        }
    }

    [Fact]
    public async Task Who_wants_no_private_messages_neither_gets_nor_sends_any()
    {
        var (open, closed) = (await NewPlayer(), await NewPlayer());
        await Granted(closed.Ask("PrivateChatSetPMStatus", null, [1]));

        // Tried in both directions: opting out closes the way to him and also his own way to
        // others.
        await IsDeclined(Direct(open, closed, "hello"));
        await IsDeclined(Direct(closed, open, "hello"));

        Assert.Equal(PrivateChatStatus.OptOut, closed.Profile.PMStatus);
        Assert.Empty((await Rooms(closed)).Rooms);
    }

    [Fact]
    public async Task Mutes_are_kept_under_the_players_own_names_and_up_to_a_limit()
    {
        var player = await NewPlayer();
        var others = new[] { await NewPlayer(), await NewPlayer(), await NewPlayer() };
        // Gives the muted player a real name, so it can be told from the "Invented" one that the
        // request brings along.
        await others[0].Ask("ProfileRename", [MetaUTF8String.Encode("Real")]);

        await Granted(Mute(others[0], others[1]));
        // Two are muted already and the third is declined, so two is the most that fits here.
        await IsDeclined(Mute(others[2]));
        var before = player.Card("miscChatMute").GenericI;
        // The same request with the number 0 takes a player off the list, and it needs no name for
        // that.
        await Granted(player.Ask("ChatUpdateMutes", [], [0], [others[1].PublicId]));

        var card = player.Card("miscChatMute");
        // The declined third and the unmuted second are both absent. The name beside the remaining
        // ID is the one the server knows, not the one that was sent, and GenericI has grown with
        // the change.
        Assert.Equal([others[0].PublicId], card.GenericStringA!);
        Assert.Equal("Real", MetaUTF8String.Decode(Assert.Single(card.GenericStringA2!)).text);
        Assert.True(card.GenericI > before);

        // Sends one made-up name for each player, with their count as the number, and the
        // PublicIds in the same order.
        Task<RawClient.Answer> Mute(params RawClient[] who) =>
            player.Ask(
                "ChatUpdateMutes",
                [.. who.Select(static _ => MetaUTF8String.Encode("Invented"))],
                [who.Length],
                [.. who.Select(static other => other.PublicId)]
            );
    }

    [Fact]
    public async Task A_cartel_reads_its_news_and_those_who_answer_requests_read_them_too()
    {
        var (leader, member, guest) = (
            await NewPlayer(gifts: "commodityCash:500"),
            await NewPlayer(),
            await NewPlayer()
        );
        await Granted(leader.Ask("CreateCartel3", Line("A motto", "Herons"), [0, 0, 0, 0]));
        string cartel = leader.Profile.CartelUID!;
        await Granted(member.Ask("JoinCartel", u: [cartel]));
        // Closes the cartel after the member has joined and before the guest asks, so that there
        // is an open request for the leader to see.
        await Granted(leader.Ask("ChangeCartelDetails3", [MetaUTF8String.Encode("A motto")], [0, 1, 0, 0]));
        await Granted(guest.Ask("CartelChatRequestJoin", [MetaUTF8String.Encode("Let me in")], u: [cartel]));

        // The three differ in how they fail: an unknown key, a card that does not exist, and a
        // true card with words hung on it. The last is granted, but the line that members read
        // keeps "weaponRifle" and drops the rest.
        await IsDeclined(Tell("TX_CARTELMESSAGE_Brag_Invented", "weaponRifle"));
        await IsRefused(Tell("TX_CARTELMESSAGE_Brag_PvP", "an insult"));
        await Granted(Tell("TX_CARTELMESSAGE_Brag_PvP", "weaponRifle:an insult"));

        string[] news = ["TX_CARTELMESSAGE_Brag_PvP", "TX_CARTELMESSAGE_JoinCartel"];
        var (read, all) = (await Cartel(member), await Cartel(leader));
        // The IDs come from the leader's view, which includes the guest's request, and two follow
        // that belong to no line: an unknown number and something that is no number.
        string[] lines = [.. all.Messages.Select(static line => line.InternalID!.ID), "99", "no number"];
        // Asking for lines by ID must not show more than reading the chat does. The member gets
        // his two pieces of news and not the request, the leader gets three, and the two useless
        // IDs are passed over without an error.
        Assert.Equal(read.Messages.Count, await CountOf(member, lines));
        Assert.Equal(all.Messages.Count, await CountOf(leader, lines));
        // The guest is in no cartel, so he gets nothing, although one of these lines is his own
        // request.
        await IsDeclined(guest.Ask("CartelChatGetItems", u: lines));
        Assert.Equal(news, read.Messages.Select(static line => line.Slot(0)));
        Assert.Equal((MetaCartelRank.Member, "Herons"), (read.Messages[0].Rank, read.Messages[0].CartelName!.text));
        Assert.Equal("weaponRifle", read.Messages[0].Slot(1));
        var question = Assert.Single(all.Messages, static line => line.MsgType == MetaChatType.CartelJoinRequest);
        Assert.Equal((guest.PublicId, "Let me in"), (question.FetchProfileID().ID, question.Slot(1)));
        // The 0 turns the guest down. The request then disappears from the leader's view without
        // leaving news, and his old hash no longer fits, so he gets the full list again.
        await Granted(leader.Ask("CartelActionRequest", i: [0], u: [question.InternalID!]));
        Assert.Equal(news, (await Cartel(leader, all.Hash)).Messages.Select(static line => line.Slot(0)));

        static async Task<int> CountOf(RawClient player, string[] lines) =>
            (await player.Ask("CartelChatGetItems", u: lines))
                .Only(MetaMessageResponseID.ResponseChatMessage)
                .Payload<MetaChatMessage[]>()
                .Length;

        // The card takes the place of the text in Line, after the key.
        Task<RawClient.Answer> Tell(string key, string card) => member.Ask("CartelChatPut2", Line(card, key));
    }

    [Fact]
    public async Task No_coming_and_going_pushes_out_what_members_have_written()
    {
        // The loop joins 110 times within a day, which the limit on joining would stop long before
        // the end.
        Server.Options.Limits.CartelsJoinedADay = int.MaxValue;
        var (leader, stranger) = (await NewPlayer(gifts: "commodityCash:500"), await NewPlayer());
        await Granted(leader.Ask("CreateCartel3", Line("A motto", "Herons"), [0, 0, 0, 0]));
        string[] lines = ["one", "two", "three"];
        foreach (var line in lines)
        {
            // The lines have one writer, so he has to pause between them.
            Clock.Advance(TimeSpan.FromSeconds(2));
            await Granted(leader.Ask("CartelChatPut2", Line(line)));
        }

        // Each round makes news of a coming and a going, 220 lines in all, on top of the three
        // that were written before.
        for (var i = 0; i < 110; i++)
        {
            await Granted(stranger.Ask("JoinCartel", u: [leader.Profile.CartelUID!]));
            await Granted(stranger.Ask("LeaveCartel"));
        }

        // Asks for just three lines, as many as were written. The written ones must all come in
        // spite of the newer news, with the latest news still on top.
        var chat = (await Cartel(leader, count: lines.Length)).Messages;
        Assert.Equal(
            lines.Reverse(),
            chat.Where(static line => line.Slot(0) == Typed).Select(static line => line.Slot(1))
        );
        Assert.Equal("TX_CARTELMESSAGE_LeaveCartel", chat[0].Slot(0));
        // At least four, for the three written lines and one piece of news, and at most 40, so the
        // great heap of news has been cut down.
        Assert.InRange(chat.Count, 4, 40);
    }

    /// <summary>
    /// An empty text is fine here, unlike in the chat, since a request to join says enough by
    /// itself. What is written is held to the same length and characters.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("Let me in", null)]
    [InlineData("a\0b", Unreadable)]
    [InlineData("a\nb", Unreadable)]
    [InlineData("twelve letters", Unreadable)]
    public async Task Words_to_a_cartels_leaders_are_held_to_the_rules_of_the_chat(string words, string? error)
    {
        var (staff, leader, guest) = (
            await NewPlayer(),
            await NewPlayer(gifts: "commodityCash:500"),
            await NewPlayer()
        );
        await Operator.Run(["role", staff.Profile.AdminID!, "5082"], Server.Options.DataFolder);
        await Granted(leader.Ask("CreateCartel3", Line("A motto", "Herons"), [0, 1, 0, 0]));
        Task<RawClient.Answer> AskToJoin() =>
            guest.Ask("CartelChatRequestJoin", [MetaUTF8String.Encode(words)], u: [leader.Profile.CartelUID!]);

        Assert.StartsWith(error ?? "", (await AskToJoin()).Error ?? "");

        // Founding leaves no line in the cartel's chat, so the request is the one line there is,
        // and a refused text leaves none.
        Assert.Equal(error == null ? 1 : 0, (await Cartel(leader)).Messages.Count);
        // The rest needs a first request that was taken, because without one the second would not
        // be too fast.
        if (error != null)
            return;
        Assert.Equal("GracefulFail:ChatTooFast", (await AskToJoin()).Error);
        await Granted(staff.Ask("BanProfile", [], [1, 2], [guest.PublicId]));
        // Lets the haste pass, so that the answer can only come from the ban.
        Clock.Advance(TimeSpan.FromSeconds(2));
        Assert.Equal("GracefulFail:ChatBanned", (await AskToJoin()).Error);
    }

    /// <summary>The two who write are A and B; whoever asks is a third.</summary>
    [Theory]
    [InlineData("PrivateChatGetAllMsgQ", new[] { "" }, new[] { 0, 50 }, "A B")]
    [InlineData("PrivateChatGetAllMsgQ", new[] { "" }, new[] { 0, 50 }, "B A")]
    [InlineData("PrivateChatGetAllMsgQ", new[] { "" }, new[] { 1, 50 }, "A B")] // as a group
    [InlineData("PrivateChatGetRoomsQ", new[] { "0" }, new[] { 50 }, "A")]
    [InlineData("PrivateChatPutMsg", new[] { Typed, "mine" }, new[] { 0 }, "A B")]
    [InlineData("PrivateChatApprove", new string[0], new[] { 0 }, "A B")]
    [InlineData("PrivateChatLeave", new string[0], new[] { 0 }, "A B")]
    [InlineData("CartelChatGetAllQ", new[] { "" }, new[] { 50 }, "A")]
    [InlineData("CartelChatPut2", new[] { Typed, "mine" }, new int[0], "A")]
    [InlineData("ChatGetAllQ", new[] { "" }, new[] { 50 }, "private/1")]
    [InlineData("ChatPut2", new[] { Typed, "mine" }, new int[0], "private/1")]
    [InlineData("BanProfile", new string[0], new[] { 1, 7 }, "A")]
    [InlineData("ShoutEveryone", new[] { "a", "b", "c", "d" }, new int[0], "")]
    public async Task Nobody_gets_into_the_chats_of_others(string type, string[] s, int[] i, string u)
    {
        var (one, other, stranger) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        await Granted(Direct(one, other, "secret"));
        var before = await StateOf(one);
        // Questions end in Q and take their strings as they are, while the others carry text that
        // must be encoded. The same difference decides below whether an error is expected.
        var isPoll = type.EndsWith('Q');

        // In the last column A and B become the two players' PublicIds, which are not known until
        // the test runs. Other names, such as "private/1", go out unchanged.
        var answer = await stranger.Ask(
            type,
            isPoll ? s : [.. s.Select(MetaUTF8String.Encode)],
            i,
            [
                .. u.Split(' ')
                    .Select(name =>
                        name switch
                        {
                            "A" => one.PublicId,
                            "B" => other.PublicId,
                            _ => name,
                        }
                    ),
            ]
        );

        // So a question passes without an error and the line below it has to show that nothing
        // leaked, while an attempt to write or change something must fail.
        Assert.Equal(isPoll, answer.Error == null); // a game asks again and again, and would restart
        // Looks for the encoded form, because that is how a text stands in an answer. The plain
        // word would not be found even if it had leaked.
        Assert.DoesNotContain(MetaUTF8String.Encode("secret"), answer.Text);
        // There is still one room with the same last line, so nothing of the stranger's got in,
        // and the state of the one who wrote is as before.
        Assert.Equal("secret", Assert.Single((await Rooms(one)).Rooms).LastMessage!.text);
        Assert.Equal(before, await StateOf(one));
    }

    /// <summary>
    /// The key goes first on the wire although the text is the first parameter here. Founding a
    /// cartel borrows it too: Line("A motto", "Herons") gives the name and then the motto.
    /// </summary>
    static string[] Line(string text, string key = Typed) => [MetaUTF8String.Encode(key), MetaUTF8String.Encode(text)];

    /// <summary>
    /// The known hash is one from an earlier answer. Left empty, it asks for the chat as for the
    /// first time.
    /// </summary>
    static async Task<MetaChatMessageAll> Global(RawClient player, string known = "") =>
        (await player.Ask("ChatGetAllQ", [known], [50], ["global"])).Result.Payload<MetaChatMessageAll>();

    /// <summary>
    /// What comes back depends on who asks: a leader also sees the requests to join, a simple
    /// member does not.
    /// </summary>
    static async Task<MetaChatMessageAll> Cartel(RawClient player, string known = "", int count = 50) =>
        (await player.Ask("CartelChatGetAllQ", [known], [count])).Result.Payload<MetaChatMessageAll>();

    /// <summary>
    /// Takes the TimeStamp of an earlier answer to get the rooms changed since then. With "0" it
    /// lists all that the player has.
    /// </summary>
    static async Task<MetaPrivateChatRoomResp> Rooms(RawClient player, string since = "0") =>
        (await player.Ask("PrivateChatGetRoomsQ", [since], [50])).Result.Payload<MetaPrivateChatRoomResp>();

    /// <summary>
    /// Sends the room's type and members as its address, so the same room object can be used to ask
    /// as any player, even one who is not in it.
    /// </summary>
    static async Task<MetaChatMessageAll> Private(RawClient player, MetaPrivateChatRoom room) =>
        (
            await player.Ask(
                "PrivateChatGetAllMsgQ",
                [""],
                [(int)room.RoomType, 50],
                [.. room.UIDs.Select(static id => id.ID)]
            )
        ).Result.Payload<MetaChatMessageAll>();

    /// <returns>All rooms that the player's game is told of then.</returns>
    static async Task<MetaPrivateChatRoomResp> ChangeRoom(RawClient player, string how, MetaPrivateChatRoom room) =>
        (
            await Granted(player.Ask(how, [], [(int)room.RoomType], [.. room.UIDs.Select(static id => id.ID)]))
        ).Result.Payload<MetaPrivateChatRoomResp>();

    /// <summary>
    /// Moves the clock by two seconds first, which is enough not to be too fast. With wait set to
    /// false the haste itself can be tested. The clock is shared, so many calls in a loop also let
    /// minutes pass.
    /// </summary>
    Task<RawClient.Answer> Put(RawClient player, string text, string key = Typed, bool wait = true)
    {
        if (wait)
            Clock.Advance(TimeSpan.FromSeconds(2));
        return player.Ask("ChatPut2", Line(text, key), u: ["global"]);
    }

    /// <summary>
    /// Does not move the clock, so a test in which the same player writes twice has to let two
    /// seconds pass itself.
    /// </summary>
    static Task<RawClient.Answer> Direct(RawClient from, RawClient to, string text) =>
        from.Ask("PrivateChatDirectPM", Line(text), u: [to.PublicId]);
}
