// Works out where to fly to intercept something that moves evenly.
public sealed partial class AIAction_HeliBoss
{
    public readonly record struct EXRay(Vector3 Origin, Vector3 Direction);

    public readonly record struct EXSphere(Vector3 Centre, float Radius);

    /// <summary>False if the pursuer can't reach the target; the point is then the target's present position.</summary>
    /// <param name="PursuerVelocity">In metres a second, like the target's, which may be negative.</param>
    /// <param name="TargetDirEpsSqr">Up to this squared length of its direction, the target counts as standing.</param>
    public static bool EXGetPursuitAngles(
        Vector3 PursuerPosition,
        float PursuerVelocity,
        Vector3 TargetPosition,
        Vector3 TargetDirection,
        float TargetVelocity,
        out Vector3 InterceptPoint,
        float TargetDirEpsSqr
    )
    {
        InterceptPoint = TargetPosition;
        if (PursuerVelocity <= 0)
            return false;
        if (TargetDirEpsSqr >= TargetDirection.LengthSquared())
            return true;
        var ratio = MathF.Abs(TargetVelocity / PursuerVelocity);
        if (ratio == 1)
            return false;
        // Pursuer and target reach any point of this sphere (Apollonius) at the same time.
        var way = TargetPosition - PursuerPosition;
        var (near, far) = (PursuerPosition + way / (1 + ratio), PursuerPosition + way / (1 - ratio));
        var meeting = new EXSphere((near + far) / 2, Vector3.Distance(near, far) / 2);
        var course = new EXRay(TargetPosition, TargetVelocity < 0 ? -TargetDirection : TargetDirection);
        Span<Vector3> points = stackalloc Vector3[2];
        if (EXFindIntersection(course, meeting, points) == 0)
            return false;
        InterceptPoint = points[0];
        return true;
    }

    /// <summary>Returns how many points of a sphere lie on a ray, and lists them, nearest first.</summary>
    public static int EXFindIntersection(in EXRay ray, in EXSphere sphere, Span<Vector3> points)
    {
        var from = ray.Origin - sphere.Centre;
        var (a, b) = (ray.Direction.LengthSquared(), Vector3.Dot(ray.Direction, from));
        var root = MathF.Sqrt(b * b - a * (from.LengthSquared() - sphere.Radius * sphere.Radius));
        if (a == 0 || float.IsNaN(root))
            return 0;
        var found = 0;
        foreach (var time in (ReadOnlySpan<float>)[(-b - root) / a, (root - b) / a])
        {
            if (time >= 0 && (root > 0 || found == 0))
                points[found++] = ray.Origin + ray.Direction * time;
        }
        return found;
    }
}
