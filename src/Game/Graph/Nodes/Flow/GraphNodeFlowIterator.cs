namespace Ulvar;

/// <summary>Runs its body once for each thing in a collection. It stays with the first collection that it is given.</summary>
public sealed class GraphNodeFlowIterator : GraphNodeFlow
{
    readonly GraphNodeInputConnector<IEnumerable<object>?> source;
    readonly GraphNodeOutputConnector<object?> current;
    readonly GraphNodeOutputConnector<int> index;
    readonly FlowOutput body,
        completed;
    IEnumerable<object>? collection;
    object[]? items;
    int currentIndex;

    public GraphNodeFlowIterator()
    {
        source = AddInput<IEnumerable<object>?>("COL");
        (body, completed) = (AddFlowOutput("EXI"), AddFlowOutput("EXC"));
        (current, index) = (AddOutput<object?>("OB"), AddOutput<int>("CI"));
    }

    public override void Initialise()
    {
        base.Initialise();
        (items, currentIndex) = (null, 0);
    }

    public override GraphStep Execute(float timeStep)
    {
        items ??= [.. (collection ??= source.Value) ?? []];
        if (currentIndex == items.Length)
            return completed;
        (current.Value, index.Value) = (items[currentIndex], currentIndex);
        currentIndex++;
        return Visit(body);
    }
}
