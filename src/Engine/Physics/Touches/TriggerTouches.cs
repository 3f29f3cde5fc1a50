using Jitter2.Collision;

namespace Vaskel;

/// <summary>The triggers that a script's object is in, and the colliders in its own triggers.</summary>
sealed class TriggerTouches(ScriptComponent script, PhysicsWorld physics) : TouchList<Collider>(script)
{
    protected override void Look()
    {
        foreach (var own in physics.CollidersOf(Script.SceneObject))
        {
            var body = own.Body;
            var near = physics.Near(own.Extent);
            while (near.Next(out var item))
            {
                var other = physics.At(item);
                if (
                    other.Running
                    && (own.IsTrigger || other.IsTrigger)
                    && !Now.Contains(other)
                    && Meets(body, other.Body)
                    && own.Overlaps(other)
                )
                    Now.Add(other);
            }
        }
    }

    protected override int OrderOf(Collider touch) => touch.InstanceId;

    protected override void Call(Collider touch, Phase phase)
    {
        switch (phase)
        {
            case Phase.Enter:
                Script.OnTriggerEnter(touch);
                break;
            case Phase.Stay:
                Script.OnTriggerStay(touch);
                break;
            default:
                Script.OnTriggerExit(touch);
                break;
        }
    }

    // Two fixed parts of the level, or two parts of one body, don't count.
    static bool Meets(RigidBody? a, RigidBody? b) => a != b;
}
