/*
 * Takes turns showing the buttons of running card events in the top strip. A timer in OnFrame
 * calls ShowNext, which moves to the next event that has a button layout, hides the button on show
 * and slides in the other. Built buttons stay in a dictionary, so later turns only show them
 * again. They are all thrown away when CardsVersion changes or when an event with a button here is
 * no longer among the running ones.
 */
using EventDetails = CardEventManager.EventDetails;
using MenuModes = MenuController.MenuModes;

/// <summary>Shows the running card events in the top strip, one after the other.</summary>
public sealed class XUICyclingOfferBanner : XUIWidget
{
    const float SecondsEach = 8;
    const float SlideFrom = -70;
    const float SlideSeconds = 0.5f;

    readonly XSceneDeserializer deserializer = new();
    readonly Dictionary<EventDetails, OfferController> buttons = []; // each is built when its event first has its turn
    OfferController? activeOfferController;
    float refreshTimer;
    int cardsVersion;
    int shownGachaIndex;
    bool isPopulating;
    bool requestedVisible = true;

    public void Show() => requestedVisible = true;

    public void Hide() => requestedVisible = false;

    public void ShowNext()
    {
        if (CardEventManager.Instance.ScheduledEventItems().FindAll(HasButton) is not [_, ..] events)
            return;
        // An event that has newly begun doesn't clear anything; it just joins the turns and is
        // built when it comes up.
        if (cardsVersion != ProfileManager.CardsVersion || !buttons.Keys.All(events.Contains))
            Clear();
        // With three events, 2 is followed by 0. As the index starts at 0, the second of several
        // events is the first to be shown.
        var index = (shownGachaIndex + 1) % events.Count;
        // A single event keeps index 0 each time, so its living button stays put instead of
        // sliding in again. After Clear there is no active button, and the event is built.
        if (activeOfferController.Alive() && index == shownGachaIndex)
            return;
        shownGachaIndex = index;
        activeOfferController?.GetUIRoot().SetShown(false);
        if (buttons.TryGetValue(events[index], out var button))
            SlideIn(button);
        else
            Build(events[index]);
    }

    /// <summary>
    /// The next event then comes with the first frame that passes the other checks, not after a
    /// full turn.
    /// </summary>
    protected override void OnEnabled() => refreshTimer = 0;

    protected override void OnFrame()
    {
        GetUI().SetShown(requestedVisible && MenuController.GetMode() != MenuModes.inGame);
        // The time is taken off last, so the timer stands still during a build and outside the
        // menu screens.
        if (isPopulating || !MenuController.ScreenIs(ScreenTraits.Menu) || (refreshTimer -= Time.UnscaledDelta) >= 0)
            return;
        refreshTimer = SecondsEach;
        ShowNext();
    }

    static bool HasButton(EventDetails running) =>
        new OfferController.ItemData(running).Layout(OfferController.ControllerType.Button) != null;

    /// <summary>What an event offers also depends on how far the player has got.</summary>
    void Clear()
    {
        cardsVersion = ProfileManager.CardsVersion;
        buttons.Clear();
        activeOfferController = null;
        (GetUI() as UIPanel)?.DestroyChildElements();
    }

    void Build(EventDetails running)
    {
        isPopulating = true;
        OfferController.CreateDynamicUI(
            OfferController.ControllerType.Button,
            new OfferController.ItemData(running),
            deserializer,
            GetUI()!,
            button =>
            {
                // Reset even when no button came of the build; otherwise OnFrame would return
                // early from then on and the strip would stop.
                isPopulating = false;
                if (button.Alive())
                    SlideIn(buttons[running] = button);
            },
            null
        );
    }

    void SlideIn(OfferController button)
    {
        activeOfferController = button;
        button.GetUIRoot().SetShown(true);
        if (button.GetUIRoot()?.Child is not { } face)
            return;
        face.Offset = new Vector2(0, SlideFrom);
        Tween
            .Value(button.SceneObject, face.Offset, Vector2.Zero, SlideSeconds, offset => face.Offset = offset)
            .Ease(TweenEase.CubicInOut);
    }
}
