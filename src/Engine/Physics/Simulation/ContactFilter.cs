using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vaskel;

/// <summary>Keeps bodies from catching on a mesh's inner edges, and from leaping out of things they overlap.</summary>
sealed class ContactFilter : INarrowPhaseFilter
{
    // Bodies sink in this far when they land, and should be pushed out of that quickly.
    const float LandingDepth = 0.03f;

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
        if (penetration > deepest)
        {
            pointB = pointA + (pointB - pointA) * (deepest / penetration);
            penetration = deepest;
        }
        return true;
    }

    /// <summary>
    /// The solver corrects a fixed share of the depth in every step, so the reported depth decides how fast a body is
    /// pushed out.
    /// </summary>
    public float DeepestThatCounts(RigidBodyShape a, RigidBodyShape b)
    {
        var speed = MathF.Min(SpeedOf(a), SpeedOf(b));
        var deepest = ContactData.Contact.AllowedPenetration + speed * Step / ContactData.Contact.BiasFactor;
        return MathF.Max(deepest, LandingDepth);
    }

    static float SpeedOf(RigidBodyShape shape) =>
        shape.RigidBody!.Tag is RigidBody body ? body.MaxDepenetrationVelocity : float.PositiveInfinity;
}
