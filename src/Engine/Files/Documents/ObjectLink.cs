namespace Vaskel;

/// <summary>A reference to an object of the same document, or to one of its components.</summary>
sealed class ObjectLink
{
    /// <summary>The object's own id, or its name if it has no id.</summary>
    [Authored("object")]
    public string? Target;

    [Authored("component")]
    public string? ComponentType;

    /// <summary>Which component, if the object has several of exactly that type.</summary>
    [Authored("index")]
    public int Index;

    public EngineObject? Follow(Dictionary<string, SceneObject> objects)
    {
        if (Target == null || !objects.TryGetValue(Target, out var target))
            return null;
        if (ComponentType == null)
            return target;
        var type = TypeNames.Find(ComponentType);
        var skip = Index;
        foreach (var component in target.Components)
        {
            if (component.GetType() == type && skip-- == 0)
                return component;
        }
        return null;
    }

    public override string ToString() => ComponentType == null ? $"\"{Target}\"" : $"\"{Target}\" ({ComponentType})";
}
