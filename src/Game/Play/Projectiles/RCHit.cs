/// <summary>Something that one step of a projectile found on its way.</summary>
public struct RCHit()
{
    public Collider? collider; // null if an enemy's shot is made to hit its target
    public Vector3 point;
    public Vector3 normal = Vector3.UnitY;
    public float distance; // from where the cast began
    public bool blockingHit; // the hit stops the projectile
    public bool drcAvailable; // the character has triangles to test
    public bool drcValid; // the hit passed that test, or needed none
    public bool drcHit; // point, normal, distance and tag come from a triangle
    public int collisionTag; // bits of CollisionTagID; 0 without a triangle
    public int blastIndex;
    public AIBrain? aiBrain;
    public DestructionBase? destruction; // only set if there is no brain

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
