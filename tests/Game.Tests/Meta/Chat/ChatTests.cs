/*
 * Plays chats through the real interface: a test opens the side strip, clicks, types and waits
 * until texts appear, while neighbours talk to the same server as bare clients without a screen.
 * Lines and List look up what is on the screen at that moment, so they need an open chat. Write,
 * Read and Line speak to the server for a neighbour, and Granted turns a refused request into a
 * failed test. The server and its pauses go by a clock that the tests push forward, so the order
 * of MoveClock, request and wait matters.
 */
using Vaskel.GameServer;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Meta;

/// <summary>The real game, and another player on the same server.</summary>
public class ChatTests
{
    /// <summary>
    /// Searched afresh at each use and sorted from oldest to newest, so an index can mean another
    /// line once one has come or gone. Texts without a metaID are left out, which keeps them from
    /// being counted as messages.
    /// </summary>
    static XUIChatMessageText[] Lines =>
        [
            .. Find.AllActive<XUIChatMessageText>()
                .Where(static line => line.metaID != null)
                .OrderBy(static line => line.postTime),
        ];

    /// <summary>
    /// Takes the first active chat window, and throws if none is open.
    /// </summary>
    static UIScrollViewer List => Find.AllActive<ChatHelpers.XUIChatMessageWindow>()[0].uiScrollViewer!;

    [Fact]
    public void Chats_without_an_interval_still_pause_between_two_checks()
    {
        using var game = InMainMenu(guided: false);
        // All three numbers are zero, so the refusal right after End can't come from an interval
        // given here. Waiting 1.1 seconds is enough to be let in again.
        var poll = new ChatPoll(static () => (0, 0, 0));
        Assert.True(poll.TryBegin());

        poll.End(hasNews: false);

        Assert.False(poll.TryBegin());
        game.Wait(1.1f);
        Assert.True(poll.TryBegin());
    }

    [Fact]
    public void A_line_can_be_mended_where_the_player_clicks_into_it_and_the_bar_stays_in_view()
    {
        using var game = InMainMenu(guided: false);
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Everybody");
        game.Press("Write something …");
        game.Type("Hello <wrld");
        // The block is kept for the whole test, since its text, its letters and its offset are all
        // read again after each change.
        var line = Shown<UITextBlock>().Single(static text => text.Text.StartsWith("Hello", StringComparison.Ordinal));

        // Without the space the letters count H0 e1 l2 l3 o4 <5 w6 r7, so this is the r. A click
        // one unit inside its left edge puts the cursor in front of it, where the missing o
        // belongs.
        var letter = line.Quads[7].Place; // the spaces have none
        var world = UIRoot.ConvertControlPointToWorldPoint(line, new(letter.X + 1, letter.Y));
        game.ClickAt(line.Root!.ActiveCamera()!.WorldToScreen(world).AsVector2());
        game.Type("o");
        Assert.Equal("Hello <wo|rld", Plain());

        game.Press(Key.End);
        // Eighty more characters are wider than the bar, so the text has to slide left, which
        // shows as a negative offset.
        game.Type(string.Concat(Enumerable.Repeat(" and so on", 8)));
        game.Wait(0.1f);
        Assert.True(line.Offset.X < 0);
        game.Type(" שלום עולם");
        game.Wait(0.1f);
        // Hebrew runs from right to left, so the letter typed last needn't be the one furthest
        // right; hence the maximum over all letters. The offset is scaled to the units of the
        // letters before the two are added.
        var right = line.Quads.Max(static letter => letter.Place.XMax) + line.Offset.X * UIManager.DefinitionScalar;
        Assert.InRange(right, 0, line.Parent!.RenderSize.Width + 5); // a picture has a margin
        game.Press(Key.Home);
        game.Wait(0.1f);
        // Back at the start the text must have slid home entirely, with the cursor as its very
        // first character.
        Assert.Equal((0, '|'), (line.Offset.X, Plain()[0]));

        // Drops the invisible characters U+200B and U+2060 and shows the cursor as a bar, so that
        // a plain string can be compared.
        string Plain() => line.Text.Replace("\u200B", "").Replace("\u2060", "").Replace(RichText.Cursor, '|');
    }

