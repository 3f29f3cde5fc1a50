/*
 * Shows the player which element to press, by a frame round it or an arrow beside it.
 * MenuPointerFocus looks the element up, chooses what else may take clicks, and shows the pointer.
 * PlacePointer then runs again from OnFrame, so the pointer follows an element that moves, and
 * hides while that is absent or covered by a dialog. The tracked element, side and shape are
 * shared with the message.
 */
using static UIElement.VisibilityType;

// The pointer: a frame round the element, or an arrow at it.
public sealed partial class MenuOverlay_Tutorial
{
    const int PointerDepth = 80;
    const string BottomStrip = "bottomStrip"; // only a place for messages

    public UIGrid? uiGridPointer;
    public UIGrid? uiGridHighlight; // holds the frames, and takes the element's size
    public UIImage? uiImagePointer; // points up when it isn't turned
    public UIElement? uiRectHighlight;
    public UIElement? uiCircleHighlight;
    public UIElement? uiBackHighlight;
    public UIElement? uiButtonHighlight;
    public UIElement? uiUpDownHighlight;

    /// <summary>
    /// Set only by ShowMenuPointer. While it is true, OnFrame places the pointer each frame; the
    /// message can ask for the pointer without it.
    /// </summary>
    bool menuPointerShowing;

    /// <summary>Points at an element, and lets the player press only that.</summary>
    /// <returns>Whether it is there.</returns>
    public static bool MenuPointerFocus(string elementID)
    {
        if (GetInstance() is not { } overlay)
            return false;
        // The tutor's dialog comes first: the limit on clicks is lifted so that its own buttons
        // work, and the pointer goes until a later call.
        if (ModalDialog_Tutorial.IsActive())
        {
            UIRoot.SetAllowedElements(null);
            HidePointer();
            return false;
        }
        overlay.Track(elementID, FocusOrientation.TopRight);
        // Has to follow Track, because the list is built round the element just found. If there is
        // none, the list is only emptied.
        overlay.ChooseWhatTakesClicks(everything: elementID == "closeChat");
        if (overlay.trackingElement == null)
            return false;
        ShowMenuPointer(Visible);
        overlay.PlacePointer();
        return true;
    }

    public static void ShowMenuPointer(UIElement.VisibilityType vis)
    {
        if (GetInstance() is not { } overlay)
            return;
        // Read before the flag changes, so that the event goes out once when the pointer appears,
        // and not at each repeated call.
        var appears = vis == Visible && !overlay.menuPointerShowing;
        overlay.menuPointerShowing = vis == Visible;
        overlay.uiGridPointer?.Visibility = vis;
        if (vis != Visible)
            overlay.Track(null, FocusOrientation.None);
        Enable();
        if (appears)
            EventManager.BroadcastEvent(ShowEvent);
    }

    public static void HidePointer() => ShowMenuPointer(Hidden);

    void PlacePointer()
    {
        // Done at each placing, since a dialog may have opened or closed over the target in the
        // meantime.
        UpdateAllowedElements();
        var (target, shape) = (trackingElement, trackingShape);
        if (trackingElementName == BottomStrip)
            (target, shape) = (xuiButtonContinue?.GetUI(), FocusShape.Button);
        else if (shape == FocusShape.None && inGamePointerShowing)
            shape = FocusShape.Rectangle; // the message stands where the arrow would
        // A missing or covered target gets the default rectangle, whose zero size hides the
        // pointer below.
        var rect = IsThere(target) && !IsCovered ? RectOf(target) : default;
        var shown = rect is { Width: > 0, Height: > 0 };
        uiGridPointer.SetShown(shown);
        if (!shown || target == null || uiGridPointer == null)
            return;
        ShowShape(shape);
        if (shape == FocusShape.None)
            PointArrow(uiGridPointer, rect);
        else
            Bubble.MoveTo(uiGridPointer, new Vector2(rect.XMin, rect.YMin));
        // The rectangle is in scaled units, while Width and Height are set unscaled: with a scalar
        // of 2, an element 300 wide needs 150.
        uiGridHighlight?.Width = rect.Width / UIManager.DefinitionScalar;
        uiGridHighlight?.Height = rect.Height / UIManager.DefinitionScalar;
        Lift(uiGridPointer, target, PointerDepth, target.SceneObject.Layer);
    }

    void ShowShape(FocusShape shape)
    {
        uiImagePointer.SetPresent(shape == FocusShape.None);
        uiGridHighlight.SetPresent(shape != FocusShape.None);
        uiRectHighlight.SetShown(shape == FocusShape.Rectangle);
        uiCircleHighlight.SetShown(shape == FocusShape.Round);
        uiBackHighlight.SetShown(shape == FocusShape.BackButton);
        uiButtonHighlight.SetShown(shape == FocusShape.Button);
        uiUpDownHighlight.SetShown(shape == FocusShape.UpDown);
    }

    void PointArrow(UIGrid pointer, Rect target)
    {
        // The angles turn the upward arrow clockwise until it faces the target. For a target from
        // 100 to 200 across and 50 to 90 down, and a pointer of 40 by 40, Right gives left 200,
        // top 50 and angle 270, so the arrow points left. Sides without an arm put it below the
        // centre, pointing up: left 130, top 70.
        var (w, h) = (pointer.RenderSize.Width, pointer.RenderSize.Height);
        var (x, y) = ((target.XMin + target.XMax) / 2, (target.YMin + target.YMax) / 2);
        var (left, top, angle) = trackingSide switch
        {
            FocusOrientation.Right => (target.XMax, y - h / 2, 270),
            FocusOrientation.Top => (x - w / 2, target.YMin - h, 180),
            FocusOrientation.TopLeft => (target.XMin - w, target.YMin - h, 135),
            FocusOrientation.TopRight => (target.XMax, target.YMin - h, 225),
            FocusOrientation.BottomRight => (target.XMax, target.YMax, 315),
            _ => (x - w / 2, y, 0),
        };
        Bubble.MoveTo(pointer, new Vector2(left, top));
        uiImagePointer?.Angle = angle;
    }
}
