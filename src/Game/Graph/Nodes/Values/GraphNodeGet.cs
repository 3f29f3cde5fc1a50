namespace Ulvar;

/// <summary>Reads a property of an object, or of one of its components, by name. See <see cref="ReadableMembers"/>.</summary>
public abstract class GraphNodeGet<T> : GraphNodeMath<T>
{
    readonly GraphNodeInputConnector<SceneObject?> source;
    readonly GraphNodeInputConnector<string?> component,
        member;
    T last = default!;

    protected GraphNodeGet() =>
        (source, component, member) = (
            AddInput<SceneObject?>("INA"),
            AddSetting<string?>("INB"),
            AddSetting<string?>("INC")
        );

    protected override T Calculate()
    {
        if (source.Value is not { } owner || !owner.Alive())
            return last;
        var target = GraphHelper.ToType(component.Value) is { } type ? owner.Get(type) : null;
        return last = ReadableMembers.Read((EngineObject?)target ?? owner, member.Value) is T value ? value : default!;
    }
}

public sealed class GraphNodeGetBool : GraphNodeGet<bool>;

public sealed class GraphNodeGetInt : GraphNodeGet<int>;

public sealed class GraphNodeGetFloat : GraphNodeGet<float>;

public sealed class GraphNodeGetString : GraphNodeGet<string?>;

public sealed class GraphNodeGetVector2 : GraphNodeGet<Vector2>;

public sealed class GraphNodeGetVector3 : GraphNodeGet<Vector3>;

public sealed class GraphNodeGetVector4 : GraphNodeGet<Vector4>;

public sealed class GraphNodeGetColour : GraphNodeGet<Colour>;
