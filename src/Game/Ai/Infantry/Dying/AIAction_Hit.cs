/// <summary>Handles the hits on a character: wounds, bleeding and death.</summary>
public partial class AIAction_Hit : AIAction
{
    /// <summary>
    /// LateInit looks for the ragdoll only if this is set by then; turning it on later has no
    /// effect if none was found.
    /// </summary>
    public bool allowRagdoll = true;
    public bool fallForward; // instead of along the bullet's path
    public bool ragdollExitHeli; // is thrown forward, out of the vehicle
    public bool reparentOnDeath = true; // detaches him from the vehicle that he is on
    public float scaleForce = 1;
    public float flyUpBoost; // for deaths by explosion
    public string timelineDeath = ""; // the range of the character's timeline to play at death

    RagdollDeath2? ragdollDeath;
    Ulvar.TimelineController? tlc;
    /// <summary>
    /// Set by Die and used up by the next EvaluateWeight, so the range is started once per death.
    /// </summary>
    bool activateDeathTimeline;

    static bool ShowBlood => SettingsManager.Instance.ShowBlood;

    public override string ActionTokenName() => "hit";

    public override string ActionStatus() => $"{base.ActionStatus()}, Health {Brain.CurrentHealth():0}";

    public override void InitialiseAction() => Brain.SetHasHitAction(true);

    public override void LateInit()
    {
        Brain.ResetRagdoll();
        if (allowRagdoll)
            ragdollDeath = Brain.OwnRagdoll();
        if (timelineDeath != "")
            tlc = Brain.SceneObject.GetBelow<Ulvar.TimelineController>();
    }

    public override int EvaluateWeight()
    {
        if (!Brain.IsDead())
        {
            // A tick may kill him in this call; the weight becomes DEATH at the next evaluation.
            Bleed();
            return ActionWeights.BACKGROUND;
        }
        if (activateDeathTimeline)
            tlc?.PlayRange(timelineDeath);
        activateDeathTimeline = false;
        return EvaluationDead(ActionWeights.DEATH);
    }

    // Never keeps other actions from getting the hit.
    public override bool ActionProcessHit(HitInfo hitInfo)
    {
        var brain = Brain;
        var wasDead = brain.IsDead();
        // Test hits change nothing here. A body takes only hits of a force-kill type, which go
        // through Die again and can throw the ragdoll once more, but without a cry.
        if (!hitInfo.IsHitTestTypeNormal() || (wasDead && !hitInfo.IsDamageTypeForceKill()))
            return false;
        // Null for a hit without a weapon, which then shows no effects.
        var projectile = hitInfo.attackingWeapon?.GetProjectileInfo();
        brain.SetDamage(hitInfo.damage);
        if (brain.IsDead())
            Die(brain, hitInfo, projectile);
        else
            Wound(hitInfo, projectile);
        // A hit on armour is silent unless it kills.
        if (!wasDead && (brain.IsDead() || !hitInfo.IsArmourHit()))
            CryOut(brain, hitInfo, projectile);
        return false;
    }

    /// <summary>Lets players hear whether they hit somebody or missed. Vehicles don't cry out.</summary>
    static void CryOut(AIBrain brain, HitInfo hit, ProjectileInfo? projectile)
    {
        // If the head belongs to another brain, this is a vehicle and the head is its driver's.
        if (brain.ownerChar?.GetHead()?.SceneObject.GetAbove<AIBrain>() != brain)
            return;
        Audio.Post(projectile?.hitFleshSound, brain.SceneObject);
        if (brain.IsDead())
            Audio.Post("NSV/NME_Die", brain.SceneObject);
        else if (hit.damageType != HitInfo.DamageType.BleedOut) // bleeding hurts him four times a second
            Audio.Post("NSV/NME_Hurt", brain.SceneObject);
    }

    void Wound(HitInfo hit, ProjectileInfo? projectile)
    {
        // The ticks of bleeding pass through here as well. They aren't normal damage, so they
        // don't start it afresh, and they don't make him flinch four times a second.
        BeginBleeding(hit);
        if (hit.damageType != HitInfo.DamageType.BleedOut)
            Flinch(hit);
        if (hit.IsArmourHit())
        {
            Show(projectile?.hitEffectArmour, hit);
            return;
        }
        Show(ShowBlood ? projectile?.hitEffectBlood : projectile?.hitEffectNoBlood, hit);
    }

