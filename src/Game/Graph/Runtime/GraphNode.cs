using System.Reflection;
using static Ulvar.GraphNodeConnector;

namespace Ulvar;

/// <summary>
/// One box of a graph. A data node works out its outputs when one is first read, and keeps them until it is initialised
/// again; an <see cref="IGraphNodeExecution"/> is run by the paths that reach it. Stored graphs name a node by its class
/// and a connector by the name that it is added under.
/// </summary>
public abstract class GraphNode
{
    readonly List<GraphNodeInputConnectorBase> inputs = [];
    readonly List<GraphNodeOutputConnectorBase> outputs = [];
    bool hasValues = true; // a node that was never initialised works nothing out

    public int ID { get; internal set; }

    /// <summary>See <see cref="GraphNodeAttribute"/>.</summary>
    public string NodePath => GetType().GetCustomAttribute<GraphNodeAttribute>()?.NodePath ?? GetType().Name;

    public Graph OwnerGraph { get; internal set; } = null!;

    public IReadOnlyList<GraphNodeInputConnectorBase> InputConnectors => inputs;

    public IReadOnlyList<GraphNodeOutputConnectorBase> OutputConnectors => outputs;

    /// <summary>The same, for what runs every frame.</summary>
    internal List<GraphNodeOutputConnectorBase> Outputs => outputs;

    /// <summary>The data nodes that an execution node reads from, each before those that it feeds.</summary>
    public GraphNode[] DependencyNodes { get; internal set; } = [];

    /// <summary>While it works out its values, or a path waits on it or is to come back to it.</summary>
    public bool Processing { get; internal set; }

    /// <summary>Whether the log tells of each path that comes by while a developer watches the graph.</summary>
    public bool Breakpoint { get; set; }

    /// <summary>The input through which a path last came in.</summary>
    protected internal GraphNodeInputConnectorBase? ArrivedThrough { get; internal set; }

    /// <summary>Whether it keeps no values, but works them out at every read.</summary>
    protected virtual bool AlwaysProcess => false;

    public GraphNodeInputConnectorBase? FindInputConnector(string? referenceName) =>
        inputs.Find(input => input.ReferenceName == referenceName);

    public GraphNodeOutputConnectorBase? FindOutputConnector(string? referenceName) =>
        outputs.Find(output => output.ReferenceName == referenceName);

    public override string ToString() => $"node {ID} ({NodePath})";

    /// <summary>Once, when its inputs have their stored values and before anything is connected.</summary>
    public virtual void Create() { }

    /// <summary>When its graph is given up.</summary>
    public virtual void Destroy() { }

    /// <summary>Forgets what it has worked out and how far it has got.</summary>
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

    /// <summary>Has the next reads work out anew all that it depends on.</summary>
    protected internal void ResetProviders()
    {
        OwnerGraph.CountWork(DependencyNodes.Length);
        foreach (var provider in DependencyNodes)
            provider.Initialise();
    }

    /// <summary>Works out the outputs from the inputs.</summary>
    protected virtual void Process() { }

    /// <summary>All that stands on an object and below it.</summary>
    protected List<Component> SearchBelow(SceneObject owner, bool includeInactive = false)
    {
        const int asLongAsANode = 4; // components to look at
        var found = owner.GetAllBelow<Component>(includeInactive);
        OwnerGraph.CountWork(found.Count / asLongAsANode);
        return found;
    }

    /// <summary>Has the next read work out the outputs anew.</summary>
    protected void ForgetValues() => hasValues = false;

    /// <param name="displayName">What a reader knows the connector by.</param>
    /// <param name="toolTip">What it is for, where its name doesn't say it all.</param>
    protected GraphNodeInputConnector<T> AddInput<T>(
        string referenceName,
        string displayName,
        string? toolTip = null,
        T defaultValue = default!
    ) => Add(new GraphNodeInputConnector<T>(this, referenceName, defaultValue), displayName, toolTip);

    /// <summary>An input that is set when the graph is made. What is connected to it all the same isn't reset with the node.</summary>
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

    /// <param name="acceptAnyEvent">Else it takes only events that are named as it is.</param>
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

    /// <summary>Sets a property so that the controller can put it back. Without a controller nothing happens.</summary>
    protected void ModifyProperty<TOwner, T>(TOwner instance, GraphProperty<TOwner, T> property, T value)
        where TOwner : EngineObject => OwnerGraph.Controller?.ModifyProperty(instance, property, value);

    GraphNodeInputConnector<T> Add<T>(GraphNodeInputConnector<T> input, string displayName, string? toolTip)
    {
        input.Describe(displayName, toolTip);
        inputs.Add(input);
        return input;
    }
}
