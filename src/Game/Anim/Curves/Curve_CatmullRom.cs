namespace Ulvar;

/// <summary>
/// One segment of a smooth path. It leads from <c>v1</c> (t = 0) to <c>v2</c> (t = 1); the points before and after
/// shape its ends. Times outside 0 to 1 continue the curve.
/// </summary>
public static class Curve_CatmullRom
{
    public static Vector3 Position(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t)
    {
        var a = (v2 - v0) / 2;
        var b = v0 - 2.5f * v1 + 2 * v2 - v3 / 2;
        var c = 1.5f * (v1 - v2) + (v3 - v0) / 2;
        return v1 + t * (a + t * (b + t * c));
    }

    public static Vector3 Velocity(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t)
    {
        var a = (v2 - v0) / 2;
        var b = 2 * v0 - 5 * v1 + 4 * v2 - v3;
        var c = 4.5f * (v1 - v2) + 1.5f * (v3 - v0);
        return a + t * (b + t * c);
    }

    public static Vector3 Acceleration(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t) =>
        2 * v0 - 5 * v1 + 4 * v2 - v3 + t * (9 * (v1 - v2) + 3 * (v3 - v0));

    public static float Speed(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t) =>
        Velocity(v0, v1, v2, v3, t).Length();
}