    [Fact]
    public async Task Everybody_reads_what_is_typed_and_the_view_stays_with_whoever_reads_older_lines()
    {
        using var game = InMainMenu(guided: false);
        var other = Neighbour("Heron");
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Everybody");
        game.WaitForText("Nobody has written here yet");

        game.Press("Write something …");
        game.Type("sent with Enter");
        game.Press(Key.Return);
        game.WaitUntil(() => Lines.Length == 1);
        game.Wait(1);
        game.Press(Key.Return);
        game.Type("sent with a click");
        game.Press("Send");
        game.WaitUntil(() => Lines.Length == 2);
        // What looks like markup or a token has to arrive as the characters that were typed.
        await Write(game, other, "<b>literally</b> <RawText:0>");
        game.WaitForText("<b>literally</b> <RawText:0>");
        // The server answers with the newest line first. Skip(1) passes over the line just written
        // by the neighbour, and the player's two follow in reverse order.
        Assert.Equal(["sent with a click", "sent with Enter"], (await Read(other)).Skip(1));
        // Eighty letters without a single space: the line can only fit if it is broken inside a
        // word, so the fourth message must take up more than one row.
        await Write(game, other, string.Concat(Enumerable.Repeat("урра", 20)));
        game.WaitUntil(static () => Lines is [_, _, _, { uiTextBlockMessage.Lines.Lines.Count: > 1 }]);

        await Write(game, other, "שלום!");
        game.WaitForText("שלום!");
        // The exclamation mark is typed last, but in a text that runs from right to left it
        // belongs at the left end.
        Assert.Equal('!', Lines[^1].uiTextBlockMessage!.Lines.Units[0].Character); // the leftmost

        for (var i = 0; i < 50; i++) // as many as are kept, so that each new one pushes out an old one
            await Write(game, other, $"line {i}");
        game.WaitForText("line 49");
        game.Wait(0.2f);
        // The wheel works on what lies under the pointer, so the pointer has to be over the list
        // before it is turned.
        game.Hands.MovePointer(MiddleOf(List));
        game.Hands.Scroll(8);
        game.Wait(1);
        // The line itself is kept and not its index, because five more messages push out five old
        // ones and index 30 would then be a different line. Where counts the scroll position in,
        // so it tells what the reader sees.
        var (read, place) = (Lines[30], Where(Lines[30]));
        for (var i = 50; i < 55; i++)
            await Write(game, other, $"line {i}");
        // Waits for the last of the five, so that the place is compared after all of them have
        // come in.
        game.WaitUntil(() => Lines[^1].SceneObject.GetAllBelow<UITextBlock>().Exists(text => text.Text == "line 54"));
        game.Wait(0.2f);
        // The reader's line may move by no more than 3 units, although lines vanished above it and
        // others were added below.
        Assert.Equal(place, Where(read), 3f);

        game.Type("my own");
        game.Press(Key.Return);
        game.WaitForText("my own");
        game.Wait(0.5f);
        // Sending something oneself does bring the view down: the top of the newest line must lie
        // within the height of the window.
        Assert.True(Where(Lines[^1]) < List.RenderSize.Height);
    }

    [Fact]
    public void The_next_line_can_be_typed_at_once_and_comes_back_if_it_was_too_soon()
    {
        using var game = InMainMenu(guided: false);
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Everybody", "Write something …");
        game.Type("first");
        game.Press(Key.Return);
        game.WaitUntil(static () => Lines.Length == 1);

        // Sent straight after the first line, without a pause, so that the server turns it down.
        game.Type("second");
        game.Press(Key.Return);
        game.Hands.Type("third"); // before the answer is there
        game.WaitForText("One at a time");
        game.Press("Close");
        // The refused text is back in the bar although "third" was typed meanwhile. After a
        // second's pause it can be sent as it stands.
        game.WaitForText("second");
        game.Wait(1);
        game.Press("Send");

        game.WaitUntil(static () => Lines.Length == 2);
        // The words typed while the answer was still out were set aside, and return once "second"
        // has gone through.
        game.WaitForText("third");
    }

