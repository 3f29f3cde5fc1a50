namespace Vaskel;

/// <summary>A way over a navigation mesh, from a start over some corners to an end.</summary>
public sealed class NavigationPath
{
    // The openings that the way passes through, as the walker sees them.
    readonly List<(Vector3 Left, Vector3 Right)> gates = [];

    /// <summary>The start first, the end last; empty if there is no way at all.</summary>
    public List<Vector3> Points { get; } = [];

    /// <summary>Where the way was meant to lead. It ends short of that if nobody can stand there.</summary>
    internal Vector3 Target { get; set; }

    internal void Clear()
    {
        gates.Clear();
        Points.Clear();
    }

    internal void PassBetween(Vector3 left, Vector3 right)
    {
        gates.Add((left, right));
        Points.Add((left + right) / 2);
    }

    /// <summary>Pulls the path tight like a string, so that it only turns at obstacles.</summary>
    public void Straighten()
    {
        if (Points.Count < 3)
            return;
        var (apex, end) = (Points[0], Points[^1]);
        gates.Add((end, end));
        Points.RemoveRange(1, Points.Count - 1);
        // The funnel contains every direction that still leads through all gates so far.
        var (left, right) = (apex, apex);
        var (leftGate, rightGate) = (0, 0);
        for (var i = 0; i < gates.Count; i++)
        {
            var gate = gates[i];
            if (StandsIn(gate, apex))
                continue; // seen from there, the gate has no width
            if (SideOf(apex, right, gate.Right) >= 0)
            {
                if (right.Equals(apex) || SideOf(apex, left, gate.Right) < 0)
                {
                    (right, rightGate) = (gate.Right, i);
                }
                else
                {
                    Turn(left, leftGate);
                    continue;
                }
            }
            if (SideOf(apex, left, gate.Left) <= 0)
            {
                if (left.Equals(apex) || SideOf(apex, right, gate.Left) > 0)
                    (left, leftGate) = (gate.Left, i);
                else
                    Turn(right, rightGate);
            }

            void Turn(Vector3 corner, int gateOfCorner)
            {
                AddCorner(corner);
                (apex, left, right) = (corner, corner, corner);
                leftGate = rightGate = i = gateOfCorner;
            }
        }
        AddCorner(end);
        gates.RemoveAt(gates.Count - 1);
    }

    void AddCorner(Vector3 corner)
    {
        if (!Points[^1].IsNear(corner))
            Points.Add(corner);
    }

    static bool StandsIn((Vector3 Left, Vector3 Right) gate, Vector3 place)
    {
        var (left, right) = ((gate.Left - place) with { Y = 0 }, (gate.Right - place) with { Y = 0 });
        return Vector3.Dot(left, right) < 0
            && MathF.Abs(SideOf(gate.Left, gate.Right, place)) < 1e-3f * (right - left).Length();
    }

    /// <summary>Positive if the point lies to the left of the line, seen from above.</summary>
    static float SideOf(Vector3 from, Vector3 to, Vector3 point) =>
        (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X);
}
