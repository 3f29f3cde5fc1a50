using Ulvar;
using static Ulvar.EasingFunctions;

/// <summary>A control that can be dragged. Near the edges of a scroll viewer it scrolls the content.</summary>
public sealed class UIDragControl : UIControl
{
    Vector2 grabbedAt; // where the finger would be if the target had no offset
    float releaseTimer;
    int? restingZIndex;

    public enum DragAxisType
    {
        X,
        Y,
        XY,
    }

    [Authored("dragAxis")]
    public DragAxisType DragAxis { get; set; } = DragAxisType.XY;

    /// <summary>What moves instead of the control itself.</summary>
    [Authored("dragRootElement")]
    public UIElement? DragRootElement { get; set; }

    /// <summary>How far the target is lifted while it is held.</summary>
    [Authored("dragZOffset")]
    public int DragZOffset { get; set; }

    /// <summary>Whether the target returns to its place when it is released.</summary>
    [Authored("releaseReset")]
    public bool ReleaseReset { get; set; } = true;

    [Authored("releaseEaseType")]
    public EaseType ReleaseEaseType { get; set; } = EaseType.QuadEaseInOut;

    [Authored("releaseDuration")]
    public float ReleaseDuration { get; set; } = 0.5f;

    [Authored("constrainToDragParent")]
    public bool ConstrainToDragParent { get; set; } = true;

    /// <summary>The offset from which the target returns.</summary>
    public Vector2 ReleaseOffset { get; set; }

    public UIElement DragTarget => DragRootElement.Alive() ? DragRootElement : this;

    /// <summary>How far along its travel the control is, from 0 at the top left to 1 at the bottom right.</summary>
    public Vector2 NormalisedPosition
    {
        get
        {
            if (Container is not { } container)
                return Vector2.Zero;
            var corner = UIRoot.ConvertWorldPointToControlPoint(container, Transform.Position) - PivotPoint;
            var travel = TravelIn(container);
            return new Vector2(travel.X > 0 ? corner.X / travel.X : 0, travel.Y > 0 ? corner.Y / travel.Y : 0);
        }
        set
        {
            if (Container is not { } container)
                return;
            Root?.ForceUpdate();
            DragTarget.Offset += (value - NormalisedPosition) * TravelIn(container) / UIManager.DefinitionScalar;
        }
    }

    UIElement? Container => ConstrainToDragParent ? DragTarget.Parent : Root;

    EaseValue ReleaseEase => field ??= new EaseValue();

    public override bool CanRaycastThrough() => false;

    public override void ForceUpdate() => OnFrame();

    public override void OnClick(Vector2 clickPosition)
    {
        base.OnClick(clickPosition);
        var target = DragTarget;
        grabbedAt = InParentOfTarget(clickPosition) - target.Offset * UIManager.DefinitionScalar;
        releaseTimer = 0;
        restingZIndex ??= target.ZIndex;
        target.ZIndex = restingZIndex.Value + DragZOffset;
    }

    public override void OnDrag(Vector2 dragPosition)
    {
        if (State != StateType.Pressed)
            return;
        var target = DragTarget;
        var shift = InParentOfTarget(dragPosition) - grabbedAt;
        shift *= new Vector2(DragAxis == DragAxisType.Y ? 0 : 1, DragAxis == DragAxisType.X ? 0 : 1);
        if (ConstrainToDragParent && target.Parent is { } parent)
        {
            var farthest = parent.RenderSize.ToVector() - target.RenderSize.ToVector() - target.RenderOffset;
            shift = Vector2.Min(Vector2.Max(shift, -target.RenderOffset), farthest);
        }
        target.Offset = shift / UIManager.DefinitionScalar;
        target.SceneObject.GetAbove<UIScrollViewer>()?.PushFromEdges(target);
    }

    public override void OnRelease(Vector2 releasePosition)
    {
        base.OnRelease(releasePosition);
        LetGo();
    }

    public override void OnLeave(Vector2 releasePosition)
    {
        base.OnLeave(releasePosition);
        LetGo();
    }

    protected override void OnFrame()
    {
        if (releaseTimer <= 0)
            return;
        releaseTimer = MathF.Max(0, releaseTimer - UIManager.GetDeltaTime());
        var done = ReleaseEase.Calculate(ReleaseDuration - releaseTimer, ReleaseDuration);
        DragTarget.Offset = Blend.Linear(ReleaseOffset, Vector2.Zero, done);
        if (releaseTimer == 0)
            Rest();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (ReleaseReset && restingZIndex != null)
            Rest();
    }

    void Rest()
    {
        releaseTimer = 0;
        DragTarget.Offset = Vector2.Zero;
        DragTarget.ZIndex = restingZIndex ?? DragTarget.ZIndex;
        restingZIndex = null;
    }

    void LetGo()
    {
        if (!ReleaseReset)
            return;
        ReleaseEase.SetType(ReleaseEaseType);
        ReleaseOffset = DragTarget.Offset;
        releaseTimer = ReleaseDuration;
    }

    Vector2 TravelIn(UIElement container) => container.RenderSize.Less(RenderSize).ToVector();

    /// <summary>Converts a point of the control to a space that stays put while the target moves.</summary>
    Vector2 InParentOfTarget(Vector2 controlPoint)
    {
        var world = UIRoot.ConvertControlPointToWorldPoint(this, controlPoint);
        return DragTarget.Parent is { } parent
            ? UIRoot.ConvertWorldPointToControlPoint(parent, world)
            : new Vector2(world.X, -world.Y);
    }
}
