using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vaskel;

/// <summary>A falling shape near a triangle, which is solid from its visible side.</summary>
readonly ref struct Landing
{
    // How far the shape is tilted to find the other points that it rests on.
    const float Tip = 0.08f;

    readonly RigidBodyShape shape;
    readonly TriangleShape surface;
    readonly JVector a,
        b,
        c,
        normal;

    public Landing(RigidBodyShape shape, TriangleShape surface)
    {
        this.shape = shape;
        this.surface = surface;
        surface.GetWorldVertices(out a, out b, out c);
        normal = JVector.Normalize(JVector.Cross(b - a, c - a));
    }

    /// <summary>Registers the points that rest on the triangle. True if the shape may touch its edge instead.</summary>
    public bool NeedsTest(World world, ContactFilter contacts)
    {
        // Without this, a body would be pushed out through the back of a wall.
        if (JVector.Dot(shape.RigidBody!.Position - a, normal) < 0)
            return false;
        var lowest = Lowest(-normal);
        if (JVector.Dot(lowest - a, normal) > 0)
            return false;
        if (!IsOver(lowest))
            return true;
        Register(world, contacts, lowest);
        var along = JVector.Normalize(b - a) * Tip;
        var across = JVector.Cross(normal, along);
        RegisterOther(world, contacts, lowest, along);
        RegisterOther(world, contacts, lowest, -along);
        RegisterOther(world, contacts, lowest, across);
        RegisterOther(world, contacts, lowest, -across);
        return false;
    }

    void RegisterOther(World world, ContactFilter contacts, in JVector lowest, in JVector tip)
    {
        var point = Lowest(tip - normal);
        if ((point - lowest).LengthSquared() > 1e-4f && JVector.Dot(point - a, normal) <= 0 && IsOver(point))
            Register(world, contacts, point);
    }

    void Register(World world, ContactFilter contacts, JVector point)
    {
        var depth = MathF.Min(-JVector.Dot(point - a, normal), contacts.DeepestThatCounts(shape, surface));
        var ground = point + normal * depth;
        var (body, floor) = (shape.RigidBody!, surface.RigidBody!);
        if (shape.ShapeId < surface.ShapeId)
            world.RegisterContact(shape.ShapeId, surface.ShapeId, body, floor, point, ground, -normal);
        else
            world.RegisterContact(surface.ShapeId, shape.ShapeId, floor, body, ground, point, normal);
    }

    JVector Lowest(in JVector direction)
    {
        var body = shape.RigidBody!;
        shape.SupportMap(JVector.ConjugatedTransform(direction, body.Orientation), out var point);
        return JVector.Transform(point, body.Orientation) + body.Position;
    }

    bool IsOver(in JVector point) =>
        JVector.Dot(JVector.Cross(b - a, point - a), normal) >= 0
        && JVector.Dot(JVector.Cross(c - b, point - b), normal) >= 0
        && JVector.Dot(JVector.Cross(a - c, point - c), normal) >= 0;
}
