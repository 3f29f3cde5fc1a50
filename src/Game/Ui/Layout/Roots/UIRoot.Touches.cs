using Ulvar;

// The first finger causes a click, drags, and a release or a leave. All roots look at one list of hits, nearest first,
// and the root of the nearest hit takes the touch.
public partial class UIRoot
{
    /// <summary>A finger that ends within this many reference units of its start counts as a tap.</summary>
    const float TapDistance = 5;

    static readonly List<UIRaycastHit> raycastHits = [];
    static readonly List<UIRoot> dispatching = [];

    /// <summary>The root that holds the touch, unless it is modal.</summary>
    static UIRoot? inputRoot;

    bool processInput;
    Plane inputPlane;
    Vector3 inputInitialPosition;
    Vector3 inputInitialHitPoint;

    /// <summary>Reference units that a finger moves on a control before a scroll viewer behind it takes over.</summary>
    [Authored("scrollTolerance")]
    public float ScrollTolerance { get; set; } = 25;

    /// <summary>Whether fingers other than the first can begin touches too.</summary>
    [Authored("allowMultiTouch")]
    public bool AllowMultiTouch { get; set; }

    /// <summary>The element that holds the touch.</summary>
    public UIElement? InputControl { get; private set; }

    public static bool HasInputControl() => activeUIRoots.Exists(static root => root.InputControl.Alive());

    public static void ProcessInputs()
    {
        raycastHits.Clear();
        foreach (var root in activeUIRoots)
            root.CollectRaycastHits(raycastHits);
        UIRaycastHit.SortNearestFirst(raycastHits);
        // A copy, since handlers open and close roots.
        dispatching.Clear();
        dispatching.AddRange(activeUIRoots);
        foreach (var root in dispatching)
            root.ProcessInput(raycastHits);
    }

    /// <summary>Adds everything under the fingers, if one begins or ends in this frame or the root holds one.</summary>
    public void CollectRaycastHits(List<UIRaycastHit> hits)
    {
        processInput |= InputManager.TouchBegan(0) || InputManager.TouchEnded(0);
        for (var i = 1; AllowMultiTouch && i < InputManager.TouchCountRaw; i++)
            processInput |= InputManager.TouchBegan(i) || InputManager.TouchEnded(i);
        if (!processInput)
            return;
        CollectHitsAt(InputManager.TouchPosition(0), hits);
        for (var i = 1; AllowMultiTouch && i < InputManager.TouchCount; i++)
            CollectHitsAt(InputManager.TouchPosition(i), hits);
    }

    /// <summary>Passes the touch to another element without notifying either.</summary>
    public void SwitchInputControl(UIElement newInputControl)
    {
        if ((modal || newInputControl.Root == inputRoot) && InputControl.Alive())
            InputControl = newInputControl;
    }

    /// <summary>Drops the touch without notifying anybody.</summary>
    public void ClearInput()
    {
        DropTouch();
        inputRoot = null;
    }

    static void ForgetTouches()
    {
        raycastHits.Clear();
        dispatching.Clear();
        inputRoot = null;
        allowedElements = null;
        pressed = null;
        pressedWentAt = double.NegativeInfinity;
    }

    void DropTouch()
    {
        processInput = false;
        InputControl = null;
        if (inputRoot == this)
            inputRoot = null;
    }

    void ProcessInput(List<UIRaycastHit> hits)
    {
        if (!processInput || ActiveCamera() is not { } camera)
            return;
        var ray = camera.ScreenRay(InputManager.TouchPosition(0).AsVector2());
        var held = InputManager.TouchActive(0) || (AllowMultiTouch && InputManager.TouchCount >= 2);
        if (!held)
            EndTouch(ray, hits);
        else if (InputControl.Alive())
            HoldTouch(InputControl, ray, hits);
        else
            BeginTouch(hits);
    }

    void BeginTouch(List<UIRaycastHit> hits)
    {
        processInput = false;
        if (Input.PointerCaptured || (!modal && inputRoot.Alive()))
            return;
        var index = hits.FindIndex(static hit => CanBeTouched(hit));
        if (index < 0 || !IsOursAndVisible(hits[index].element) || !IsMeantFor(hits[index].element))
            return;
        var hit = hits[index];
        pressed = hit.element;
        InputManager.NoteControl();
        processInput = true;
        if (!modal)
            inputRoot = this;
        GiveTouchTo(hit);
        if (UIManager.ProcessControlEvents)
            SendClickEvent(hit.element, hit.controlPoint);
    }

    void HoldTouch(UIElement control, in Ray ray, List<UIRaycastHit> hits)
    {
        if (control is not UIScrollViewer && (control as UIControl)?.CanRaycastThrough() != false)
            OfferToScrollViewer(control, ray, hits);
        if (InputControl.Alive() && ray.Meets(inputPlane, out var distance))
            SendDragEvent(InputControl, ConvertWorldPointToControlPoint(InputControl, ray.At(distance)));
    }

    void OfferToScrollViewer(UIElement control, in Ray ray, List<UIRaycastHit> hits)
    {
        foreach (var hit in hits)
        {
            if (hit.element is not UIScrollViewer viewer || !IsOursAndVisible(viewer))
                continue;
            if (viewer.TakesOverAfter(MovementOn(viewer), UIUtility.AdjustForDefinition(ScrollTolerance)))
            {
                SendLeave(control, ray);
                GiveTouchTo(hit);
                SendClickEvent(viewer, hit.controlPoint);
            }
            return;
        }
    }

    void EndTouch(in Ray ray, List<UIRaycastHit> hits)
    {
        if (InputControl is { } control && control.Alive())
        {
            var acts = UIManager.ProcessControlEvents;
            if (acts && PointOfRelease(control, hits) is { } point)
                SendReleaseEvent(control, ConvertWorldPointToControlPoint(control, point));
            else if (acts || control is UIControl { State: UIControl.StateType.Pressed })
                SendLeave(control, ray); // what was pressed before a transition mustn't stay pressed behind it
        }
        DropTouch();
    }

    /// <summary>The point in the world where the touch ends on its control; null if it has left the control.</summary>
    Vector3? PointOfRelease(UIElement control, List<UIRaycastHit> hits)
    {
        if (MovementOn(control).Length() < UIUtility.AdjustForDefinition(TapDistance))
            return inputInitialHitPoint;
        foreach (var hit in hits)
        {
            if (hit.element == control)
                return hit.worldPoint;
        }
        return null;
    }

    void SendLeave(UIElement control, in Ray ray)
    {
        if (ray.Meets(inputPlane, out var distance))
            SendLeaveEvent(control, ConvertWorldPointToControlPoint(control, ray.At(distance)));
    }

    void GiveTouchTo(in UIRaycastHit hit)
    {
        InputControl = hit.element;
        inputPlane = Planes.Through(hit.element.Transform.Position, hit.element.Transform.Forward);
        inputInitialPosition = InputManager.TouchPosition(0);
        inputInitialHitPoint = hit.worldPoint;
    }

    /// <summary>How far the finger has moved since the touch began, in an element's own units.</summary>
    Vector2 MovementOn(UIElement element)
    {
        var now = InputManager.TouchPosition(0);
        var way = element.Get<UICollisionPlane>() is { } plane
            ? plane.TouchPositionToPlanePosition(now, false)
                - plane.TouchPositionToPlanePosition(inputInitialPosition, false)
            : now - inputInitialPosition;
        return way.AsVector2();
    }
}
