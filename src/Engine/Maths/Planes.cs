namespace Vaskel;

/// <summary>Our additions to planes. <c>dot(Normal, point) + D</c> is the distance on the normal's side.</summary>
public static class Planes
{
    public static Plane Through(Vector3 point, Vector3 normal)
    {
        var unit = normal.Normalised();
        return new Plane(unit, -Vector3.Dot(unit, point));
    }

    public static float DistanceTo(this in Plane plane, Vector3 point) => Plane.DotCoordinate(plane, point);

    /// <summary>Where the ray crosses the plane, from either side. False if the plane is behind the ray.</summary>
    public static bool Meets(this in Ray ray, in Plane plane, out float distance)
    {
        var approach = Vector3.Dot(ray.Direction, plane.Normal);
        distance = MathF.Abs(approach) < 1e-6f ? 0 : -plane.DistanceTo(ray.Origin) / approach;
        return distance > 0;
    }
}
