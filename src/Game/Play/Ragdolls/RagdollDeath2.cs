/// <summary>Makes a character fall when he is killed, pushed by whatever killed him.</summary>
public sealed partial class RagdollDeath2 : ScriptComponent
{
    public enum RagdollDeathType
    {
        Normal = 0,
        Explosion = 1,
        Melee = 2,
        Exit = 3,

        /// <summary>He plays a death clip first, and falls when the clip says so.</summary>
        CrouchedSlowMo = 4,
    }

    /// <summary>The layer of ragdoll bodies, which they keep when their character changes layers.</summary>
    public static readonly int PuppetLayer = Layers.Find("PuppetCollision");

    const float LowestStandingHead = 1.25f; // metres
    const float ExplosiveDeath = 3; // the animator's number for this death
    const float LongestDrip = 1.5f; // metres from the chest to the ground
    const float HalfABody = 0.3f; // metres from the middle of a trunk that lies to what it lies on
    const float FreeFall = 1.5f; // metres of air below his trunk: more than when he stands

    static readonly int waterLayer = Layers.Find("Water");
    static readonly int landingLayers = ProjectileCore.BlockLayers | 1 << waterLayer;
    static readonly int deathTypeID = Animator.Hash("deathType");
    static readonly int deathID = Animator.Hash("trDeath");

    public Puppet? puppet;
    public string deathExplodeAnim = "trDeath";
    public bool invertDirection; // makes him fall towards the shot

    AIBrain? brain;
    Animator? anim;
    Decal? puddleDecal;
    bool puddleIsLaid;
    bool isFalling; // and has yet to be heard to land
    bool hasSunk;
    RagdollDeathType deathTypeAtKillTime;

    public bool isRagdolled => puppet.Alive() && puppet.State != PuppetState.Alive;

    static RagdollManager Manager => RagdollManager.Instance!;

    /// <summary>Stands him up again, with no trace of his last death.</summary>
    public void ResetRagdollDeath()
    {
        if (anim.Alive())
            anim.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        if (puddleDecal.Alive())
            puddleDecal.SceneObject.Destroy();
        (puddleDecal, puddleIsLaid, isFalling, hasSunk) = (null, false, false, false);
        EnableRagdoll(false, RagdollDeathType.Normal);
    }

    public void EnableRagdoll(bool enable, RagdollDeathType deathType)
    {
        deathTypeAtKillTime = deathType;
        ForgetPushes();
        if (anim.Alive())
            anim.Enabled = true;
        if (!enable)
        {
            puppet?.Mode = PuppetMode.Disabled;
            puppet?.Resurrect();
        }
        else if (deathType == RagdollDeathType.CrouchedSlowMo)
        {
            // Sitting and cowering count as standing, but only the death from the knees releases the ragdoll.
            anim?.SetFloat(AnimationConstants.animVAR_Standing, 0);
            PlayDeath(0);
        }
        else
        {
            Drop(Manager.SettingsFor(deathType));
        }
    }

    /// <summary>Turns him into a ragdoll in the middle of his death clip.</summary>
    public void EnableRagdoll() =>
        Drop(
            deathTypeAtKillTime == RagdollDeathType.CrouchedSlowMo
                ? Manager.stateSettingsCrouchSlowMo
                : Manager.stateSettingsBullet
        );

    /// <param name="rigidBodyName">The bone that was hit; if it has no body, nothing is pushed.</param>
    public void ApplyHitToRagdoll(string? rigidBodyName, Vector3 vForce, AIBrain? _ownerBrain)
    {
        Adopt(_ownerBrain);
        // From a crouch he would only slump, which isn't worth watching in slow motion.
        if (GameTimeManager.Instance.InSlowMo() && CanPlayDeath() && IsLow())
        {
            EnableRagdoll(true, RagdollDeathType.CrouchedSlowMo);
            return;
        }
        EnableRagdoll(true, RagdollDeathType.Normal);
        TakeHit(
            rigidBodyName,
            vForce,
            GlobalRandom.Range(Manager.applyForceDurationMin, Manager.applyForceDurationMax)
        );
    }

