namespace Ulvar;

/// <summary>An input of any type.</summary>
public abstract class GraphNodeInputConnectorBase(GraphNode ownerNode, string referenceName, Type genericType)
    : GraphNodeConnector(ownerNode, referenceName, genericType)
{
    /// <summary>The connected outputs. The input reads the last one that it can convert.</summary>
    public List<GraphNodeOutputConnectorBase> Sources { get; } = [];

    /// <summary>Whether the input is meant to be set rather than connected.</summary>
    public bool IsSetting { get; init; }

    public bool AcceptAnyEvent { get; init; }

    public abstract bool IsBound { get; }

    /// <summary>The value that the input reads now.</summary>
    public abstract object? GetValue();

    /// <summary>Sets the value that the input reads while nothing is bound.</summary>
    /// <returns>False if the value has another type; nothing changes then.</returns>
    public abstract bool SetDefaultValue(object? value);

    /// <returns>False if the output's values can't be converted; nothing changes then.</returns>
    internal abstract bool Bind(GraphNodeOutputConnectorBase output);

    internal abstract void Unbind();
}

/// <summary>An input. It reads the output that it is bound to, converted if necessary, or else its own value.</summary>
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
