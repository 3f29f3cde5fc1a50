using System.Reflection;
using static Ulvar.GraphNodeConnector;

namespace Ulvar;

/// <summary>
/// One box of a graph. A data node evaluates its outputs when one is first read, and keeps them until it is initialised
/// again; an <see cref="IGraphNodeExecution"/> is run by the paths that reach it. Stored graphs refer to a node by its
/// class and to a connector by its reference name.
/// </summary>
public abstract class GraphNode
{
    readonly List<GraphNodeInputConnectorBase> inputs = [];
    readonly List<GraphNodeOutputConnectorBase> outputs = [];
    bool hasValues = true; // a node that was never initialised evaluates nothing

    public int ID { get; internal set; }

    /// <summary>See <see cref="GraphNodeAttribute"/>.</summary>
    public string NodePath => GetType().GetCustomAttribute<GraphNodeAttribute>()?.NodePath ?? GetType().Name;

    public Graph OwnerGraph { get; internal set; } = null!;

    public IReadOnlyList<GraphNodeInputConnectorBase> InputConnectors => inputs;

    public IReadOnlyList<GraphNodeOutputConnectorBase> OutputConnectors => outputs;

    /// <summary>The same list, for code that runs every frame.</summary>
    internal List<GraphNodeOutputConnectorBase> Outputs => outputs;

    /// <summary>The data nodes that an execution node reads from, each before the nodes that it feeds.</summary>
    public GraphNode[] DependencyNodes { get; internal set; } = [];

    /// <summary>True while the node evaluates its values, or a path waits at it or will return to it.</summary>
    public bool Processing { get; internal set; }

    /// <summary>Whether to log each path that arrives here while a developer watches the graph.</summary>
    public bool Breakpoint { get; set; }

    /// <summary>The input through which a path last arrived.</summary>
    protected internal GraphNodeInputConnectorBase? ArrivedThrough { get; internal set; }

    /// <summary>Whether it evaluates its values at every read instead of keeping them.</summary>
    protected virtual bool AlwaysProcess => false;

    public GraphNodeInputConnectorBase? FindInputConnector(string? referenceName) =>
        inputs.Find(input => input.ReferenceName == referenceName);

    public GraphNodeOutputConnectorBase? FindOutputConnector(string? referenceName) =>
        outputs.Find(output => output.ReferenceName == referenceName);

    public override string ToString() => $"node {ID} ({NodePath})";

    /// <summary>Called once, when its inputs have their stored values, before anything is connected.</summary>
    public virtual void Create() { }

    /// <summary>Called when its graph is discarded.</summary>
    public virtual void Destroy() { }

    /// <summary>Discards the node's values and progress.</summary>
    public virtual void Initialise() => Processing = hasValues = false;

    public virtual void OnControllerEnabled() { }

    public virtual void OnControllerDisabled() { }

    internal void Disconnect()
    {
        foreach (var input in inputs)
            input.Sources.ToList().ForEach(source => source.RemoveConnection(input));
        foreach (var output in outputs)
            output.Connections.ToList().ForEach(output.RemoveConnection);
    }

    internal void ProcessIfNeeded()
    {
        if (hasValues || Processing || OwnerGraph.IsLookedAt)
            return;
        Processing = true;
        OwnerGraph.CountWork(1);
        try
        {
            Process();
            hasValues = !AlwaysProcess;
        }
        finally
        {
            Processing = false;
        }
    }

    /// <summary>Makes the next reads evaluate everything that the node depends on again.</summary>
    protected internal void ResetProviders()
    {
        OwnerGraph.CountWork(DependencyNodes.Length);
        foreach (var provider in DependencyNodes)
            provider.Initialise();
    }

    /// <summary>Calculates the outputs from the inputs.</summary>
    protected virtual void Process() { }

    /// <summary>All components on an object and below it.</summary>
    protected List<Component> SearchBelow(SceneObject owner, bool includeInactive = false)
    {
        const int asLongAsANode = 4; // the number of components that take as long to examine as a node takes to run
        var found = owner.GetAllBelow<Component>(includeInactive);
        OwnerGraph.CountWork(found.Count / asLongAsANode);
        return found;
    }

    /// <summary>Makes the next read evaluate the outputs again.</summary>
    protected void ForgetValues() => hasValues = false;

    /// <param name="displayName">The connector's name for people.</param>
    /// <param name="toolTip">What it is for, if its name doesn't say enough.</param>
    protected GraphNodeInputConnector<T> AddInput<T>(
        string referenceName,
        string displayName,
        string? toolTip = null,
        T defaultValue = default!
    ) => Add(new GraphNodeInputConnector<T>(this, referenceName, defaultValue), displayName, toolTip);

    /// <summary>An input that is set when the graph is made. Nodes that feed it aren't reset with this one.</summary>
    protected GraphNodeInputConnector<T> AddSetting<T>(
        string referenceName,
        string displayName,
        string? toolTip = null,
        T defaultValue = default!
    ) =>
        Add(
            new GraphNodeInputConnector<T>(this, referenceName, defaultValue) { IsSetting = true },
            displayName,
            toolTip
        );

    protected GraphNodeInputConnector<ExecutionFlow> AddFlowInput(
        string referenceName,
        string displayName = "▶",
        string? toolTip = null
    ) => AddInput<ExecutionFlow>(referenceName, displayName, toolTip);

    /// <param name="acceptAnyEvent">If false, it takes only events with its own name.</param>
    protected void AddEventInput(
        string referenceName,
        string displayName,
        string? toolTip = null,
        bool acceptAnyEvent = true
    ) =>
        Add(
            new GraphNodeInputConnector<EventFlow>(this, referenceName, default) { AcceptAnyEvent = acceptAnyEvent },
            displayName,
            toolTip
        );

    protected GraphNodeOutputConnector<T> AddOutput<T>(
        string referenceName,
        string displayName,
        string? toolTip = null,
        T initialValue = default!
    ) => Add(new GraphNodeOutputConnector<T>(this, referenceName) { Value = initialValue }, displayName, toolTip);

    protected FlowOutput AddFlowOutput(string referenceName, string displayName = "▶", string? toolTip = null) =>
        Add(new FlowOutput(this, referenceName), displayName, toolTip);

    protected EventOutput AddEventOutput(string referenceName, string displayName, string? toolTip = null) =>
        Add(new EventOutput(this, referenceName), displayName, toolTip);

    protected TOutput Add<TOutput>(TOutput output, string displayName, string? toolTip)
        where TOutput : GraphNodeOutputConnectorBase
    {
        output.Describe(displayName, toolTip);
        outputs.Add(output);
        return output;
    }

    /// <summary>Sets a property in a way that the controller can undo. Does nothing without a controller.</summary>
    protected void ModifyProperty<TOwner, T>(TOwner instance, GraphProperty<TOwner, T> property, T value)
        where TOwner : EngineObject => OwnerGraph.Controller?.ModifyProperty(instance, property, value);

    GraphNodeInputConnector<T> Add<T>(GraphNodeInputConnector<T> input, string displayName, string? toolTip)
    {
        input.Describe(displayName, toolTip);
        inputs.Add(input);
        return input;
    }
}
