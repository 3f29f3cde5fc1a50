/*
 * Turns propertyName into an AnimatedValue, a pair of read and write functions that Animate uses
 * to sample and set the value. FindTarget chooses the starting object, then tries the direct
 * accessors in Known, a shader property, or OfMember, which walks the path by reflection. Each
 * presents its value as a Vector4 whose X to W belong to curves 0 to 3. A null result leaves
 * nothing to set, and Animate searches again on its next call. A found target is kept while its
 * owner lives, so later changes to objects along the path go unnoticed.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Ulvar;

// Finds the value at the end of a path of members.
public sealed partial class TimelineAnimationProperty
{
    AnimatedValue? FindTarget(TimelineThread thread)
    {
        // A material kind is final: if the material isn't found, the result is null, without a try
        // at ordinary members.
        if (propertyObject.Alive() && propertyReflectedType != PropertyReflectedTypes.NonDefined)
            return OfMaterial(propertyObject);
        if (propertyObject.Alive())
            return Known(propertyObject, propertyName) ?? OfMember(propertyObject, propertyName);
        // Only a path of exactly two parts, such as "Transform.localPosition", gets this shortcut,
        // in any letter case. If Known lacks the name, the whole path is still tried below from
        // the scene object.
        if (propertyName.Split('.') is [var component, var name])
        {
            Component? own = component.ToLowerInvariant() switch
            {
                "transform" => thread.Transform,
                "particlesystem" => thread.Get<ParticleSystem>(),
                _ => null,
            };
            if (own != null && Known(own, name) is { } known)
                return known;
        }
        // A leading dot starts the path at the thread itself instead of its scene object.
        return OfMember(propertyName.StartsWith('.') ? thread : thread.SceneObject, propertyName.TrimStart('.'));
    }

    /// <summary>Sets the most commonly animated values directly.</summary>
    static AnimatedValue? Known(Component owner, string name) =>
        (owner, name.ToLowerInvariant()) switch
        {
            (Transform item, "localposition") => new(
                item,
                () => new(item.LocalPosition, 0),
                value => item.LocalPosition = value.AsVector3()
            ),
            (Transform item, "localrotation") => new(
                item,
                () => item.LocalRotation.AsVector4(),
                value => item.LocalRotation = value.AsQuaternion()
            ),
            (Transform item, "localeulerangles") => AnglesOf(item),
            (Transform item, "localscale") => new(
                item,
                () => new(item.LocalScale, 0),
                value => item.LocalScale = value.AsVector3()
            ),
            (ParticleSystem particles, "emissionrate") => new(
                particles,
                () => new(particles.emission.rateOverTime.ConstantMax, 0, 0, 0),
                value => particles.emission.rateOverTime = value.X
            ),
            _ => null,
        };

    static AnimatedValue AnglesOf(Transform item)
    {
        // Many angles mean the same rotation, so the timeline's own are kept until something else turns the object.
        var (angles, rotation) = (item.LocalEulerAngles, item.LocalRotation);
        return new AnimatedValue(item, Read, Write);

        Vector4 Read()
        {
            if (!item.LocalRotation.Equals(rotation))
                (angles, rotation) = (item.LocalEulerAngles, item.LocalRotation);
            return new(angles, 0);
        }

        void Write(Vector4 value)
        {
            angles = value.AsVector3();
            // The same rotation is kept and assigned, so that the next Read can return the angles
            // as written, such as 370, not an equivalent 10. Animate fills numbers without keys
            // from Read, so they would otherwise jump.
            item.LocalRotation = rotation = Rotation.FromEulerAngles(angles);
        }
    }

    /// <summary>
    /// The path names the owner's material, then a property of its shader: a number, a vector, a colour, or a texture's
    /// scale and offset.
    /// </summary>
    AnimatedValue? OfMaterial(Component owner)
    {
        // Splits at the first dot only: "material._Color" gives "material" and "_Color", and any
        // further dots stay in the property's name.
        if (propertyName.Split('.', 2) is not [var member, var property])
            return null;
        var material = (owner, member) switch
        {
            (Renderer renderer, "material") => renderer.Material,
            (Renderer renderer, "sharedMaterial") => renderer.SharedMaterial,
            _ => AuthoredMember.Named(owner.GetType(), member)?.Get(owner) as Material,
        };
        var id = Shader.PropertyId(property);
        // Bound to this material, not to its owner: if the owner is given another, writes still go
        // here until this one is destroyed.
        return material.Alive()
            ? new(material, () => material.GetVector(id), value => material.SetVector(id, value))
            : null;
    }

    AnimatedValue? OfMember(object owner, string path)
    {
        var dot = path.IndexOf('.');
        var name = dot < 0 ? path : path[..dot];
        if (AuthoredMember.Named(owner.GetType(), name) is not { } member)
            return null;
        // For "main.duration", this fetches the object in "main" and repeats with "duration". Only
        // the last member has to pass the checks below.
        if (dot >= 0)
            return member.Get(owner) is { } next ? OfMember(next, path[(dot + 1)..]) : null;
        // GetSetMethod finds public setters only, so a property with a private one is refused,
        // while fields pass.
        if (member.Member is PropertyInfo property && (property.GetMethod == null || property.GetSetMethod() == null))
            return null;
        // The number of curves must fit the type, counting those without keys: a Vector3 with four
        // curves gives null. A bool becomes true for anything above 0, so 0.5 sets it.
        return (curves.Length, member.Type) switch
        {
            (1, var type) when type == typeof(float) => Numbers<float>(owner, member),
            (1, var type) when type == typeof(bool) => new(
                owner as EngineObject,
                () => new(member.Get<bool>(owner) ? 1 : 0, 0, 0, 0),
                value => member.Set(owner, value.X > 0)
            ),
            (2, var type) when type == typeof(Vector2) => Numbers<Vector2>(owner, member),
            (3, var type) when type == typeof(Vector3) => Numbers<Vector3>(owner, member),
            (4, var type) when type == typeof(Vector4) => Numbers<Vector4>(owner, member),
            (4, var type) when type == typeof(Quaternion) => Numbers<Quaternion>(owner, member),
            (4, var type) when type == typeof(Colour) => Numbers<Colour>(owner, member),
            (4, var type) when type == typeof(Rect) => Edges(owner, member),
            _ => null,
        };
    }

    /// <summary>A member that consists of one to four numbers.</summary>
    static AnimatedValue Numbers<T>(object owner, AuthoredMember member)
        where T : unmanaged
    {
        // An owner that isn't an EngineObject becomes null here, which counts as alive, so the
        // target is never looked up again. The cast reinterprets the vector's first bytes, so T
        // must fit into four floats.
        return new AnimatedValue(
            owner as EngineObject,
            Read,
            value => member.Set(owner, Unsafe.As<Vector4, T>(ref value))
        );

        Vector4 Read()
        {
            // Starting from zero keeps the numbers that T lacks at 0; a float fills only X.
            var value = Vector4.Zero;
            Unsafe.As<Vector4, T>(ref value) = member.Get<T>(owner);
            return value;
        }
    }

    /// <summary>A rectangle's edges: left, right, bottom and top.</summary>
    static AnimatedValue Edges(object owner, AuthoredMember member) =>
        new(
            owner as EngineObject,
            () => member.Get<Rect>(owner) is var rect ? new(rect.XMin, rect.XMax, rect.YMin, rect.YMax) : default,
            value => member.Set(owner, Rect.FromMinMax(value.X, value.Z, value.Y, value.W))
        );
}
