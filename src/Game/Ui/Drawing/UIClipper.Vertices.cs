using Clipper2Lib;

// Cutting the shapes of an element's mesh.
public static partial class UIClipper
{
    const float Thinnest = 0.001f;
    const int CutDecimals = 3;

    /// <summary>Cuts a triangle or parallelogram to an area. Its picture stays in place.</summary>
    /// <param name="area">In the shape's own space. It is an overlap of rectangles, so both are convex.</param>
    /// <param name="cut">Receives the remaining corners; empty if nothing remains.</param>
    public static void ClipVertices(ReadOnlySpan<UIVertex> shape, ReadOnlySpan<Vector2> area, List<UIVertex> cut)
    {
        cut.Clear();
        Span<Vector2> outline = stackalloc Vector2[shape.Length];
        for (var i = 0; i < shape.Length; i++)
            outline[i] = shape[i].Place;
        if (MathF.Abs(Cross(outline[1] - outline[0], outline[^1] - outline[0])) < Thinnest * Thinnest)
            return;

        var (shapeMin, shapeMax) = Box.Around(outline);
        var (areaMin, areaMax) = Box.Around(area);
        var (min, max) = (Vector2.Max(shapeMin, areaMin), Vector2.Min(shapeMax, areaMax));
        if (max.X - min.X < Thinnest || max.Y - min.Y < Thinnest)
            return;
        var isInside = min.Equals(shapeMin) && max.Equals(shapeMax);
        if (IsUprightRectangle(area) && (isInside || IsUprightRectangle(outline)))
        {
            foreach (var corner in outline)
                cut.Add(VertexAt(Vector2.Clamp(corner, min, max), shape));
            return;
        }
        if (Clipper.Intersect([ToPath(outline)], [ToPath(area)], FillRule.NonZero, CutDecimals) is [var overlap])
        {
            foreach (var point in overlap)
                cut.Add(VertexAt(new Vector2((float)point.x, (float)point.y), shape));
        }
    }

    /// <summary>The vertex at a point of the shape, interpolated from its first corner and the two beside it.</summary>
    static UIVertex VertexAt(Vector2 place, ReadOnlySpan<UIVertex> shape)
    {
        var (origin, next, last) = (shape[0], shape[1], shape[^1]);
        var (toNext, toLast, toPlace) = (next.Place - origin.Place, last.Place - origin.Place, place - origin.Place);
        var area = Cross(toNext, toLast);
        var (a, b) = (Cross(toPlace, toLast) / area, Cross(toNext, toPlace) / area);
        return new UIVertex(
            place,
            origin.UV + a * (next.UV - origin.UV) + b * (last.UV - origin.UV),
            origin.SecondUV + a * (next.SecondUV - origin.SecondUV) + b * (last.SecondUV - origin.SecondUV)
        );
    }

    static bool IsUprightRectangle(ReadOnlySpan<Vector2> corners)
    {
        if (corners.Length != 4)
            return false;
        for (var i = 0; i < 4; i++)
        {
            var side = Vector2.Abs(corners[(i + 1) % 4] - corners[i]);
            if (MathF.Min(side.X, side.Y) > Thinnest)
                return false;
        }
        return true;
    }

    static PathD ToPath(ReadOnlySpan<Vector2> points)
    {
        var path = new PathD(points.Length);
        foreach (var point in points)
            path.Add(new PointD(point.X, point.Y));
        return path;
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
