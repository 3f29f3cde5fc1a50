/// <summary>Directions and distances as on a map, ignoring height.</summary>
public static class Bearing
{
    public static Vector3 Flat(Vector3 way) => way with { Y = 0 };

    public static float Distance(Vector3 from, Vector3 to) => Flat(to - from).Length();

    /// <summary>Degrees clockwise from the z axis, from -180 to 180.</summary>
    public static float Yaw(Vector3 direction) => float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z));

    public static float Yaw(Transform thing) => Yaw(thing.Forward);

    /// <summary>An upright rotation by this many degrees.</summary>
    public static Quaternion Facing(float yaw) => Rotation.About(Vector3.UnitY, yaw);

    /// <summary>Degrees that somebody must turn to face a direction: right is positive, left is negative.</summary>
    public static float TurnTo(Transform body, Vector3 direction) =>
        Flat(direction).IsNear(Vector3.Zero) ? 0 : Angles.Turn(Yaw(body), Yaw(direction));

    /// <summary>The same turn, rounded to those that clips have: 0, 90, 180, 270 or 360 degrees clockwise.</summary>
    public static float QuarterTurnTo(Transform body, Vector3 direction)
    {
        var turn = TurnTo(body, direction);
        return MathF.Round((turn < 0 ? turn + 360 : turn) / 90) * 90;
    }

    /// <summary>A random direction in space. All directions are equally likely.</summary>
    public static Vector3 AnyDirection()
    {
        var height = GlobalRandom.Range(-1f, 1f);
        var (sin, cos) = MathF.SinCos(GlobalRandom.Range(0, MathF.Tau));
        var radius = MathF.Sqrt(1 - height * height);
        return new(radius * cos, height, radius * sin);
    }

    /// <summary>Turns something to face a point while staying upright.</summary>
    public static void Face(Transform thing, Vector3 point)
    {
        if (Flat(point - thing.Position) is var way && !way.IsNear(Vector3.Zero))
            thing.Rotation = Facing(Yaw(way));
    }
}
