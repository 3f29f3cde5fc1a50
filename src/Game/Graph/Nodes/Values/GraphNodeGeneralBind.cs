namespace Ulvar;

/// <summary>Hands a value on, afresh at every read. A thread takes what it reads through one as it is at the start.</summary>
public abstract class GraphNodeGeneralBindBase : GraphNode
{
    protected override bool AlwaysProcess => true;
}

public abstract class GraphNodeGeneralBind<T> : GraphNodeGeneralBindBase
{
    readonly GraphNodeInputConnector<T> input;
    readonly GraphNodeOutputConnector<T> output;

    protected GraphNodeGeneralBind() => (input, output) = (AddInput<T>("IN"), AddOutput<T>("OUT"));

    protected override void Process() => output.Value = input.Value;
}

public sealed class GraphNodeGeneralBindBool : GraphNodeGeneralBind<bool>;

public sealed class GraphNodeGeneralBindInt : GraphNodeGeneralBind<int>;

public sealed class GraphNodeGeneralBindFloat : GraphNodeGeneralBind<float>;

public sealed class GraphNodeGeneralBindString : GraphNodeGeneralBind<string?>;

public sealed class GraphNodeGeneralBindVector2 : GraphNodeGeneralBind<Vector2>;

public sealed class GraphNodeGeneralBindVector3 : GraphNodeGeneralBind<Vector3>;

public sealed class GraphNodeGeneralBindVector4 : GraphNodeGeneralBind<Vector4>;

public sealed class GraphNodeGeneralBindColour : GraphNodeGeneralBind<Colour>;

public sealed class GraphNodeGeneralBindQuaternion : GraphNodeGeneralBind<Quaternion>;

public sealed class GraphNodeGeneralBindTransform : GraphNodeGeneralBind<Transform?>;

public sealed class GraphNodeGeneralBindGameObject : GraphNodeGeneralBind<SceneObject?>;

public sealed class GraphNodeGeneralBindComponent : GraphNodeGeneralBind<Component?>;

public sealed class GraphNodeGeneralBindRigidbody : GraphNodeGeneralBind<RigidBody?>;

public sealed class GraphNodeGeneralBindUIElement : GraphNodeGeneralBind<UIElement?>;
