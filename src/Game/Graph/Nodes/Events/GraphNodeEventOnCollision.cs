/*
 * Turns collision callbacks, which arrive between steps, into paths of the graph. Hear stores a
 * snapshot in the one pending slot; the next Execute empties the slot, fills the outputs and
 * leaves by the way that the snapshot names. Without a snapshot the node waits.
 */
namespace Ulvar;

/// <summary>Runs when the controller's object begins to touch something, keeps touching it, or lets go.</summary>
[GraphNode("Event/OnCollision")]
public sealed class GraphNodeEventOnCollision : GraphNode, IGraphNodeExecution
{
    /// <summary>
    /// Indexed by CollisionEventType, so the constructor must add the outputs in the order of that
    /// enumeration's numbers.
    /// </summary>
    readonly FlowOutput[] ways;
    readonly GraphNodeOutputConnector<Collider?> collider;
    readonly GraphNodeOutputConnector<ContactPoint[]> contacts;
    readonly GraphNodeOutputConnector<SceneObject?> sceneObject;
    readonly GraphNodeOutputConnector<Vector3> impulse,
        relativeVelocity;
    readonly GraphNodeOutputConnector<RigidBody?> body;
    readonly GraphNodeOutputConnector<Transform?> transform;
    /// <summary>
    /// Null when there is nothing to report. Hear overwrites it and Execute clears it, so a
    /// snapshot starts one path at most.
    /// </summary>
    Moment? pending;

    public GraphNodeEventOnCollision()
    {
        ways =
        [
            AddFlowOutput("EXB", "Begin ▶", "Called when collision begins"),
            AddFlowOutput("EXU", "Update ▶", "Called whilst collision is active"),
            AddFlowOutput("EXE", "End ▶", "Called when collision ends"),
        ];
        (collider, contacts) = (
            AddOutput<Collider?>("COL", "Collider", "The Collider We Hit"),
            AddOutput<ContactPoint[]>("CON", "Contacts", "Array of Contact Points", [])
        );
        (sceneObject, impulse) = (
            AddOutput<SceneObject?>("GO", "GameObject", "The GameObject Whose Collider We Hit"),
            AddOutput<Vector3>("IMP", "Impulse", "The Total Impulse Applied to Resolve The Collision")
        );
        (relativeVelocity, body) = (
            AddOutput<Vector3>("REV", "Relative Velocity", "The Relative Linear Velocity of the Two Colliding Objects"),
            AddOutput<RigidBody?>("RB", "Rigidbody", "The Rigidbody We Hit")
        );
        transform = AddOutput<Transform?>("TF", "Transform", "The Transform of the Object We Hit");
    }

    /// <summary>
    /// The numbers are positions in the array of outputs: End is 2, which selects the third one,
    /// "EXE". Renumbering these means reordering that array.
    /// </summary>
    public enum CollisionEventType
    {
        Begin = 0,
        Update = 1,
        End = 2,
    }

    public GraphStep Execute(float timeStep)
    {
        if (pending is not { } moment)
            return GraphStep.Wait;
        // Without this, the same collision would start another path at the next Execute.
        pending = null;
        // Collider, body, object and transform are read from the collision only now, whereas
        // impulse, velocity and contacts are the values that Hear took down.
        var other = moment.Collision;
        (collider.Value, body.Value) = (other.Collider, other.Body);
        (sceneObject.Value, transform.Value) = (other.SceneObject, other.Transform);
        (impulse.Value, relativeVelocity.Value) = (moment.Impulse, moment.RelativeVelocity);
        contacts.Value = moment.Contacts;
        return moment.Way;
    }

    /// <summary>Of several collisions before the next step, the last one with a connected output counts.</summary>
    internal void Hear(CollisionEventType kind, Collision collision)
    {
        // A kind whose output leads nowhere is ignored, so it can't displace a waiting one: with
        // only Begin connected, a Begin followed by an Update still runs Begin. The contact points
        // are copied only if something is connected to their output; otherwise the array is empty.
        if (ways[(int)kind].ExecutionTarget != null)
            pending = new Moment(
                ways[(int)kind],
                collision,
                collision.Impulse,
                collision.RelativeVelocity,
                contacts.Connections.Count > 0 ? [.. collision.Contacts] : []
            );
    }

    /// <summary>A collision's state when the node was told. The outputs keep it while the path is busy.</summary>
    readonly record struct Moment(
        FlowOutput Way,
        Collision Collision,
        Vector3 Impulse,
        Vector3 RelativeVelocity,
        ContactPoint[] Contacts
    );
}
