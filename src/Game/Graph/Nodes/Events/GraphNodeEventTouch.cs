/*
 * Searches the current touches at each Execute, and leaves by the output for the phase of the
 * first one with the wanted finger ID. Nothing is remembered between steps, so a phase that passes
 * while the node isn't executed is missed.
 */
namespace Ulvar;

/// <summary>Runs while a certain finger is on the screen, with an output for each phase of its touch.</summary>
[GraphNode("Event/Touch")]
public sealed class GraphNodeEventTouch : GraphNode, IGraphNodeExecution
{
    readonly GraphNodeInputConnector<int> finger;
    /// <summary>
    /// Indexed by the number of the touch's phase, so the order here must follow that enumeration.
    /// </summary>
    readonly FlowOutput[] byPhase;
    readonly GraphNodeOutputConnector<Touch> found;

    public GraphNodeEventTouch()
    {
        finger = AddInput("FIN", "Finger ID", defaultValue: 1);
        byPhase =
        [
            AddFlowOutput("EXB", "Began ▶"),
            AddFlowOutput("EXM", "Moved ▶"),
            AddFlowOutput("EXS", "Stationary ▶"),
            AddFlowOutput("EXE", "Ended ▶"),
            AddFlowOutput("EXC", "Cancelled ▶"),
        ];
        found = AddOutput<Touch>("TOU", "Touch");
    }

    public GraphStep Execute(float timeStep)
    {
        foreach (var touch in Input.Touches)
        {
            // The touch is assigned to its output inside the index, before the path continues.
            if (touch.FingerId == finger.Value)
                return byPhase[(int)(found.Value = touch).Phase];
        }
        return GraphStep.Wait;
    }
}
