/*
 * Takes two players through founding, asking, inviting, promoting, leaving and throwing out. The
 * game is worked through its own buttons, while Neighbour or Founder gives a RawClient that puts
 * its requests straight to the server. The sides take turns: a request is awaited and checked by
 * Granted, then the game waits for the text that should follow from it. IDs found in one answer,
 * such as those of a post, a chat line or a member, are what the next request refers to. Short
 * waits let pages and dialogs settle before the next click.
 */
using static MetaMessageResponseID;
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Meta;

/// <summary>The real game, and another player on the same server.</summary>
public class CartelTests
{
    /// <summary>
    /// The access values, sent as the second of the four numbers in CreateCartel3.
    /// </summary>
    const int Open = 0;
    const int InviteOnly = 1;

    [Fact]
    public async Task A_founder_takes_somebody_in_promotes_him_and_throws_him_out()
    {
        using var game = InMainMenu(guided: false);
        game.Grant("commodityCash:1000");
        MenuMode_Cartel.ShowForCartel(null);
        game.WaitFor(MenuModes.cartel);
        // Raised to 2 so that the first "Create" is refused with the level in the text, and set
        // back to 1 before the second try.
        MetaConstsManager.metaConsts.cartelMinHeroLevel = 2;
        game.Press("Create");
        game.WaitForText("from level 2 on");
        game.Press("Close");
        game.Wait(1);
        MetaConstsManager.metaConsts.cartelMinHeroLevel = 1;
        game.Press("Create", "Name your cartel");
        game.Type("Night Herons");
        game.Press("What it stands for"); // a click elsewhere keeps what was typed
        game.Type("One shot");
        game.Press(Key.Return);
        // One step on from the first type gives "By invitation", which is checked after the
        // founding.
        game.ClickOn(Only<XUICartelEdit>().buttonTypeNext!.GetUI()!);
        // Leaves the half-filled form and comes back to it. The name, the motto and the type must
        // survive this, as the checks below demand.
        game.Press("Search", "Create"); // a look at what there is
        game.Press("Found it for");
        game.WaitForText("1 of 30 members");
        Assert.All(["Night Herons", "One shot", "By invitation"], static text => Assert.True(Shows(text)));

        var other = Neighbour("Magpie");
        string cartel = ProfileManager.Instance.GetProfile().CartelUID!;
        await Granted(other.Ask("CartelChatRequestJoin", [Typed("")], u: [cartel]));
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Accept");
        // The button goes once the request is dealt with; only then is the neighbour's box read
        // for the answer.
        game.WaitUntil(static () => !Shows("Accept"));
        var posts = (await other.Ask("PostBox")).Only(ResponseMessages).Payload<List<MetaMessage>>();
        string accepted = posts
            .Single(static post => post.MsgType == MetaMessageType.MsgTypeCartelJoinAccept)
            .InternalID!;
        // Being accepted does not make him a member yet: he has to act on the post that tells him,
        // named by its InternalID.
        await Granted(other.Ask("ActionPost", u: [accepted]));
        game.WaitForText("has joined the cartel");
        game.ClickOn(MenuOverlay_RightStrip.GetCloseTab()!);
        game.WaitForText("2 of 30 members");
        game.Wait(1);

        game.Press("Search", "View");
        game.WaitForText("Magpie");
        Only<XUICartelView>().Refresh();
        Only<XUICartelView>().Refresh(); // before the first one is answered
        game.WaitUntil(static () => IsAtRest);
        game.Wait(0.5f);
        // Two refreshes have overlapped, and the list must still hold each of the two members
        // once.
        Assert.Equal(2, Find.AllActive<XUICartelPanel_Member>().Count);
        OpenMenu();
        game.Press("Promote to elder");
        game.WaitForText("Elder");
        OpenMenu();
        game.Press("Remove from the cartel", "Throw out");
        game.WaitForText("1 of 30 members");
        // The answer itself is not used. The request gives the neighbour's client the chance to
        // learn that he is out before its profile is read.
        await other.Ask("Time");
        Assert.Null(other.Profile.CartelUID);

        void OpenMenu()
        {
            game.Wait(1);
            game.WaitUntil(static () => IsAtRest);
            game.Wait(0.1f); // the members come one by one
            // Only fails unless exactly one row has an active menu button, so the founder's own
            // row must offer none.
            game.ClickOn(Only<XUICartelPanel_Member>(static row => row.buttonMenu!.GetIsActive()).buttonMenu!.GetUI()!);
        }
    }

