/*
 * Keeps one flag, which the three control inputs change and the inherited input "EX" obeys. The
 * input through which a path arrived decides whether Execute tests the flag or changes it.
 */
namespace Ulvar;

/// <summary>Lets paths through while it is open. Those that open, close or toggle it end there.</summary>
[GraphNode("Flow/Gate")]
public sealed class GraphNodeFlowGate : GraphNodeFlow
{
    readonly GraphNodeInputConnectorBase open,
        close,
        toggle;
    readonly GraphNodeInputConnector<bool> startClosed;
    readonly FlowOutput next;
    bool gateOpen;

    public GraphNodeFlowGate()
    {
        (open, close, toggle) = (
            AddFlowInput("EXO", "▶ Open", "Open execution flow"),
            AddFlowInput("EXC", "▶ Close", "Close execution flow"),
            AddFlowInput("EXT", "▶ Toggle", "Toggle Open/Close")
        );
        (startClosed, next) = (
            AddInput<bool>("SC", "Start Closed", "Start with execution flow closed"),
            AddFlowOutput("EX", "▶", "Execution Flow (if gate is open)")
        );
    }

    /// <summary>
    /// The starting state is set here and not in an Initialise, so initialising the node again
    /// leaves the gate as the last path set it.
    /// </summary>
    public override void Create() => gateOpen = !startClosed.Value;

    public override GraphStep Execute(float timeStep)
    {
        if (ArrivedThrough != open && ArrivedThrough != close && ArrivedThrough != toggle)
            return gateOpen ? next : GraphStep.End;
        // Toggle inverts the flag. Otherwise the path came through open or close, and the
        // comparison gives true for open and false for close, whatever the gate was before.
        gateOpen = ArrivedThrough == toggle ? !gateOpen : ArrivedThrough == open;
        return GraphStep.End;
    }
}
