using Clipper2Lib;

/// <summary>
/// Clips elements at the edges of their containers. While a tree renders, the current areas lie on a stack as polygons
/// in the root's space: from its top left corner, y down, corners clockwise.
/// </summary>
public static partial class UIClipper
{
    /// <summary>Polygons are cut on a grid with this many steps to a unit.</summary>
    public const float ScaleFactor = 10;

    static readonly Stack<ClippingStackInfo> clippingStack = new();
    static Vector2[] clipSpace = new Vector2[4];

    static UIClipper() => Engine.Ended += ResetClippingInfo;

    public enum ClipStatus
    {
        Invalid = -1,

        /// <summary>Nothing of the element is cut off.</summary>
        None,
        Partial,
        Total,
    }

    public enum ClipMethod
    {
        /// <summary>For upright rectangles only.</summary>
        Simple,
        Complex,
    }

    /// <summary>Inside a complex area, all areas are complex.</summary>
    public static void PushClippingInfo(Vector2[] clipRect, ClipMethod clipMethod) =>
        PushClippingInfo(
            new ClippingStackInfo(clipRect, GetClipMethod() == ClipMethod.Complex ? ClipMethod.Complex : clipMethod)
        );

    public static void PushClippingInfo(ClippingStackInfo info) => clippingStack.Push(info);

    public static ClippingStackInfo PopClippingInfo() => clippingStack.Pop();

    public static void ResetClippingInfo() => clippingStack.Clear();

    public static bool NeedsClipping() => clippingStack.Count > 0;

    public static Vector2[]? GetClipPolygon() => clippingStack.TryPeek(out var top) ? top.ClipRect : null;

    public static ClipMethod GetClipMethod() => clippingStack.TryPeek(out var top) ? top.ClipMethod : ClipMethod.Simple;

    /// <summary>Whether a container of the element clips by polygons.</summary>
    public static bool UsesComplexClipping(UIElement element)
    {
        for (var holder = element.Transform.Parent; holder != null; holder = holder.Parent)
        {
            if (holder.Get<UIElement>() is { ClipMethod: ClipMethod.Complex })
                return true;
        }
        return false;
    }

    /// <summary>An element's corners. The array belongs to the element and is refilled by the next call.</summary>
    /// <param name="useClipBorder">Gives the area in which the element shows its contents.</param>
    public static Vector2[] CalculateClipRect(UIElement element, bool useClipBorder)
    {
        var low = -element.PivotPoint;
        var high = low + element.RenderSize.ToVector();
        if (useClipBorder)
        {
            low += new Vector2(element.ClipBorder.left, element.ClipBorder.top);
            high -= new Vector2(element.ClipBorder.right, element.ClipBorder.bottom);
        }
        var toRoot = ToRootSpace(element);
        var corners = element.ClipRect;
        (corners[0], corners[1], corners[2], corners[3]) = (low, new(high.X, low.Y), high, new(low.X, high.Y));
        var snaps = GetClipMethod() == ClipMethod.Complex;
        foreach (ref var corner in corners.AsSpan())
        {
            corner = Vector2.Transform(corner, toRoot);
            if (snaps)
                corner = Vector2.Truncate(corner * ScaleFactor) / ScaleFactor;
        }
        return corners;
    }

    /// <summary>From an element's clip space, which counts from its pivot with y down, to its root's space.</summary>
    public static Matrix3x2 ToRootSpace(UIElement element)
    {
        var root = element.Root ?? element;
        var scale = Vector2.One;
        for (var above = element.Transform; above != null && above != root.Transform; above = above.Parent)
            scale *= above.LocalScale.AsVector2();
        var pivot = UIRoot.ConvertWorldPointToControlPoint(root, element.Transform.Position);
        var toRoot = Matrix3x2.CreateScale(scale);
        if (!element.Transform.Rotation.Equals(root.Transform.Rotation))
        {
            var turn = Quaternion.Conjugate(root.Transform.Rotation) * element.Transform.Rotation;
            toRoot *= Matrix3x2.CreateRotation(-float.DegreesToRadians(turn.ToEulerAngles().Z));
        }
        return toRoot with { Translation = pivot };
    }

    /// <summary>Converts the polygon to an element's mesh space. The array is shared and refilled each call.</summary>
    public static Vector2[] ConvertClipPolygonToClipSpace(UIElement element, Vector2[] clipPolygon)
    {
        if (clipSpace.Length != clipPolygon.Length)
            clipSpace = new Vector2[clipPolygon.Length];
        if (!Matrix3x2.Invert(ToRootSpace(element), out var toElement))
            return []; // scaled to nothing
        for (var i = 0; i < clipPolygon.Length; i++)
            clipSpace[i] = Vector2.Transform(clipPolygon[i], toElement);
        return clipSpace;
    }

