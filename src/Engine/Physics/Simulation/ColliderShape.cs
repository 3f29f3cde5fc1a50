using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vaskel;

/// <summary>A collider's shape in the simulation, with a reference to the collider.</summary>
sealed class ColliderShape : TransformedShape
{
    public ColliderShape(Collider collider, RigidBodyShape shape)
        : base(shape, JVector.Zero, JMatrix.Identity) => Collider = collider;

    /// <param name="place">The collider's place relative to the centre of its body.</param>
    public ColliderShape(Collider collider, RigidBodyShape shape, in Placement place)
        : base(shape, place.Position, JMatrix.CreateFromQuaternion(place.Rotation)) => Collider = collider;

    public Collider Collider { get; }

    /// <summary>The collider behind any shape of the simulation; for a triangle, that of its whole mesh.</summary>
    public static Collider Of(RigidBodyShape shape) =>
        shape is ColliderShape own ? own.Collider : (Collider)shape.RigidBody!.Tag!;

    /// <summary>The same for a shape that is known by its id and its body.</summary>
    public static Collider Of(Jitter2.Dynamics.RigidBody body, ulong shape)
    {
        if (body.Tag is Collider alone)
            return alone;
        foreach (var part in body.Shapes)
        {
            if (part.ShapeId == shape)
                return Of(part);
        }
        return Of(body.Shapes[0]);
    }
}
