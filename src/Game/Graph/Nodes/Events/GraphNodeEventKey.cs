namespace Ulvar;

/// <summary>Runs when a key is pressed, while it is held, and when it is released.</summary>
[GraphNode("Event/Key")]
public sealed class GraphNodeEventKey : GraphNode, IGraphNodeExecution
{
    readonly GraphNodeInputConnector<Key> key;
    readonly FlowOutput down,
        held,
        up;

    public GraphNodeEventKey() =>
        (key, down, held, up) = (
            AddInput<Key>("KC", "Key Code"),
            AddFlowOutput("EXD", "Down ▶"),
            AddFlowOutput("EXH", "Held ▶"),
            AddFlowOutput("EXU", "Up ▶")
        );

    public GraphStep Execute(float timeStep) =>
        !Enum.IsDefined(key.Value) ? GraphStep.Wait
        : Input.KeyPressed(key.Value) ? down
        : Input.KeyHeld(key.Value) ? held
        : Input.KeyReleased(key.Value) ? up
        : GraphStep.Wait;
}
