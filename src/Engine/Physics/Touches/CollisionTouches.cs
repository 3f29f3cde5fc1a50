/*
 * Gathers the physics engine's contacts into one Collision per touched collider and passes them to
 * the script's collision callbacks. The inherited Update clears Now, runs Look, and then calls
 * Call with a phase found by comparing Now with Before. Look walks the contacts of each simulated
 * body, and Add turns them round to the script's side. Find reuses the last update's Collision, so
 * a lasting touch keeps its object.
 */
using Jitter2.Dynamics;
using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel;

/// <summary>What a script's object has run into.</summary>
sealed class CollisionTouches(ScriptComponent script, PhysicsWorld physics) : TouchList<Collision>(script)
{
    protected override void Look()
    {
        Body? last = null;
        foreach (var own in physics.CollidersOf(Script.SceneObject))
        {
            // The colliders of a falling body share one simulated body, and are listed together.
            if ((own.carrier?.simulated ?? own.obstacle) is not { } body || body == last)
                continue;
            last = body;
            foreach (var arbiter in body.Contacts)
                Add(arbiter, body);
        }
    }

    protected override int OrderOf(Collision touch) => touch.Collider.InstanceId;

    protected override void Call(Collision touch, Phase phase)
    {
        switch (phase)
        {
            case Phase.Enter:
                Script.OnCollisionEnter(touch);
                break;
            case Phase.Stay:
                Script.OnCollisionStay(touch);
                break;
            // An ended collision was not found again, so it was not cleared and still holds the
            // contacts of the last update that had it.
            default:
                Script.OnCollisionExit(touch);
                break;
        }
    }

    void Add(Arbiter arbiter, Body own)
    {
        ref readonly var data = ref arbiter.Handle.Data;
        if ((data.UsageMask & ContactData.MaskContactAll) == 0)
            return;
        // An arbiter names its bodies in either order, so keys, positions and normal are swapped
        // or negated to be seen from the script's body.
        var isSecond = arbiter.Body2 == own;
        var (ownKey, otherKey) = isSecond ? (data.Key.Key2, data.Key.Key1) : (data.Key.Key1, data.Key.Key2);
        var other = isSecond ? arbiter.Body1 : arbiter.Body2;
        var collision = Find(ColliderShape.Of(other, otherKey));
        // Several arbiters may lead to the same collider: the last one sets the velocity, while
        // impulses add up and contact points accumulate.
        collision.RelativeVelocity = SpeedBefore(other) - SpeedBefore(own);
        ReadOnlySpan<ContactData.Contact> contacts = [data.Contact0, data.Contact1, data.Contact2, data.Contact3];
        for (var i = 0; i < contacts.Length; i++)
        {
            // The mask has one bit for each of the four slots; for i = 2, the bit of Contact2 is
            // tested.
            if ((data.UsageMask & (ContactData.MaskContact0 << i)) == 0)
                continue;
            ref readonly var contact = ref contacts[i];
            Vector3 normal = isSecond ? contact.Normal : -contact.Normal;
            Vector3 point = own.Position + (isSecond ? contact.RelativePosition2 : contact.RelativePosition1);
            Vector3 otherPoint = other.Position + (isSecond ? contact.RelativePosition1 : contact.RelativePosition2);
            collision.Impulse += normal * contact.Impulse;
            collision.Add(
                new ContactPoint(
                    point,
                    normal,
                    ColliderShape.Of(own, ownKey),
                    collision.Collider,
                    Vector3.Dot(point - otherPoint, normal)
                )
            );
        }
    }

    /// <summary>The collision with a collider: from this update, from the last one, or a new one.</summary>
    Collision Find(Collider collider)
    {
        // Now comes first, so that a second arbiter for the same collider adds to its collision
        // instead of clearing it.
        if (Find(Now, collider) is { } found)
            return found;
        found = Find(Before, collider) ?? new Collision(collider);
        found.Clear();
        Now.Add(found);
        return found;
    }

    static Collision? Find(List<Collision> collisions, Collider collider)
    {
        foreach (var collision in collisions)
        {
            if (collision.Collider == collider)
                return collision;
        }
        return null;
    }

    /// <summary>
    /// A body that belongs to a RigidBody component uses the speed recorded there, any other its
    /// current velocity.
    /// </summary>
    static Vector3 SpeedBefore(Body body) => body.Tag is RigidBody falling ? falling.speed : body.Velocity;
}
