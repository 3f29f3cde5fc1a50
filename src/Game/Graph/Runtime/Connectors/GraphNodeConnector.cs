using System.Globalization;

namespace Ulvar;

/// <summary>One end of a connection. Its type says what it carries: a path, events, or values of that type.</summary>
public abstract class GraphNodeConnector(GraphNode ownerNode, string referenceName, Type genericType)
{
    public GraphNode OwnerNode => ownerNode;

    public string ReferenceName => referenceName;

    /// <summary>The name for people. Stored graphs use only the reference name.</summary>
    public string DisplayName { get; private set; } = "";

    public string ToolTip { get; private set; } = "";

    public Type GenericType => genericType;

    public bool IsExecutionFlow => genericType == typeof(ExecutionFlow);

    public bool IsEventFlow => genericType == typeof(EventFlow);

    /// <summary>Without a tool tip, the connector shows its name.</summary>
    public void Describe(string displayName, string? toolTip = null) =>
        (DisplayName, ToolTip) = (displayName, toolTip ?? displayName);

    public override string ToString() =>
        $"\"{referenceName}\"{(DisplayName == "" ? "" : $" ({DisplayName})")} of {ownerNode}";

    /// <summary>The type of connectors that paths run through.</summary>
    public readonly struct ExecutionFlow;

    /// <summary>The type of connectors that events are sent through.</summary>
    public readonly struct EventFlow;

    /// <summary>An event that an ease sends while it runs.</summary>
    /// <param name="Time">From 0 at the start of the lead-in to 1 at the end of the lead-out.</param>
    public sealed record EaseEvent(string Name, float Time)
    {
        /// <summary>Parses what <see cref="ToString"/> writes; null for anything else.</summary>
        public static EaseEvent? Parse(string text) =>
            text.Split(',', StringSplitOptions.RemoveEmptyEntries) is [var name, var time]
                ? new EaseEvent(name, float.TryParse(time, CultureInfo.InvariantCulture, out var share) ? share : 0)
                : null;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Name}, {Time}");
    }
}
