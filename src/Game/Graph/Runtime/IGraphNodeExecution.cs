namespace Ulvar;

/// <summary>A node that paths run. If no flow input is connected, a path starts here again and again.</summary>
public interface IGraphNodeExecution
{
    GraphStep Execute(float timeStep);
}

/// <summary>What a path does after a node has run: wait there, continue through an output, or end its branch.</summary>
public readonly record struct GraphStep(bool IsDone, FlowOutput? Through)
{
    /// <summary>The node is run again in the next frame.</summary>
    public static GraphStep Wait => default;

    public static GraphStep End => new(IsDone: true, null);

    public static implicit operator GraphStep(FlowOutput? output) => new(IsDone: true, output);
}