    [Fact]
    public async Task A_ban_hits_whoever_wrote_the_line_that_was_clicked_even_if_it_has_gone_since()
    {
        using var game = InMainMenu(guided: false);
        var (heron, crow) = (Neighbour("Heron"), Neighbour("Crow"));
        // Runs the operator's command on the data folder of the embedded server to give the player
        // a role. This comes before the chat room is asked for and before the chat is opened,
        // where the Ban button is expected later.
        await Operator.Run(
            ["role", ProfileManager.Instance.GetAnalID(), "5082"],
            ServerOptions.Embedded("", Folders.Persistent).DataFolder
        );
        game.Await(ProfileManager.Instance.RequestFindChatRoom());
        await Write(game, crow, "carrion");
        for (var i = 0; i < 49; i++) // one more, and the first is no longer kept
            await Write(game, heron, $"line {i}");
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Everybody");
        game.WaitForText("line 48");
        game.Wait(0.2f);
        game.Hands.MovePointer(MiddleOf(List));
        // Scrolls far enough to reach the oldest line, which has to be on the screen to be
        // clicked.
        game.Hands.Scroll(100);
        game.Wait(1);

        // With 50 lines kept, Crow's single line is still there as the oldest, at index 0.
        game.ClickOn(Lines[0].GetUI()!);
        game.WaitForText("Ban");
        // The 51st line drops Crow's while its menu is open. The ban must go by the author
        // remembered from the click, not by whatever stands at index 0 now, which is Heron's.
        await Write(game, heron, "line 49");
        game.WaitUntil(() => !Shows("carrion"));
        game.Press("Ban", "From chats, for 3 days", "Ban");
        game.WaitUntil(() => !UIRoot.IsModalActive());

        game.MoveClock(TimeSpan.FromSeconds(2));
        // Asks directly and not through Write, which would fail the test on the refusal that is
        // expected here.
        Assert.Equal("GracefulFail:ChatBanned", (await crow.Ask("ChatPut2", Line("more"), u: ["global"])).Error);
        // Write insists on success, so this proves that Heron wasn't banned in Crow's stead.
        await Write(game, heron, "line 50");
    }

    [Fact]
    public async Task A_cartels_leader_lets_somebody_in_from_the_chat_and_leaves_its_news_behind_with_it()
    {
        using var game = InMainMenu(guided: false);
        var (heron, profile) = (Neighbour("Heron"), ProfileManager.Instance);
        game.Grant("commodityCash:1000");
        game.Await(
            profile.RequestCreateCartel3("Night Watch", "One shot", 0, MetaCartel.Accessibility.InviteOnly, 0, 0)
        );
        string cartel = profile.GetProfile().CartelUID!;
        // The cartel is open by invitation only, so Heron has to ask. The request lands in the
        // cartel's chat and counts as one unseen item.
        await Granted(heron.Ask("CartelChatRequestJoin", [MetaUTF8String.Encode("Let me in")], u: [cartel]));
        game.WaitUntil(() => ChatCartelManager.Instance.GetUnseenCount() == 1, seconds: 90);

        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.WaitForText("Let me in");
        game.Press("Accept");
        game.WaitUntil(() => !Shows("Let me in"));
        // Being accepted doesn't make Heron a member yet: the answer lies in his post box as the
        // last message, and only acting on it lets him join.
        var posts = (await heron.Ask("PostBox")).Only(MetaMessageResponseID.ResponseMessages);
        await Granted(heron.Ask("ActionPost", u: [posts.Payload<List<MetaMessage>>()[^1].InternalID!]));
        game.WaitForText("Heron has joined the cartel.");
        game.Press(Key.Escape);
        // The chat is closed first, so that the next line is written while the player isn't
        // looking and counts as unseen.
        game.MoveClock(TimeSpan.FromSeconds(2));
        await Granted(heron.Ask("CartelChatPut2", Line("thanks")));
        game.WaitUntil(() => ChatCartelManager.Instance.GetUnseenCount() == 1, seconds: 90);
        // Leaves with one line still unseen. The count has to go with the cartel, or the badge
        // would point to a chat he can no longer open.
        game.Await(profile.RequestLeaveCartel());
        game.Wait(0.1f);

        Assert.Equal(0, ChatCartelManager.Instance.GetUnseenCount());
    }

    [Fact]
    public async Task A_member_who_has_never_looked_is_told_of_what_was_written_while_he_was_away()
    {
        using var game = InMainMenu(guided: false);
        var (heron, profile) = (Neighbour("Heron"), ProfileManager.Instance);
        game.Grant("commodityCash:1000");
        game.Await(profile.RequestCreateCartel3("Herons", "One shot", 0, MetaCartel.Accessibility.AnyoneCanJoin, 0, 0));
        await Granted(heron.Ask("JoinCartel", u: [profile.GetProfile().CartelUID!]));
        game.Wait(1);

        game.MoveClock(TimeSpan.FromMinutes(1));
        await Granted(heron.Ask("CartelChatPut2", Line("anybody here?")));
        // The chat has not been opened before the restart, so there is no earlier look from which
        // news could be reckoned.
        game.Restart(after: TimeSpan.FromMinutes(1));
        game.WaitFor(MenuController.MenuModes.mainMenu);

        // Asks only for more than zero, because Heron's joining may count as news besides his
        // line.
        game.WaitUntil(() => ChatCartelManager.Instance.GetUnseenCount() > 0, seconds: 90);
    }

