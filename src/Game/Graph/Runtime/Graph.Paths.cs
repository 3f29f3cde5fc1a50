namespace Ulvar;

// A path runs from node to node until one waits or the path ends. Then it restarts in the next frame, unless another
// path spawned it.
//
// Graphs also come from the server, and even a small one can ask for more work than a frame can hold: through loops
// that never wait, events that every node passes on to several others, or nodes that keep restarting it. So the work is
// limited, both for one graph's step and for all graphs in a frame.
public sealed partial class Graph
{
    // Counts nodes that are run, evaluated or reset, events that reach a node, and objects that a node examines.
    const int MostInAStep = 20_000;
    const int MostInAFrame = 100_000; // for all graphs together
    const int LeastInAStep = 500; // whatever the other graphs do

    static (int Frame, int Used) ofAllGraphs;

    readonly HashSet<GraphNode> settled = [];
    List<ExecutionPath> paths = [];
    int running;
    int left = MostInAStep,
        keptForOthers;

    static Graph() => Engine.Ended += static () => ofAllGraphs = default;

    /// <summary>Runs one frame's step of all paths.</summary>
    public void Execute(float timeStep)
    {
        TimeStep = timeStep;
        if (ofAllGraphs.Frame != Time.FrameCount)
            ofAllGraphs = (Time.FrameCount, 0);
        var most = left = Math.Min(left, Math.Max(MostInAFrame - ofAllGraphs.Used, LeastInAStep));
        try
        {
            // A node can restart the whole graph, which invalidates the paths that this step began with.
            var own = paths;
            for (running = 0; own == paths && running < own.Count; running++)
            {
                keptForOthers = left - left / (own.Count - running); // each may use an equal share of what is left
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

    /// <summary>Makes the running path return to a node when the branch that the node starts has ended.</summary>
    public void PushExecutionNodeToStack(GraphNode node)
    {
        if (!paths[running].Returns.Contains(node))
            paths[running].Returns.Push(node);
    }

    /// <summary>Starts a path to run right after the current one, unless its first node is on a path already.</summary>
    public void SpawnExecutionPath(FlowOutput through)
    {
        if (through.Follow() is { } first && !paths.Exists(path => path.Entered.Contains(first)))
            paths.Insert(running + 1, new ExecutionPath(first, restarts: false));
    }

    /// <summary>Whether the step has room for more nodes to run or to receive an event.</summary>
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

    /// <summary>Counts work that can't be refused, which leaves less room for what runs later.</summary>
    internal void CountWork(int done) => left -= done;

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
        // At once, so that its nodes can receive events from the paths after it.
        path.Entered.ForEach(static node => node.Initialise());
    }

    /// <summary>Also resets the data nodes that these paths read, which other paths could use until now.</summary>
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

    /// <summary>Nodes that receive events from a node on a busy path keep what they have received.</summary>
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
        /// <summary>The node where the path restarts; null if another path spawned it.</summary>
        public GraphNode? Root { get; } = restarts ? first : null;

        /// <summary>Null once the path has ended.</summary>
        public GraphNode? Current { get; private set; } = first;

        /// <summary>The nodes entered since the path started, each once.</summary>
        public List<GraphNode> Entered { get; } = [first];

        public Stack<GraphNode> Returns { get; } = [];

        public void GoTo(GraphNode? node)
        {
            Current = node;
            if (node != null && !Entered.Contains(node))
                Entered.Add(node);
        }

        /// <summary>The node that waits for this branch to end, if any. Resets everything that ran after it.</summary>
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
