using static Ulvar.GraphDataStream;

namespace Ulvar;

/// <summary>Builds a graph from its stored form, runs it a step each frame, and puts back what it has changed.</summary>
public sealed class GraphController : ScriptComponent
{
    public GraphData? graphData;
    public GraphDataStream defaultValueStream = new();
    public List<StreamAccessor> defaultValueStreamAccessor = [];
    public GraphDataStream variablesStream = new();
    public List<StreamAccessor> variableStreamAccessor = [];

    readonly OrderedDictionary<(EngineObject Instance, object Property), Action> restorers = [];
    Graph? graph;
    bool updated;

    /// <summary>Whether the graph starts anew each time that the controller is switched on.</summary>
    [Authored("resetOnEnable")]
    public bool ResetOnEnable { get; set; } = true;

    /// <summary>None until it is first enabled.</summary>
    public Graph? GetGraph() => graph;

    /// <summary>The step of this frame. An owner may take the first one itself, so that it shows at once.</summary>
    public void Update()
    {
        graph?.Execute(UIManager.GetDeltaTime());
        updated = true;
    }

    /// <summary>Sets a property, and keeps the value that it had before the first change.</summary>
    public void ModifyProperty<TOwner, T>(TOwner instance, GraphProperty<TOwner, T> property, T value)
        where TOwner : EngineObject
    {
        if (!restorers.ContainsKey((instance, property)))
            restorers.Add((instance, property), property.Restorer(instance));
        property.Set(instance, value);
    }

    public void RestoreModifiedProperties()
    {
        foreach (var ((instance, _), restore) in restorers)
        {
            if (instance.Alive())
                restore();
        }
        restorers.Clear();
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

    protected override void OnDestroyed() => graph?.Destroy();

    protected override void OnCollisionEnter(Collision collision) =>
        Tell(GraphNodeEventOnCollision.CollisionEventType.Begin, collision);

    protected override void OnCollisionStay(Collision collision) =>
        Tell(GraphNodeEventOnCollision.CollisionEventType.Update, collision);

    protected override void OnCollisionExit(Collision collision) =>
        Tell(GraphNodeEventOnCollision.CollisionEventType.End, collision);

    void Tell(GraphNodeEventOnCollision.CollisionEventType kind, Collision collision)
    {
        for (var i = 0; i < graph?.Nodes.Count; i++)
            (graph.Nodes[i] as GraphNodeEventOnCollision)?.Hear(kind, collision);
    }
}