    [Fact]
    public async Task What_was_written_before_a_player_joined_his_second_cartel_is_no_news_to_him()
    {
        using var game = InMainMenu(guided: false);
        var (crow, profile) = (Neighbour("Crow", "commodityCash:1000"), ProfileManager.Instance);
        game.Grant("commodityCash:1000");
        // Membership in a first cartel comes before Crow writes "old", so that the player arrives
        // in the second one with a history.
        game.Await(profile.RequestCreateCartel3("Herons", "One shot", 0, MetaCartel.Accessibility.AnyoneCanJoin, 0, 0));
        game.Wait(1);
        game.MoveClock(TimeSpan.FromMinutes(1));
        string[] own = [MetaUTF8String.Encode("Crows"), MetaUTF8String.Encode("Caw")];
        await Granted(crow.Ask("CreateCartel3", own, [0, (int)MetaCartel.Accessibility.AnyoneCanJoin, 0, 0]));
        await Granted(crow.Ask("CartelChatPut2", Line("old")));
        game.MoveClock(TimeSpan.FromMinutes(1));

        game.Await(profile.RequestLeaveCartel());
        game.Await(profile.RequestJoinCartel(crow.Profile.CartelUID!));
        // Without this wait the count could be zero merely because nothing had been loaded yet.
        game.WaitUntil(() => profile.cartelChat.messages.Count > 0, seconds: 90);
        Assert.Equal(0, ChatCartelManager.Instance.GetUnseenCount());

        game.MoveClock(TimeSpan.FromSeconds(2));
        await Granted(crow.Ask("CartelChatPut2", Line("new")));
        // Exactly one: the new line counts, and "old" still doesn't.
        game.WaitUntil(() => ChatCartelManager.Instance.GetUnseenCount() == 1, seconds: 90);
    }

    [Fact]
    public async Task A_look_at_the_chat_clears_the_count_also_if_the_line_that_was_counted_has_gone()
    {
        using var game = InMainMenu(guided: false);
        var (crow, profile) = (Neighbour("Crow", "commodityCash:1000"), ProfileManager.Instance);
        game.Grant("commodityCash:1000");
        game.Await(profile.RequestCreateCartel3("Herons", "One shot", 0, MetaCartel.Accessibility.InviteOnly, 0, 0));
        string cartel = profile.GetProfile().CartelUID!;
        await Granted(crow.Ask("CartelChatRequestJoin", [MetaUTF8String.Encode("Let me in")], u: [cartel]));
        game.WaitUntil(() => ChatCartelManager.Instance.GetUnseenCount() == 1, seconds: 90);
        string[] own = [MetaUTF8String.Encode("Crows"), MetaUTF8String.Encode("Caw")];
        // By founding a cartel of his own Crow withdraws his request, so the line behind the count
        // of one no longer exists.
        await Granted(crow.Ask("CreateCartel3", own, [0, (int)MetaCartel.Accessibility.InviteOnly, 0, 0]));

        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        // The empty chat shows that the request is really gone, and that there is no line left
        // whose sight could clear the count.
        game.WaitForText("hasn't written anything yet");
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitUntil(static () => !MenuOverlay_RightStrip.IsOpen());

        Assert.Equal(0, ChatCartelManager.Instance.GetUnseenCount());
    }

