using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel;

// Colliders that don't fall: each is a body of its own that stands still or moves with its object.
partial class Simulation
{
    // A collider that moves further than this in one step was placed there, and doesn't push what lay between.
    const float LongestStride = 1;

    // Metres around a falling body in which it could hit something before the next step checks again.
    const float Surroundings = 6;

    readonly List<Collider> changed = [];

    // A level has tens of thousands of triangles, and a body touches a few hundred of them. Meshes with nothing falling
    // near them are left out.
    readonly HashSet<MeshCollider> distant = [];
    readonly List<MeshCollider> approached = [];
    readonly List<Bounds> landings = [];
    readonly List<Body> movers = [];

    /// <summary>Updates a collider at the next step, after its switches or its object have changed.</summary>
    public void Follow(Collider collider)
    {
        if (collider.followed)
            return;
        collider.followed = true;
        changed.Add(collider);
    }

    void UpdateColliders(float seconds)
    {
        foreach (var collider in changed)
        {
            collider.followed = false;
            Update(collider, seconds);
        }
        changed.Clear();
    }

    void Update(Collider collider, float seconds)
    {
        var isSolid = collider.IsSolid;
        var body = isSolid ? collider.Body : null;
        var carrier = body is { Falls: true } ? body : null;
        if (carrier != collider.carrier || collider.reshaped)
        {
            collider.carrier?.reshaped = true;
            carrier?.reshaped = true;
            collider.carrier = carrier;
        }
        var isObstacle = isSolid && carrier == null && body is not { DetectCollisions: false };
        if (
            collider.obstacle != null
            && (!isObstacle || collider.reshaped || !collider.BuildSize.IsNear(collider.builtSize))
        )
        {
            world.Remove(collider.obstacle);
            collider.obstacle = null;
        }
        collider.reshaped = false;
        if (collider is MeshCollider solid)
            distant.Remove(solid);
        if (!isObstacle)
            return;
        if (collider.obstacle != null)
            Move(collider.obstacle, collider.Middle, seconds);
        else if (collider is MeshCollider { IsHollow: true } mesh)
            distant.Add(mesh);
        else
            collider.obstacle = MakeObstacle(collider);
    }

    void MakeNearObstacles()
    {
        if (FindLandings() is not { } all)
            return;
        foreach (var mesh in distant)
        {
            if (all.Intersects(mesh.Extent) && IsNearFalling(mesh.Extent))
                approached.Add(mesh);
        }
        foreach (var mesh in approached)
        {
            distant.Remove(mesh);
            mesh.obstacle = MakeObstacle(mesh);
        }
        approached.Clear();
    }

    /// <summary>Finds the places where something is falling.</summary>
    /// <returns>A box around all of them.</returns>
    Bounds? FindLandings()
    {
        landings.Clear();
        Bounds? all = null;
        foreach (var body in falling)
        {
            var simulated = BodyOf(body);
            if (!simulated.IsActive)
                continue; // the body is at rest, and what it rests on is already there
            foreach (var shape in simulated.Shapes)
            {
                var box = Bounds.FromMinMax(shape.WorldBoundingBox.Min, shape.WorldBoundingBox.Max);
                box.Extents += new Vector3(Surroundings);
                landings.Add(box);
                all = all?.Including(box) ?? box;
            }
        }
        return all;
    }

    bool IsNearFalling(in Bounds box)
    {
        foreach (var landing in landings)
        {
            if (landing.Intersects(box))
                return true;
        }
        return false;
    }

    Body MakeObstacle(Collider collider)
    {
        var obstacle = world.CreateRigidBody();
        obstacle.Tag = collider;
        obstacle.MotionType = MotionType.Static;
        obstacle.Friction = Friction;
        obstacle.Position = collider.Middle.Position;
        obstacle.Orientation = collider.Middle.Rotation;
        if (collider is MeshCollider { IsHollow: true } mesh)
            obstacle.AddShapes(mesh.MakeTriangles(), MassInertiaUpdateMode.Preserve);
        else
            obstacle.AddShape(new ColliderShape(collider, collider.Shape), MassInertiaUpdateMode.Preserve);
        collider.builtSize = collider.BuildSize;
        return obstacle;
    }

    /// <summary>Moves something that doesn't fall to its new place in this step, pushing whatever it meets.</summary>
    void Move(Body mover, in Placement place, float seconds)
    {
        var way = place.Position - mover.Position;
        if (falling.Count == 0 || way.LengthSquared() > LongestStride * LongestStride)
        {
            mover.Position = place.Position;
            mover.Orientation = place.Rotation;
            return;
        }
        mover.MotionType = MotionType.Kinematic;
        mover.Velocity = way / seconds;
        mover.AngularVelocity = Placement.Turn(mover.Orientation, place.Rotation) / seconds;
        movers.Add(mover);
    }

    void StopMovers()
    {
        foreach (var mover in movers)
        {
            if (!mover.IsValid)
                continue; // removed meanwhile
            mover.Velocity = Vector3.Zero;
            mover.AngularVelocity = Vector3.Zero;
        }
        movers.Clear();
    }
}
