namespace Ulvar;

// For developers who want to watch a graph run.
public sealed partial class Graph
{
    int watchedIn = -2; // the last frame in which it was watched

    bool IsWatched => Time.FrameCount - watchedIn <= 1;

    /// <summary>If true, reading evaluates nothing, since that would change how the graph continues.</summary>
    internal bool IsLookedAt { get; private set; }

    public int ExecutionPathCount => paths.Count;

    /// <summary>The path that <see cref="OnInspectorGUI"/> follows; none if it equals the number of paths.</summary>
    public int DebugPath
    {
        get => Math.Min(field, ExecutionPathCount);
        set;
    }

    /// <summary>The current node of a path; null if the path has ended or doesn't exist.</summary>
    public GraphNode? ExecutionPathNode(int index) => paths.ElementAtOrDefault(index)?.Current;

    /// <summary>The node where a path restarts; null if another path spawned it or it doesn't exist.</summary>
    public GraphNode? ExecutionPathInitialNode(int index) => paths.ElementAtOrDefault(index)?.Root;

    /// <summary>The first path that is at a node; -1 if none is.</summary>
    public int ExecutionNodeIndex(GraphNode? node) => node == null ? -1 : paths.FindIndex(path => path.Current == node);

    /// <summary>Whether a node reads, directly or indirectly, from a node that a path is still busy with.</summary>
    public bool HasActiveDependency(GraphNode node) =>
        node
            .DependencyNodes.Append(node)
            .SelectMany(static reader => reader.InputConnectors)
            .Where(static input => !input.IsExecutionFlow)
            .SelectMany(static input => input.Sources)
            .Any(static source => source.OwnerNode is IGraphNodeExecution and GraphNode { Processing: true });

    /// <summary>
    /// Lists the paths over the picture, each with its current node; call while the overlay is drawn. For the followed
    /// path, it also shows what the node reads and which events it has sent.
    /// </summary>
    public void OnInspectorGUI()
    {
        watchedIn = Time.FrameCount;
        IsLookedAt = true;
        try
        {
            WritePaths();
        }
        finally
        {
            IsLookedAt = false;
        }
    }

    void WritePaths()
    {
        const float rowHeight = 18;
        var y = 0f;
        for (var i = 0; i < paths.Count; i++)
        {
            var node = paths[i].Current;
            Write(0, $"{i}: {node?.ToString() ?? "ended"}");
            if (i != DebugPath || node == null)
                continue;
            if (HasActiveDependency(node))
                Write(1, "reads from a node that a path is busy with");
            foreach (var input in node.InputConnectors.Where(static input => !input.IsExecutionFlow))
                Write(1, $"{input.DisplayName} {(input.IsEventFlow ? "" : $"= {input.GetValue() ?? "none"}")}");
            foreach (var output in node.OutputConnectors.OfType<EventOutput>())
                Write(1, $"{output.DisplayName} {output.LastSent?.EventName ?? "nothing yet"}");
        }

        void Write(int depth, string line)
        {
            Overlay.Write(new Rect(depth * rowHeight, y, Screen.Width, rowHeight), line);
            y += rowHeight;
        }
    }
}