    [Fact]
    public async Task Muted_players_vanish_with_their_lines_and_private_messages_reach_one_player_alone()
    {
        using var game = InMainMenu(guided: false);
        var (heron, crow) = (Neighbour("Heron"), Neighbour("Crow"));
        await Write(game, heron, "fish");
        await Write(game, crow, "carrion");
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Everybody");
        game.WaitForText("carrion");
        game.Wait(1); // he reads it

        // Crow wrote second, so his line has index 1. After the mute it is gone and Heron's
        // remains at index 0.
        game.ClickOn(Lines[1].GetUI()!);
        game.Press("Mute");
        game.WaitForText("Mute this player?");
        game.Press("Mute");
        game.WaitUntil(() => !Shows("carrion"));
        game.ClickOn(Lines[0].GetUI()!);
        game.Press("Private message");
        game.Wait(0.5f);
        game.Type("for you");
        game.ClickAt(new Vector2(5, 5)); // beside the dialog
        // Heron refuses private messages while the player's dialog is open, so the message fails
        // only when it is sent.
        await Granted(heron.Ask("PrivateChatSetPMStatus", i: [(int)PrivateChatStatus.OptOut]));
        game.Press("Send");
        game.WaitForText("Not delivered");
        game.Press("Close");
        game.WaitUntil(() => !Shows("Not delivered"));
        await Granted(heron.Ask("PrivateChatSetPMStatus", i: [(int)PrivateChatStatus.OptIn]));
        game.Press("Send"); // what he has written is still there
        game.WaitUntil(() => !UIRoot.IsModalActive());
        game.Press("Options", "Muted players");
        game.Wait(0.5f);
        // Switches off the only mute in the list, which takes effect with Save.
        game.ClickOn(
            Find.AllActive<ModalDialog_ChatMutes>()[0]
                .SceneObject.GetBelow<XUIOptionPanelToggle>()!
                .buttonToggle!.GetUI()!
        );
        game.Press("Save");
        game.WaitUntil(() => !UIRoot.IsModalActive());
        game.Press("Chat");
        game.WaitForText("carrion");
        // Both lines are back in their old order, so muting had only hidden Crow's.
        Assert.Equal(["fish", "carrion"], Lines.Select(static line => line.uiTextBlockMessage!.Text));

        // The delivered message made one room for Heron and none for Crow; the failed attempt left
        // no second room behind.
        Assert.Single(
            (await heron.Ask("PrivateChatGetRoomsQ", ["0"], [9])).Result.Payload<MetaPrivateChatRoomResp>().Rooms
        );
        Assert.Empty(
            (await crow.Ask("PrivateChatGetRoomsQ", ["0"], [9])).Result.Payload<MetaPrivateChatRoomResp>().Rooms
        );
        game.Press(Key.Escape);
        await Granted(heron.Ask("PrivateChatDirectPM", Line("thanks"), u: [ProfileManager.Instance.GetAnalID()]));
        game.WaitUntil(() => ChatPMManager.Instance.GetUnseenCount() == 1, seconds: 90);
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Private");
        game.WaitForText("thanks");
        game.Wait(1);
        var room = Find.AllActive<XUIChatPrivateRoom>()[0].buttonPanel!.GetUI();
        var seenSince = UIRoot.SeenSince(room);
        var checks = ChatPMManager.Instance.UpdateCounter;
        // Waits for two further checks, from 4 to 6 for example, because the first may have been
        // under way already when the counter was read.
        game.WaitUntil(() => ChatPMManager.Instance.UpdateCounter > checks + 1, seconds: 90);
        Assert.Equal(seenSince, UIRoot.SeenSince(room)); // a check without news leaves it there to be clicked
        game.ClickOn(room!);
        game.WaitForText("for you");
    }

    [Fact]
    public async Task A_private_message_stays_new_if_the_player_has_written_to_its_author_without_having_seen_it()
    {
        using var game = InMainMenu(guided: false);
        var heron = Neighbour("Heron");
        await Write(game, heron, "fish");
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Everybody");
        game.WaitForText("fish");
        game.ClickOn(Lines[0].GetUI()!);
        game.Press("Private message");
        game.Wait(0.5f);
        game.Type("Good morning");
        // Arrives while the dialog for writing to Heron is open, so the player answers without
        // having seen it.
        await Granted(heron.Ask("PrivateChatDirectPM", Line("trouble"), u: [ProfileManager.Instance.GetAnalID()]));
        game.MoveClock(TimeSpan.FromSeconds(2));

        game.Press("Send");
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitUntil(static () => ChatPMManager.Instance.GetUnseenCount() == 1, seconds: 90);
        // After the restart the count has to be worked out anew, so the message must still be
        // known as unseen and not only in memory.
        game.Restart();
        game.WaitFor(MenuController.MenuModes.mainMenu);

        game.WaitUntil(static () => ChatPMManager.Instance.GetUnseenCount() == 1, seconds: 90);
    }

