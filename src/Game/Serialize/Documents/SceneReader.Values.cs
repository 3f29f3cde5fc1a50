using System.Text.Json;

namespace Ulvar;

// The contents of components.
public sealed partial class SceneReader
{
    /// <summary>False if the document's value isn't of the type.</summary>
    /// <param name="handler">Replaces the type's own handler or, for a list, that of its items.</param>
    /// <param name="current">The existing value, for a handler that fills it in.</param>
    /// <param name="lenient">Lets a handler convert another kind of value, as the fields of components do.</param>
    internal bool TryRead(
        JsonElement json,
        Type type,
        out object? value,
        ISceneSerializationType? handler = null,
        object? current = null,
        bool lenient = false
    )
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (handler?.HandledType != type && AuthoredType.ElementType(type) is { } itemType)
        {
            value = json.Token() == SceneToken.ArrayStart ? ReadList(json, type, itemType, handler, lenient) : null;
            return value != null;
        }
        handler ??= SceneSerialization.HandlerOf(type);
        var fits = handler != null && (lenient ? handler.Converts(json, type) : handler.Reads(json));
        value = fits ? handler!.Deserialize(this, json, type, current) : null;
        return fits;
    }

    /// <summary>Layouts may write the field's name in any case.</summary>
    internal static AuthoredMember? FieldOf(Type owner, string name) =>
        AuthoredType.Of(owner) is var type && type.Find(name) is { } exact
            ? exact
            : type.Members.FirstOrDefault(field => field.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    void ReadContents()
    {
        var reading = unread.ToArray();
        unread.Clear();
        foreach (var (component, content) in reading)
        {
            missesAsset = false;
            if (SceneSerialization.HandlerOf(component) is { } handler)
                handler.Deserialize(this, content, component.GetType(), component);
            else
                ReadFields(component, content);
            if (missesAsset)
                unread.Add((component, content));
        }
    }

    void ReadFields(Component component, JsonElement content)
    {
        foreach (var member in content.EnumerateObject())
        {
            if (
                FieldOf(component.GetType(), remap ? ShortNames.Expand(member.Name) : member.Name) is { } field
                && TryRead(member.Value, field.Type, out var value, lenient: true)
                && (value != null || field.AllowsNull)
            )
                field.Set(component, value);
        }
        (component as IStored)?.OnAfterDeserialize();
    }

    /// <summary>An unreadable item stays as an empty value, except for a record, which can't be empty.</summary>
    object ReadList(JsonElement json, Type type, Type itemType, ISceneSerializationType? handler, bool lenient)
    {
        var mayBeEmpty = itemType.IsValueType || itemType.IsAssignableTo(typeof(EngineObject));
        var items = new List<object?>();
        foreach (var item in json.EnumerateArray())
        {
            TryRead(item, itemType, out var value, handler, lenient: lenient);
            value ??= itemType == typeof(string) ? "" : null;
            if (value != null || mayBeEmpty)
                items.Add(value);
        }
        var array = Array.CreateInstance(itemType, items.Count);
        for (var i = 0; i < items.Count; i++)
            array.SetValue(items[i], i);
        return type.IsArray ? array : Activator.CreateInstance(type, [array])!;
    }
}
