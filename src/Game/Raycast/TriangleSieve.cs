using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

/// <summary>
/// Filters out the triangles of a moving mesh that a line can't touch. Eight planes surround the line; a triangle whose
/// corners are all behind the same plane is out.
/// </summary>
sealed class TriangleSieve
{
    // Neighbours in a mesh are mostly neighbours in space, so triangles are first tested in groups.
    const int Handful = 32;

    // The planes are slightly too far out, so that rounding can't lose a triangle: by a millimetre, plus a share of the
    // distance to the start of the line.
    const float Slack = 0.001f;
    const float SlackPerMetre = 4e-6f;

    readonly int[] triangles;

    // One bit per plane for each vertex, set if the vertex is behind the plane. Each number holds eight vertices.
    readonly ulong[] behind;

    // The range of these numbers that covers a group's corners.
    readonly Range[] parts;

    public TriangleSieve(int[] triangles, int vertexCount)
    {
        this.triangles = triangles;
        behind = new ulong[(vertexCount + 7) / 8];
        parts = [.. triangles.Chunk(Handful * 3).Select(corners => (corners.Min() / 8)..(corners.Max() / 8 + 1))];
    }

    /// <summary>Shows a search the remaining triangles.</summary>
    public void Show<T>(Vector3[] vertices, ref T search)
        where T : struct, ITriangleSearch
    {
        Mark(vertices, search.From, search.Direction, search.Reach + Slack + SlackPerMetre * search.From.Length());
        var marks = MemoryMarshal.AsBytes(behind.AsSpan());
        for (var i = 0; i < parts.Length; i++)
        {
            if (SharePlane(behind.AsSpan(parts[i])))
                continue;
            var end = Math.Min((i + 1) * Handful, triangles.Length / 3);
            for (var triangle = i * Handful; triangle < end; triangle++)
            {
                var corners = triangles.AsSpan(triangle * 3, 3);
                if ((marks[corners[0]] & marks[corners[1]] & marks[corners[2]]) == 0)
                    search.Look(triangle);
            }
        }
    }

    void Mark(Vector3[] vertices, Vector3 from, Vector3 direction, float reach)
    {
        // The planes face outwards along two directions perpendicular to the line, those between them, and all their
        // opposites.
        var right = Vector3
            .Cross(direction, MathF.Abs(direction.Y) < MathF.Abs(direction.X) ? Vector3.UnitY : Vector3.UnitX)
            .Normalised();
        var up = Vector3.Cross(right, direction).Normalised();
        var (x, y, z) = (Around(right.X, up.X), Around(right.Y, up.Y), Around(right.Z, up.Z));
        var limit = Vector256.Create(reach) + x * from.X + y * from.Y + z * from.Z;
        (x, y, z) = (-x, -y, -z);
        var marks = MemoryMarshal.AsBytes(behind.AsSpan());
        for (var i = 0; i < vertices.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            var left = Vector256.FusedMultiplyAdd(x, Vector256.Create(vertex.X), limit);
            left = Vector256.FusedMultiplyAdd(y, Vector256.Create(vertex.Y), left);
            left = Vector256.FusedMultiplyAdd(z, Vector256.Create(vertex.Z), left);
            marks[i] = (byte)left.ExtractMostSignificantBits();
        }

        static Vector256<float> Around(float right, float up)
        {
            var (first, second) = ((right + up) * MathF.Sqrt(0.5f), (right - up) * MathF.Sqrt(0.5f));
            return Vector256.Create(right, up, first, second, -right, -up, -first, -second);
        }
    }

    /// <summary>Whether all of these vertices are behind one plane.</summary>
    static bool SharePlane(ReadOnlySpan<ulong> vertices)
    {
        var all = ulong.MaxValue;
        foreach (var eight in vertices)
        {
            all &= eight;
            if (all == 0)
                return false;
        }
        all &= all >> 32;
        all &= all >> 16;
        all &= all >> 8;
        return (byte)all != 0;
    }
}