    void Flinch(HitInfo hit)
    {
        // The struck collider is matched to a bone of the avatar by name; if there is no collider,
        // no body or no such bone, he doesn't flinch.
        if (
            hit.receivingCollider is { } struck
            && Character is { } body
            && Brain.skinInstance?.AvatarRoot()?.FindBone(struck.Name) is { } limb
        )
            body.SceneObject.GetOrAdd<Flinch>()
                .Strike(limb, body.GetAnimBone(CharController.AnimBoneID.Spine), hit.hitPoint, hit.hitFromDir);
    }

    /// <summary>
    /// The brain is killed and its status changed first, then he leaves the vehicle, and only then
    /// is the ragdoll pushed, so with reparentOnDeath the force acts on a body that is already
    /// detached.
    /// </summary>
    void Die(AIBrain brain, HitInfo hit, ProjectileInfo? projectile)
    {
        if (!ShowBlood)
            Show(projectile?.hitEffectNoBlood, hit);
        else if (projectile != null)
            ShowDeathBlood(hit, projectile);
        brain.ownerAnim?.SetTrigger(AnimationConstants.animTR_Death);
        brain.KillMe(hit);
        brain.brainStatus?.NotifyStatusChange(AIBrainStatus.Status.Dead, wakeFromAsleep: true);
        if (reparentOnDeath)
            brain.FindAIActionInParents<AIAction_PathVehicle>()?.DecampPassenger(brain, reparent: true);
        if (allowRagdoll && ragdollDeath.Alive())
            Fall(brain, ragdollDeath, hit);
        activateDeathTimeline = tlc != null;
        // The direction is one unit long, so the added 0 to 0.2 tilts a level throw upwards by up
        // to about 11 degrees.
        brain.ownerChar?.DropWeapons(hit.hitFromDir.Normalised() + Vector3.UnitY * GlobalRandom.Range(0, 0.2f));
    }

    void ShowDeathBlood(HitInfo hit, ProjectileInfo projectile)
    {
        Show(projectile.hitEffectBloodKillFront, hit);
        // Squirt and decal need a limb to sit on; without a collider, only the front effect shows.
        if (hit.receivingCollider?.Transform is not { } limb)
            return;
        Show(projectile.hitEffectBloodKillSquirt, hit, limb);
        if (!string.IsNullOrEmpty(projectile.hitEffectBloodKillDecal) && Character is { } body)
            ProjectileManager.Instance.CreateVFXDecal(
                projectile.hitEffectBloodKillDecal,
                projectile.hitEffectBloodPool,
                hit.hitPoint,
                -hit.hitFromDir,
                ragdollDeath,
                limb,
                body,
                body.GetSkinMaterials()
            );
    }

    static void Show(string? effect, HitInfo hit, Transform? on = null)
    {
        if (!string.IsNullOrEmpty(effect))
            ProjectileManager.Instance.CreateVFX(effect, hit.hitPoint, -hit.hitFromDir, on);
    }

    void Fall(AIBrain brain, RagdollDeath2 ragdoll, HitInfo hit)
    {
        // The height is dropped before normalising, so a shot from steeply above pushes as hard as
        // a level one; scaleForce alone sets the length.
        var way =
            Bearing.Flat(fallForward || ragdollExitHeli ? brain.Transform.Forward : hit.hitFromDir).Normalised()
            * scaleForce;
        // The order matters: an explosion uses neither limb nor way, so scaleForce doesn't touch
        // it. Without a collider or the manager he slumps with no push. Only the last case, an
        // ordinary shot, grows with a critical hit: with a scale of 3 it pushes three times as
        // hard.
        if (hit.damageType == HitInfo.DamageType.Splash)
            ragdoll.ApplyExplosiveHitToRagdoll(hit.hitOwnerPos, hit.splashRadius, flyUpBoost);
        else if (hit.receivingCollider is not { } limb || RagdollManager.Instance is not { } forces)
            ragdoll.ApplyHitToRagdoll("slumpdeath", Vector3.Zero, brain);
        else if (ragdollExitHeli)
            ragdoll.ApplyExitHitToRagdoll(limb.Name, way * forces.exitForce, brain);
        else
            ragdoll.ApplyHitToRagdoll(limb.Name, way * forces.forceMagnitude * CriticalScale(hit), brain);
    }

    static float CriticalScale(HitInfo hit) =>
        hit.criticalHit ? MetaConstsManager.metaConsts.criticalHitRagdollScale : 1;
}
