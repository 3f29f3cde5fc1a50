using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Vaskel;

/// <summary>A shape in the world that casts find and that falling bodies collide with.</summary>
public abstract class Collider : Component
{
    // No level extends this far, and no simulation is precise out there.
    const float Farthest = 1e7f;

    bool stale = true; // the shape's place in the world has to be updated
    bool usable;
    bool complained;
    Action? onMoved;
    RigidBodyShape? shape;
    Vector3 shapeSize;

    /// <summary>The collider's index in the tree that casts search; -1 while it isn't there.</summary>
    internal int item = -1;

    /// <summary>Whether the world, and the simulation, have been told of the latest change.</summary>
    internal bool reported,
        followed;

    /// <summary>Whether the shape has changed since the simulation last looked.</summary>
    internal bool reshaped;

    /// <summary>The falling body that the collider is part of in the simulation.</summary>
    internal RigidBody? carrier;

    /// <summary>Its body in the simulation while it doesn't fall, and the size that this was made in.</summary>
    internal Jitter2.Dynamics.RigidBody? obstacle;
    internal Vector3 builtSize;

    /// <summary>Bodies pass through a trigger, and scripts are told; casts find it like any other collider.</summary>
    [Authored("isTrigger")]
    public bool IsTrigger
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The box around the shape in the world, at its current place.</summary>
    public Bounds Bounds
    {
        get
        {
            Refresh();
            return Extent;
        }
    }

    /// <summary>The body that the shape is part of: the nearest one on its object or above.</summary>
    public RigidBody? Body => owner.GetAbove<RigidBody>();

    /// <summary>Whether bodies can collide with it.</summary>
    internal bool IsSolid => Running && !IsTrigger && SolidLayers.IsSolid(owner.Layer) && Refresh();

    /// <summary>The shape for the simulation, centred on its own middle and in its current size.</summary>
    internal RigidBodyShape Shape
    {
        get
        {
            if (shape == null || !shapeSize.IsNear(BuildSize))
                (shape, shapeSize) = (MakeShape(), BuildSize);
            return shape;
        }
    }

    /// <summary>The middle of the shape.</summary>
    internal abstract Placement Middle { get; }

    /// <summary>Changes whenever the shape has to be made in another size.</summary>
    internal abstract Vector3 BuildSize { get; }

    /// <summary>What <see cref="Bounds"/> was when the shape was last refreshed.</summary>
    internal Bounds Extent { get; private protected set; }

    /// <summary>Casts a ray against this collider alone.</summary>
    public bool RayCast(in Ray ray, float length, out RayHit hit)
    {
        hit = default;
        return Running && Refresh() && Meets(new Cast(ray.Origin, ray.Direction, length, 0), out hit);
    }

    internal bool Meets(in Cast cast, out RayHit hit)
    {
        // Far enough in front of the shape that rounding can't put the start inside it.
        var room = 2 * Extent.Extents.Length() + cast.Radius;
        var ahead = Vector3.Dot(Extent.Centre - cast.Origin, cast.Direction) - room;
        if (ahead <= 0)
            return Touches(cast, out hit);
        if (ahead > cast.Length || !Touches(cast.From(ahead), out hit))
        {
            hit = default;
            return false;
        }
        hit = hit with { Distance = hit.Distance + ahead };
        return true;
    }

    /// <summary>Moves the shape to its object's current place. False if there is nothing to touch.</summary>
    internal bool Refresh()
    {
        if (!stale && Running)
            return usable;
        stale = false;
        usable = Place() && IsInReach(Extent);
        // A falling body with an invalid position logs that itself, and stays where it is.
        if (!usable && !complained && carrier == null)
        {
            complained = true;
            Log.Warning($"[PHYSICS] The collider of {Name} has no size or no place; nothing touches it", this);
        }
        return usable;
    }

    internal override void Registered(bool runs)
    {
        var world = Engine.Current.Physics;
        stale = true;
        if (runs)
        {
            Transform.Moved += onMoved ??= Report;
            world.Add(this);
        }
        else
        {
            Transform.Moved -= onMoved;
            world.Remove(this);
        }
    }

    /// <summary>Whether the two collide, if both are solid.</summary>
    internal bool RunsInto(Collider other) =>
        SolidLayers.Meet(owner.Layer, other.owner.Layer)
        && carrier?.puppet?.PassesThrough(other) != true
        && other.carrier?.puppet?.PassesThrough(this) != true;

    /// <summary>Whether the two shapes overlap.</summary>
    internal virtual bool Overlaps(Collider other)
    {
        if (other is MeshCollider { IsHollow: true })
            return other.Overlaps(this);
        var (place, otherPlace) = (Middle, other.Middle);
        return NarrowPhase.Overlap(
            Shape,
            other.Shape,
            place.Rotation,
            otherPlace.Rotation,
            place.Position,
            otherPlace.Position
        );
    }

    private protected abstract RigidBodyShape MakeShape();

    /// <summary>Updates the shape in the world; false if it has no size.</summary>
    private protected abstract bool Place();

    private protected abstract bool Touches(in Cast cast, out RayHit hit);

    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        reshaped = true;
        shape = null;
        Report();
    }

    void Report()
    {
        stale = true;
        if (Running && !reported)
            Engine.Current.Physics.Report(this);
    }

    private protected RayHit Hit(in Cast cast, float distance, Vector3 normal) =>
        new(this, cast.Origin + cast.Direction * distance - normal * cast.Radius, normal, distance);

    // Also false for NaN.
    static bool IsInReach(in Bounds box) =>
        Vector3.Abs(box.Centre) + box.Extents is { X: < Farthest, Y: < Farthest, Z: < Farthest };
}
