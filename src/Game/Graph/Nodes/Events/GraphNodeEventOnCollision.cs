namespace Ulvar;

/// <summary>Runs when the controller's object begins to touch something, goes on touching it, or lets go.</summary>
public sealed class GraphNodeEventOnCollision : GraphNode, IGraphNodeExecution
{
    readonly FlowOutput[] ways;
    readonly GraphNodeOutputConnector<Collider?> collider;
    readonly GraphNodeOutputConnector<ContactPoint[]> contacts;
    readonly GraphNodeOutputConnector<SceneObject?> sceneObject;
    readonly GraphNodeOutputConnector<Vector3> impulse,
        relativeVelocity;
    readonly GraphNodeOutputConnector<RigidBody?> body;
    readonly GraphNodeOutputConnector<Transform?> transform;
    FlowOutput? pending;

    public GraphNodeEventOnCollision()
    {
        ways = [AddFlowOutput("EXB"), AddFlowOutput("EXU"), AddFlowOutput("EXE")];
        (collider, contacts) = (AddOutput<Collider?>("COL"), AddOutput<ContactPoint[]>("CON", []));
        (sceneObject, impulse) = (AddOutput<SceneObject?>("GO"), AddOutput<Vector3>("IMP"));
        (relativeVelocity, body) = (AddOutput<Vector3>("REV"), AddOutput<RigidBody?>("RB"));
        transform = AddOutput<Transform?>("TF");
    }

    public enum CollisionEventType
    {
        Begin = 0,
        Update = 1,
        End = 2,
    }

    public GraphStep Execute(float timeStep)
    {
        (var way, pending) = (pending, null);
        return way ?? GraphStep.Wait;
    }

    /// <summary>Of several before the next step, the last that leads anywhere counts.</summary>
    internal void Hear(CollisionEventType kind, Collision collision)
    {
        if (ways[(int)kind].ExecutionTarget == null)
            return;
        pending = ways[(int)kind];
        (collider.Value, body.Value) = (collision.Collider, collision.Body);
        (sceneObject.Value, transform.Value) = (collision.SceneObject, collision.Transform);
        (impulse.Value, relativeVelocity.Value) = (collision.Impulse, collision.RelativeVelocity);
        if (contacts.Connections.Count > 0)
            contacts.Value = [.. collision.Contacts];
    }
}
