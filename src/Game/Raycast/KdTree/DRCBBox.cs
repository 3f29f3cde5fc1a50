/// <summary>The box of one node of a KD-tree.</summary>
public class DRCBBox
{
    const float ShortestSide = 1e-6f;

    public Vector3 min;
    public Vector3 max;

    /// <summary>The same box as the engine's type.</summary>
    public Bounds bounds;

    /// <summary>A box of size 0 at the origin, which it still includes after growing.</summary>
    public DRCBBox() { }

    public DRCBBox(Vector3 _min, Vector3 _max) => Span(_min, _max);

    public Vector3[] Vertices() => [min, max];

    /// <summary>Grows the box around the triangles.</summary>
    public void CalculateBBox(List<KDTriangle> tris)
    {
        var (low, high) = (min, max);
        foreach (var triangle in tris)
        {
            low = Vector3.Min(Vector3.Min(low, triangle.p0), Vector3.Min(triangle.p1, triangle.p2));
            high = Vector3.Max(Vector3.Max(high, triangle.p0), Vector3.Max(triangle.p1, triangle.p2));
        }
        Span(low, high);
    }

    public bool Inside(Vector3 v) => bounds.Contains(v);

    /// <summary>0, 1 or 2 for x, y or z; the first if several are equal.</summary>
    public int BBoxLongestAxis()
    {
        var size = bounds.Size;
        var (x, y, z) = (Side(size.X), Side(size.Y), Side(size.Z));
        if (x >= y && x >= z)
            return 0;
        if (y >= x && y >= z)
            return 1;
        if (z >= x && z >= y)
            return 2;
        Log.Error("NOTE:BBox longest side is not calculated properly!");
        return 0;

        static float Side(float length) => length < ShortestSide ? 0 : length;
    }

    public bool BBoxIntersectRay(in Ray ray) => ray.Meets(bounds, out _);

    /// <summary>The distance at which the ray enters the box; the largest float if it misses.</summary>
    internal float EntryOf(in Ray ray) => ray.Meets(bounds, out var distance) ? distance : float.MaxValue;

    /// <summary>Whether the triangle touches the box.</summary>
    public bool BBoxIntersectTriangle(KDTriangle triangle) =>
        DRCM.AABBIntersectTriangle(bounds, triangle.p0, triangle.p1, triangle.p2);

    public static float VectorLength(Vector3 v) => v.Length();

    /// <summary>The lowest and highest positions of the points along an axis.</summary>
    public static void Project(Vector3[] points, Vector3 axis, out float _min_, out float _max_)
    {
        _min_ = float.PositiveInfinity;
        _max_ = float.NegativeInfinity;
        foreach (var point in points)
        {
            var reach = Vector3.Dot(axis, point);
            _min_ = MathF.Min(_min_, reach);
            _max_ = MathF.Max(_max_, reach);
        }
    }

    /// <summary>
    /// Cuts the box in the middle of its longest side, and sorts triangles into the halves that they touch.
    /// </summary>
    internal (DRCBBox Left, DRCBBox Right) Halve(
        List<KDTriangle> triangles,
        List<KDTriangle> left,
        List<KDTriangle> right
    )
    {
        var axis = BBoxLongestAxis();
        var (middleOfMax, middleOfMin) = (max, min);
        middleOfMax[axis] = middleOfMin[axis] = bounds.Centre[axis];
        var halves = (Left: new DRCBBox(min, middleOfMax), Right: new DRCBBox(middleOfMin, max));
        foreach (var triangle in triangles)
        {
            if (halves.Left.BBoxIntersectTriangle(triangle))
                left.Add(triangle);
            if (halves.Right.BBoxIntersectTriangle(triangle))
                right.Add(triangle);
        }
        triangles.Clear();
        return halves;
    }

    void Span(Vector3 _min, Vector3 _max)
    {
        min = _min;
        max = _max;
        bounds = Bounds.FromMinMax(min, max);
    }
}
