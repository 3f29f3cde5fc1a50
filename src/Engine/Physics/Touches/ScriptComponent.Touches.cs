namespace Vaskel;

// What the colliders of a script's object touch, reported after each fixed step. If the object has a body, all
// colliders of that body count.
partial class ScriptComponent
{
    /// <summary>This object entered another's trigger, or the other way round. One of them needs a body.</summary>
    protected internal virtual void OnTriggerEnter(Collider other) { }

    /// <summary>Called in every fixed step after the one of the entry.</summary>
    protected internal virtual void OnTriggerStay(Collider other) { }

    /// <summary>The other object has left, or was switched off or destroyed.</summary>
    protected internal virtual void OnTriggerExit(Collider other) { }

    /// <summary>This object and another one collided; at least one of them falls.</summary>
    protected internal virtual void OnCollisionEnter(Collision collision) { }

    protected internal virtual void OnCollisionStay(Collision collision) { }

    protected internal virtual void OnCollisionExit(Collision collision) { }
}
