using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel;

partial class Simulation
{
    const float Friction = 0.6f;

    // A push far from the centre of a light thing would make it spin faster than any picture could show.
    const float FastestTurn = 25;

    // How far in front of a surface a body is put that would have passed through it.
    const float Margin = 0.01f;

    // Nobody notices when something this slow stops.
    const float FastestSleeper = 0.6f;

    readonly List<Collider> parts = [];

    public static Vector3 LimitTurn(Vector3 speed)
    {
        var length = speed.Length();
        return length <= FastestTurn ? speed : speed * (FastestTurn / length);
    }

    /// <summary>Starts or stops the simulation of a body whose switches have changed.</summary>
    public void Settle(RigidBody body)
    {
        var fell = falling.Remove(body);
        Release(body);
        if (body.Falls)
            falling.Add(body);
        if (fell || body.Falls)
            FollowParts(body);
    }

    /// <summary>Updates the colliders of a body at the next step, after its switches have changed.</summary>
    public void FollowParts(RigidBody body)
    {
        parts.Clear();
        body.SceneObject.CollectBelow(parts);
        foreach (var collider in parts)
            Follow(collider);
    }

    /// <summary>The simulated body, created or updated first if necessary.</summary>
    public Body BodyOf(RigidBody body)
    {
        if (body.simulated == null)
        {
            body.simulated = world.CreateRigidBody();
            body.simulated.Tag = body;
            body.simulated.Friction = Friction;
            Shape(body, body.simulated);
            Place(body, body.simulated);
        }
        else if (body.reshaped)
        {
            Shape(body, body.simulated);
        }
        return body.simulated;
    }

    /// <summary>The solid colliders that move with a body. Valid until the next call.</summary>
    public List<Collider> PartsOf(RigidBody body)
    {
        parts.Clear();
        body.SceneObject.CollectBelow(parts);
        parts.RemoveAll(part => !part.IsSolid || part.Body != body);
        return parts;
    }

    public void Sleep(RigidBody body)
    {
        var island = BodyOf(body).Island;
        foreach (var other in island.Bodies)
        {
            if (other.Velocity.LengthSquared() > FastestSleeper * FastestSleeper)
                return;
        }
        world.ForceSleepIsland(island);
    }

    void Release(RigidBody body)
    {
        if (body.simulated == null)
            return;
        held.Remove(body);
        world.Remove(body.simulated);
        body.simulated = null;
    }

    void Shape(RigidBody body, Body simulated)
    {
        body.reshaped = false;
        var place = body.Place;
        body.middle = body.FindMiddle();
        var middle = place with { Position = place.ToWorld(body.middle) };
        simulated.ClearShapes(MassInertiaUpdateMode.Preserve);
        foreach (var part in PartsOf(body))
        {
            simulated.AddShape(
                new ColliderShape(part, part.Shape, middle.ToLocal(part.Middle)),
                MassInertiaUpdateMode.Preserve
            );
        }
        try
        {
            simulated.SetMassInertia(body.Mass);
        }
        catch (InvalidOperationException)
        {
            Log.Warning($"[PHYSICS] {body.Name} is far too thin for its length; it turns like a ball", body);
            simulated.SetMassInertia(JSymmetricMatrix.Identity * body.Mass, body.Mass);
        }
    }

    void Place(RigidBody body, Body simulated)
    {
        if (body.CheckPlace())
            body.now = body.Place;
        body.before = body.now;
        body.rest = null;
        body.drawn = body.LocalPlace;
        simulated.Position = body.now.ToWorld(body.middle);
        simulated.Orientation = body.now.Rotation;
    }

    void Prepare(RigidBody body, float seconds)
    {
        var simulated = BodyOf(body);
        Heed(body, simulated);
        body.speed = simulated.Velocity;
        if (body.UseGravity && !simulated.AffectedByGravity)
            simulated.SetActivationState(true); // the body may have fallen asleep in the air
        else if (!simulated.IsActive)
            return;
        simulated.AffectedByGravity = body.UseGravity;
        simulated.AllowedMotion = body.FreezeRotation ? MotionAxes.Linear : MotionAxes.All;
        simulated.Damping = (Math.Clamp(body.Drag * seconds, 0, 1), Math.Clamp(body.AngularDrag * seconds, 0, 1));
    }

    /// <summary>Moves the simulated body if something else has moved its object since it was last drawn.</summary>
    void Heed(RigidBody body, Body simulated)
    {
        if (!body.drawn.Equals(body.LocalPlace))
            Place(body, simulated);
    }

    void ReadBack(RigidBody body)
    {
        var simulated = body.simulated!;
        body.before = body.now;
        if (!simulated.IsActive)
            return;
        if (body is { CollisionDetection: CollisionDetection.Continuous, DetectCollisions: true })
            KeepOut(body, simulated);
        Vector3 middle = simulated.Position;
        Quaternion turn = simulated.Orientation;
        body.now = new Placement(middle - Vector3.Transform(body.middle, turn), turn);
        body.rest = null;
    }

    /// <summary>
    /// Contacts only know where bodies are, not where they came from. A body whose centre passed through a surface
    /// within the step is put back in front of it.
    /// </summary>
    void KeepOut(RigidBody body, Body simulated)
    {
        var from = body.before.ToWorld(body.middle);
        var way = simulated.Position - from;
        var length = way.Length();
        if (length < 1e-4f || simulated.Shapes.Count == 0)
            return;
        var cast = new Cast(from, way / length, length + Margin, 0);
        if (!physics.FindObstacle(cast, ColliderShape.Of(simulated.Shapes[0]), out var hit))
            return;
        simulated.Position = hit.Point + hit.Normal * Margin;
        Vector3 speed = simulated.Velocity;
        simulated.Velocity = speed - hit.Normal * MathF.Min(0, Vector3.Dot(speed, hit.Normal));
    }

    void Draw(RigidBody body, float share)
    {
        if (body.simulated == null)
            return;
        Heed(body, body.simulated);
        if (body.rest is { } rest && rest.Equals(body.Place))
            return;
        var place = Placement.Between(body.before, body.now, share);
        body.Transform.SetPose(place.Position, place.Rotation);
        body.drawn = body.LocalPlace;
        body.rest = body.before.Equals(body.now) ? body.Place : null;
    }
}
