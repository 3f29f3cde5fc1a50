using System.Reflection;

/// <summary>Fills a non-public field with the element of this name.</summary>
/// <param name="bindingElement">The element's name; the field's own if it is empty.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UIFieldAttribute(string groupKey, string bindingElement = "") : Attribute
{
    public string GroupKey => groupKey;

    public string BindingElement => bindingElement;

    /// <summary>Fills the fields of one group. If several elements match, the last one stays.</summary>
    public static void BindGroupElements(string groupKey, SceneObject groupRoot, object bindingObject)
    {
        var fields = new Dictionary<string, FieldInfo>();
        foreach (var field in bindingObject.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic))
        {
            if (field.GetCustomAttribute<UIFieldAttribute>() is { } mark && mark.GroupKey == groupKey)
                fields[mark.BindingElement.Length > 0 ? mark.BindingElement : field.Name] = field;
        }
        foreach (var element in groupRoot.GetAllBelow<UIElement>(includeInactive: true))
        {
            if (fields.TryGetValue(element.Name, out var field) && field.FieldType.IsInstanceOfType(element))
                field.SetValue(bindingObject, element);
        }
    }
}
