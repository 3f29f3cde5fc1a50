namespace Ulvar;

// A path runs from node to node until one waits or it ends. One that has ended starts again in the next frame, unless
// another path spawned it.
//
// Graphs come from the server too, and a small one can ask for more than a frame can hold: by loops that never wait, by
// events that every node passes on to several others, or by those that start it anew again and again. So there is only so
// much that a step does, and that all graphs do in a frame.
public sealed partial class Graph
{
    // Nodes that run, are worked out or are reset, events that reach a node, and objects that a node looks at.
    const int MostInAStep = 20_000;
    const int MostInAFrame = 100_000; // of all graphs together
    const int LeastInAStep = 500; // however much the other graphs do
    const int LeastForAPath = 20;

    static (int Frame, int Used) ofAllGraphs;

    readonly HashSet<GraphNode> settled = [];
    List<ExecutionPath> paths = [];
    int running;
    int left = MostInAStep,
        keptForOthers;

    static Graph() => Engine.Ended += static () => ofAllGraphs = default;

    /// <summary>One frame's step of all paths.</summary>
    public void Execute(float timeStep)
    {
        TimeStep = timeStep;
        if (ofAllGraphs.Frame != Time.FrameCount)
            ofAllGraphs = (Time.FrameCount, 0);
        var most = left = Math.Min(left, Math.Max(MostInAFrame - ofAllGraphs.Used, LeastInAStep));
        try
        {
            // A node can start the whole graph anew, and the paths that this step began with are then void.
            var own = paths;
            for (running = 0; own == paths && running < own.Count; running++)
            {
                keptForOthers = KeptFor(own.Count - running - 1);
                Run(own[running], own);
            }
            RestartEndedPaths();
        }
        finally
        {
            ofAllGraphs.Used += most - left;
            (left, keptForOthers) = (MostInAStep, 0);
        }
    }

    /// <summary>Has the running path come back to a node when the branch that the node starts has ended.</summary>
    public void PushExecutionNodeToStack(GraphNode node)
    {
        if (!paths[running].Returns.Contains(node))
            paths[running].Returns.Push(node);
    }

    /// <summary>Starts a path that runs right after the running one. A node that is on a path already starts none.</summary>
    public void SpawnExecutionPath(FlowOutput through)
    {
        if (through.Follow() is { } first && !paths.Exists(path => path.Entered.Contains(first)))
            paths.Insert(running + 1, new ExecutionPath(first, restarts: false));
    }

    /// <summary>Whether the step has room for more nodes to run or to hear an event.</summary>
    internal bool Takes(int more = 1)
    {
        if (left >= keptForOthers + more)
        {
            left -= more;
            return true;
        }
        Report("a loop that never waits or a flood of events is cut short in each frame");
        return false;
    }

    /// <summary>Who needs a value gets it, but what runs after that has less room.</summary>
    internal void CountWork(int done) => left -= done;

    /// <summary>Half of what is left, and a little for each path that is still to come.</summary>
    int KeptFor(int paths) => Math.Max(left / 2, Math.Min(paths * LeastForAPath, left - left / (paths + 1)));

    void Run(ExecutionPath path, List<ExecutionPath> own)
    {
        while (path.Current is { } node)
        {
            if (!Takes())
                return;
            if (node.Breakpoint && !node.Processing && IsWatched)
                Log.Info($"[GRAPH] A path has come to {node}", Controller);
            node.Processing = true;
            var step = ((IGraphNodeExecution)node).Execute(TimeStep);
            if (!step.IsDone || own != paths)
                return;
            node.Processing = path.Returns.Contains(node);
            path.GoTo(step.Through?.Follow() ?? path.Return());
            if (path.Current == node)
                return;
        }
        // At once, so that its nodes hear what the paths behind it have to tell.
        path.Entered.ForEach(static node => node.Initialise());
    }

    /// <summary>The data nodes that they have read keep their values until then, for the other paths of the same step.</summary>
    void RestartEndedPaths()
    {
        if (!paths.Exists(static path => path.Current == null))
            return;
        settled.Clear();
        foreach (var node in nodes)
        {
            if (node is IGraphNodeExecution && node.Processing)
                KeepListeners(node);
        }
        for (var i = 0; i < paths.Count; i++)
        {
            var path = paths[i];
            if (path.Current != null)
                continue;
            foreach (var node in path.Entered)
                ResetProviders(node);
            if (!path.Restart())
                paths.RemoveAt(i--);
        }
    }

    void ResetProviders(GraphNode node)
    {
        foreach (var provider in node.DependencyNodes)
        {
            if (settled.Add(provider))
                provider.Initialise();
        }
    }

    /// <summary>Whoever hears from a node that another path is still busy with keeps what he has heard.</summary>
    void KeepListeners(GraphNode busy)
    {
        foreach (var output in busy.Outputs)
        {
            foreach (var input in output.Connections)
            {
                if (input.IsEventFlow && input.OwnerNode is IGraphNodeEventProcessor && settled.Add(input.OwnerNode))
                    KeepListeners(input.OwnerNode);
            }
        }
    }

    sealed class ExecutionPath(GraphNode first, bool restarts)
    {
        /// <summary>Where it starts again; null for a path that another has spawned.</summary>
        public GraphNode? Root { get; } = restarts ? first : null;

        /// <summary>None once it has ended.</summary>
        public GraphNode? Current { get; private set; } = first;

        /// <summary>Since it started, each once.</summary>
        public List<GraphNode> Entered { get; } = [first];

        public Stack<GraphNode> Returns { get; } = [];

        public void GoTo(GraphNode? node)
        {
            Current = node;
            if (node != null && !Entered.Contains(node))
                Entered.Add(node);
        }

        /// <summary>The node that waits for this branch to end, if any. What has run since it is ready to run again.</summary>
        public GraphNode? Return()
        {
            if (!Returns.TryPop(out var waiting))
                return null;
            for (var i = Entered.Count - 1; Entered[i] != waiting; i--)
            {
                Entered[i].Initialise();
                Entered[i].ResetProviders();
            }
            return waiting;
        }

        public bool Restart()
        {
            Entered.Clear();
            GoTo(Root);
            return Root != null;
        }
    }
}
