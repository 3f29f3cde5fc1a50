using MenuModes = MenuController.MenuModes;

/// <summary>Shows the running card events in the top strip, one after the other.</summary>
public sealed class XUICyclingOfferBanner : XUIWidget
{
    const float SecondsEach = 8;
    const float SlideFrom = -70;
    const float SlideSeconds = 0.5f;

    readonly XSceneDeserializer deserializer = new();
    OfferController? activeOfferController;
    float refreshTimer;
    int shownGachaIndex;
    bool isPopulating;
    bool requestedVisible = true;

    public void Show() => requestedVisible = true;

    public void Hide() => requestedVisible = false;

    public void ShowNext()
    {
        if (CardEventManager.Instance.ScheduledEventItems() is not [_, ..] events)
            return;
        var index = (shownGachaIndex + 1) % events.Count;
        if (activeOfferController.Alive() && index == shownGachaIndex)
            return;
        (shownGachaIndex, isPopulating) = (index, true);
        if (activeOfferController.Alive())
            activeOfferController.RemoveButtonHandlers();
        activeOfferController = null;
        (GetUI() as UIPanel)?.DestroyChildElements();
        OfferController.CreateDynamicUI(
            OfferController.ControllerType.Button,
            new OfferController.ItemData(events[index]),
            deserializer,
            GetUI()!,
            SlideIn,
            null
        );
    }

    protected override void OnEnabled() => refreshTimer = 0;

    protected override void OnFrame()
    {
        var mode = MenuController.GetMode();
        GetUI().SetShown(requestedVisible && mode != MenuModes.inGame);
        var stands =
            mode
            is MenuModes.boot
                or MenuModes.inGame
                or MenuModes.missionComplete
                or MenuModes.exit
                or MenuModes.debug
                or MenuModes.noMode
                or MenuController.NoMenus;
        if (isPopulating || stands || (refreshTimer -= Time.UnscaledDelta) >= 0)
            return;
        refreshTimer = SecondsEach;
        ShowNext();
    }

    void SlideIn(OfferController? controller)
    {
        (activeOfferController, isPopulating) = (controller, false);
        if (
            !controller.Alive() || controller.SceneObject.GetBelow<UIRoot>(includeInactive: true)?.Child is not { } face
        )
            return;
        face.Offset = new Vector2(0, SlideFrom);
        Tween
            .Value(controller.SceneObject, face.Offset, Vector2.Zero, SlideSeconds, offset => face.Offset = offset)
            .Ease(TweenEase.CubicInOut);
    }
}
