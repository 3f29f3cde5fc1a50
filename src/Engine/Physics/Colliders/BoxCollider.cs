/*
 * Places a box in the world as a middle, a turn and half-sizes. Place computes these from the
 * settings and the transform; the simulation's shape and the cast test use them afterwards, so
 * Refresh must have run since the last change.
 */
using Jitter2.Collision.Shapes;

namespace Vaskel;

public sealed class BoxCollider : Collider
{
    Vector3 middle,
        extents;
    Quaternion turn;

    [Authored("center")]
    public Vector3 Centre
    {
        get;
        set => Change(ref field, value);
    }

    [Authored("size")]
    public Vector3 Size
    {
        get;
        set => Change(ref field, value);
    } = Vector3.One;

    internal override Placement Middle => new(middle, turn);

    internal override Vector3 BuildSize => extents;

    private protected override RigidBodyShape MakeShape() => new BoxShape(extents * 2);

    private protected override bool Place()
    {
        middle = Transform.PointToWorld(Centre);
        turn = Transform.Rotation;
        // Half-sizes, without sign: size 4 at scale -0.5 gives 1.
        extents = Vector3.Abs(Size * Transform.WorldScale) / 2;
        Extent = new Bounds(default, extents).Transformed(Matrix4x4.CreateFromQuaternion(turn)) with
        {
            Centre = middle,
        };
        // A box that is flat along one axis counts as unusable, and so does NaN.
        return extents is { X: > 0, Y: > 0, Z: > 0 };
    }

    private protected override bool Touches(in Cast cast, out RayHit hit)
    {
        // MeetsBox expects a box at the origin along the axes, so the cast is turned back instead.
        // Turning keeps lengths, so the distance also holds for the original cast.
        var back = Quaternion.Conjugate(turn);
        var inside = cast with
        {
            Origin = Vector3.Transform(cast.Origin - middle, back),
            Direction = Vector3.Transform(cast.Direction, back),
        };
        var meets = inside.MeetsBox(extents, out var distance, out var normal);
        hit = meets ? Hit(cast, distance, Vector3.Transform(normal, turn)) : default;
        return meets;
    }
}
