using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

// For tests of the menus themselves.
sealed partial class WholeGame
{
    /// <summary>A new player, who has just won the first mission.</summary>
    public static WholeGame AtFirstResults()
    {
        var game = InFirstMission();
        game.Guarded(() =>
        {
            game.RaiseScope();
            game.ShootInTheHead("collector");
            game.WaitFor(MenuModes.missionComplete);
        });
        return game;
    }

    /// <summary>Clicks where an element is, whether or not it takes clicks.</summary>
    public void ClickOn(UIElement element) => ClickAt(MiddleOf(element));

    public void ClickAt(Vector2 pixel)
    {
        input.MovePointer(pixel);
        Click(Input.LeftButton);
    }

    /// <summary>Clicks what the tutorial points at, once it does.</summary>
    public void FollowPointer()
    {
        WaitUntil(() => MenuOverlay_Tutorial.GetInstance()!.uiGridPointer!.GetIsVisibleInHierarchy(), SecondsToAppear);
        Wait(0.3f);
        ClickOn(MenuOverlay_Tutorial.GetInstance()!.uiGridHighlight!);
    }

    public void Type(string text)
    {
        input.Type(text);
        Wait(0.1f);
    }

    /// <summary>Has the server give the player something, such as "commodityCash:100".</summary>
    public void Grant(string reward) => Await(ProfileManager.Instance.DebugRequestAddReward(reward));

    /// <summary>Goes through the next showing of rewards, until it has closed.</summary>
    public void TakeRewards()
    {
        WaitUntil(() => Find.AllActive<ModalDialog_CardReward>().Count > 0, SecondsToAppear);
        for (var presses = 0; Find.AllActive<ModalDialog_CardReward>().Count > 0; presses++)
        {
            if (presses > 100)
                throw Failure("The rewards never end");
            Press(Key.Escape);
            Wait(0.6f);
        }
    }

    public void Await(RequestHandle request)
    {
        WaitUntil(() => !request.keepWaiting);
        request.AckResponse();
    }
}
