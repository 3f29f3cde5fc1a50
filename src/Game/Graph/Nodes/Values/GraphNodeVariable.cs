namespace Ulvar;

/// <summary>Names a variable of the graph. Inputs of its type read its value; a set node takes the variable itself.</summary>
public abstract class GraphNodeVariable<T> : GraphNode
{
    readonly GraphNodeInputConnector<string?> variableName;
    readonly GraphNodeOutputConnector<GraphVariable<T>?> variable;

    protected GraphNodeVariable() =>
        (variableName, variable) = (AddSetting<string?>("VAR"), AddOutput<GraphVariable<T>?>("VAL"));

    public override void Create() => variable.Value = OwnerGraph.VariableManager.Register<T>(variableName.Value);
}

public sealed class GraphNodeVariableBool : GraphNodeVariable<bool>;

public sealed class GraphNodeVariableInt : GraphNodeVariable<int>;

public sealed class GraphNodeVariableFloat : GraphNodeVariable<float>;

public sealed class GraphNodeVariableString : GraphNodeVariable<string?>;

public sealed class GraphNodeVariableVector2 : GraphNodeVariable<Vector2>;

public sealed class GraphNodeVariableVector3 : GraphNodeVariable<Vector3>;

public sealed class GraphNodeVariableVector4 : GraphNodeVariable<Vector4>;

public sealed class GraphNodeVariableColour : GraphNodeVariable<Colour>;

public sealed class GraphNodeVariableArrayInt : GraphNodeVariable<int[]>;

public sealed class GraphNodeVariableArrayObject : GraphNodeVariable<EngineObject[]>;
