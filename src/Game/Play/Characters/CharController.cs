/// <summary>The body of a character: connects its brain, its skin and what it carries.</summary>
public partial class CharController : ScriptComponent, IPoolRecycleable, IPauseable, IWeaponCarrier
{
    static readonly Vector3 OutOfSight = new(-10000);
    static readonly List<DRCM> noMeshes = [];

    AIBrain? aiBrain;
    bool flaggedForRemoval;
    RigidBody? rigidbodyRef;

    /// <summary>The first enabled brain on the character's object. Once found, it is kept.</summary>
    public AIBrain? GetAIBrain()
    {
        if (aiBrain.Alive())
            return aiBrain;
        foreach (var component in SceneObject.Components)
        {
            if (component is AIBrain { Enabled: true } brain && brain.Alive())
                return aiBrain = brain;
        }
        return null;
    }

    public bool IsDead() => aiBrain.Alive() && aiBrain.IsDead();

    public void Kill() => aiBrain?.SetHealth(0);

    public void DestroyBrain() => aiBrain?.DestroyBrainBits();

    public RigidBody? GetRigidbody() => rigidbodyRef;

    public Animator? GetAnimator() => GetAIBrain()?.ownerAnim;

    public Material[]? GetSkinMaterials() => GetAIBrain()?.GetSkinMaterials();

    /// <summary>The meshes that bullets are cast against.</summary>
    public IReadOnlyList<DRCM> DRCMs() => Skin?.DRCMs() ?? noMeshes;

    protected CharacterSkinInstance? Skin => this.AssetInstance() as CharacterSkinInstance;

    /// <summary>Removes the character in its next frame.</summary>
    public void SetFlaggedForRemoval() => flaggedForRemoval = true;

    public bool IsFlaggedForRemoval() => flaggedForRemoval;

    public void ClearFlaggedForRemoval() => flaggedForRemoval = false;

    public void UpdateRemovalCheck()
    {
        if (!flaggedForRemoval)
            return;
        flaggedForRemoval = false;
        DestroyCharacterAndWeapons();
    }

    /// <summary>Returns the character to its pool in the state that the next user expects.</summary>
    public void DestroyCharacterAndWeapons()
    {
        if (SceneObject.GetBelow<RagdollDeath2>(includeInactive: true) is { isRagdolled: true } ragdoll)
            ragdoll.ResetRagdollDeath();
        SetSkinAndWeaponRenderState(skinShow: true, weaponShow: true, forced: true);
        DestroyWeapons();
        DestroyBrain();
        Transform.Position = OutOfSight;
        ObjectPoolManager.Instance.Destroy(SceneObject);
    }

    /// <summary>The weapon changes only if the skin's state changes, or if forced.</summary>
    public void SetSkinAndWeaponRenderState(bool skinShow, bool weaponShow, bool forced)
    {
        if (GetAIBrain()?.SetRender(skinShow, forced) ?? true)
            SetWeaponRenderState(weaponShow);
    }

    /// <summary>Shows or hides the figures that mirror this character. False if there are none.</summary>
    public bool SetReplicaRenderState(bool localState, bool remoteState)
    {
        if (GetAIBrain() is not { } brain || brain.ReplicaKey() is not { } key)
            return false;
        ReplicaManager.Instance.ReplicateOwnerBindings(key, brain);
        ReplicaManager.Instance.ReplicateRenderState(key, localState, remoteState);
        return true;
    }

    /// <summary>The brain of the figure that mirrors this character, if there is one.</summary>
    protected AIBrain? ReplicaBrain() =>
        GetAIBrain()?.ReplicaKey() is { } key ? ReplicaManager.Instance.ReplicaInterface(key)?.AIBrain() : null;

    public void PoolObject_Warmup() { }

    public void PoolObject_Start() => PoolInit();

    public void PoolObject_OnDestroy() => PoolDestroy();

    public virtual void PoolInit()
    {
        animBoneTransform.Clear();
        flaggedForRemoval = false;
        weapons = null;
        selectedWeapon = 0;
        previousWeapon = -1;
        rigidbodyRef = null;
    }

    public virtual void PoolDestroy()
    {
        if (SceneObject.GetBelow<BloodShaderController>(includeInactive: true) is { } blood)
        {
            blood.ClearSkinMaterials();
            blood.SceneObject.Destroy();
        }
        weapons = null;
        rigidbodyRef = null;
    }

    /// <summary>Called when the spawner has armed and placed the character.</summary>
    public virtual void PostSpawn()
    {
        if (SceneObject.GetBelow<CharacterColliderSets>(includeInactive: true) is { } colliders)
        {
            colliders.RecreateColliderSets();
            rigidbodyRef = colliders.Get<RigidBody>();
        }
        ActivateCurrentWeapon(canChangeAnim: false, newAnimID: 0);
        GetAIBrain()?.SetSkinUpdateOffscreen(true);
    }

    protected override void OnFrame() => UpdateRemovalCheck();

    void IPauseable.OnPause(bool doPause) => Enabled = !doPause;
}
