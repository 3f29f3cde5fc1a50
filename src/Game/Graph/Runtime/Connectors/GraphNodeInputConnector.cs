namespace Ulvar;

/// <summary>An input of any type.</summary>
public abstract class GraphNodeInputConnectorBase(GraphNode ownerNode, string referenceName, Type genericType)
    : GraphNodeConnector(ownerNode, referenceName, genericType)
{
    /// <summary>The outputs that are connected to it. It reads the last that fits.</summary>
    public List<GraphNodeOutputConnectorBase> Sources { get; } = [];

    /// <summary>Whether it is meant to be set, not connected.</summary>
    public bool IsSetting { get; init; }

    public bool AcceptAnyEvent { get; init; }

    public abstract bool IsBound { get; }

    /// <summary>What it reads now.</summary>
    public abstract object? GetValue();

    /// <summary>Sets what it reads while nothing is bound.</summary>
    /// <returns>False, and nothing changes, for a value of another type.</returns>
    public abstract bool SetDefaultValue(object? value);

    /// <returns>False, and nothing changes, for an output whose values it can't take.</returns>
    internal abstract bool Bind(GraphNodeOutputConnectorBase output);

    internal abstract void Unbind();
}

/// <summary>An input: it reads the output that it is bound to, converted if need be, or else a value of its own.</summary>
public sealed class GraphNodeInputConnector<T>(GraphNode ownerNode, string referenceName, T defaultValue)
    : GraphNodeInputConnectorBase(ownerNode, referenceName, typeof(T))
{
    Func<T>? retrieveOutput;

    public event Action<T>? DefaultValueChanged;

    public T Value => retrieveOutput == null ? defaultValue : retrieveOutput();

    public override bool IsBound => retrieveOutput != null;

    public override object? GetValue() => Value;

    public override bool SetDefaultValue(object? value)
    {
        if (value is not (T or null))
            return false;
        defaultValue = value is T typed ? typed : default!;
        DefaultValueChanged?.Invoke(defaultValue);
        return true;
    }

    internal override bool Bind(GraphNodeOutputConnectorBase output)
    {
        if (GraphConversions.Reader<T>(output) is not { } reader)
            return false;
        retrieveOutput = reader;
        return true;
    }

    internal override void Unbind() => retrieveOutput = null;
}
