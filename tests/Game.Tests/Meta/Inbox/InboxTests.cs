/*
 * Follows posts from the server into the inbox: the badge that counts them, the tabs that show
 * them, and what collecting, joining or merely reading does to them. Neighbours act as leaders of
 * cartels through direct requests, while the player uses the side window. Posts are fetched by
 * checks at intervals, so the tests wait for a count or a text before they judge.
 */
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Meta;

public class InboxTests
{
    [Fact]
    public void A_gift_raises_the_badge_is_collected_once_and_the_badge_stays_clear_after_a_restart()
    {
        using var game = InMainMenu(guided: false);
        game.WaitUntil(() => Badge() == "2"); // the gift, and the news
        // Taken before anything is collected, for the comparison further down.
        var gold = ProfileManager.Instance.Hard;
        MenuOverlay_RightStrip.ShowChatWindow(RightStripWindow.ActiveTab.Inbox);
        game.WaitForText("Collect"); // it opens where something waits
        game.Press("News", "Understood", "Rewards", "Collect");
        game.TakeRewards();
        game.Press("Inbox"); // the last click may have hit another tab

        game.WaitForText("Nothing to collect");
        Assert.True(ProfileManager.Instance.Hard > gold);
        MenuOverlay_RightStrip.HideChatWindow();
        game.Restart();
        // Waits for the first check after the restart. Before it the badge would be empty in any
        // case, as Badge also gives an empty text when there is none to be seen.
        game.WaitUntil(() => InboxManager.Instance.UpdateCounter > 0);

        Assert.Equal("", Badge());
        // News that was read stays in the list without counting, whereas a collected gift is gone.
        Assert.Single(ProfileManager.Instance.GetMessages(MetaMessage.InBoxGroup.News));
        Assert.Empty(ProfileManager.Instance.GetMessages(MetaMessage.InBoxGroup.Rewards));
    }

    [Fact]
    public void An_invitation_comes_while_the_player_looks_and_leads_to_the_cartels_chat()
    {
        using var game = InMainMenu(guided: false);
        MenuOverlay_RightStrip.ShowChatWindow(RightStripWindow.ActiveTab.Chat);
        game.Wait(3);

        Invite("Heron");
        game.Press("Inbox", "Messages");
        game.WaitForText("Heron's");
        game.Wait(3);
        // Comes while the list of messages is already open, and must show up there without another
        // click.
        Invite("Crow");
        game.WaitUntil(() => Shows("Crow's"), seconds: 40);

        game.Press("Join");
        game.WaitForText("has joined the cartel");
    }

    [Fact]
    public async Task A_player_hears_that_a_cartel_takes_him_after_all()
    {
        using var game = InMainMenu(guided: false);
        var leader = Neighbour("Heron", "commodityCash:1000");
        Do(
            leader.Ask(
                "CreateCartel3",
                [.. new[] { "Herons", "One shot" }.Select(MetaUTF8String.Encode)],
                [0, (int)MetaCartel.Accessibility.InviteOnly, 0, 0]
            )
        );
        // Frames of a tenth of a second get through the long waits below in fewer steps.
        game.FrameSeconds = 0.1f;
        await AskAndAnswer(accept: 0);
        game.WaitUntil(static () => Unseen() == 1, seconds: 400);
        MenuOverlay_RightStrip.ShowChatWindow(RightStripWindow.ActiveTab.Inbox);
        game.Press("Messages");
        // Reading alone brings the count to zero. The letter stays, so the second answer has to be
        // counted beside an old one.
        game.WaitUntil(static () => Unseen() == 0); // he reads that he was declined, and leaves it there
        game.Press(Key.Escape);

        await AskAndAnswer(accept: 1);

        game.WaitUntil(static () => Unseen() == 1, seconds: 400);

        static int Unseen() => InboxManager.Instance.GetUnseenCount(MetaMessage.InBoxGroup.Default);

        // One round of asking and answering: the player asks to join, the leader finds the request
        // in the cartel's chat and answers it by its ID, with 0 to decline and 1 to accept.
        async Task AskAndAnswer(int accept)
        {
            game.MoveClock(TimeSpan.FromSeconds(2));
            game.Await(ProfileManager.Instance.RequestRequestJoinCartel(leader.Profile.CartelUID!, ""));
            var chat = (await leader.Ask("CartelChatGetAllQ", [""], [50])).Result.Payload<MetaChatMessageAll>();
            var request = chat.Messages.First(static line => line.MsgType == MetaChatType.CartelJoinRequest);
            Do(leader.Ask("CartelActionRequest", i: [accept], u: [request.InternalID!]));
        }
    }

    [Fact]
    public void The_log_tells_what_a_post_has_brought()
    {
        // Flags holds two things at once, the mark for the automatic action and the group, and the
        // log has to show them apart. Title and body appear as their keys, not translated.
        var gift = new MetaMessage
        {
            MsgType = MetaMessageType.MsgTypeNewCard,
            Strs = [new("TX_Gift_Title"), new("TX_Gift_Body")],
            Rewards = ["commodityCash:100", "commodityHard:5"],
            Flags = MetaMessage.AutoActionMask | (int)MetaMessage.InBoxGroup.Rewards,
        };

        Assert.EndsWith(
            "MsgTypeNewCard\nGroup 1\nAuto Action True\nTX_Gift_Title\nTX_Gift_Body\n[commodityCash:100\ncommodityHard:5]",
            $"{gift}"
        );
    }

    /// <summary>
    /// Founds a cartel named after its leader, "Heron's" for "Heron", and invites the player. The
    /// tests recognise the invitation by that name.
    /// </summary>
    static void Invite(string name)
    {
        var leader = Neighbour(name, "commodityCash:1000");
        Do(
            leader.Ask(
                "CreateCartel3",
                [.. new[] { $"{name}'s", "One shot" }.Select(MetaUTF8String.Encode)],
                [0, 0, 0, 0]
            )
        );
        Do(leader.Ask("CartelInviteMember", [""], u: [ProfileManager.Instance.GetAnalID()]));
    }

    /// <summary>On the handle of the side window.</summary>
    static string Badge() =>
        Find.Active<MenuOverlay_RightStrip>()?.chatNotification is { uiTextBlockMain: { } text }
        && text.GetIsVisibleInHierarchy()
            ? text.Text
            : "";
}
