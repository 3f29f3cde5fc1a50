namespace Ulvar;

/// <summary>Whether a node writes those members of its object that have a connected input.</summary>
public enum GraphNodeWrapperMode
{
    Set = 0,
    Get = 1,
}

/// <summary>Has connectors for some members of an object, and passes the object on.</summary>
public abstract class GraphNodeWrapper<T> : GraphNode
    where T : EngineObject
{
    readonly GraphNodeInputConnector<GraphNodeWrapperMode> mode;
    readonly GraphNodeInputConnector<T?> instance;
    readonly GraphNodeOutputConnector<T?> handedOn;
    Action<T>? writeMembers;

    protected GraphNodeWrapper(GraphNodeWrapperMode usualMode)
    {
        var type = GraphHelper.FriendlyName(typeof(T));
        mode = AddSetting("MOD", "Mode", "Set/Get", usualMode);
        (instance, handedOn) = (AddInput<T?>("IN", type), AddOutput<T?>("OUT", type));
    }

    /// <summary>Adds an output that reads the member each time; zero if there is no object.</summary>
    protected void AddMemberOutput<TMember>(
        string referenceName,
        string displayName,
        Func<T, TMember> get,
        string? toolTip = null
    ) =>
        Add(
            new GraphNodeOutputConnectorWrapper<TMember>(
                this,
                referenceName,
                () => instance.Value is { } owner && owner.Alive() ? get(owner) : default!
            ),
            displayName,
            toolTip
        );

    /// <summary>Adds an input that writes the member, but only while something is connected.</summary>
    protected void AddMemberInput<TMember>(
        string referenceName,
        string displayName,
        Action<T, TMember> set,
        string? toolTip = null
    )
    {
        var input = AddInput<TMember>(referenceName, displayName, toolTip);
        writeMembers += owner =>
        {
            if (input.IsBound)
                set(owner, input.Value);
        };
    }

    protected override void Process()
    {
        var owner = handedOn.Value = instance.Value;
        if (mode.Value == GraphNodeWrapperMode.Set && owner.Alive())
            writeMembers?.Invoke(owner);
    }
}
