using Jitter2.LinearMath;

namespace Vaskel;

/// <summary>
/// A sphere that moves in a straight line, or a ray if the radius is 0. Each test tells how far the sphere gets before
/// it touches the shape, and fails if it touches the shape from the start.
/// </summary>
/// <param name="Direction">Has length 1.</param>
readonly record struct Cast(Vector3 Origin, Vector3 Direction, float Length, float Radius)
{
    /// <summary>The same cast from a point further on, for distant shapes: small numbers are more precise.</summary>
    public Cast From(float distance) =>
        this with
        {
            Origin = Origin + Direction * distance,
            Length = Length - distance,
        };

    public bool MeetsSphere(Vector3 centre, float radius, out float distance, out Vector3 normal)
    {
        radius += Radius;
        var away = Origin - centre;
        var along = Vector3.Dot(away, Direction);
        distance = 0;
        normal = default;
        if (along >= 0 || away.LengthSquared() <= radius * radius)
            return false;
        // Measured from the nearest point of the line, which stays precise where the usual formula doesn't.
        var halfChordSquared = radius * radius - (away - Direction * along).LengthSquared();
        if (halfChordSquared < 0)
            return false;
        distance = -along - MathF.Sqrt(halfChordSquared);
        normal = (away + Direction * distance) / radius;
        return distance <= Length;
    }

    /// <summary>A capsule around the line between two points.</summary>
    public bool MeetsCapsule(Vector3 a, Vector3 b, float radius, out float distance, out Vector3 normal)
    {
        var axis = b - a;
        var length = axis.Length();
        if (length < 1e-6f)
            return MeetsSphere(a, radius, out distance, out normal);
        axis /= length;
        var whole = radius + Radius;
        var away = Origin - a;
        var height = Vector3.Dot(away, axis);
        distance = 0;
        normal = default;
        if ((away - axis * Math.Clamp(height, 0, length)).LengthSquared() <= whole * whole)
            return false;

        // Seen along the axis, the side is a circle.
        var climb = Vector3.Dot(Direction, axis);
        var flatAway = away - axis * height;
        var flatDirection = Direction - axis * climb;
        var speedSquared = flatDirection.LengthSquared();
        if (speedSquared > 1e-9f)
        {
            var along = Vector3.Dot(flatAway, flatDirection) / speedSquared;
            var halfChordSquared = (whole * whole - (flatAway - flatDirection * along).LengthSquared()) / speedSquared;
            if (halfChordSquared < 0)
                return false;
            distance = -along - MathF.Sqrt(halfChordSquared);
            height += climb * distance;
            if (height >= 0 && height <= length)
            {
                normal = (flatAway + flatDirection * distance) / whole;
                return distance >= 0 && distance <= Length;
            }
        }
        else
        {
            height = climb > 0 ? -1 : length + 1;
        }
        return MeetsSphere(height < 0 ? a : b, radius, out distance, out normal);
    }

    /// <summary>A box at the origin, aligned with the axes.</summary>
    public bool MeetsBox(Vector3 extents, out float distance, out Vector3 normal) =>
        Radius > 0 ? MeetsRoundedBox(extents, out distance, out normal) : EntersBox(extents, out distance, out normal);

    /// <summary>A triangle, from the side on which its corners are clockwise.</summary>
    public bool MeetsTriangle(Vector3 a, Vector3 b, Vector3 c, out float distance, out Vector3 normal)
    {
        distance = 0;
        normal = Vector3.Cross(b - a, c - a);
        var towards = -Vector3.Dot(normal, Direction);
        if (towards <= 0)
            return false;
        if (Radius > 0)
            return MeetsRoundedTriangle(a, b, c, out distance, ref normal);

        var away = Origin - a;
        distance = Vector3.Dot(away, normal) / towards;
        if (distance <= 0 || distance > Length)
            return false;
        var across = Vector3.Cross(away, Direction);
        var v = Vector3.Dot(c - a, across);
        var w = -Vector3.Dot(b - a, across);
        // Rounding must not open a gap between two triangles.
        var slack = towards * 1e-6f;
        if (v < -slack || w < -slack || v + w > towards + slack)
            return false;
        normal /= normal.Length();
        return true;
    }

    bool EntersBox(Vector3 extents, out float distance, out Vector3 normal)
    {
        distance = float.NegativeInfinity;
        normal = default;
        var leave = Length;
        for (var axis = 0; axis < 3; axis++)
        {
            var (start, speed, extent) = (Origin[axis], Direction[axis], extents[axis]);
            if (MathF.Abs(speed) < 1e-12f)
            {
                if (MathF.Abs(start) > extent)
                    return false;
                continue;
            }
            var side = MathF.CopySign(extent, speed);
            var enter = (-side - start) / speed;
            leave = MathF.Min(leave, (side - start) / speed);
            if (enter > distance)
            {
                distance = enter;
                normal = default;
                normal[axis] = -MathF.Sign(speed);
            }
        }
        return distance > 0 && distance <= leave;
    }

    // A box with rounded edges is three boxes, each thicker along one axis, plus a capsule along every edge.
    bool MeetsRoundedBox(Vector3 extents, out float distance, out Vector3 normal)
    {
        distance = float.PositiveInfinity;
        normal = default;
        if ((Origin - Vector3.Clamp(Origin, -extents, extents)).LengthSquared() <= Radius * Radius)
            return false;
        var ray = this with { Radius = 0 };
        for (var axis = 0; axis < 3; axis++)
        {
            var thicker = extents;
            thicker[axis] += Radius;
            if (ray.EntersBox(thicker, out var near, out var side) && near < distance)
                (distance, normal) = (near, side);
        }
        for (var edge = 0; edge < 12; edge++)
        {
            var axis = edge / 4;
            var corner = extents;
            if ((edge & 1) != 0)
                corner[(axis + 1) % 3] *= -1;
            if ((edge & 2) != 0)
                corner[(axis + 2) % 3] *= -1;
            var other = corner;
            other[axis] *= -1;
            if (MeetsCapsule(corner, other, 0, out var near, out var side) && near < distance)
                (distance, normal) = (near, side);
        }
        return float.IsFinite(distance);
    }

    bool MeetsRoundedTriangle(Vector3 a, Vector3 b, Vector3 c, out float distance, ref Vector3 normal)
    {
        distance = float.PositiveInfinity;
        if (Vector3.DistanceSquared(new JTriangle(a, b, c).ClosestPoint(Origin), Origin) <= Radius * Radius)
            return false;
        var lift = normal * (Radius / normal.Length());
        var ray = this with { Radius = 0 };
        if (ray.MeetsTriangle(a + lift, b + lift, c + lift, out var near, out normal))
        {
            distance = near;
            return true;
        }
        NearerEdge(a, b, ref distance, ref normal);
        NearerEdge(b, c, ref distance, ref normal);
        NearerEdge(c, a, ref distance, ref normal);
        return float.IsFinite(distance);
    }

    void NearerEdge(Vector3 a, Vector3 b, ref float distance, ref Vector3 normal)
    {
        if (MeetsCapsule(a, b, 0, out var near, out var side) && near < distance)
            (distance, normal) = (near, side);
    }
}
