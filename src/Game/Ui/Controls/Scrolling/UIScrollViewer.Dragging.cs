using Ulvar;

// A touch gives the viewer the focus. Once the finger is inside the viewer, it is captured and the content follows it.
public sealed partial class UIScrollViewer
{
    /// <summary>How far a drag has to go before its axis is clear.</summary>
    const float AxisChoiceDistance = 10;

    bool mouseCaptured;
    bool axisIsOpen;
    float? thumbGrip; // how far below its top the vertical bar's thumb is held
    Vector2 startingInputPos,
        startingScrollPos;
    double startInputTime;
    Vector2 captureStart,
        captureLast;

    /// <summary>Whether a finger that moves only along a locked axis stays with the control that it is on.</summary>
    [Authored("ignoreDisabledScrollTolerance")]
    public bool IgnoreDisabledScrollTolerance { get; set; }

    /// <summary>Whether a finger has to be between the left and right edges to be captured.</summary>
    public bool ConstrainMouseCaptureX { get; set; } = true;

    public bool ConstrainMouseCaptureY { get; set; } = true;

    /// <summary>Whether a touch holds the viewer.</summary>
    public bool HasFocus { get; private set; }

    /// <summary>How far the finger may pull the content beyond its ends.</summary>
    Vector2 OverDragAllowance
    {
        get
        {
            if (!mouseCaptured)
                return Vector2.Zero;
            var share = new Vector2(0.5f, ExtentSize.Height > ViewportSize.Height ? 0.5f : 0.25f);
            return Vector2.Min(Vector2.Abs(captureLast - captureStart), ViewportSize.ToVector() * share);
        }
    }

    Vector2 FingerPosition =>
        (
            PlaneCollider?.TouchPositionToPlanePosition(InputManager.TouchPosition(0), false)
            ?? InputManager.TouchPosition(0)
        ).AsVector2();

    public bool GetMouseCaptured() => mouseCaptured;

    public override void OnClick(Vector2 clickPosition)
    {
        base.OnClick(clickPosition);
        if (GrabThumb(clickPosition))
            return;
        HasFocus = axisIsOpen = true;
        (startingInputPos, startingScrollPos, startInputTime) = (clickPosition, scrollPosition, Time.RealSinceStart);
    }

    public override void OnDrag(Vector2 dragPosition)
    {
        if (thumbGrip is { } grip)
        {
            MoveThumb(dragPosition.Y - grip);
            return;
        }
        var way = Vector2.Abs(dragPosition - startingInputPos);
        if (axisIsOpen && way.Length() > AxisChoiceDistance)
        {
            axisIsOpen = false;
            if (!(way.X > way.Y ? ScrollsHorizontally : ScrollsVertically) && PassTouchOn())
                return;
        }
        if (HasFocus)
            UpdateViewPosition();
    }

    public override void OnRelease(Vector2 releasePosition)
    {
        base.OnRelease(releasePosition);
        var swiped = thumbGrip == null;
        EndMouseCapture();
        if (swiped && SnapToNearestChild && DetectSwipeSnap)
            SnapAfterSwipe(releasePosition - startingInputPos, (float)(Time.RealSinceStart - startInputTime));
    }

    /// <summary>
    /// Whether the viewer takes the touch from a control in front of it, once the finger has moved this far.
    /// </summary>
    internal bool TakesOverAfter(Vector2 movement, float tolerance)
    {
        if (IgnoreDisabledScrollTolerance)
            movement *= new Vector2(ScrollsHorizontally ? 1 : 0, ScrollsVertically ? 1 : 0);
        return movement.Length() > tolerance || Moving;
    }

    /// <summary>Grabs the vertical bar's thumb where it is pressed, or by its middle if the press misses it.</summary>
    bool GrabThumb(Vector2 point)
    {
        if (!showsVerticalBar || point.X < ViewportSize.Width || ExtentSize.Height <= ViewportSize.Height)
            return false;
        var share = ViewportSize.Height / ExtentSize.Height;
        var (grip, length) = (point.Y + scrollPosition.Y * share, ViewportSize.Height * share);
        thumbGrip = grip >= 0 && grip <= length ? grip : length / 2;
        velocity = Vector2.Zero;
        return true;
    }

    void MoveThumb(float top)
    {
        var wanted = scrollPosition with { Y = -top * ExtentSize.Height / ViewportSize.Height };
        SetTargetPosition(new Vector3(ClampToRange(wanted), 0), immediate: true);
    }

    void WatchTouch()
    {
        if (!HasFocus && thumbGrip == null)
            return;
        if (!InputManager.TouchActive(0))
            EndMouseCapture();
        else if (HasFocus && !mouseCaptured && MayCapture(FingerPosition))
            BeginMouseCapture();
    }

    bool MayCapture(Vector2 finger) =>
        (!ConstrainMouseCaptureX || (finger.X >= 0 && finger.X < RenderSize.Width))
        && (!ConstrainMouseCaptureY || (finger.Y >= 0 && finger.Y < RenderSize.Height));

    void BeginMouseCapture()
    {
        mustSettle |= GetIsMoving(Negligible) || Vector2.Distance(Reachable(targetPos), scrollPosition) > Negligible;
        captureStart = captureLast = FingerPosition;
        (mouseCaptured, glides) = (true, false);
        (targetPos, velocity) = (scrollPosition, Vector2.Zero);
    }

    void EndMouseCapture()
    {
        mustSettle |= mouseCaptured && !captureLast.IsNear(captureStart);
        mustSettle |= thumbGrip != null;
        mouseCaptured = HasFocus = false;
        thumbGrip = null;
    }

    void FollowFinger()
    {
        if (!ScrollsHorizontally && !ScrollsVertically)
            return;
        var finger = FingerPosition;
        targetPos += (finger - captureLast) * new Vector2(-1, 1);
        captureLast = finger;
        var axes = new Vector2(ScrollsHorizontally ? 1 : 0, ScrollsVertically ? 1 : 0);
        var unitsPerPixel = UIManager.AspectCorrecUIReferenceSize.Height / Screen.Height;
        velocity = -InputManager.TouchVelocity(0).AsVector2() * unitsPerPixel * axes;
    }

    /// <summary>Gives the touch to the next viewer behind this one, if there is one.</summary>
    bool PassTouchOn()
    {
        var behind = UIRoot.HitsAt(InputManager.TouchPosition(0)).SkipWhile(hit => hit.element != this).Skip(1);
        var next = behind.FirstOrDefault(hit => hit.element is UIScrollViewer && hit.element.Root == Root);
        if (next.element is not UIScrollViewer viewer)
            return false;
        EndMouseCapture();
        viewer.OnClick(next.controlPoint);
        Root?.SwitchInputControl(viewer);
        return true;
    }
}
