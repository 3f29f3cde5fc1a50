using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>Where a scene object is, and its place in the hierarchy.</summary>
public sealed class Transform : Component
{
    readonly List<Transform> children = [];
    Transform? parent;

    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;

    // The world pose is calculated on demand. If it is stale, so are the poses of everything below.
    Matrix4x4 localToWorld = Matrix4x4.Identity;
    Quaternion rotation = Quaternion.Identity;
    bool stale;

    internal int sceneOrder;

    /// <summary>Changes whenever any object's place in a hierarchy changes.</summary>
    internal static int HierarchyVersion { get; private set; }

    /// <summary>Changes when the world pose has changed since it was last read.</summary>
    public int Version { get; private set; }

    /// <summary>Raised when <see cref="Version"/> changes, and when the object changes its layer.</summary>
    internal event Action? Moved;

    [Authored("localPosition")]
    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            Invalidate();
        }
    }

    [Authored("localRotation")]
    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            Invalidate();
        }
    }

    [Authored("localScale")]
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Invalidate();
        }
    }

    /// <summary>Degrees about x (pitch), y (yaw) and z (roll), read back from 0 to 360.</summary>
    public Vector3 LocalEulerAngles
    {
        get => localRotation.ToEulerAngles();
        set => LocalRotation = Vaskel.Rotation.FromEulerAngles(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = parent == null ? value : parent.PointToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return rotation;
        }
        set => LocalRotation = parent == null ? value : Quaternion.Conjugate(parent.Rotation) * value;
    }

    public Vector3 EulerAngles
    {
        get => Rotation.ToEulerAngles();
        set => Rotation = Vaskel.Rotation.FromEulerAngles(value);
    }

    /// <summary>The scale along the object's own axes, as it appears in the world.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var matrix = LocalToWorld * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation));
            return new Vector3(matrix.M11, matrix.M22, matrix.M33);
        }
    }

    public Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return localToWorld;
        }
    }

    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : default;

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Vaskel.Rotation.Looking(value, Vector3.UnitY);
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, LocalToWorld);

    public Vector3 PointToLocal(Vector3 point) => Vector3.Transform(point, WorldToLocal);

    /// <summary>Turns a direction with the object, keeping its length.</summary>
    public Vector3 DirectionToWorld(Vector3 direction) => Vector3.Transform(direction, Rotation);

    public Vector3 DirectionToLocal(Vector3 direction) => Vector3.Transform(direction, Quaternion.Conjugate(Rotation));

    public void SetLocalPose(Vector3 position, Quaternion rotation)
    {
        localPosition = position;
        localRotation = rotation;
        Invalidate();
    }

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public void LookAt(Vector3 target) => LookAt(target, Vector3.UnitY);

    public void LookAt(Vector3 target, Vector3 up) => Rotation = Vaskel.Rotation.Looking(target - Position, up);

    /// <summary>Turns the object about an axis through a point in the world.</summary>
    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Vaskel.Rotation.About(axis, degrees);
        Position = point + Vector3.Transform(Position - point, turn);
        Rotation = turn * Rotation;
    }

    /// <summary>Turns the object about one of its own axes.</summary>
    public void Rotate(Vector3 axis, float degrees) => LocalRotation *= Vaskel.Rotation.About(axis, degrees);

    public int ChildCount => children.Count;

    public Transform Child(int index) => children[index];

    public IReadOnlyList<Transform> Children => children;

    public Transform Root
    {
        get
        {
            var top = this;
            while (top.parent != null)
                top = top.parent;
            return top;
        }
    }

    /// <summary>Setting it keeps the world pose.</summary>
    public Transform? Parent
    {
        get => parent;
        set => SetParent(value, keepWorldPose: true);
    }

    /// <summary>
    /// Moves the object below another one, as its last child, or to the top of its scene. Keeps either the world pose
    /// or the local values.
    /// </summary>
    public void SetParent(Transform? newParent, bool keepWorldPose)
    {
        if (!newParent.Alive())
            newParent = null;
        if (newParent == parent || owner.leaving)
            return;
        if (newParent != null && newParent.IsBelow(this))
        {
            Log.Error(
                $"[OBJECT] {Name} can't go below {newParent.Name}, which is part of it; it stays where it is",
                this
            );
            return;
        }
        var (position, turn, scale) = keepWorldPose ? (Position, Rotation, WorldScale) : default;
        var home = owner.Scene;
        LeaveParent();
        if (newParent != null)
        {
            owner.scene?.RemoveRoot(owner);
            owner.scene = null;
            JoinParent(newParent);
        }
        else
        {
            home.AddRoot(owner);
        }
        if (keepWorldPose)
        {
            localScale = Vector3.One;
            SetPose(position, turn);
            var above = WorldScale;
            localScale = new Vector3(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));
        }
        Invalidate();
        foreach (var component in owner.Components)
            component.OnParentChanged();
        owner.SettleActivity();
    }

    /// <summary>Whether this is the other transform or lies anywhere below it.</summary>
    public bool IsBelow(Transform other)
    {
        for (var above = this; above != null; above = above.parent)
        {
            if (above == other)
                return true;
        }
        return false;
    }

    /// <summary>The child of that name, or a descendant by a path like "Spine/Neck/Head"; even if inactive.</summary>
    public Transform? Find(string path)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in children)
        {
            if (first.SequenceEqual(child.Name) && (slash < 0 ? child : child.Find(path[(slash + 1)..])) is { } match)
                return match;
        }
        return null;
    }

    /// <summary>The first descendant of that name, at any depth; even if inactive.</summary>
    public Transform? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if ((child.Name == name ? child : child.FindBelow(name)) is { } match)
                return match;
        }
        return null;
    }

    internal void LayerChanged() => Moved?.Invoke();

    internal void JoinParent(Transform newParent)
    {
        parent = newParent;
        newParent.children.Add(this);
        HierarchyVersion++;
        stale = false;
        Invalidate();
    }

    internal static void RootAdded() => HierarchyVersion++;

    internal void LeaveParent()
    {
        parent?.children.Remove(this);
        parent = null;
    }

    internal void CopyPose(Transform source)
    {
        localPosition = source.localPosition;
        localRotation = source.localRotation;
        localScale = source.localScale;
        stale = true;
    }

    void Invalidate()
    {
        if (stale)
            return;
        stale = true;
        Version++;
        Moved?.Invoke();
        foreach (var child in children)
            child.Invalidate();
    }

    /// <summary>Updates a stale world pose. After that, any thread may read it while nothing moves.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void Refresh()
    {
        if (stale)
            WorkOut();
    }

    void WorkOut()
    {
        rotation = localRotation.Normalised(); // timelines write its parts one by one, straight from their curves
        localToWorld = Vaskel.Rotation.Matrix(localPosition, rotation, localScale);
        if (parent != null)
        {
            localToWorld *= parent.LocalToWorld;
            rotation = parent.rotation * rotation;
        }
        stale = false;
    }

    static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
