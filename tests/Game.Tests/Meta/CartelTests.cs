using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Meta;

public class CartelTests
{
    /// <summary>One player has the game before him; the other is somebody else on the same server.</summary>
    [Fact]
    public void Two_players_meet_in_a_cartel_and_part_again()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var other = new RawClient(() => ServerDataManager.ServerUrl!);
        Assert.Null(Do(() => other.CreateProfile()).Error);
        Do(() => other.Ask("ProfileRename", [MetaUTF8String.Encode("Magpie")]));
        game.Grant("commodityCash:1000");

        MenuMode_Cartel.ShowForCartel(null);
        game.WaitFor(MenuModes.cartel);
        game.Press("Create", "Name your cartel");
        game.Type("Night Herons");
        game.Press("What it stands for"); // a click elsewhere keeps what was typed
        game.Type("One shot");
        game.Press(Key.Return);
        game.ClickOn(Only<XUICartelEdit>().buttonTypeNext!.GetUI()!);
        game.Press("Found it for");
        game.WaitForText("1 of 30 members");
        Assert.All(["Night Herons", "One shot", "By invitation"], static text => Assert.True(WholeGame.Shows(text)));

        string cartel = ProfileManager.Instance.GetProfile().CartelUID!;
        Assert.Null(Do(() => other.Ask("CartelChatRequestJoin", [MetaUTF8String.Encode("")], u: [cartel])).Error);
        Answer(game);
        var posts = Do(() => other.Ask("PostBox")).Only(MetaMessageResponseID.ResponseMessages);
        string post = posts.Payload<List<MetaMessage>>().Single().InternalID!;
        Assert.Null(Do(() => other.Ask("ActionPost", u: [post])).Error);

        Only<XUICartelView>().Refresh();
        game.WaitForText("Magpie");
        OpenMenu();
        game.Press("Promote to elder");
        game.WaitForText("Elder");
        OpenMenu();
        game.Press("Remove from the cartel");
        game.WaitForText("1 of 30 members");
        Do(() => other.Ask("Time"));
        Assert.Null(other.Profile.CartelUID);

        void OpenMenu()
        {
            game.Wait(1);
            game.ClickOn(Only<XUICartelPanel_Member>(static row => row.buttonMenu!.GetIsActive()).buttonMenu!.GetUI()!);
        }
    }

    static void Answer(WholeGame game)
    {
        var profile = ProfileManager.Instance;
        game.Await(profile.RequestCartelChatGetAll(50));
        var asked = profile.cartelChat.messages.Single(static line => line.MsgType == MetaChatType.CartelJoinRequest);
        game.Await(profile.RequestActionJoinCartelRequest(asked.InternalID!, accept: true));
    }

    static T Only<T>(Predicate<T>? which = null)
        where T : Component => Assert.Single(Find.AllActive<T>().FindAll(which ?? (static _ => true)));

    static T Do<T>(Func<Task<T>> request) => Task.Run(request).GetAwaiter().GetResult();
}
