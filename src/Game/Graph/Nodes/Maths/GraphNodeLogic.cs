/*
 * Evaluates boolean operators so that the second input can be left unread. Calculate reads the
 * first input and passes the second as a connector, and the rule of each sealed class decides
 * whether to read its value.
 */
namespace Ulvar;

/// <summary>Combines two booleans. The second is only evaluated if it matters.</summary>
public abstract class GraphNodeLogic : GraphNodeMath<bool>
{
    /// <summary>
    /// Taking a plain bool as the second argument would force both inputs to be evaluated every
    /// time.
    /// </summary>
    readonly Func<bool, GraphNodeInputConnector<bool>, bool> rule;
    readonly GraphNodeInputConnector<bool> a,
        b;

    protected GraphNodeLogic(Func<bool, GraphNodeInputConnector<bool>, bool> rule)
        : base("R") => (this.rule, a, b) = (rule, AddInput<bool>("INA", "A"), AddInput<bool>("INB", "B"));

    protected override bool Calculate() => rule(a.Value, b);
}

/// <summary>
/// If A is false, B's value is never asked for.
/// </summary>
[GraphNode("Logic/AND")]
public sealed class GraphNodeLogicAnd() : GraphNodeLogic((a, b) => a && b.Value);

[GraphNode("Logic/OR")]
public sealed class GraphNodeLogicOr() : GraphNodeLogic((a, b) => a || b.Value);

/// <summary>
/// The result depends on both inputs whatever A is, so B is read every time.
/// </summary>
[GraphNode("Logic/XOR")]
public sealed class GraphNodeLogicXor() : GraphNodeLogic((a, b) => a ^ b.Value);

[GraphNode("Logic/NOT")]
public sealed class GraphNodeLogicNot() : GraphNodeLogic((a, _) => !a);
