using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Vaskel;

/// <summary>
/// Decides which shapes with touching boxes have to be tested against each other. A shape that rests on a triangle, and
/// not over its edge, is handled here: that is most contacts, and much quicker than the general test.
/// </summary>
sealed class PairFilter(World world, ContactFilter contacts) : IBroadPhaseFilter
{
    /// <summary>
    /// Whether two shapes can ever collide. The triangles of walls and floors overlap by the hundred thousand, but none
    /// of them can be pushed.
    /// </summary>
    public static bool CanMeet(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        var (first, second) = (((RigidBodyShape)a).RigidBody!, ((RigidBodyShape)b).RigidBody!);
        return first != second && (first.Tag is RigidBody || second.Tag is RigidBody);
    }

    public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
    {
        var (a, b) = ((RigidBodyShape)proxyA, (RigidBodyShape)proxyB);
        var (first, second) = (ColliderShape.Of(a), ColliderShape.Of(b));
        if (first.carrier is { DetectCollisions: false } || second.carrier is { DetectCollisions: false })
            return false;
        if (!first.RunsInto(second) || AreJoined(a, second) || AreJoined(b, first))
            return false;
        return Land(world, contacts, a, b);
    }

    /// <summary>Registers where one shape rests on a triangle. True if the two still have to be tested.</summary>
    public static bool Land(World world, ContactFilter contacts, RigidBodyShape a, RigidBodyShape b)
    {
        if (a is TriangleShape surface)
            return new Landing(b, surface).NeedsTest(world, contacts);
        return b is not TriangleShape other || new Landing(a, other).NeedsTest(world, contacts);
    }

    static bool AreJoined(RigidBodyShape shape, Collider other)
    {
        var body = shape.RigidBody!;
        foreach (var constraint in body.Constraints)
        {
            var partner = constraint.Body1 == body ? constraint.Body2 : constraint.Body1;
            // Colliders of a body that doesn't fall are separate in the simulation, so this compares the bodies.
            if (partner.Tag is RigidBody joined && joined == (other.carrier ?? (joined.Falls ? null : other.Body)))
                return true;
        }
        return false;
    }
}
