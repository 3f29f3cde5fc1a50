namespace Ulvar;

/// <summary>An output of any type.</summary>
public abstract class GraphNodeOutputConnectorBase(GraphNode ownerNode, string referenceName, Type genericType)
    : GraphNodeConnector(ownerNode, referenceName, genericType)
{
    /// <summary>The inputs that it leads to.</summary>
    public List<GraphNodeInputConnectorBase> Connections { get; } = [];

    public abstract object? GetValue();

    /// <param name="bind">Whether the input is to read from here. If it can't, it is connected all the same.</param>
    /// <returns>Whether it does.</returns>
    public bool AddConnection(GraphNodeInputConnectorBase targetInput, bool bind = true)
    {
        Connections.Add(targetInput);
        targetInput.Sources.Add(this);
        return bind && targetInput.Bind(this);
    }

    /// <summary>The input reads what else is connected to it, or else its own value again.</summary>
    public void RemoveConnection(GraphNodeInputConnectorBase targetInput)
    {
        if (!Connections.Remove(targetInput))
            return;
        targetInput.Sources.Remove(this);
        targetInput.Unbind();
        targetInput.Sources.ForEach(source => targetInput.Bind(source));
    }
}

/// <summary>An output whose node works out its value when it is first read.</summary>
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
