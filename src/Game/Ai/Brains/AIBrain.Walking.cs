// The link to the component that moves the character along paths.
public partial class AIBrain
{
    const int BodyLayer = 15;

    public RigidBody? mapCollisionBody;
    public CapsuleCollider? mapCollider;

    /// <summary>Null unless one of the brain's actions walks.</summary>
    public AIPathBrain? aiPathBrain { get; private set; }

    public void InitialisePathHandling()
    {
        aiPathBrain ??= SceneObject.GetOrAdd<AIPathBrain>();
        aiPathBrain.InitPathBrain(this);
    }

    public void KillPathSpeed()
    {
        aiPathBrain?.speed = 0;
        aiPathBrain?.StopDead();
    }

    /// <summary>Makes the character's capsule stand on the level. False if it has none, or was set up before.</summary>
    public bool InitPathBrainPhysics()
    {
        if (mapCollisionBody.Alive() || SceneObject.GetBelow<CharacterAvatarRoot>() is not { } root)
            return false;
        (mapCollisionBody, mapCollider) = (root.Get<RigidBody>(), root.Get<CapsuleCollider>());
        root.SceneObject.Layer = BodyLayer;
        if (mapCollisionBody == null || mapCollider == null)
            return false;
        mapCollisionBody.UseGravity = true;
        mapCollider.Enabled = true;
        return true;
    }
}