    [Fact]
    public async Task The_latest_lines_show_even_if_all_three_chats_are_full()
    {
        using var game = InMainMenu(guided: false);
        var (heron, crow, profile) = (Neighbour("Heron"), Neighbour("Crow"), ProfileManager.Instance);
        game.Grant("commodityCash:1000");
        game.Await(profile.RequestCreateCartel3("Herons", "One shot", 0, MetaCartel.Accessibility.AnyoneCanJoin, 0, 0));
        string[] cartel = [profile.GetProfile().CartelUID!];
        await Granted(heron.Ask("JoinCartel", u: cartel));
        // Fills all three chats with 50 lines each. In ten of the rounds, 0, 5 and so on up to 45,
        // Crow's coming and going adds notices to the cartel's chat. Round 49 has none, so its
        // line is the last there.
        for (var i = 0; i < 50; i++)
        {
            await Write(game, heron, $"to everybody {i}");
            game.MoveClock(TimeSpan.FromSeconds(2));
            await Granted(heron.Ask("CartelChatPut2", Line($"to the cartel {i}")));
            game.MoveClock(TimeSpan.FromSeconds(2));
            await Granted(heron.Ask("PrivateChatDirectPM", Line($"to one {i}"), u: [profile.GetAnalID()]));
            if (i % 5 != 0)
                continue;
            await Granted(crow.Ask("JoinCartel", u: cartel)); // which is news, like his leaving
            await Granted(crow.Ask("LeaveCartel"));
        }

        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.WaitForText("to the cartel 49");
        game.Press("Everybody");
        game.WaitForText("to everybody 49");
        game.Press("Private");
        game.WaitForText("to one 49"); // in the list of rooms
        game.Wait(1);
        game.ClickOn(Find.AllActive<XUIChatPrivateRoom>()[0].buttonPanel!.GetUI()!);

        // Opening the room has to show its end, so the newest message must be the last of the
        // lines.
        game.WaitUntil(static () => Lines.LastOrDefault()?.uiTextBlockMessage?.Text.Contains("to one 49") == true);
    }

    [Fact]
    public async Task A_private_message_stays_unseen_when_the_player_writes_to_its_author_from_another_chat()
    {
        using var game = InMainMenu(guided: false);
        var heron = Neighbour("Heron");
        await Granted(heron.Ask("PrivateChatDirectPM", Line("hello"), u: [ProfileManager.Instance.GetAnalID()]));
        game.WaitUntil(static () => ChatPMManager.Instance.GetUnseenCount() == 1, seconds: 90);
        // Read before the reply is sent, while the last one to have written in the room is surely
        // Heron.
        var author = ProfileManager.Instance.privateChat.Rooms[0].LastSender!;

        // Sent without opening the private chat, so nothing has shown "hello" to the player.
        game.Await(ProfileManager.Instance.RequestPrivateChatDirectPM(author, ChatHelpers.LineOf("are you there")));
        var checks = ChatPMManager.Instance.UpdateCounter;
        // Lets two checks go by, so that the count is judged after the server's news has had a
        // chance to change it.
        game.WaitUntil(() => ChatPMManager.Instance.UpdateCounter > checks + 1, seconds: 90);

        Assert.Equal(1, ChatPMManager.Instance.GetUnseenCount());
    }

    /// <summary>
    /// Splits a text into the parts of a message as the game itself does, then encodes each part
    /// for the request.
    /// </summary>
    static string[] Line(string text) => [.. ChatHelpers.LineOf(text).Select(MetaUTF8String.Encode)];

    /// <summary>
    /// Moves the clock before each line, so 50 calls take it on by 12.5 minutes. Returns once the
    /// server has accepted the line, which needn't be on the player's screen yet.
    /// </summary>
    static async Task Write(WholeGame game, RawClient player, string text)
    {
        game.MoveClock(TimeSpan.FromSeconds(15)); // or the server would find that he talks too much
        await Granted(player.Ask("ChatPut2", Line(text), u: ["global"]));
    }

    /// <summary>
    /// Gives the texts in the server's order, newest first; slot 1 of a message holds what was
    /// written.
    /// </summary>
    static async Task<IEnumerable<string>> Read(RawClient player) =>
        (await player.Ask("ChatGetAllQ", [""], [50], ["global"]))
            .Result.Payload<MetaChatMessageAll>()
            .Messages.Select(static line => line.Slot(1));

    /// <summary>
    /// Awaits the request and fails the test with the server's error, if there is one. The result
    /// itself is dropped.
    /// </summary>
    static async Task Granted(Task<RawClient.Answer> request) => Assert.Null((await request).Error);

    /// <summary>From the top of the window.</summary>
    static float Where(XUIChatMessageText line) => line.GetUI()!.FinalRect.Y + List.GetCurrentPosition().Y;
}
