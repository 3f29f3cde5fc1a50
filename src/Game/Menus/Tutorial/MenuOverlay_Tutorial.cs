using System.Diagnostics.CodeAnalysis;
using static UIElement.VisibilityType;

/// <summary>
/// The tutorial's two aids on top of every screen: a pointer at what to press, and a message beside it. While it points,
/// little else takes clicks. Without the overlay scene its operations do nothing.
/// </summary>
public sealed partial class MenuOverlay_Tutorial : ScriptComponent
{
    public const string ShowEvent = "Graph_TutorialDialog_Show";

    const int RequiredZIndex = 2;

    static bool letterboxBordersForceOff;

    readonly List<UIElement?> trackingElementList = [];
    UIElement? trackingElement;
    string? trackingElementName;
    int trackingLayer = MenuLayers.Main;
    FocusOrientation trackingSide;
    FocusShape trackingShape;

    static MenuOverlay_Tutorial() => Engine.Ended += static () => letterboxBordersForceOff = false;

    /// <summary>Where the message or the arrow is, seen from the element.</summary>
    public enum FocusOrientation
    {
        None,
        ScreenTop,
        ScreenMiddle,
        ScreenBottom,
        Right,
        Left,
        Top,
        TopLeft,
        TopRight,
        Bottom,
        BottomRight,
        BottomRightCorner,
        BottomLeft,
        LeftTop,
        LeftBottom,
        MiddleIsh,
        HideMessage,
    }

    /// <summary>The frame round the element; without one, an arrow points at it.</summary>
    public enum FocusShape
    {
        None,
        Rectangle,
        Round,
        BackButton,
        Button,
        UpDown,
    }

    public static UIRoot? GetUIRoot() =>
        MenuController.Current?.uiCommonElements?.uiElement_tutorialDialog is UIRoot root && root.Alive() ? root : null;

    public static MenuOverlay_Tutorial? GetInstance() => GetUIRoot()?.Get<MenuOverlay_Tutorial>();

    public static bool GetIsEnabled() => GetUIRoot() is { SceneObject.ActiveInHierarchy: true };

    public static void Enable()
    {
        if (GetUIRoot() is not { SceneObject.Active: false } root)
            return;
        root.Activate(false);
        root.SceneObject.Active = true;
        root.Child?.ZIndex = RequiredZIndex;
        root.ForceUpdate();
    }

    public static void Disable() => GetUIRoot()?.SceneObject.Active = false;

    /// <summary>Hides both aids, and lets everything take clicks again.</summary>
    public static void Dismiss()
    {
        HidePointer();
        HideMessage();
        UIRoot.SetAllowedElements(null);
    }

    public static bool IsTracking(string trackName) => GetInstance()?.trackingElementName == trackName;

    public static UIElement? TrackingElement() => GetInstance()?.trackingElement;

    public static void SetLetterboxBordersForceOff(bool forceOff) => letterboxBordersForceOff = forceOff;

    public static bool GetLetterboxBordersForceOff() => letterboxBordersForceOff;

    /// <summary>Whether a dialog has opened over the target.</summary>
    bool IsCovered => UIRoot.GetTopActiveModalRoot() is { } dialog && trackingElement?.Root != dialog;

    protected override void OnFrame()
    {
        if (inGamePointerShowing)
            PlaceMessage();
        else
            uiGridMessage.SetShown(false);
        if (menuPointerShowing || (inGamePointerShowing && popupTimer <= 0))
            PlacePointer();
        else
            uiGridPointer.SetShown(false);
    }

    static bool IsThere([NotNullWhen(true)] UIElement? element) =>
        element.Alive() && element.SceneObject.ActiveInHierarchy && element.GetIsVisibleInHierarchy();

    static int TotalZ(UIElement? element) => element == null ? 0 : element.ZIndex + TotalZ(element.Parent);

    static void Lift(UIElement aid, UIElement target, int above, int layer)
    {
        aid.ZIndex = TotalZ(target) + above;
        if (aid.SceneObject.Layer != layer)
            Helper.SetLayer(aid.SceneObject, layer, recursive: true);
    }

    /// <summary>Where the element is at rest: a button that shrinks under the finger doesn't move the aids.</summary>
    static Rect RectOf(UIElement element)
    {
        if (element.Root == null)
            return default;
        var rect = UIUtility.CalculateRenderRect2(element, false);
        if (element.SceneObject.GetAbove<FloatHUDBase>()?.Transform.Position is { } marker) // which carries its own root
            rect = rect with { X = rect.X + marker.X, Y = rect.Y - marker.Y };
        return element.Get<XUIButtonHelper>()?.IsHeld() == true && element.Scale is { X: not 0, Y: not 0 } scale
            ? Helper.InflateRect(rect, 1 / scale.X, 1 / scale.Y)
            : rect;
    }

    void Track(string? name, FocusOrientation side)
    {
        (trackingElementName, trackingSide, trackingShape) = (name, side, FocusShape.None);
        trackingElement =
            name == null ? null : GetUIElement(name, ref trackingSide, out trackingLayer, ref trackingShape);
    }

    /// <param name="everything">Whether this target leaves the player free, whatever the tutorial says.</param>
    void ChooseWhatTakesClicks(bool everything)
    {
        trackingElementList.Clear();
        var tutorial = TutorialManager.Instance;
        var onGlobe = MenuController.GetMode() == MenuController.MenuModes.missionSelect;
        if (
            trackingElement == null
            || everything
            || tutorial.HasKey("allowAllButtons")
            || (onGlobe && tutorial.HasKey("allowAllGlobeBtns"))
        )
            return;
        ReadOnlySpan<UIElement?> allowed =
        [
            trackingElement,
            MenuOverlay_RightStrip.GetOpenTab(out _),
            MenuOverlay_TopStrip.GetFreeGoldButton(),
            MenuMode_MainMenu.GetSettingsButton(),
        ];
        foreach (var element in allowed)
        {
            if (element != null)
                trackingElementList.Add(element);
        }
    }

    /// <summary>Frees a dialog over the target, since it couldn't be closed otherwise.</summary>
    void UpdateAllowedElements() => UIRoot.SetAllowedElements(IsCovered ? null : trackingElementList);
}
