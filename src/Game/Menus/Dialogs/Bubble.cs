using Layout = ModalDialog_ToolTip.Layout;

/// <summary>Places a bubble on a canvas: beside something, inside the picture, with its tab pointing at it.</summary>
static class Bubble
{
    const float Offscreen = -10000;

    /// <summary>Keeps a bubble out of sight until it has a size and can be placed.</summary>
    public static void Park(UIElement? bubble)
    {
        bubble?.Scale = Vector2.One;
        bubble?.OffsetXY = new Vector2(Offscreen);
    }

    /// <returns>The wanted side, or the opposite one if only that has room. The bubble would cover its target otherwise.</returns>
    public static Layout SideWithRoom(UIElement? bubble, Layout wanted, UIElement? focus, Vector2 point)
    {
        if (bubble?.Parent is not { } parent || !HasSize(parent) || !HasSize(bubble))
            return wanted;
        var (room, size) = (SizeOf(parent.FinalRect), SizeOf(bubble.FinalRect));
        var target = TargetOf(focus, point, room);
        var opposite = wanted switch
        {
            Layout.AboveItem => Layout.BelowItem,
            Layout.BelowItem => Layout.AboveItem,
            Layout.LeftItem => Layout.RightItem,
            Layout.RightItem => Layout.LeftItem,
            _ => wanted,
        };
        return !HasRoom(wanted) && HasRoom(opposite) ? opposite : wanted;

        bool HasRoom(Layout side) =>
            side switch
            {
                Layout.AboveItem => target.YMin >= size.Y,
                Layout.BelowItem => target.YMax + size.Y <= room.Y,
                Layout.LeftItem => target.XMin >= size.X,
                Layout.RightItem => target.XMax + size.X <= room.X,
                _ => true,
            };
    }

    /// <param name="focus">If null, <paramref name="point"/> counts, in shares of the picture.</param>
    /// <returns>False until the bubble has been laid out.</returns>
    public static bool TryPlace(UIElement? bubble, UIElement? tab, Layout layout, UIElement? focus, Vector2 point)
    {
        if (bubble?.Parent is not { } parent || !HasSize(parent) || !HasSize(bubble) || (tab != null && !HasSize(tab)))
            return false;
        var (room, size) = (SizeOf(parent.FinalRect), SizeOf(bubble.FinalRect));
        var target = TargetOf(focus, point, room);
        var centre = CentreOf(target);
        var centred = centre - size / 2;
        var beside = layout switch
        {
            Layout.AboveItem => centred with { Y = target.YMin - size.Y },
            Layout.BelowItem => centred with { Y = target.YMax },
            Layout.LeftItem => centred with { X = target.XMin - size.X },
            Layout.RightItem => centred with { X = target.XMax },
            _ => centred,
        };
        var place = Vector2.Max(Vector2.Min(beside, room - size), Vector2.Zero);
        MoveTo(bubble, place);

        // The tab rests in the middle of its side, and moves back by as much as the bubble was pushed in.
        var shift = (centred - place) / UIManager.DefinitionScalar;
        if (layout is Layout.LeftItem or Layout.RightItem)
            tab.SetMargin(top: (int)shift.Y, bottom: -(int)shift.Y);
        else
            tab.SetMargin(left: (int)shift.X, right: -(int)shift.X);
        return true;
    }

    /// <param name="place">The position of its upper left corner on its canvas, in the picture's pixels.</param>
    public static void MoveTo(UIElement element, Vector2 place)
    {
        element.HorizontalOffset = UIElement.HorizontalOffsetType.Left;
        element.VerticalOffset = UIElement.VerticalOffsetType.Top;
        element.OffsetXY = place / UIManager.DefinitionScalar;
    }

    static Rect TargetOf(UIElement? focus, Vector2 point, Vector2 room) =>
        focus.Alive()
            ? UIUtility.CalculateRenderRect2(focus, false)
            : new Rect(point.X * room.X - 1, point.Y * room.Y - 1, 2, 2);

    static bool HasSize(UIElement element) => element.FinalRect is { Width: > 0, Height: > 0 };

    static Vector2 SizeOf(Rect rect) => new(rect.Width, rect.Height);

    static Vector2 CentreOf(Rect rect) => new Vector2(rect.X, rect.Y) + SizeOf(rect) / 2;
}
