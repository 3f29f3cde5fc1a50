/*
 * Marks the two ends of connections that are made by type and number instead of by a line. The
 * nodes hold connectors and a setting but do no processing of their own: code that builds the
 * graph asks SendsTo of a sender for each possible receiver, and connects what belongs together.
 * The base class has no type parameter, so nodes of different types can be compared, and the
 * generic class fills in the connectors.
 */
using static Ulvar.GraphNodeConnector;

namespace Ulvar;

/// <summary>
/// One end of a connection without a line: whatever enters a sender ("Out") leaves all receivers ("In") with the same
/// type and number. These nodes only tell what to connect when the graph is built.
/// </summary>
public abstract class GraphNodeUtilityRedirectBase : GraphNode
{
    /// <summary>
    /// Nodes that keep the default number share it, so ends of the same type match without being
    /// given one.
    /// </summary>
    readonly GraphNodeInputConnector<int> number;

    protected GraphNodeUtilityRedirectBase() => number = AddSetting<int>("ID", "ID");

    /// <summary>
    /// SendsTo checks this for its own node and not for the other end, so it is up to the caller to
    /// pass a receiver.
    /// </summary>
    public bool IsSender { get; protected init; }

    /// <summary>
    /// Null until the generic constructor has set it. Any other subclass of the base must set it
    /// too, because SendsTo reads the type from the inputs of both ends.
    /// </summary>
    public GraphNodeInputConnectorBase Input { get; protected init; } = null!;

    public GraphNodeOutputConnectorBase Output { get; protected init; } = null!;

    /// <summary>Whether this is a sender with the type and number of the other end.</summary>
    public bool SendsTo(GraphNodeUtilityRedirectBase end) =>
        IsSender && number.Value == end.number.Value && Input.GenericType == end.Input.GenericType;
}

/// <summary>
/// Both ends have an input and an output of type T. The input of a sender and the output of a
/// receiver face the rest of the graph.
/// </summary>
public abstract class GraphNodeUtilityRedirect<T> : GraphNodeUtilityRedirectBase
{
    protected GraphNodeUtilityRedirect(bool sends)
    {
        // These are assigned together as they can be set during construction only; afterwards a
        // node can't change its role or type.
        var type = GraphHelper.FriendlyName(typeof(T));
        (IsSender, Input, Output) = (sends, AddInput<T>("IN", type), AddOutput<T>("OUT", type));
    }
}

/// <summary>
/// "Out" in the class names means the sender, whose path in the attribute says "From".
/// </summary>
public abstract class GraphNodeUtilityRedirectOut<T>() : GraphNodeUtilityRedirect<T>(sends: true);

/// <summary>
/// "In" means the receiver, with "To" in its path. A float receiver with number 3 matches a float
/// sender with number 3, but not an int sender with number 3.
/// </summary>
public abstract class GraphNodeUtilityRedirectIn<T>() : GraphNodeUtilityRedirect<T>(sends: false);

/// <summary>
/// Each type comes as a pair of nodes. A new type needs both, with the same T, or there is nothing
/// for SendsTo to match.
/// </summary>
[GraphNode("Utility/Redirect/From/Float")]
public sealed class GraphNodeUtilityRedirectOutFloat : GraphNodeUtilityRedirectOut<float>;

[GraphNode("Utility/Redirect/To/Float")]
public sealed class GraphNodeUtilityRedirectInFloat : GraphNodeUtilityRedirectIn<float>;

[GraphNode("Utility/Redirect/From/Int")]
public sealed class GraphNodeUtilityRedirectOutInt : GraphNodeUtilityRedirectOut<int>;

[GraphNode("Utility/Redirect/To/Int")]
public sealed class GraphNodeUtilityRedirectInInt : GraphNodeUtilityRedirectIn<int>;

[GraphNode("Utility/Redirect/From/Bool")]
public sealed class GraphNodeUtilityRedirectOutBool : GraphNodeUtilityRedirectOut<bool>;

[GraphNode("Utility/Redirect/To/Bool")]
public sealed class GraphNodeUtilityRedirectInBool : GraphNodeUtilityRedirectIn<bool>;

[GraphNode("Utility/Redirect/From/Vector2")]
public sealed class GraphNodeUtilityRedirectOutVector2 : GraphNodeUtilityRedirectOut<Vector2>;

[GraphNode("Utility/Redirect/To/Vector2")]
public sealed class GraphNodeUtilityRedirectInVector2 : GraphNodeUtilityRedirectIn<Vector2>;

[GraphNode("Utility/Redirect/From/Vector3")]
public sealed class GraphNodeUtilityRedirectOutVector3 : GraphNodeUtilityRedirectOut<Vector3>;

[GraphNode("Utility/Redirect/To/Vector3")]
public sealed class GraphNodeUtilityRedirectInVector3 : GraphNodeUtilityRedirectIn<Vector3>;

[GraphNode("Utility/Redirect/From/Vector4")]
public sealed class GraphNodeUtilityRedirectOutVector4 : GraphNodeUtilityRedirectOut<Vector4>;

[GraphNode("Utility/Redirect/To/Vector4")]
public sealed class GraphNodeUtilityRedirectInVector4 : GraphNodeUtilityRedirectIn<Vector4>;

[GraphNode("Utility/Redirect/From/Color")]
public sealed class GraphNodeUtilityRedirectOutColour : GraphNodeUtilityRedirectOut<Colour>;

[GraphNode("Utility/Redirect/To/Color")]
public sealed class GraphNodeUtilityRedirectInColour : GraphNodeUtilityRedirectIn<Colour>;

/// <summary>
/// Events and execution flow use the same mechanism with types of their own, so an event and a flow
/// that share a number stay separate.
/// </summary>
[GraphNode("Utility/Redirect/From/Event")]
public sealed class GraphNodeUtilityRedirectOutEvent : GraphNodeUtilityRedirectOut<EventFlow>;

[GraphNode("Utility/Redirect/To/Event")]
public sealed class GraphNodeUtilityRedirectInEvent : GraphNodeUtilityRedirectIn<EventFlow>;

[GraphNode("Utility/Redirect/From/Execution Flow")]
public sealed class GraphNodeUtilityRedirectOutFlow : GraphNodeUtilityRedirectOut<ExecutionFlow>;

[GraphNode("Utility/Redirect/To/Execution Flow")]
public sealed class GraphNodeUtilityRedirectInFlow : GraphNodeUtilityRedirectIn<ExecutionFlow>;

[GraphNode("Utility/Redirect/From/UIElement")]
public sealed class GraphNodeUtilityRedirectOutUIElement : GraphNodeUtilityRedirectOut<UIElement?>;

[GraphNode("Utility/Redirect/To/UIElement")]
public sealed class GraphNodeUtilityRedirectInUIElement : GraphNodeUtilityRedirectIn<UIElement?>;

[GraphNode("Utility/Redirect/From/GameObject")]
public sealed class GraphNodeUtilityRedirectOutGameObject : GraphNodeUtilityRedirectOut<SceneObject?>;

[GraphNode("Utility/Redirect/To/GameObject")]
public sealed class GraphNodeUtilityRedirectInGameObject : GraphNodeUtilityRedirectIn<SceneObject?>;
