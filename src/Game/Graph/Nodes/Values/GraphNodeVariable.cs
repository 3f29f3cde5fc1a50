/*
 * Connects a named variable of the graph to nodes that read or set it. During construction the
 * node notes whether it is given a start value; Create then registers the variable, stores that
 * start value and binds the setting to the variable, in this order.
 */
namespace Ulvar;

/// <summary>Names a variable of the graph. Inputs of its type read its value; a set node takes the variable itself.</summary>
public abstract class GraphNodeVariable<T> : GraphNode
{
    readonly GraphNodeInputConnector<string?> variableName;
    readonly GraphNodeInputConnector<T> value;
    readonly GraphNodeOutputConnector<GraphVariable<T>?> variable;
    /// <summary>
    /// Distinguishes a start value that was set from an untouched default, so a node that merely
    /// names a variable doesn't overwrite it.
    /// </summary>
    bool hasStartValue;

    protected GraphNodeVariable()
    {
        variableName = AddSetting<string?>("VAR", "Variable", "Variable Name");
        (value, variable) = (AddSetting<T>("VAL", "Value"), AddOutput<GraphVariable<T>?>("VAL", "Value"));
        // Subscribed in the constructor, so that changes made before Create are noticed.
        value.DefaultValueChanged += _ => hasStartValue = true;
    }

    public override void Create()
    {
        // May give null, in which case there is nothing to store the start value in.
        variable.Value = OwnerGraph.VariableManager.Register<T>(variableName.Value);
        if (hasStartValue)
            variable.Value?.Value = value.Value;
        // Has to come after the start value is copied: once bound, the setting takes its value
        // from the variable and no longer from its own default.
        value.Bind(variable); // so that the value is stored once, with the variable
    }
}

[GraphNode("Variable/Bool")]
public sealed class GraphNodeVariableBool : GraphNodeVariable<bool>;

[GraphNode("Variable/Int")]
public sealed class GraphNodeVariableInt : GraphNodeVariable<int>;

[GraphNode("Variable/Float")]
public sealed class GraphNodeVariableFloat : GraphNodeVariable<float>;

[GraphNode("Variable/String")]
public sealed class GraphNodeVariableString : GraphNodeVariable<string?>;

[GraphNode("Variable/Vector2")]
public sealed class GraphNodeVariableVector2 : GraphNodeVariable<Vector2>;

[GraphNode("Variable/Vector3")]
public sealed class GraphNodeVariableVector3 : GraphNodeVariable<Vector3>;

[GraphNode("Variable/Vector4")]
public sealed class GraphNodeVariableVector4 : GraphNodeVariable<Vector4>;

[GraphNode("Variable/Color")]
public sealed class GraphNodeVariableColour : GraphNodeVariable<Colour>;

[GraphNode("Variable/Array/Int")]
public sealed class GraphNodeVariableArrayInt : GraphNodeVariable<int[]>;

[GraphNode("Variable/Array/Object")]
public sealed class GraphNodeVariableArrayObject : GraphNodeVariable<EngineObject[]>;
