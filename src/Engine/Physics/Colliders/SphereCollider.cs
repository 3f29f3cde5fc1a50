/*
 * Collides as a sphere whose world centre and radius are worked out by Place and then read by the
 * shape, the bounds and the casts, so Place must run first.
 */
using Jitter2.Collision.Shapes;

namespace Vaskel;

public sealed class SphereCollider : Collider
{
    Vector3 middle;
    float reach;

    [Authored("center")]
    public Vector3 Centre
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Scaled by the largest component of the object's scale.</summary>
    [Authored("radius")]
    public float Radius
    {
        get;
        set => Change(ref field, value);
    } = 0.5f;

    /// <summary>
    /// A sphere is the same from all sides, so the object's rotation is left out.
    /// </summary>
    internal override Placement Middle => new(middle, Quaternion.Identity);

    internal override Vector3 BuildSize => new(reach);

    private protected override RigidBodyShape MakeShape() => new SphereShape(reach);

    private protected override bool Place()
    {
        var scale = Vector3.Abs(Transform.WorldScale);
        middle = Transform.PointToWorld(Centre);
        // Signs of the scale don't matter: radius 0.5 at scale (1, -3, 2) gives 1.5.
        reach = Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        Extent = new Bounds(middle, new Vector3(reach));
        // A zero or negative radius leaves nothing to touch.
        return reach > 0;
    }

    private protected override bool Touches(in Cast cast, out RayHit hit)
    {
        var meets = cast.MeetsSphere(middle, reach, out var distance, out var normal);
        hit = meets ? Hit(cast, distance, normal) : default;
        return meets;
    }
}
