namespace Vaskel;

/// <summary>Two touching objects, as one of them sees it. The instance stays the same until they part.</summary>
public sealed class Collision
{
    readonly List<ContactPoint> contacts = [];

    internal Collision(Collider collider) => Collider = collider;

    /// <summary>The other object's collider.</summary>
    public Collider Collider { get; }

    /// <summary>The other object's body; null if it has none.</summary>
    public RigidBody? Body => Collider.Body;

    /// <summary>The transform of the other body, or else of the other collider.</summary>
    public Transform Transform => Body?.Transform ?? Collider.Transform;

    public SceneObject SceneObject => Transform.SceneObject;

    public IReadOnlyList<ContactPoint> Contacts => contacts;

    /// <summary>The push that kept the two apart in the last step, in newton seconds, as this object felt it.</summary>
    public Vector3 Impulse { get; internal set; }

    /// <summary>The other object's velocity relative to this one, before they pushed each other.</summary>
    public Vector3 RelativeVelocity { get; internal set; }

    internal void Clear()
    {
        contacts.Clear();
        Impulse = Vector3.Zero;
    }

    internal void Add(in ContactPoint contact) => contacts.Add(contact);
}

/// <summary>A point at which two colliders touch.</summary>
/// <param name="Normal">Points from the other collider to this one.</param>
/// <param name="Separation">Negative if they overlap.</param>
public readonly record struct ContactPoint(
    Vector3 Point,
    Vector3 Normal,
    Collider ThisCollider,
    Collider OtherCollider,
    float Separation
);
