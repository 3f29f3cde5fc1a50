namespace Ulvar;

/// <summary>
/// A smooth path through control points, open or closed into a loop. It knows its length, so that things can move along
/// it at an even speed. An open path runs from its second point to its last but one; the outer two shape its ends.
/// </summary>
public sealed partial class Curve
{
    const int MostCorrections = 10;
    const float LengthTolerance = 1e-6f;

    // The five-point Gauss-Legendre rule on -1 to 1.
    static readonly float[] nodes = [-0.9061798f, -0.5384693f, 0, 0.5384693f, 0.9061798f];
    static readonly float[] weights = [0.2369269f, 0.4786287f, 0.5688889f, 0.4786287f, 0.2369269f];

    Vector3[] points = [];
    float[] lengths = [0]; // from the start of the path to the start of each segment, and to the end
    bool loop;

    public Curve() { }

    public Curve(Curve cv)
    {
        points = [.. cv.points];
        lengths = [.. cv.lengths];
        loop = cv.loop;
    }

    public Curve(Vector3[] ctrlPts, bool loopFlag = false) => SetControlPoints(ctrlPts, loopFlag);

    /// <summary>Resets to an open path without segments. The points are used again after the next change.</summary>
    public void Init() => (loop, lengths) = (false, [0]);

    public bool LoopFlag
    {
        get => loop;
        set
        {
            if (loop == value)
                return;
            loop = value;
            SetModified();
        }
    }

    /// <summary>Setting a different number replaces all points with that many at zero.</summary>
    public int NumControlPoints
    {
        get => points.Length;
        set
        {
            if (value != points.Length)
                SetControlPoints(new Vector3[value]);
        }
    }

    public int NumSegments => lengths.Length - 1;

    public void SetControlPoints(Vector3[] ctrlPts) => SetControlPoints(Vector3.Zero, ctrlPts);

    public void SetControlPoints(Vector3[] ctrlPts, bool loopFlag)
    {
        loop = loopFlag;
        SetControlPoints(ctrlPts);
    }

    /// <param name="origin">Added to each point.</param>
    public void SetControlPoints(Vector3 origin, Vector3[] ctrlPts)
    {
        points = Array.ConvertAll(ctrlPts, point => origin + point);
        SetModified();
    }

    public Vector3 ControlPoint(int ctrlPtIndex) => points[ctrlPtIndex];

    public void SetControlPoint(int ctrlPtIndex, Vector3 ctrlPt)
    {
        points[ctrlPtIndex] = ctrlPt;
        SetModified();
    }

    public void InsertControlPoint(int ctrlPtIndex, Vector3 ctrlPt)
    {
        points = [.. points.AsSpan(0, ctrlPtIndex), ctrlPt, .. points.AsSpan(ctrlPtIndex)];
        SetModified();
    }

    public void DeleteControlPoint(int ctrlPtIndex)
    {
        if (ctrlPtIndex >= points.Length)
            return;
        points = [.. points.AsSpan(0, ctrlPtIndex), .. points.AsSpan(ctrlPtIndex + 1)];
        SetModified();
    }

    /// <summary>Moves and scales the points so that their bounding box reaches from -1 to 1 on each axis.</summary>
    public void NormalizeControlPoints()
    {
        var box = Bounds.Around(points);
        for (var i = 0; i < points.Length; i++)
        {
            for (var axis = 0; axis < 3; axis++)
            {
                var size = box.Size[axis];
                points[i][axis] = size == 0 ? -1 : (points[i][axis] - box.Min[axis]) / size * 2 - 1;
            }
        }
        SetModified();
    }

    /// <summary>Recalculates the segments and their lengths.</summary>
    void SetModified()
    {
        var segments =
            points.Length == 0 ? 0
            : loop ? points.Length
            : int.Max(1, points.Length - 3);
        lengths = new float[segments + 1];
        for (var i = 0; i < segments; i++)
            lengths[i + 1] = lengths[i] + SegmentAt(i).Length(0, 1);
    }

    /// <summary>The points that shape a segment, which leads from the second to the third. False if none.</summary>
    public bool GetCpi(int segment, out int i0, out int i1, out int i2, out int i3)
    {
        i0 = IndexOf(segment - 1);
        i1 = IndexOf(segment);
        i2 = IndexOf(segment + 1);
        i3 = IndexOf(segment + 2);
        return points.Length > 0;
    }

    /// <summary>The index of a point, counted from the first one that the path passes through.</summary>
    int IndexOf(int point)
    {
        var count = points.Length;
        if (count == 0)
            return 0;
        return loop ? (point % count + count) % count : int.Clamp(point + 1, 0, count - 1);
    }

    Segment SegmentAt(int segment) =>
        GetCpi(segment, out var i0, out var i1, out var i2, out var i3)
            ? new Segment(points[i0], points[i1], points[i2], points[i3])
            : default;

    readonly record struct Segment(Vector3 V0, Vector3 V1, Vector3 V2, Vector3 V3)
    {
        public Vector3 Position(float t) => Curve_CatmullRom.Position(V0, V1, V2, V3, t);

        public Vector3 Velocity(float t) => Curve_CatmullRom.Velocity(V0, V1, V2, V3, t);

        public float Speed(float t) => Curve_CatmullRom.Speed(V0, V1, V2, V3, t);

        public float Length(float from, float to)
        {
            var half = (to - from) / 2;
            var middle = (from + to) / 2;
            var sum = 0f;
            for (var i = 0; i < nodes.Length; i++)
                sum += weights[i] * Speed(middle + half * nodes[i]);
            return sum * half;
        }
    }
}
