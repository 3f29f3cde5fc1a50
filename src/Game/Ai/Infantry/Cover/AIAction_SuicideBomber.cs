/// <summary>Runs to a cover point and blows himself up there, or earlier if his charge is hit.</summary>
public sealed class AIAction_SuicideBomber : AIAction_SeekCover
{
    public float splashRadius; // metres; his own blast only kills him if this is more than 1
    public float splashDamage;
    public bool explodeAtLocation = true; // if false, he leaves when the point is an exit for several
    public bool autorespawn;

    bool bombTriggered;
    bool bombTriggeredKillShotTest;

    public override string ActionTokenName() => "enemysuicidebomber";

    public override void HandleLocationReached()
    {
        if (!AtCoverPoint() || Brain.IsDead())
            return;
        if (explodeAtLocation)
            Explode();
        else if (ChosenCoverPoint()!.coverType == SMk_Cover.SMk_CoverType.Exit_Multiple)
            Brain.Exit(autorespawn);
    }

    public override bool ActionProcessHit(HitInfo hitInfo)
    {
        if (!hitInfo.IsExplosiveHit() || !Trigger(hitInfo.hitTestType))
            return false;
        (hitInfo.damageType, hitInfo.damage) = (HitInfo.DamageType.Splash, float.MaxValue);
        DoSplashDamage(hitInfo);
        return true;
    }

    void Explode()
    {
        var core = new ProjectileCore();
        core.InitForSplashDamage();
        var hit = new HitInfo { attackingProjCore = core };
        hit.ForceExplosiveHit();
        ActionProcessHit(hit);
        core.Release();
    }

    // The charge goes off once for real, and once in the test of whether a shot will kill.
    bool Trigger(HitInfo.HitTestType test) =>
        test switch
        {
            HitInfo.HitTestType.Normal => !bombTriggered && (bombTriggered = true),
            HitInfo.HitTestType.KillShotTest => !bombTriggeredKillShotTest && (bombTriggeredKillShotTest = true),
            _ => true,
        };

    void DoSplashDamage(HitInfo hitInfo)
    {
        if (splashRadius <= 0 || splashDamage <= 0 || hitInfo.attackingProjCore is not { } core)
            return;
        var feet = Brain.Transform.Position;
        core.DoSplashDamage(feet + Bearing.AnyDirection(), splashRadius, splashDamage, default);
        if (hitInfo.IsHitTestTypeNormal())
            WeaponManager.Instance.CreateVFX("SuicideBomb", feet, parent: null);
    }
}
