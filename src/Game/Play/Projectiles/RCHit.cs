/// <summary>Something that one step of a projectile found on its way.</summary>
public struct RCHit()
{
    public Collider? collider; // none where an enemy's shot meets its target by decree
    public Vector3 point;
    public Vector3 normal = Vector3.UnitY;
    public float distance; // from where the cast began
    public bool blockingHit; // stops the projectile
    public bool drcAvailable; // the character had triangles to test
    public bool drcValid; // the hit stood that test, or needed none
    public bool drcHit; // point, normal, distance and tag are those of a triangle
    public int collisionTag; // bits of CollisionTagID; 0 without a triangle
    public int blastIndex;
    public AIBrain? aiBrain;
    public DestructionBase? destruction; // only where there is no brain

    public void Init() => this = new RCHit();

    public void InitFromRaycastHit(in RayHit hit) =>
        this = new RCHit
        {
            collider = hit.Collider,
            point = hit.Point,
            normal = hit.Normal,
            distance = hit.Distance,
        };
}
