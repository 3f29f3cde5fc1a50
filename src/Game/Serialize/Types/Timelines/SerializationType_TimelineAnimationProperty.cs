using System.Reflection;

namespace Ulvar;

/// <summary>One value that a timeline animates. It must be set by content, or be a public property.</summary>
sealed class SerializationType_TimelineAnimationProperty : RecordForm<TimelineAnimationProperty>
{
    public SerializationType_TimelineAnimationProperty()
    {
        Key("n", property => property.propertyName);
        Key("o", property => property.propertyObject);
        Key("t", property => property.propertyReflectedType);
        Key("c", property => property.curves);
        Key("ct", property => property.curveType);
        Key("cv", property => property.curvePropertyValue);
    }

    protected override void End(SceneReader reader, TimelineAnimationProperty record)
    {
        var path = record.propertyName.Split('.');
        var ofMaterial = record.propertyReflectedType != TimelineAnimationProperty.PropertyReflectedTypes.NonDefined;
        var members = ofMaterial ? path[..1] : path; // the part after a material names a property of its shader
        if (!IsOpenOnThread(path) || (record.propertyObject is { } owner && !IsOpen(owner.GetType(), members)))
            throw new InvalidDataException($"It may not animate {record.propertyName}");
    }

    /// <summary>Without an object, or once the object is gone, the path begins at the thread.</summary>
    static bool IsOpenOnThread(string[] path) =>
        path[0].ToLowerInvariant() switch
        {
            "" => IsOpen(typeof(TimelineThread), [.. path.SkipWhile(string.IsNullOrEmpty)]),
            "transform" => IsOpen(typeof(Transform), path[1..]),
            _ => IsOpen(typeof(SceneObject), path),
        };

    /// <summary>A path that leads nowhere is harmless.</summary>
    static bool IsOpen(Type owner, string[] path)
    {
        if (path is not [var name, .. var rest] || AuthoredMember.Named(owner, name) is not { } member)
            return true;
        var isAuthored = AuthoredType.Of(owner).Find(name) != null;
        return rest.Length == 0
            ? isAuthored || member.Member is PropertyInfo { SetMethod: { IsPublic: true, IsStatic: false } }
            : isAuthored && AuthoredType.IsRecord(member.Type) && IsOpen(member.Type, rest);
    }
}
