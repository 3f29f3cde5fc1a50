namespace Vaskel;

// What the colliders of a script's object touch, told after each fixed step. If the object has a body, all colliders of
// that body count.
partial class ScriptComponent
{
    /// <summary>A trigger was entered: by this object, or this object's by another one. One of them needs a body.</summary>
    protected internal virtual void OnTriggerEnter(Collider other) { }

    /// <summary>In every fixed step after the one that entered.</summary>
    protected internal virtual void OnTriggerStay(Collider other) { }

    /// <summary>The other one has left, was switched off or destroyed.</summary>
    protected internal virtual void OnTriggerExit(Collider other) { }

    /// <summary>This object and another one ran into each other; at least one of them falls.</summary>
    protected internal virtual void OnCollisionEnter(Collision collision) { }

    protected internal virtual void OnCollisionStay(Collision collision) { }

    protected internal virtual void OnCollisionExit(Collision collision) { }
}
