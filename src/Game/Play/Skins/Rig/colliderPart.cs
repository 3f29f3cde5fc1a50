#pragma warning disable CS8981 // content spells the name so
/// <summary>The pattern for one bone's collider. A body and a joint on the same object are copied with it.</summary>
public sealed class colliderPart
{
    public Collider? collider;
    public string boneName = "";
    public string jointParentRigidBodyName = ""; // the bone that the joint hangs on
}
