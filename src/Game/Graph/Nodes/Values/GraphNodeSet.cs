/*
 * Stores the value of one input in the graph variable that another input supplies, whenever the
 * action runs. The variable input takes the GraphVariable object and not its content, since Act
 * has to assign to it.
 */
namespace Ulvar;

/// <summary>Gives a variable a value.</summary>
public abstract class GraphNodeSet<T> : GraphNodeAction
{
    readonly GraphNodeInputConnector<GraphVariable<T>?> variable;
    readonly GraphNodeInputConnector<T> value;

    protected GraphNodeSet() =>
        (variable, value) = (
            AddInput<GraphVariable<T>?>("VAR", "Variable", "Variable To Set"),
            AddInput<T>("VAL", "Value", "Value To Use")
        );

    /// <summary>
    /// With no variable connected nothing happens, and the value input isn't even read, because a
    /// null-conditional assignment skips its right side.
    /// </summary>
    protected override void Act() => variable.Value?.Value = value.Value;
}

[GraphNode("Set/Bool")]
public sealed class GraphNodeSetBool : GraphNodeSet<bool>;

[GraphNode("Set/Int")]
public sealed class GraphNodeSetInt : GraphNodeSet<int>;

[GraphNode("Set/Float")]
public sealed class GraphNodeSetFloat : GraphNodeSet<float>;

[GraphNode("Set/String")]
public sealed class GraphNodeSetString : GraphNodeSet<string?>;

[GraphNode("Set/Vector2")]
public sealed class GraphNodeSetVector2 : GraphNodeSet<Vector2>;

[GraphNode("Set/Vector3")]
public sealed class GraphNodeSetVector3 : GraphNodeSet<Vector3>;

[GraphNode("Set/Vector4")]
public sealed class GraphNodeSetVector4 : GraphNodeSet<Vector4>;

[GraphNode("Set/Colour")]
public sealed class GraphNodeSetColour : GraphNodeSet<Colour>;
