namespace Ulvar;

/// <summary>Runs while a certain finger is on the screen, with a way for each phase of its touch.</summary>
public sealed class GraphNodeEventTouch : GraphNode, IGraphNodeExecution
{
    readonly GraphNodeInputConnector<int> finger;
    readonly FlowOutput[] byPhase;
    readonly GraphNodeOutputConnector<Touch> found;

    public GraphNodeEventTouch()
    {
        finger = AddInput("FIN", 1);
        byPhase = Array.ConvertAll(["EXB", "EXM", "EXS", "EXE", "EXC"], AddFlowOutput);
        found = AddOutput<Touch>("TOU");
    }

    public GraphStep Execute(float timeStep)
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.FingerId == finger.Value)
                return byPhase[(int)(found.Value = touch).Phase];
        }
        return GraphStep.Wait;
    }
}
