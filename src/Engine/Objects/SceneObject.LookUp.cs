namespace Vaskel;

// Look-ups by exact type, base type or interface. Results come in component order, parents before their children.
public sealed partial class SceneObject
{
    public T? Get<T>()
        where T : class
    {
        foreach (var component in Components)
        {
            if (component is T match)
                return match;
        }
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in Components)
        {
            if (type.IsInstanceOfType(component))
                return component;
        }
        return null;
    }

    /// <summary>Finds a component by the name of its class or one of its base classes.</summary>
    public Component? Get(string typeName)
    {
        foreach (var component in Components)
        {
            for (var type = component.GetType(); type != null; type = type.BaseType)
            {
                if (type.Name == typeName || type.FullName == typeName)
                    return component;
            }
        }
        return null;
    }

    public List<T> GetAll<T>()
        where T : class
    {
        var found = new List<T>();
        CollectOwn(found);
        return found;
    }

    /// <summary>The first match on this object or below it.</summary>
    public T? GetBelow<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Child(i).SceneObject.GetBelow<T>(includeInactive) is { } match)
                return match;
        }
        return null;
    }

    /// <summary>All matches on this object and below it.</summary>
    public List<T> GetAllBelow<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        CollectBelow(found, includeInactive);
        return found;
    }

    /// <summary>Adds all matches on this object and below it to a list of the caller's.</summary>
    public void CollectBelow<T>(List<T> found, bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return;
        CollectOwn(found);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.CollectBelow(found, includeInactive);
    }

    /// <summary>The first match on this object or, going up, its ancestors.</summary>
    public T? GetAbove<T>(bool includeInactive = false)
        where T : class
    {
        for (var transform = Transform; transform != null; transform = transform.Parent)
        {
            var owner = transform.SceneObject;
            if ((includeInactive || owner.ActiveInHierarchy) && owner.Get<T>() is { } match)
                return match;
        }
        return null;
    }

    public List<T> GetAllAbove<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        for (var transform = Transform; transform != null; transform = transform.Parent)
        {
            if (includeInactive || transform.SceneObject.ActiveInHierarchy)
                transform.SceneObject.CollectOwn(found);
        }
        return found;
    }

    internal void CollectOwn<T>(List<T> found)
        where T : class
    {
        foreach (var component in Components)
        {
            if (component is T match)
                found.Add(match);
        }
    }
}
