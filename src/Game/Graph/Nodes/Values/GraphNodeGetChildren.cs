namespace Ulvar;

/// <summary>The objects right below one.</summary>
public sealed class GraphNodeGetChildren : GraphNode
{
    readonly GraphNodeInputConnector<SceneObject?> parent;
    readonly GraphNodeOutputConnector<List<SceneObject>> children;

    public GraphNodeGetChildren() =>
        (parent, children) = (AddInput<SceneObject?>("GO"), AddOutput<List<SceneObject>>("CHLD", []));

    protected override void Process()
    {
        if (parent.Value is { } owner && owner.Alive())
            children.Value = Helper.FetchChildList(owner.Transform);
    }
}