    [Fact]
    public async Task Who_asks_to_join_confirms_in_his_inbox_and_learns_at_once_that_he_is_out()
    {
        using var game = InMainMenu(guided: false);
        // The name contains a markup tag, which has to appear letter for letter wherever the
        // cartel is named.
        var leader = await Founder("Night <i>Herons", InviteOnly);
        string cartel = leader.Profile.CartelUID!;
        MenuMode_Cartel.ShowForCartel(null);
        game.WaitFor(MenuModes.cartel);
        game.Press("Name of a cartel");
        // Part of the name in small letters has to be enough to find the cartel.
        game.Type("heron");
        game.Press(Key.Return);
        game.Press("Night <i>Herons", "Ask to join", "Good");
        game.WaitUntil(static () => !UIRoot.IsModalActive());

        // The request to join is one of the cartel's chat lines, and the leader answers it by that
        // line's InternalID.
        var lines = (await leader.Ask("CartelChatGetAllQ", [""], [50])).Result.Payload<MetaChatMessageAll>().Messages;
        string asked = lines.Single(static line => line.MsgType == MetaChatType.CartelJoinRequest).InternalID!;
        await Granted(leader.Ask("CartelActionRequest", i: [1], u: [asked]));
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        // The leader's consent puts a message into the player's inbox, and pressing "Join" there
        // makes him the second member.
        game.Press("Inbox", "Messages", "Join");
        game.WaitForText("2 of 30 members");

        var members = (await leader.Ask("CartelMembers", u: [cartel])).Only(ResponseCartelMembers);
        // The rank is changed by the InternalID of the membership, not by the player's profile ID,
        // so his entry is looked up first.
        string place = members
            .Required<MetaCartelMember[]>("Members")
            .Single(static member => member.ProfileID == ProfileManager.Instance.GetAnalID())
            .InternalID!;
        // Throwing out is done by giving the rank Banished. The game has to notice without asking:
        // the count falls to 1 and its own cartel is no longer valid.
        await Granted(leader.Ask("ChangeCartelMemberRank", i: [(int)MetaCartelRank.Banished], u: [place]));
        game.Press("Chat");
        game.WaitForText("1 of 30 members");
        Assert.False(CartelHelpers.GetIsPlayerCartelValid());
        game.Press("Inbox", "News");
        game.WaitForText("Night <i>Herons has thrown you out");
    }

    [Fact]
    public async Task The_members_page_comes_to_rest_though_somebody_joined_while_the_servers_clock_was_ahead()
    {
        using var game = InMainMenu(guided: false);
        var leader = await Founder("Herons", Open);
        string cartel = leader.Profile.CartelUID!;
        game.Await(ProfileManager.Instance.RequestJoinCartel(cartel));
        MenuMode_Cartel.ShowForCartel(cartel);
        game.WaitForText("2 of 30 members");

        // The clock is ahead just while the third member joins, so once it is set back his joining
        // lies an hour in the future.
        game.JumpClock(TimeSpan.FromHours(1));
        await Granted(Neighbour("Magpie").Ask("JoinCartel", u: [cartel]));
        game.JumpClock(TimeSpan.FromHours(-1));
        game.WaitForText("3 of 30 members");
        game.Wait(1);

        var shown = CartelDataManager.Instance.GetCachedPlayerCartel();
        game.Wait(5);
        // Same compares references: a cartel fetched again within the five seconds would be
        // another object, which would mean that the page keeps reloading.
        Assert.Same(shown, CartelDataManager.Instance.GetCachedPlayerCartel());
    }

