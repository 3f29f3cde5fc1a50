/// <summary>What a ray hit.</summary>
public enum ObjectType
{
    SkinnedMesh = 0,
    RigidMesh = 1,
    Collider = 2,
}
