using static Ulvar.GraphDataStream;

namespace Ulvar;

/// <summary>Builds a graph from its stored form, runs a step each frame, and restores what it has changed.</summary>
public sealed class GraphController : ScriptComponent
{
    public GraphData? graphData;
    public GraphDataStream defaultValueStream = new();
    public List<StreamAccessor> defaultValueStreamAccessor = [];
    public GraphDataStream variablesStream = new();
    public List<StreamAccessor> variableStreamAccessor = [];
    public List<int> breakpoints = []; // the nodes' ids; see <see cref="GraphNode.Breakpoint"/>

    readonly OrderedDictionary<(EngineObject Instance, object Property), GraphOriginal> changed = [];
    readonly List<GraphController> threads = [];
    Graph? graph;
    GraphController? parent; // the controller that started this thread, if it is one
    bool updated;

    /// <summary>Whether the graph restarts each time that the controller is switched on.</summary>
    [Authored("resetOnEnable")]
    public bool ResetOnEnable { get; set; } = true;

    /// <summary>The controller that a thread comes from, directly or through other threads; or else this one.</summary>
    internal GraphController Origin => parent?.Origin ?? this;

    /// <summary>How many threads come from this controller.</summary>
    internal int ThreadCount { get; private set; }

    /// <summary>Null until the controller is first enabled.</summary>
    public Graph? GetGraph() => graph;

    /// <summary>Runs this frame's step. An owner may call it for the first one, to show the result at once.</summary>
    public void Update()
    {
        graph?.Execute(UIManager.GetDeltaTime());
        updated = true;
    }

    /// <summary>Sets a property, and remembers the value that it had before any graph changed it.</summary>
    public void ModifyProperty<TOwner, T>(TOwner instance, GraphProperty<TOwner, T> property, T value)
        where TOwner : EngineObject
    {
        if (!changed.ContainsKey((instance, property)))
            changed.Add((instance, property), GraphOriginal.Claim(instance, property));
        property.Set(instance, value);
    }

    /// <summary>Restores all properties that it has changed, and ends the threads that it has started.</summary>
    public void RestoreModifiedProperties()
    {
        foreach (var thread in threads.ToArray())
        {
            thread.RestoreModifiedProperties();
            thread.SceneObject.Active = false; // otherwise the thread would run until the end of the frame
            thread.graph?.Destroy();
            thread.SceneObject.Destroy();
        }
        foreach (var ((instance, _), original) in changed)
        {
            if (instance.Alive())
                original.PutBack();
        }
        GiveUpOriginals();
    }

    internal void BecomeThreadOf(GraphController starter)
    {
        parent = starter;
        parent.threads.Add(this);
        Origin.ThreadCount++;
    }

    protected override void OnEnabled()
    {
        if (graphData.Alive() && (graph == null || (ResetOnEnable && updated)))
        {
            RestoreModifiedProperties();
            graph?.Destroy();
            graph = graphData.ConstructGraphFromData(this);
        }
        updated = false;
        foreach (var node in graph?.Nodes ?? [])
            node.OnControllerEnabled();
    }

    protected override void OnFrame() => Update();

    protected override void OnDisabled()
    {
        foreach (var node in graph?.Nodes ?? [])
            node.OnControllerDisabled();
    }

    protected override void OnDestroyed()
    {
        graph?.Destroy();
        GiveUpOriginals();
        if (parent == null)
            return;
        parent.threads.Remove(this);
        Origin.ThreadCount--;
    }

    protected override void OnCollisionEnter(Collision collision) =>
        Tell(GraphNodeEventOnCollision.CollisionEventType.Begin, collision);

    protected override void OnCollisionStay(Collision collision) =>
        Tell(GraphNodeEventOnCollision.CollisionEventType.Update, collision);

    protected override void OnCollisionExit(Collision collision) =>
        Tell(GraphNodeEventOnCollision.CollisionEventType.End, collision);

    void GiveUpOriginals()
    {
        foreach (var original in changed.Values)
            original.GiveUp();
        changed.Clear();
    }

    void Tell(GraphNodeEventOnCollision.CollisionEventType kind, Collision collision)
    {
        for (var i = 0; i < graph?.Nodes.Count; i++)
            (graph.Nodes[i] as GraphNodeEventOnCollision)?.Hear(kind, collision);
    }
}