    /// <summary>The overlap of two areas; empty if they don't meet. May return the second array itself.</summary>
    public static Vector2[] MergeClipAreas(Vector2[]? existingClipPolygon, Vector2[] clipRect)
    {
        if (existingClipPolygon == null)
            return clipRect;
        var (existing, added) = (Box.Around(existingClipPolygon), Box.Around(clipRect));
        if (existing.Misses(added))
            return [];
        if (GetClipMethod() == ClipMethod.Complex)
            return Intersect(existingClipPolygon, clipRect).FirstOrDefault() ?? [];
        if (existing.Holds(added))
            return clipRect;
        var (low, high) = (Vector2.Max(existing.Low, added.Low), Vector2.Min(existing.High, added.High));
        if (low.X.IsNear(high.X) || low.Y.IsNear(high.Y))
            return [];
        (clipRect[0], clipRect[1], clipRect[2], clipRect[3]) = (low, new(high.X, low.Y), high, new(low.X, high.Y));
        return clipRect;
    }

    public static ClipStatus CalculateClipStatus(UIElement element, Vector2[] clipRect)
    {
        var corners = CalculateClipRect(element, useClipBorder: false);
        var (area, own) = (Box.Around(clipRect), Box.Around(corners));
        if (area.Misses(own))
            return ClipStatus.Total;
        if (GetClipMethod() == ClipMethod.Simple)
            return area.Holds(own) ? ClipStatus.None : ClipStatus.Partial;
        // Areas come from rectangles, so they are convex: a shape with its corners inside is inside.
        var inside = true;
        foreach (var corner in corners)
            inside &= PointInPolygon(corner, clipRect);
        return inside ? ClipStatus.None
            : Intersect(corners, clipRect).Length == 0 ? ClipStatus.Total
            : ClipStatus.Partial;
    }

    /// <summary>A point on an edge is inside.</summary>
    public static bool PointInPolygon(Vector2 testPoint, ReadOnlySpan<Vector2> clipPolygon)
    {
        // Counts the edges that a line from the point to the right crosses. The library's test would allocate a list
        // each time.
        var inside = false;
        for (var (i, j) = (0, clipPolygon.Length - 1); i < clipPolygon.Length; j = i++)
        {
            var (from, to) = (clipPolygon[j] - testPoint, clipPolygon[i] - testPoint);
            var side = from.X * to.Y - from.Y * to.X;
            if (side == 0 && Vector2.Dot(from, to) <= 0)
                return true;
            inside ^= (from.Y > 0) != (to.Y > 0) && (side > 0) == (to.Y > 0);
        }
        return inside;
    }

    /// <summary>The separate pieces of the overlap of two polygons.</summary>
    static Vector2[][] Intersect(ReadOnlySpan<Vector2> subject, ReadOnlySpan<Vector2> clip) =>
        [
            .. Clipper
                .Intersect([OnGrid(subject)], [OnGrid(clip)], FillRule.NonZero)
                .Select(piece => piece.Select(point => new Vector2(point.X, point.Y) / ScaleFactor).ToArray()),
        ];

    static Point64 OnGrid(Vector2 point) => new((long)(point.X * ScaleFactor), (long)(point.Y * ScaleFactor));

    static Path64 OnGrid(ReadOnlySpan<Vector2> polygon)
    {
        var path = new Path64(polygon.Length);
        foreach (var point in polygon)
            path.Add(OnGrid(point));
        return path;
    }

    public readonly record struct ClippingStackInfo(Vector2[] ClipRect, ClipMethod ClipMethod);

    /// <summary>The upright rectangle around some points. Without points, it misses everything.</summary>
    readonly record struct Box(Vector2 Low, Vector2 High)
    {
        public static Box Around(ReadOnlySpan<Vector2> points)
        {
            var (low, high) = (Vector2.PositiveInfinity, Vector2.NegativeInfinity);
            foreach (var point in points)
                (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
            return new Box(low, high);
        }

        public bool Misses(Box other) =>
            other.High.X < Low.X || other.High.Y < Low.Y || other.Low.X > High.X || other.Low.Y > High.Y;

        public bool Holds(Box other) =>
            other.Low.X >= Low.X && other.Low.Y >= Low.Y && other.High.X <= High.X && other.High.Y <= High.Y;
    }
}
