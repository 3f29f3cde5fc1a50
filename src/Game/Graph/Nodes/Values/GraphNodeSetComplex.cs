/*
 * Writes to a transform or rigid body at a given moment in an execution path. The constructors
 * register one writer for each member, Execute runs them through the wrapper's Process, and the
 * path then goes on. Members whose input isn't connected stay as they are.
 */
namespace Ulvar;

/// <summary>Writes members of an object when a path passes through.</summary>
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
        // Writes nothing if the object is null or dead, or if the mode setting was changed to Get;
        // the path continues in each of these cases.
        Process();
        return next;
    }
}

[GraphNode("Set/Transform")]
public sealed class GraphNodeSetTransform : GraphNodeSetComplex<Transform>
{
    public GraphNodeSetTransform()
    {
        // Writers run in the order in which they are added, so the parent is in place before any
        // position or rotation is written. Of two connected inputs for the same thing, the later
        // one has the last word: Local Euler after Local Rotation, and the world members after the
        // local ones.
        AddMemberInput<Transform?>("PAR", "Parent", (place, value) => place.Parent = value, "Parent Transform");
        AddMemberInput<Vector3>("LP", "Local Position", (place, value) => place.LocalPosition = value);
        AddMemberInput<Quaternion>("LR", "Local Rotation", (place, value) => place.LocalRotation = value);
        AddMemberInput<Vector3>("LE", "Local Euler", (place, value) => place.LocalEulerAngles = value);
        AddMemberInput<Vector3>("LS", "Local Scale", (place, value) => place.LocalScale = value);
        AddMemberInput<Vector3>("WP", "World Position", (place, value) => place.Position = value);
        AddMemberInput<Quaternion>("WR", "World Rotation", (place, value) => place.Rotation = value);
        AddMemberInput<Vector3>("WE", "World Euler", (place, value) => place.EulerAngles = value);
    }
}

[GraphNode("Set/RigidBody")]
public sealed class GraphNodeSetRigidBody : GraphNodeSetComplex<RigidBody>
{
    public GraphNodeSetRigidBody()
    {
        // As with the other inputs, an unconnected one doesn't write false; it leaves the member
        // alone.
        AddMemberInput<bool>("DTC", "Detect Collisions", (body, value) => body.DetectCollisions = value);
        AddMemberInput<bool>("FZR", "Freeze Rotation", (body, value) => body.FreezeRotation = value);
        AddMemberInput<bool>("KIN", "Is Kinematic", (body, value) => body.IsKinematic = value);
        AddMemberInput<float>("MAS", "Mass", (body, value) => body.Mass = value);
        AddMemberInput<bool>("GRV", "Use Gravity", (body, value) => body.UseGravity = value);
    }
}
