namespace Ulvar;

/// <summary>An output of any type.</summary>
public abstract class GraphNodeOutputConnectorBase(GraphNode ownerNode, string referenceName, Type genericType)
    : GraphNodeConnector(ownerNode, referenceName, genericType)
{
    /// <summary>The connected inputs.</summary>
    public List<GraphNodeInputConnectorBase> Connections { get; } = [];

    public abstract object? GetValue();

    /// <param name="bind">Whether the input should read from here. It is connected even if it can't.</param>
    /// <returns>Whether the input now reads from here.</returns>
    public bool AddConnection(GraphNodeInputConnectorBase targetInput, bool bind = true)
    {
        Connections.Add(targetInput);
        targetInput.Sources.Add(this);
        return bind && targetInput.Bind(this);
    }

    /// <summary>Afterwards, the input reads another connected output, or else its own value again.</summary>
    public void RemoveConnection(GraphNodeInputConnectorBase targetInput)
    {
        if (!Connections.Remove(targetInput))
            return;
        targetInput.Sources.Remove(this);
        targetInput.Unbind();
        targetInput.Sources.ForEach(source => targetInput.Bind(source));
    }
}

/// <summary>An output whose node calculates the value when it is first read.</summary>
public class GraphNodeOutputConnector<T>(GraphNode ownerNode, string referenceName)
    : GraphNodeOutputConnectorBase(ownerNode, referenceName, typeof(T))
{
    public virtual T Value
    {
        get
        {
            OwnerNode.ProcessIfNeeded();
            return field;
        }
        set;
    } = default!;

    public override object? GetValue() => Value;
}
