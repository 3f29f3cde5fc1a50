/*
 * Looks up a member by its name on a scene object or on one of its components, and gives its value
 * if that has exactly the node's type. Create checks the two names once and reports those that
 * can't work, while Calculate does the reading and doesn't depend on that check. Both go through
 * ReadableMembers, which decides what a graph may see.
 */
namespace Ulvar;

/// <summary>Reads a property of an object, or of one of its components, by name. See <see cref="ReadableMembers"/>.</summary>
public abstract class GraphNodeGet<T> : GraphNodeMath<T>
{
    readonly GraphNodeInputConnector<SceneObject?> source;
    readonly GraphNodeInputConnector<string?> component,
        member;
    /// <summary>
    /// Returned again when the source is null or no longer alive, so a reader keeps the latest
    /// value after the object is gone.
    /// </summary>
    T last = default!;
    (Type? Owner, string? Name) known;
    AuthoredMember? found; // the member with that name

    protected GraphNodeGet()
        : base("OUTA", "Result", "Result returned from getter") =>
        (source, component, member) = (
            AddInput<SceneObject?>("INA", "GameObject"),
            AddSetting<string?>("INB", "Component"),
            AddSetting<string?>("INC", "Getter", "Getter Method/Property")
        );

    public override void Create()
    {
        var owner = string.IsNullOrEmpty(component.Value) ? typeof(SceneObject) : GraphHelper.ToType(component.Value);
        // An empty member name isn't reported; it simply reads as the default. A component name
        // that gives no type is.
        if (member.Value is { Length: > 0 } name && (owner == null || !ReadableMembers.Has(owner, name, typeof(T))))
            OwnerGraph.Report($"{this} can't read \"{name}\" of \"{component.Value}\"");
    }

    protected override T Calculate()
    {
        if (source.Value is not { } owner || !owner.Alive())
            return last;
        // Falls back to the object itself if the component name gives no type or the object has no
        // such component.
        var target = (GraphHelper.ToType(component.Value) is { } type ? owner.Get(type) : null) ?? (EngineObject)owner;
        // The lookup is repeated when the target's class or the name differs from last time,
        // because a member belongs to one class.
        if (known != (target.GetType(), member.Value))
        {
            known = (target.GetType(), member.Value);
            found = ReadableMembers.Find(target.GetType(), member.Value);
        }
        // No conversion takes place: an int member read by the float node gives 0, as does a
        // missing member.
        return last = found?.Get(target) is T value ? value : default!;
    }
}

[GraphNode("Get/Bool")]
public sealed class GraphNodeGetBool : GraphNodeGet<bool>;

[GraphNode("Get/Int")]
public sealed class GraphNodeGetInt : GraphNodeGet<int>;

[GraphNode("Get/float")]
public sealed class GraphNodeGetFloat : GraphNodeGet<float>;

[GraphNode("Get/String")]
public sealed class GraphNodeGetString : GraphNodeGet<string?>;

[GraphNode("Get/Vector2")]
public sealed class GraphNodeGetVector2 : GraphNodeGet<Vector2>;

[GraphNode("Get/Vector3")]
public sealed class GraphNodeGetVector3 : GraphNodeGet<Vector3>;

[GraphNode("Get/Vector4")]
public sealed class GraphNodeGetVector4 : GraphNodeGet<Vector4>;

[GraphNode("Get/Colour")]
public sealed class GraphNodeGetColour : GraphNodeGet<Colour>;
