namespace Ulvar;

/// <summary>A node that does one thing, and continues the path at once through its output "EX".</summary>
public abstract class GraphNodeAction : GraphNodeFlow
{
    readonly FlowOutput next;

    protected GraphNodeAction() => next = AddFlowOutput("EX");

    public sealed override GraphStep Execute(float timeStep)
    {
        Act();
        return next;
    }

    protected abstract void Act();
}
