using System.Reflection;

/// <summary>The elements that one screen works with, as public fields.</summary>
public abstract class UIElementCollection
{
    /// <summary>The names of the fields that content should have set, and hasn't.</summary>
    public IEnumerable<string> EmptyFields() =>
        GetType()
            .GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => field.GetValue(this) == null && !field.IsDefined(typeof(MayBeEmptyAttribute)))
            .Select(static field => field.Name);
}

/// <summary>Holds a screen's elements on the root of its scene.</summary>
public abstract class MenuMode_ElementCollection<T> : Component
    where T : UIElementCollection, new()
{
    public T elements = new();
}
