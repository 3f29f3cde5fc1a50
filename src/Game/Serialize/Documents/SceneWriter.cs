using System.Collections;

namespace Ulvar;

/// <summary>Writes one document, with only those fields of a component that differ from a new one's.</summary>
sealed class SceneWriter(bool remap) : IDisposable
{
    readonly Dictionary<Component, int> componentIDs = [];
    readonly SceneObject defaults = new("Defaults", Engine.Current.Scenes.Templates);

    public SceneRecord Document(Transform root, bool includeRoot)
    {
        var objects = Family(root.SceneObject, linked: [])
            .Skip(includeRoot ? 0 : 1)
            .Where(static item => item.Get<SceneSerializerHint>()?.doNotSerialize != true);
        return new()
        {
            { "version", "1.0" },
            { "root", includeRoot },
            { "remap", remap },
            { "g", objects.Select(ObjectRecord).ToList<object>() },
        };
    }

    /// <summary>Counts from 1, in the order of the calls; 0 stands for null.</summary>
    public int GetComponentID(Component? component)
    {
        if (!component.Alive())
            return 0;
        componentIDs.TryAdd(component, componentIDs.Count + 1);
        return componentIDs[component];
    }

    /// <summary>A value in the form of documents; null if there is nothing to write.</summary>
    /// <param name="handler">Replaces the type's own handler or, for a list, that of its items.</param>
    public object? Write(Type type, object? value, ISceneSerializationType? handler = null)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (handler?.HandledType != type && AuthoredType.ElementType(type) is { } itemType)
            return (value as IList ?? Array.Empty<object>())
                .OfType<object>()
                .Select(item => Write(itemType, item, handler))
                .OfType<object>()
                .ToList();
        if (value == null || (value is EngineObject thing && !thing.Alive()))
            return type == typeof(string) ? SceneText.Null : null;
        return (handler ?? SceneSerialization.HandlerOf(type))?.Serialize(this, value);
    }

    public void Dispose() => defaults.DestroyNow();

    /// <param name="linked">Copies made by links, which will make them again.</param>
    static IEnumerable<SceneObject> Family(SceneObject top, HashSet<SceneObject?> linked)
    {
        if (linked.Contains(top))
            return [];
        linked.UnionWith(top.GetAll<PrefabLink>().Select(static link => link.PrefabInstance));
        return top.Get<SceneSerializerHint>()?.doNotSerializeChildren == true
            ? [top]
            : [top, .. top.Transform.Children.SelectMany(child => Family(child.SceneObject, linked))];
    }

    static bool IsWritten(Component component, AuthoredMember field) =>
        field.Member.DeclaringType != typeof(Component)
        && (component, field.Name) is not (UITextBlock { TextManagerMessage.Length: > 0 }, "text");

    SceneRecord ObjectRecord(SceneObject item)
    {
        var isElement = item.Get<UIElement>() != null;
        var components = item.GetAll<Component>()
            .FindAll(component => !SceneSerialization.ExcludeComponent(component, isElement));
        components.ForEach(static component => SceneSerialization.DemandPartOfLayouts(component.GetType()));
        return new()
        {
            { "n", item.Name },
            { "i", GetComponentID(item.Transform) },
            { "p", GetComponentID(item.Transform.Parent) },
            { "l", Vaskel.Layers.NameOf(item.Layer) },
            { "a", item.Active ? null : false },
            { "c", components.Count == 0 ? null : components.ConvertAll<object>(ComponentRecord) },
        };
    }

    SceneRecord ComponentRecord(Component component) =>
        new()
        {
            { "t", Write(typeof(Type), component.GetType()) },
            { "i", GetComponentID(component) },
            { "e", component.Enabled ? null : false },
            { "p", SceneSerialization.HandlerOf(component)?.Serialize(this, component) ?? Fields(component) },
        };

    SceneRecord Fields(Component component)
    {
        (component as IStored)?.OnBeforeSerialize();
        var type = component.GetType();
        var fresh = defaults.GetAll<Component>().Find(known => known.GetType() == type) ?? defaults.Add(type);
        var record = new SceneRecord();
        var fields = AuthoredType.Of(type).Members.Where(field => IsWritten(component, field));
        foreach (
            var field in fields.OrderBy(static field => field.Member.DeclaringType!.FullName, StringComparer.Ordinal)
        )
        {
            var value = Write(field.Type, field.Get(component));
            if (SceneText.Of(value) != SceneText.Of(Write(field.Type, field.Get(fresh))))
                record.Add(remap ? ShortNames.Shorten(field.Name) : field.Name, value);
        }
        return record;
    }
}
