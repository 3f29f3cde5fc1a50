using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vaskel;

/// <summary>Keeps bodies from catching on a mesh's inner edges, and from leaping out of things they overlap.</summary>
sealed class ContactFilter(World world) : INarrowPhaseFilter
{
    // Metres a second. Bodies sink in when they land, and should be pushed out of that quickly.
    const float LeastSpeed = 0.4f;

    readonly TriangleEdgeCollisionFilter edges = new();

    /// <summary>Seconds of the current step.</summary>
    public float Step { get; set; }

    public bool Filter(
        RigidBodyShape shapeA,
        RigidBodyShape shapeB,
        ref JVector pointA,
        ref JVector pointB,
        ref JVector normal,
        ref float penetration
    )
    {
        if (!edges.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration))
            return false;
        var deepest = DeepestThatCounts(shapeA, shapeB);
        if (penetration <= deepest)
            return true;
        Register(shapeA, shapeB, pointA, pointB, normal, deepest);
        return false;
    }

    /// <summary>
    /// Registers where two shapes overlap, as the simulation would. It would take the whole depth, though, and throw them.
    /// </summary>
    void Register(
        RigidBodyShape a,
        RigidBodyShape b,
        in JVector pointA,
        in JVector pointB,
        in JVector normal,
        float deepest
    )
    {
        var points = new CollisionManifold();
        points.BuildManifold(a, b, pointA, pointB, normal);
        for (var i = 0; i < points.Count; i++)
        {
            var (onA, onB) = (points.ManifoldA[i], points.ManifoldB[i]);
            var depth = JVector.Dot(onA - onB, normal);
            if (depth > deepest)
                onB = onA - normal * deepest;
            world.RegisterContact(a.ShapeId, b.ShapeId, a.RigidBody!, b.RigidBody!, onA, onB, normal);
        }
    }

    /// <summary>
    /// The solver corrects a fixed share of the depth in every step, so the reported depth decides how fast a body is
    /// pushed out.
    /// </summary>
    public float DeepestThatCounts(RigidBodyShape a, RigidBodyShape b)
    {
        var speed = MathF.Max(MathF.Min(SpeedOf(a), SpeedOf(b)), LeastSpeed);
        return ContactData.Contact.AllowedPenetration + speed * Step / ContactData.Contact.BiasFactor;
    }

    static float SpeedOf(RigidBodyShape shape) =>
        shape.RigidBody!.Tag is RigidBody body ? body.MaxDepenetrationVelocity : float.PositiveInfinity;
}
