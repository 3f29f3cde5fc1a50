/*
 * Outputs the list of an object's direct children, fetched anew through its transform at each
 * Process.
 */
namespace Ulvar;

/// <summary>The direct children of an object.</summary>
[GraphNode("Get/Children")]
public sealed class GraphNodeGetChildren : GraphNode
{
    readonly GraphNodeInputConnector<SceneObject?> parent;
    readonly GraphNodeOutputConnector<List<SceneObject>> children;

    public GraphNodeGetChildren() =>
        (parent, children) = (
            AddInput<SceneObject?>("GO", "Parent", "Parent GameObject"),
            AddOutput<List<SceneObject>>("CHLD", "List<GameObject>", "Child GameObject List", [])
        );

    protected override void Process()
    {
        // Without a living parent the output isn't assigned, so it keeps the list from the last
        // successful fetch.
        if (parent.Value is { } owner && owner.Alive())
            children.Value = Helper.FetchChildList(owner.Transform);
    }
}
