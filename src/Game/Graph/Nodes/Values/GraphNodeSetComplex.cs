namespace Ulvar;

/// <summary>Writes members of an object when a path passes.</summary>
public abstract class GraphNodeSetComplex<T> : GraphNodeWrapper<T>, IGraphNodeExecution
    where T : EngineObject
{
    readonly FlowOutput next;

    protected GraphNodeSetComplex()
        : base(GraphNodeWrapperMode.Set)
    {
        AddFlowInput("EXI");
        next = AddFlowOutput("EXO");
    }

    public GraphStep Execute(float timeStep)
    {
        Process();
        return next;
    }
}

public sealed class GraphNodeSetTransform : GraphNodeSetComplex<Transform>
{
    public GraphNodeSetTransform()
    {
        AddMemberInput<Transform?>("PAR", (place, value) => place.Parent = value);
        AddMemberInput<Vector3>("LP", (place, value) => place.LocalPosition = value);
        AddMemberInput<Quaternion>("LR", (place, value) => place.LocalRotation = value);
        AddMemberInput<Vector3>("LE", (place, value) => place.LocalEulerAngles = value);
        AddMemberInput<Vector3>("LS", (place, value) => place.LocalScale = value);
        AddMemberInput<Vector3>("WP", (place, value) => place.Position = value);
        AddMemberInput<Quaternion>("WR", (place, value) => place.Rotation = value);
        AddMemberInput<Vector3>("WE", (place, value) => place.EulerAngles = value);
    }
}

public sealed class GraphNodeSetRigidBody : GraphNodeSetComplex<RigidBody>
{
    public GraphNodeSetRigidBody()
    {
        AddMemberInput<bool>("DTC", (body, value) => body.DetectCollisions = value);
        AddMemberInput<bool>("FZR", (body, value) => body.FreezeRotation = value);
        AddMemberInput<bool>("KIN", (body, value) => body.IsKinematic = value);
        AddMemberInput<float>("MAS", (body, value) => body.Mass = value);
        AddMemberInput<bool>("GRV", (body, value) => body.UseGravity = value);
    }
}
