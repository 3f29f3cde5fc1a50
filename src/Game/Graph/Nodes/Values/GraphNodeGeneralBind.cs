/*
 * Hands a value from its input to its output unchanged, with one sealed node class for each type
 * listed below. The generic class adds the two connectors and does the copying; the sealed classes
 * fix the type and give the node its path in the attribute.
 */
namespace Ulvar;

/// <summary>Passes on a value, updated at every read. For a thread, it is fixed when the thread starts.</summary>
public abstract class GraphNodeGeneralBindBase : GraphNode
{
    /// <summary>
    /// Overridden here and not in the generic class, so it holds for bind nodes whatever their
    /// type, and a test for this class finds them without knowing T.
    /// </summary>
    protected override bool AlwaysProcess => true;
}

public abstract class GraphNodeGeneralBind<T> : GraphNodeGeneralBindBase
{
    readonly GraphNodeInputConnector<T> input;
    readonly GraphNodeOutputConnector<T> output;

    protected GraphNodeGeneralBind()
    {
        // Both connectors get the same label, as the value leaves with the type it came in; the
        // names IN and OUT tell them apart.
        var type = GraphHelper.FriendlyName(typeof(T));
        (input, output) = (AddInput<T>("IN", type), AddOutput<T>("OUT", type));
    }

    /// <summary>
    /// Null isn't filtered: for the reference types, a null input replaces whatever the output
    /// held.
    /// </summary>
    protected override void Process() => output.Value = input.Value;
}

[GraphNode("Bind/Bool")]
public sealed class GraphNodeGeneralBindBool : GraphNodeGeneralBind<bool>;

[GraphNode("Bind/Int")]
public sealed class GraphNodeGeneralBindInt : GraphNodeGeneralBind<int>;

[GraphNode("Bind/Float")]
public sealed class GraphNodeGeneralBindFloat : GraphNodeGeneralBind<float>;

[GraphNode("Bind/String")]
public sealed class GraphNodeGeneralBindString : GraphNodeGeneralBind<string?>;

[GraphNode("Bind/Vector2")]
public sealed class GraphNodeGeneralBindVector2 : GraphNodeGeneralBind<Vector2>;

[GraphNode("Bind/Vector3")]
public sealed class GraphNodeGeneralBindVector3 : GraphNodeGeneralBind<Vector3>;

[GraphNode("Bind/Vector4")]
public sealed class GraphNodeGeneralBindVector4 : GraphNodeGeneralBind<Vector4>;

[GraphNode("Bind/Colour")]
public sealed class GraphNodeGeneralBindColour : GraphNodeGeneralBind<Colour>;

[GraphNode("Bind/Quaternion")]
public sealed class GraphNodeGeneralBindQuaternion : GraphNodeGeneralBind<Quaternion>;

[GraphNode("Bind/Transform")]
public sealed class GraphNodeGeneralBindTransform : GraphNodeGeneralBind<Transform?>;

[GraphNode("Bind/GameObject")]
public sealed class GraphNodeGeneralBindGameObject : GraphNodeGeneralBind<SceneObject?>;

[GraphNode("Bind/Component")]
public sealed class GraphNodeGeneralBindComponent : GraphNodeGeneralBind<Component?>;

[GraphNode("Bind/Rigidbody")]
public sealed class GraphNodeGeneralBindRigidbody : GraphNodeGeneralBind<RigidBody?>;

[GraphNode("Bind/UIElement")]
public sealed class GraphNodeGeneralBindUIElement : GraphNodeGeneralBind<UIElement?>;
