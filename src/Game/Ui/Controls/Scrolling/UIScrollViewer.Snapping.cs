// Snapping to an item of the first stack panel inside the viewer.
public sealed partial class UIScrollViewer
{
    const float LongestSwipe = 0.5f; // seconds
    const float ShortestSwipe = 25; // reference units

    /// <summary>A swipe scrolls a list as far as the finger would move in this many seconds.</summary>
    const float SwipeReach = 0.25f;

    /// <summary>The item nearest to the snap location, while the viewer snaps.</summary>
    [NotAuthored]
    public UIElement? nearestChildElement;

    /// <summary>The index of <see cref="nearestChildElement"/> among the visible items.</summary>
    [NotAuthored]
    public int nearestChildIndex;

    /// <summary>The viewer was stopped or released, perhaps at no speed, and hasn't chosen an item yet.</summary>
    bool mustSettle;

    /// <summary>Which edge of an item (or its middle) aligns with the same edge (or middle) of the view.</summary>
    public enum SnapLocationType
    {
        VerticalTop,
        VerticalCenter,
        VerticalBottom,
        HorizontalLeft,
        HorizontalCenter,
        HorizontalRight,
    }

    [Authored("snapToNearestChild")]
    public bool SnapToNearestChild { get; set; }

    /// <summary>Below this speed, in reference units a second, the viewer turns to the nearest item.</summary>
    [Authored("snapVelocity")]
    public float SnapVelocity { get; set; } = 50;

    /// <summary>Whether a quick swipe moves on by whole items.</summary>
    [Authored("detectSwipeSnap")]
    public bool DetectSwipeSnap { get; set; }

    [Authored("snapLocation")]
    public SnapLocationType SnapLocation { get; set; }

    bool SnapsVertically => SnapLocation < SnapLocationType.HorizontalLeft;

    UIStackPanel? Strip => SceneObject.GetBelow<UIStackPanel>();

    /// <summary>How far the view is past the nearest item's left edge, in widths of that item.</summary>
    public float nearestChildDistance() =>
        nearestChildElement.Alive() && nearestChildElement.RenderSize.Width > 0
            ? (scrollPosition.X - nearestChildElement.RenderOffset.X) / nearestChildElement.RenderSize.Width
            : 0;

    /// <summary>Glides by whole items, counted from the target position.</summary>
    public void StepItems(int count) => GlideToItem(ClampToRange(targetPos), count);

    static bool IsShown(UIElement item) => item.SceneObject.Active && item.Visibility != VisibilityType.Collapsed;

    void Snap()
    {
        if (Strip is not { } strip)
            return;
        (nearestChildElement, nearestChildIndex) = NearestItem(strip, scrollPosition);
        var speed = velocity.Length();
        var slowedDown = (speed > 1 || mustSettle) && speed < UIUtility.AdjustForDefinition(SnapVelocity);
        if (nearestChildElement != null && !mouseCaptured && slowedDown)
            AimAt(PositionFor(nearestChildElement));
    }

    void SnapAfterSwipe(Vector2 way, float seconds)
    {
        var along = SnapsVertically ? way.Y : way.X;
        var isSwipe =
            seconds is > 0 and < LongestSwipe && MathF.Abs(along) >= UIUtility.AdjustForDefinition(ShortestSwipe);
        if (!isSwipe || Strip is not { Children: [var first, ..] } strip)
            return;
        var speed = MathF.Abs(along) / seconds;
        float? items = SnapLocation switch
        {
            SnapLocationType.VerticalTop => speed * SwipeReach / MathF.Max(1, first.FinalRect.Height),
            _ when SnapsVertically => null,
            _ when strip.Paginate => 1,
            SnapLocationType.HorizontalCenter => MathF.Min(1, speed / MathF.Max(1, first.FinalRect.Width)),
            _ => null,
        };
        if (items is { } count)
            GlideToItem(startingScrollPos, -MathF.Sign(along) * (int)MathF.Round(count));
    }

    void GlideToItem(Vector2 from, int itemsOn)
    {
        if (Strip is not { } strip || Array.FindAll(strip.Children, IsShown) is not [_, ..] items)
            return;
        var index = Math.Clamp(NearestItem(strip, from).Index + itemsOn, 0, items.Length - 1);
        velocity = Vector2.Zero;
        AimAt(PositionFor(items[index]));
    }

    (UIElement? Item, int Index) NearestItem(UIStackPanel strip, Vector2 position)
    {
        (UIElement?, int) nearest = (null, -1);
        var (shortest, index) = (float.MaxValue, 0);
        foreach (var item in strip.Children)
        {
            if (!IsShown(item))
                continue;
            var distance = Vector2.Distance(PositionFor(item), position);
            if (distance < shortest)
                (nearest, shortest) = ((item, index), distance);
            index++;
        }
        return nearest;
    }

    /// <summary>The scroll position at which an item lies at the snap location.</summary>
    Vector2 PositionFor(UIElement item)
    {
        var share = (int)SnapLocation % 3 / 2f;
        var corner = item.RenderOffset + (item.RenderSize.ToVector() - RenderSize.ToVector()) * share;
        return SnapsVertically ? new Vector2(scrollPosition.X, -corner.Y) : new Vector2(corner.X, scrollPosition.Y);
    }
}
