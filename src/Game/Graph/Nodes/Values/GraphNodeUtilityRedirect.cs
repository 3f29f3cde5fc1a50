using static Ulvar.GraphNodeConnector;

namespace Ulvar;

/// <summary>
/// One end of a connection without a line: what goes into a sender ("Out") comes out of all receivers ("In") of the same
/// type and number. They only say what is to be connected when the graph is built.
/// </summary>
public abstract class GraphNodeUtilityRedirectBase : GraphNode
{
    readonly GraphNodeInputConnector<int> number;

    protected GraphNodeUtilityRedirectBase() => number = AddSetting<int>("ID");

    public bool IsSender { get; protected init; }

    public GraphNodeInputConnectorBase Input { get; protected init; } = null!;

    public GraphNodeOutputConnectorBase Output { get; protected init; } = null!;

    public bool SendsTo(GraphNodeUtilityRedirectBase receiver) =>
        IsSender && number.Value == receiver.number.Value && Input.GenericType == receiver.Input.GenericType;
}

public abstract class GraphNodeUtilityRedirect<T> : GraphNodeUtilityRedirectBase
{
    protected GraphNodeUtilityRedirect(bool sends) =>
        (IsSender, Input, Output) = (sends, AddInput<T>("IN"), AddOutput<T>("OUT"));
}

public abstract class GraphNodeUtilityRedirectOut<T>() : GraphNodeUtilityRedirect<T>(sends: true);

public abstract class GraphNodeUtilityRedirectIn<T>() : GraphNodeUtilityRedirect<T>(sends: false);

public sealed class GraphNodeUtilityRedirectOutFloat : GraphNodeUtilityRedirectOut<float>;

public sealed class GraphNodeUtilityRedirectInFloat : GraphNodeUtilityRedirectIn<float>;

public sealed class GraphNodeUtilityRedirectOutInt : GraphNodeUtilityRedirectOut<int>;

public sealed class GraphNodeUtilityRedirectInInt : GraphNodeUtilityRedirectIn<int>;

public sealed class GraphNodeUtilityRedirectOutBool : GraphNodeUtilityRedirectOut<bool>;

public sealed class GraphNodeUtilityRedirectInBool : GraphNodeUtilityRedirectIn<bool>;

public sealed class GraphNodeUtilityRedirectOutVector2 : GraphNodeUtilityRedirectOut<Vector2>;

public sealed class GraphNodeUtilityRedirectInVector2 : GraphNodeUtilityRedirectIn<Vector2>;

public sealed class GraphNodeUtilityRedirectOutVector3 : GraphNodeUtilityRedirectOut<Vector3>;

public sealed class GraphNodeUtilityRedirectInVector3 : GraphNodeUtilityRedirectIn<Vector3>;

public sealed class GraphNodeUtilityRedirectOutVector4 : GraphNodeUtilityRedirectOut<Vector4>;

public sealed class GraphNodeUtilityRedirectInVector4 : GraphNodeUtilityRedirectIn<Vector4>;

public sealed class GraphNodeUtilityRedirectOutColour : GraphNodeUtilityRedirectOut<Colour>;

public sealed class GraphNodeUtilityRedirectInColour : GraphNodeUtilityRedirectIn<Colour>;

public sealed class GraphNodeUtilityRedirectOutEvent : GraphNodeUtilityRedirectOut<EventFlow>;

public sealed class GraphNodeUtilityRedirectInEvent : GraphNodeUtilityRedirectIn<EventFlow>;

public sealed class GraphNodeUtilityRedirectOutFlow : GraphNodeUtilityRedirectOut<ExecutionFlow>;

public sealed class GraphNodeUtilityRedirectInFlow : GraphNodeUtilityRedirectIn<ExecutionFlow>;

public sealed class GraphNodeUtilityRedirectOutUIElement : GraphNodeUtilityRedirectOut<UIElement?>;

public sealed class GraphNodeUtilityRedirectInUIElement : GraphNodeUtilityRedirectIn<UIElement?>;

public sealed class GraphNodeUtilityRedirectOutGameObject : GraphNodeUtilityRedirectOut<SceneObject?>;

public sealed class GraphNodeUtilityRedirectInGameObject : GraphNodeUtilityRedirectIn<SceneObject?>;
