/*
 * Walks through a copy of a collection by returning to itself: each Execute publishes one item
 * with its index, and Visit brings the path back after the body. With two items, the first two
 * visits run the body with 0 and 1, and the third completes.
 */
namespace Ulvar;

/// <summary>Runs its body once for each item of a collection. It keeps the first collection that it receives.</summary>
[GraphNode("Flow/Iterator")]
public sealed class GraphNodeFlowIterator : GraphNodeFlow
{
    readonly GraphNodeInputConnector<IEnumerable<object>?> source;
    readonly GraphNodeOutputConnector<object?> current;
    readonly GraphNodeOutputConnector<int> index;
    readonly FlowOutput body,
        completed;
    /// <summary>
    /// Survives Initialise, unlike the copy and the index, so a new run copies the same collection
    /// again with its present contents.
    /// </summary>
    IEnumerable<object>? collection;
    object[]? items;
    int currentIndex;

    public GraphNodeFlowIterator()
    {
        source = AddInput<IEnumerable<object>?>("COL", "Collection", "Collection to iterate over");
        (body, completed) = (
            AddFlowOutput("EXI", "Iterator ▶", "Execution Path For Each Iteration"),
            AddFlowOutput("EXC", "Completed ▶", "Execution Path on Completion of Iteration")
        );
        (current, index) = (
            AddOutput<object?>("OB", "Object", "Current Object"),
            AddOutput<int>("CI", "Index", "Current Loop Index")
        );
    }

    public override void Initialise()
    {
        base.Initialise();
        (items, currentIndex) = (null, 0);
    }

    public override GraphStep Execute(float timeStep)
    {
        // The copy lets the body change the collection without upsetting the loop. A null source
        // counts as empty and completes at once; as null isn't kept, the source is asked again
        // after the next Initialise.
        items ??= [.. (collection ??= source.Value) ?? []];
        if (currentIndex == items.Length)
            return completed;
        (current.Value, index.Value) = (items[currentIndex], currentIndex);
        currentIndex++;
        return Visit(body);
    }
}
