namespace Ulvar;

// Finds the value that a path of members leads to.
public sealed partial class TimelineAnimationProperty
{
    AnimatedValue? FindTarget(TimelineThread thread)
    {
        if (propertyObject.Alive() && propertyReflectedType != PropertyReflectedTypes.NonDefined)
            return OfMaterial(propertyObject);
        if (propertyObject.Alive())
            return Known(propertyObject, propertyName) ?? OfMember(propertyObject, propertyName);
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
        return OfMember(propertyName.StartsWith('.') ? thread : thread.SceneObject, propertyName.TrimStart('.'));
    }

    /// <summary>What most timelines animate is set directly.</summary>
    static AnimatedValue? Known(Component owner, string name) =>
        (owner, name.ToLowerInvariant()) switch
        {
            (Transform transform, "localposition") => new AnimatedPosition(transform),
            (Transform transform, "localrotation") => new AnimatedRotation(transform),
            (Transform transform, "localeulerangles") => new AnimatedEulerAngles(transform),
            (Transform transform, "localscale") => new AnimatedScale(transform),
            (ParticleSystem particles, "emissionrate") => new AnimatedEmission(particles),
            _ => null,
        };

    /// <summary>The path names the owner's material, then a property of its shader.</summary>
    AnimatedValue? OfMaterial(Component owner)
    {
        if (propertyName.Split('.', 2) is not [var member, var property])
            return null;
        var material = (owner, member) switch
        {
            (Renderer renderer, "material") => renderer.Material,
            (Renderer renderer, "sharedMaterial") => renderer.SharedMaterial,
            _ => AuthoredMember.Named(owner.GetType(), member)?.Get(owner) as Material,
        };
        return material.Alive() ? new AnimatedMaterial(material, Shader.PropertyId(property)) : null;
    }

    AnimatedValue? OfMember(object owner, string path)
    {
        var dot = path.IndexOf('.');
        var name = dot < 0 ? path : path[..dot];
        if (AuthoredMember.Named(owner.GetType(), name) is not { } member)
            return null;
        if (dot >= 0)
            return member.Get(owner) is { } next ? OfMember(next, path[(dot + 1)..]) : null;
        return (curves.Length, member.Type) switch
        {
            (1, var type) when type == typeof(float) => new AnimatedNumbers<float>(owner, member),
            (1, var type) when type == typeof(bool) => new AnimatedSwitch(owner, member),
            (2, var type) when type == typeof(Vector2) => new AnimatedNumbers<Vector2>(owner, member),
            (3, var type) when type == typeof(Vector3) => new AnimatedNumbers<Vector3>(owner, member),
            (4, var type) when type == typeof(Vector4) => new AnimatedNumbers<Vector4>(owner, member),
            (4, var type) when type == typeof(Quaternion) => new AnimatedNumbers<Quaternion>(owner, member),
            (4, var type) when type == typeof(Colour) => new AnimatedNumbers<Colour>(owner, member),
            (4, var type) when type == typeof(Rect) => new AnimatedEdges(owner, member),
            _ => null,
        };
    }
}
