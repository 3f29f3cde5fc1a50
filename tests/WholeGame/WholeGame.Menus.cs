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

    /// <summary>Agrees to spend so much gold that the game asks first.</summary>
    public void ConfirmPrice()
    {
        WaitForText("Spend it?");
        Wait(1);
        ClickOn(Find.Active<ModalDialog_PurchaseConfirmation>()!.buttonPurchase!.GetUI()!);
    }

    /// <summary>Clicks where an element is, whether or not it takes clicks, once no wait for the server takes them all.</summary>
    public void ClickOn(UIElement element)
    {
        WaitUntil(static () => !WaitUIManager.Instance.GetIsWaiting());
        ClickAt(MiddleOf(element));
    }

    /// <summary>Clicks a button as a driver does that reports the press and the release together.</summary>
    public void Tap(string button)
    {
        WaitUntil(() => IsAtRest && FindButton(button) != null, SecondsToAppear, $"there is a button \"{button}\"");
        WaitUntilAtRest(FindButton(button)!);
        input.MovePointer(MiddleOf(FindButton(button)!));
        input.PressButton(Input.LeftButton);
        input.ReleaseButton(Input.LeftButton);
        Wait(0.1f);
    }

    public void ClickAt(Vector2 pixel)
    {
        input.MovePointer(pixel);
        Click(Input.LeftButton);
    }

    public void DoubleClickAt(Vector2 pixel)
    {
        ClickAt(pixel);
        Wait(0.2f);
        ClickAt(pixel);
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

    public void Await(RequestHandle request)
    {
        WaitUntil(() => !request.keepWaiting);
        request.AckResponse();
    }
}
