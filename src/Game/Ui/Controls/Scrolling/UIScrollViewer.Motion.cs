// The target is where the content should be, and may lie out of range. The current position follows it as far as the
// range allows, at once or gliding.
public sealed partial class UIScrollViewer
{
    /// <summary>Below this many units a second, the content counts as still.</summary>
    const float MovingSpeed = 50;

    // Shares per sixtieth of a second.
    const float SpeedKept = 0.9f;
    const float WayCoveredWhenHeld = 0.9f;
    const float WayCoveredWhenFree = 0.1f;

    /// <summary>Smaller distances and speeds count as zero, so that motion comes to an end.</summary>
    const float Negligible = 0.01f;

    Vector2 currentPos,
        targetPos,
        velocity;

    bool glides;

    /// <summary>Only has an effect on a viewer that is enabled outside any root.</summary>
    [Authored("resetScrollOnEnable")]
    public bool ResetScrollOnEnable { get; set; } = true;

    /// <summary>Reference units from the edge within which a dragged item pushes the content.</summary>
    [Authored("dragPushDistance")]
    public float DragPushDistance { get; set; } = 50;

    /// <summary>Reference units a second, with the item at the very edge.</summary>
    [Authored("dragPushSpeed")]
    public float DragPushSpeed { get; set; } = 500;

    // The limits narrow the range; NaN means no limit. Horizontal limits count from the content's left edge, vertical
    // ones from its bottom.

    [Authored("verticalLimitMin")]
    public float VerticalLimitMin { get; set; } = float.NaN;

    [Authored("verticalLimitMax")]
    public float VerticalLimitMax { get; set; } = float.NaN;

    [Authored("horizontalLimitMin")]
    public float HorizontalLimitMin { get; set; } = float.NaN;

    [Authored("horizontalLimitMax")]
    public float HorizontalLimitMax { get; set; } = float.NaN;

    public bool Moving => GetIsMoving(MovingSpeed);

    public bool GetIsMoving(float tolerance) => velocity.Length() > tolerance;

    public Vector3 GetTargetPosition() => new(targetPos, 0);

    public Vector3 GetCurrentPosition() => new(currentPos, 0);

    public void ResetVelocity() => velocity = Vector2.Zero;

    /// <summary>Jumps to a scroll position, or glides there.</summary>
    public void SetTargetPosition(Vector3 pos, bool immediate)
    {
        AimAt(pos.AsVector2());
        if (!immediate)
            return;
        glides = false;
        ScrollPosition = currentPos = Reachable(targetPos);
    }

    /// <summary>Moves to a scroll position in the next frame, and glides back into range if it lies outside.</summary>
    public void SetFocusPosition(Vector3 pos) => AimAt(currentPos = OnFreeAxes(pos.AsVector2()));

    /// <summary>As <see cref="SetFocusPosition"/>, but with the item in the middle of the view.</summary>
    /// <param name="pos">The scroll position at which the item starts at the start of the view.</param>
    public void SetFocusPositionCentred(Vector3 pos, Vector3 size)
    {
        var room = (ViewportSize.ToVector() - size.AsVector2()) / 2;
        SetFocusPosition(pos + new Vector3(-room.X, room.Y, 0)); // scrolling down lowers y
    }

    /// <summary>The nearest scroll position that content and limits allow.</summary>
    public Vector2 ClampToRange(Vector2 position) => ClampPos(position, allowance: Vector2.Zero);

    public override void ForceUpdate() => OnFrame();

    /// <summary>Scrolls while a dragged item is near an edge; the nearer, the faster.</summary>
    internal void PushFromEdges(UIElement item)
    {
        var band = UIUtility.AdjustForDefinition(DragPushDistance);
        var near = UIRoot.ConvertWorldPointToControlPoint(this, item.Transform.Position) - item.PivotPoint;
        var far = RenderSize.ToVector() - near - item.RenderSize.ToVector();
        var push = new Vector2(Strength(far.X) - Strength(near.X), Strength(near.Y) - Strength(far.Y));
        var way = push * UIUtility.AdjustForDefinition(DragPushSpeed) * UIManager.GetDeltaTime();
        SetTargetPosition(new Vector3(ClampToRange(scrollPosition + way), 0), immediate: true);

        float Strength(float room) => room < band ? MathF.Pow(MathF.Min(1, 1 - room / band), 2) : 0;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Root?.CameraUI is { Orthographic: false } && Root.DisplayMode == UIRoot.DisplayModeType.Perspective)
            ClipContents = true;
        if (Root == null && ResetScrollOnEnable)
            currentPos = targetPos = Vector2.Zero;
        EndMouseCapture();
    }

    protected override void OnFrame()
    {
        WatchTouch();
        if (!HasFocus && GetIsVisibleInHierarchy())
            UpdateViewPosition();
    }

    protected override void OnPropertyChanged(string name)
    {
        if (name == nameof(Visibility))
            (velocity, targetPos) = (Vector2.Zero, currentPos);
    }

    void AimAt(Vector2 position) => (targetPos, glides, mustSettle) = (position, true, false);

    void UpdateViewPosition()
    {
        var seconds = UIManager.GetDeltaTime();
        var sixtieths = seconds * 60;
        if (mouseCaptured)
            FollowFinger();
        if (!HasFocus)
        {
            targetPos += velocity * seconds;
            velocity *= GetIsMoving(Negligible) ? MathF.Pow(SpeedKept, sixtieths) : 0;
        }
        if (SnapToNearestChild)
            Snap();
        var goal = Reachable(targetPos);
        var heldBack = (ScrollsHorizontally && goal.X != targetPos.X) || (ScrollsVertically && goal.Y != targetPos.Y);
        var covered = mouseCaptured ? WayCoveredWhenHeld : WayCoveredWhenFree;
        ScrollPosition = currentPos =
            (glides || heldBack) && Vector2.Distance(currentPos, goal) > Negligible
                ? Blend.Linear(currentPos, goal, 1 - MathF.Pow(1 - covered, sixtieths))
                : goal;
    }

    /// <summary>The nearest that the content can come to a position now.</summary>
    Vector2 Reachable(Vector2 position) => OnFreeAxes(ClampPos(position, OverDragAllowance));

    /// <summary>Keeps an axis that doesn't scroll where it is.</summary>
    Vector2 OnFreeAxes(Vector2 position) =>
        new(ScrollsHorizontally ? position.X : scrollPosition.X, ScrollsVertically ? position.Y : scrollPosition.Y);

    /// <summary>If the bounds cross, the content's left and bottom edges win.</summary>
    Vector2 ClampPos(Vector2 position, Vector2 allowance)
    {
        var view = ViewportSize.ToVector();
        var content = Vector2.Max(ExtentSize.ToVector(), view);
        var least = new Vector2(
            float.MaxNumber(HorizontalLimitMin, 0),
            float.MaxNumber(VerticalLimitMin, 0) - content.Y + view.Y
        );
        var most = new Vector2(
            float.MinNumber(HorizontalLimitMax, content.X) - view.X,
            float.MinNumber(VerticalLimitMax, content.Y) - content.Y
        );
        return Vector2.Max(Vector2.Min(position, most + allowance), least - allowance);
    }
}
