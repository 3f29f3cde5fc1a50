using Ulvar.PrefabLinkInternals;

namespace Ulvar.PrefabLinkHelper;

/// <summary>
/// A reference to something inside a link's copy, which only exists while the game runs. Components have fields of this
/// type.
/// </summary>
public sealed class ObjectReference : PrefabReferenceInfo
{
    public int objectType; // the hash of the target component's type; 0 if the target is the link itself
    public EngineObject? objectLink;

    public Component? GetComponent() => GetObject(typeof(Component)) as Component;

    /// <param name="type">A component type, or <see cref="SceneObject"/>.</param>
    public EngineObject? GetObject(Type type)
    {
        if (objectType == 0)
            return objectLink as Component;
        if (objectLink is not PrefabLink link)
            return null;
        link.Wake();
        if (link.Find(this) is not { } found)
            return null;
        if (type == typeof(SceneObject))
            return found.SceneObject;
        foreach (var component in found.SceneObject.Components)
        {
            if (CodeOf(component.GetType()) == objectType)
                return component;
        }
        return found;
    }

    /// <summary>The value that <see cref="objectType"/> has for a type.</summary>
    public static int CodeOf(Type type) => TypeNames.Of(type).GetHashCodeRuntimeMethod();
}
