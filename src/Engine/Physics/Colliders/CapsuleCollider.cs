/*
 * Describes a capsule by the two centres of its caps and their radius in the world. A changed
 * setting goes through Change, which drops the simulation's shape and marks the place as stale;
 * the next Refresh calls Place, which renews start, end, reach and Extent together. Middle,
 * BuildSize, MakeShape and Touches only read that result.
 */
using Jitter2.Collision.Shapes;

namespace Vaskel;

public class CapsuleCollider : Collider
{
    Vector3 start,
        end;
    float reach;

    [Authored("center")]
    public Vector3 Centre
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The axis that the capsule lies along: 0 for x, 1 for y, 2 for z.</summary>
    [Authored("direction")]
    public int Direction
    {
        get;
        // Clamped before it is stored, because Place indexes vectors with it: -1 becomes 0.
        set => Change(ref field, Math.Clamp(value, 0, 2));
    } = 1;

    /// <summary>From end to end, including the round caps; a capsule shorter than its caps is a sphere.</summary>
    [Authored("height")]
    public float Height
    {
        get;
        set => Change(ref field, value);
    } = 2;

    [Authored("radius")]
    public float Radius
    {
        get;
        set => Change(ref field, value);
    } = 0.5f;

    // The simulation's capsules stand along y.
    internal override Placement Middle =>
        new(
            (start + end) / 2,
            Direction switch
            {
                0 => Transform.Rotation * Rotation.About(Vector3.UnitZ, 90),
                2 => Transform.Rotation * Rotation.About(Vector3.UnitX, 90),
                _ => Transform.Rotation,
            }
        );

    internal override Vector3 BuildSize => new(reach, Vector3.Distance(start, end), Direction);

    /// <summary>
    /// The length leaves out the caps: the default settings at scale 1 give radius 0.5 and length
    /// 1.
    /// </summary>
    private protected override RigidBodyShape MakeShape() => new CapsuleShape(reach, Vector3.Distance(start, end));

    private protected override bool Place()
    {
        var scale = Vector3.Abs(Transform.WorldScale);
        reach = Radius * MathF.Max(scale[(Direction + 1) % 3], scale[(Direction + 2) % 3]);
        var axis = Vector3.Zero;
        axis[Direction] = MathF.Max(0, Height * scale[Direction] / 2 - reach);
        axis = Transform.DirectionToWorld(axis);
        var middle = Transform.PointToWorld(Centre);
        (start, end) = (middle - axis, middle + axis);
        // A sphere of this reach around each end fits the box exactly, whichever way the line
        // leans.
        Extent = new Bounds(middle, Vector3.Abs(axis) + new Vector3(reach));
        // Height 0 still leaves a sphere to touch, but without a positive radius there is nothing.
        return reach > 0;
    }

    private protected override bool Touches(in Cast cast, out RayHit hit)
    {
        var meets = cast.MeetsCapsule(start, end, reach, out var distance, out var normal);
        // Hit needs the cast's own radius to move from the sphere's centre back to the point of
        // contact.
        hit = meets ? Hit(cast, distance, normal) : default;
        return meets;
    }
}
