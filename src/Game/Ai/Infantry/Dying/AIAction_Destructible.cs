/// <summary>Something that can be shot to pieces, and may hurt those around it.</summary>
public sealed class AIAction_Destructible : AIAction
{
    public string idleRange = "Idle"; // behaviour strings may set it, but the timeline plays its own default
    public string deadRange = "Dead";
    public float healthOverride = -1;
    public float splashRadius; // metres
    public float splashDamage;
    public bool splashDamageEnemyHealthOverride; // enough damage to kill one of this mission's enemies
    public bool canBeShot = true; // if false, only a script can destroy it

    Ulvar.TimelineController? timeline;
    bool isDead;

    public override string ActionTokenName() => "destructible";

    public override void InitialiseAction() => Brain.SetHasHitAction(true);

    public override void PostCharacterSetup()
    {
        timeline = Brain.SceneObject.GetBelow<Ulvar.TimelineController>(includeInactive: true);
        // An override above 0 sets the health even if the brain is dead; without one, only a dead
        // brain is filled up again and a living one keeps its health.
        if (healthOverride > 0)
            Brain.SetHealth(healthOverride);
        else if (Brain.IsDead())
            Brain.SetFullHealth(1, 1);
        if (timeline != null)
            Helper.SetLayer(timeline.SceneObject, 0, recursive: true);
        // Overwrites the configured damage; if the mission has no enemy health to offer, that
        // stays as it is.
        if (splashDamageEnemyHealthOverride)
            splashDamage = AIAction_SetHealth.EnemyHealthOfMission ?? splashDamage;
    }

    public override int EvaluateWeight() => isDead ? ActionWeights.INACTIVE : ActionWeights.BACKGROUND;

    public override bool CanActionProcessHit(HitInfo hitInfo) => canBeShot || hitInfo.damage >= float.MaxValue;

    public override bool ActionProcessHit(HitInfo hitInfo)
    {
        if (!CanActionProcessHit(hitInfo))
            return false;
        // A test hit leaves the health alone and is never claimed, but one that has kill set still
        // sends the blast on through its projectile.
        if (!hitInfo.IsHitTestTypeNormal())
        {
            if (hitInfo.kill)
                Burst(hitInfo);
            return false;
        }
        if (isDead || Brain.IsDead())
            return false;
        Brain.SetDamage(hitInfo.damage);
        if (!Brain.IsDead())
            return true;
        // Health and isDead are settled before the burst, so if the blast comes back here, the
        // test above turns it away instead of bursting again.
        isDead = true;
        Burst(hitInfo);
        Brain.Unmark();
        timeline?.PlayRange(deadRange);
        Messager.Tell(Brain.GetMarkUp(), Messager_Constants.msgAI_Death);
        return true;
    }

    void Burst(HitInfo hit)
    {
        // The projectile has to ignore this object before the blast is dealt. A hit without a
        // projectile gives no blast.
        hit.attackingProjCore?.AddIgnoreBrain(hit, Brain);
        if (splashRadius > 0 && splashDamage > 0)
            hit.attackingProjCore?.DoSplashDamage(Brain.Transform.Position, splashRadius, splashDamage, default);
    }
}
