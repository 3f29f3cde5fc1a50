#pragma warning disable CS8981 // content uses this spelling
/// <summary>The pattern for one bone's collider. A rigid body and a joint on the same object are copied too.</summary>
public sealed class colliderPart
{
    public Collider? collider;
    public string boneName = "";
    public string jointParentRigidBodyName = ""; // the bone that the joint connects to
}
