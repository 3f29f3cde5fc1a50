namespace Ulvar;

/// <summary>Gives a variable a value.</summary>
public abstract class GraphNodeSet<T> : GraphNodeAction
{
    readonly GraphNodeInputConnector<GraphVariable<T>?> variable;
    readonly GraphNodeInputConnector<T> value;

    protected GraphNodeSet() => (variable, value) = (AddInput<GraphVariable<T>?>("VAR"), AddInput<T>("VAL"));

    protected override void Act() => variable.Value?.Value = value.Value;
}

public sealed class GraphNodeSetBool : GraphNodeSet<bool>;

public sealed class GraphNodeSetInt : GraphNodeSet<int>;

public sealed class GraphNodeSetFloat : GraphNodeSet<float>;

public sealed class GraphNodeSetString : GraphNodeSet<string?>;

public sealed class GraphNodeSetVector2 : GraphNodeSet<Vector2>;

public sealed class GraphNodeSetVector3 : GraphNodeSet<Vector3>;

public sealed class GraphNodeSetVector4 : GraphNodeSet<Vector4>;

public sealed class GraphNodeSetColour : GraphNodeSet<Colour>;