    [Fact]
    public async Task Who_asked_one_cartel_and_joined_another_can_ask_again_and_sees_when_there_is_none_left_to_ask()
    {
        using var game = InMainMenu(guided: false);
        var leader = await Founder("Herons", InviteOnly);
        await Founder("Magpies", Open);
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Everybody", "Cartel", "Everybody");
        game.ClickOn(MenuOverlay_RightStrip.GetCloseTab()!);
        game.Wait(1);
        MenuMode_Cartel.ShowForCartel(null);
        game.WaitFor(MenuModes.cartel);

        // Herons takes members by invitation, so the player can only ask there; Magpies is open
        // and lets him in at once, with his first request still unanswered.
        game.Press("Herons");
        AskToJoin();
        game.Press("Search", "Magpies", "Join");
        game.WaitForText("has joined the cartel"); // so the chat has opened with the cartel's page
        game.Wait(1); // while it slides in, a click misses its handle
        game.ClickOn(MenuOverlay_RightStrip.GetCloseTab()!);
        game.Wait(1);
        // The second "Leave" confirms the first. Back on the page of Herons he must be able to ask
        // again, in spite of the earlier request.
        game.Press("Leave", "Leave", "Herons");
        AskToJoin();

        // The leader is the only member, so the cartel ends when he leaves.
        await Granted(leader.Ask("LeaveCartel"));
        game.MoveClock(TimeSpan.FromMinutes(6)); // until then it goes by what it knows
        game.Press("View");
        game.WaitForText("This cartel doesn't exist any more.");

        // "Good" closes the confirmation, and waiting until no dialog is open keeps the next click
        // from landing on it.
        void AskToJoin()
        {
            game.Press("Ask to join", "Good");
            game.WaitUntil(static () => !UIRoot.IsModalActive());
        }
    }

    [Fact]
    public async Task An_invitation_into_a_cartel_that_has_ended_says_so_and_goes()
    {
        using var game = InMainMenu(guided: false);
        var leader = await Founder("Herons", InviteOnly);
        await Granted(leader.Ask("CartelInviteMember", u: [ProfileManager.Instance.GetAnalID()]));

        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Inbox", "Messages");
        game.WaitForText("Decline");
        game.Wait(1); // turning to the page has asked for its posts again
        // The cartel ends while its invitation is already on screen, so "Join" is pressed for
        // something that is gone. The game has to say so and then drop the message.
        await Granted(leader.Ask("LeaveCartel"));
        game.Press("Join");
        game.WaitForText("This cartel doesn't exist any more");
        game.Press("Close");
        game.WaitForText("No messages");
    }

    [Fact]
    public async Task A_new_card_can_be_shown_to_the_cartel_and_not_a_second_one_at_once()
    {
        using var game = InMainMenu(guided: false);
        var leader = await Founder("Herons", Open);
        game.Await(ProfileManager.Instance.RequestJoinCartel(leader.Profile.CartelUID!));
        // A drop may already be on its way; "Supplies" is pressed here just to call one. Once it
        // has landed, the same button opens it.
        if (!LootDropManager.Instance.GetIsActive())
            game.Press("Supplies");
        game.WaitForText("Landed");

        game.Press("Supplies");
        game.WaitForText("Click to go on");
        game.Wait(1);
        // The button can be there before it is enabled, and a press before that would be lost.
        game.WaitUntil(static () => Find.Active<ModalDialog_CardReward>()!.buttonBrag!.IsEnabled());
        game.Press("Tell the cartel");
        // The offer must vanish once it is used, so the same card cannot be announced twice.
        game.WaitUntil(static () => !Shows("Tell the cartel"));
        game.TakeRewards();

        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.WaitForText("A supply drop has brought me a new card.");
    }

    /// <summary>
    /// The neighbour is called "Heron" whatever the cartel is named. He gets his cash before he
    /// founds, and is the cartel's first member and its leader.
    /// </summary>
    static async Task<RawClient> Founder(string cartel, int access)
    {
        var founder = Neighbour("Heron");
        await Granted(founder.Ask("DebugAddReward", ["commodityCash:1000"]));
        await Granted(founder.Ask("CreateCartel3", [Typed(cartel), Typed("One shot")], [0, access, 0, 0]));
        return founder;
    }

    /// <summary>
    /// Requests carry names and messages in this encoded form, while the game's own fields take
    /// plain text.
    /// </summary>
    static string Typed(string text) => MetaUTF8String.Encode(text);

    /// <summary>
    /// Waits for the answer and fails on the spot if the server refused, rather than later at a
    /// text that never comes.
    /// </summary>
    static async Task Granted(Task<RawClient.Answer> request) => Assert.Null((await request).Error);

    /// <summary>
    /// Finds the one active component that fits. None or several fail the test, and without a
    /// condition each active one counts.
    /// </summary>
    static T Only<T>(Predicate<T>? which = null)
        where T : Component => Assert.Single(Find.AllActive<T>().FindAll(which ?? (static _ => true)));
}