    /// <summary>Throws him out of his seat.</summary>
    public void ApplyExitHitToRagdoll(string? rigidBodyName, Vector3 vForce, AIBrain? _ownerBrain)
    {
        Adopt(_ownerBrain);
        EnableRagdoll(true, RagdollDeathType.Exit);
        TakeHit(rigidBodyName, vForce, Manager.applyForceDuration_Exit);
    }

    /// <param name="flyUpBoost">Extra lift on top of a blast's usual one.</param>
    public void ApplyExplosiveHitToRagdoll(Vector3 vPosition, float radius, float flyUpBoost)
    {
        EnableRagdoll(true, RagdollDeathType.Explosion);
        PlayDeath(ExplosiveDeath);
        anim?.SetTrigger(Animator.Hash(deathExplodeAnim));
        ExplosiveHit(vPosition, radius > 0 ? radius : 1, flyUpBoost);
    }

    /// <summary>Takes a puddle, and lays it under him once he has come to rest.</summary>
    public void SetPuddleDecal(Decal decal) => puddleDecal = decal;

    public bool RagdollSleeping() => puppet.Alive() && puppet.State == PuppetState.Frozen;

    protected override void OnStart()
    {
        if (brain != null)
            return; // he was killed before his first frame
        Adopt(SceneObject.GetBelow<AIBrain>() ?? SceneObject.GetAbove<AIBrain>());
        anim ??= SceneObject.GetBelow<Animator>();
        if (!isRagdolled)
            ResetRagdollDeath();
    }

    protected override void OnFrame()
    {
        if (!hasSunk && puppet.Alive() && puppet.State == PuppetState.Dead)
            ListenForLanding();
        if (!puddleIsLaid && puddleDecal.Alive() && RagdollSleeping())
            LayPuddle(puddleDecal);
    }

    void Adopt(AIBrain? owner)
    {
        brain = owner;
        if (owner.Alive())
            anim = owner.ownerAnim;
    }

    /// <summary>Only the death of somebody who can kneel ends in a ragdoll. Others would die on their feet.</summary>
    bool CanPlayDeath() =>
        anim.Alive() && anim.Parameters.Any(static parameter => parameter.Hash == AnimationConstants.animVAR_Standing);

    bool IsLow() =>
        anim!.GetFloat(AnimationConstants.animVAR_Standing) < 0.5f
        || (
            brain?.ownerChar is { } character
            && Vector3.Distance(character.GetHeadPos(), character.Transform.Position) < LowestStandingHead
        );

    void PlayDeath(float kind)
    {
        anim?.SetFloat(deathTypeID, kind);
        anim?.SetTrigger(deathID);
    }

    void Drop(PuppetSettings how)
    {
        if (!puppet.Alive())
            return;
        isFalling |= !isRagdolled;
        InitRigidBodyDictionary();
        puppet.Mode = PuppetMode.Active;
        puppet.Kill(how);
    }

    /// <summary>He may fall slowly, and from a roof to the street.</summary>
    void ListenForLanding()
    {
        foreach (var limb in limbs)
        {
            var air = isFalling ? HalfABody : FreeFall;
            if (!limb.IsTrunk || !IsAbove(limb.Body.WorldCentreOfMass, air, landingLayers, out var ground))
                continue;
            if (!isFalling)
                return;
            isFalling = false;
            hasSunk = ground.Collider.SceneObject.Layer == waterLayer;
            Audio.PostAt(hasSunk ? "Hit/Water" : "Foley/BodyFall", ground.Point);
            return;
        }
        isFalling = true;
    }

    static bool IsAbove(Vector3 place, float within, int layers, out RayHit ground) =>
        Physics.RayCast(place, -Vector3.UnitY, out ground, within, layers);

    void LayPuddle(Decal puddle)
    {
        puddleIsLaid = true;
        var chest = limbs.Find(static limb => limb.IsChest)?.Body.WorldCentreOfMass ?? Transform.Position;
        if (!IsAbove(chest, LongestDrip, ProjectileCore.BlockLayers, out var ground))
            return;
        puddle.Transform.Parent = Transform; // away from the wound, which may still twitch
        puddle.Transform.SetPose(ground.Point, Rotation.Looking(-ground.Normal, Transform.Forward));
        puddle.BuildDecal(batched: false);
        puddle.Get<PuddleShaderController>()?.RunController();
    }
}
