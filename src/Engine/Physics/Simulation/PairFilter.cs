using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Vaskel;

/// <summary>
/// Says which shapes whose boxes touch have to be tested against each other. What lies on a triangle, not over its edge,
/// is settled here: that is most of what bodies do, and much quicker than the general test.
/// </summary>
sealed class PairFilter(World world, ContactFilter contacts) : IBroadPhaseFilter
{
    /// <summary>
    /// Whether two shapes can ever meet. The triangles of walls and floors overlap by the hundred thousand, and none of
    /// them can be pushed.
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

    /// <summary>Registers where one shape lies on the other, if that is a triangle. True if they have to be tested after all.</summary>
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
            // The colliders of a body that doesn't fall stand for themselves, so the body is what to ask for.
            if (partner.Tag is RigidBody joined && joined == (other.carrier ?? (joined.Falls ? null : other.Body)))
                return true;
        }
        return false;
    }
}
