using System.Runtime.CompilerServices;

namespace Ulvar;

/// <summary>A value in the scene that a timeline sets, seen as up to four numbers.</summary>
abstract class AnimatedValue(EngineObject? thing)
{
    /// <summary>False once what holds the value has been destroyed.</summary>
    public bool Alive => thing == null || thing.Alive();

    public abstract Vector4 Value { get; set; }
}

sealed class AnimatedPosition(Transform transform) : AnimatedValue(transform)
{
    public override Vector4 Value
    {
        get => new(transform.LocalPosition, 0);
        set => transform.LocalPosition = value.AsVector3();
    }
}

sealed class AnimatedRotation(Transform transform) : AnimatedValue(transform)
{
    public override Vector4 Value
    {
        get => transform.LocalRotation.AsVector4();
        set => transform.LocalRotation = value.AsQuaternion();
    }
}

sealed class AnimatedEulerAngles(Transform transform) : AnimatedValue(transform)
{
    Vector3 angles = transform.LocalEulerAngles;
    Quaternion rotation = transform.LocalRotation;

    // Many angles make the same rotation, so those that the timeline has set count until something else turns the object.
    public override Vector4 Value
    {
        get
        {
            if (!transform.LocalRotation.Equals(rotation))
                (angles, rotation) = (transform.LocalEulerAngles, transform.LocalRotation);
            return new(angles, 0);
        }
        set
        {
            angles = value.AsVector3();
            transform.LocalRotation = rotation = Rotation.FromEulerAngles(angles);
        }
    }
}

sealed class AnimatedScale(Transform transform) : AnimatedValue(transform)
{
    public override Vector4 Value
    {
        get => new(transform.LocalScale, 0);
        set => transform.LocalScale = value.AsVector3();
    }
}

/// <summary>How many particles appear in a second.</summary>
sealed class AnimatedEmission(ParticleSystem particles) : AnimatedValue(particles)
{
    public override Vector4 Value
    {
        get => new(particles.emission.rateOverTime.ConstantMax, 0, 0, 0);
        set => particles.emission.rateOverTime = value.X;
    }
}

/// <summary>A value of a material: a number, a vector or colour, or the scale and offset of a texture.</summary>
sealed class AnimatedMaterial(Material material, int property) : AnimatedValue(material)
{
    public override Vector4 Value
    {
        get => material.GetVector(property);
        set => material.SetVector(property, value);
    }
}

/// <summary>A member that is nothing but one to four numbers, such as a vector, a rotation or a colour.</summary>
sealed class AnimatedNumbers<T>(object owner, AuthoredMember member) : AnimatedValue(owner as EngineObject)
    where T : unmanaged
{
    public override Vector4 Value
    {
        get
        {
            var value = Vector4.Zero;
            Unsafe.As<Vector4, T>(ref value) = member.Get<T>(owner);
            return value;
        }
        set => member.Set(owner, Unsafe.As<Vector4, T>(ref value));
    }
}

/// <summary>A switch, which is on while its number is above 0.</summary>
sealed class AnimatedSwitch(object owner, AuthoredMember member) : AnimatedValue(owner as EngineObject)
{
    public override Vector4 Value
    {
        get => new(member.Get<bool>(owner) ? 1 : 0, 0, 0, 0);
        set => member.Set(owner, value.X > 0);
    }
}

/// <summary>The edges of a rectangle: left, right, bottom and top.</summary>
sealed class AnimatedEdges(object owner, AuthoredMember member) : AnimatedValue(owner as EngineObject)
{
    public override Vector4 Value
    {
        get => member.Get<Rect>(owner) is var rect ? new(rect.XMin, rect.XMax, rect.YMin, rect.YMax) : default;
        set => member.Set(owner, Rect.FromMinMax(value.X, value.Z, value.Y, value.W));
    }
}
