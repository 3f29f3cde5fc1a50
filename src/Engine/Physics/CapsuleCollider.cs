/*
 * Keeps a capsule as a line between two points, start and end, with a thickness around it, reach.
 * Place derives these from the settings and the object's transform, and the simulation's shape,
 * its pose and the casts all read them. Collider's Refresh runs Place, so it has to come before
 * any of those reads after a move.
 */
using Jitter2.Collision.Shapes;

namespace Vaskel;

public class CapsuleCollider : Collider
{
    Vector3 centre;
    int direction = 1;
    float height = 2;
    float radius = 0.5f;

    Vector3 start,
        end;
    float reach;

    [Authored("center")]
    public Vector3 Centre
    {
        get => centre;
        set
        {
            centre = value;
            Changed();
        }
    }

    /// <summary>The axis that the capsule lies along: 0 for x, 1 for y, 2 for z.</summary>
    [Authored("direction")]
    public int Direction
    {
        get => direction;
        set
        {
            // Place uses this as an index into vectors, so it has to stay within 0 to 2; a 5
            // becomes 2.
            direction = Math.Clamp(value, 0, 2);
            Changed();
        }
    }

    /// <summary>From end to end, the round caps included; a capsule lower than its caps is a sphere.</summary>
    [Authored("height")]
    public float Height
    {
        get => height;
        set
        {
            height = value;
            Changed();
        }
    }

    [Authored("radius")]
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Changed();
        }
    }

    // The simulation's capsules stand along y.
    internal override Placement Middle =>
        new(
            (start + end) / 2,
            direction switch
            {
                0 => Transform.Rotation * Rotation.About(Vector3.UnitZ, 90),
                2 => Transform.Rotation * Rotation.About(Vector3.UnitX, 90),
                _ => Transform.Rotation,
            }
        );

    /// <summary>
    /// Shape compares this with the size that it last built, to tell whether to make another.
    /// </summary>
    internal override Vector3 BuildSize => new(reach, Vector3.Distance(start, end), direction);

    private protected override RigidBodyShape MakeShape() => new CapsuleShape(reach, Vector3.Distance(start, end));

    private protected override bool Place()
    {
        var scale = Vector3.Abs(Transform.WorldScale);
        // The round caps can't become ellipsoids, so the larger of the two scales across the axis
        // counts: radius 0.5 with scales 1 and 3 gives 1.5.
        reach = radius * MathF.Max(scale[(direction + 1) % 3], scale[(direction + 2) % 3]);
        var axis = Vector3.Zero;
        // Half the line without its caps: height 2, scale 1 and reach 0.5 leave 0.5. Zero makes
        // both ends meet, which casts treat as a sphere.
        axis[direction] = MathF.Max(0, height * scale[direction] / 2 - reach);
        axis = Transform.DirectionToWorld(axis);
        var middle = Transform.PointToWorld(centre);
        (start, end) = (middle - axis, middle + axis);
        Extent = new Bounds(middle, Vector3.Abs(axis) + new Vector3(reach));
        return reach > 0;
    }

    private protected override bool Touches(in Cast cast, out RayHit hit)
    {
        var meets = cast.MeetsCapsule(start, end, reach, out var distance, out var normal);
        hit = meets ? Hit(cast, distance, normal) : default;
        return meets;
    }
}
