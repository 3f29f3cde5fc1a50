using Ulvar;

// Who is on board, and what happens to them when the vehicle is destroyed.
public sealed partial class AIAction_PathVehicle
{
    public bool hidePassengersOnDeath;

    readonly List<Rider> passengers = [];
    Rider? driver;
    bool hasLostDriver;

    /// <summary>A helicopter takes its pilot down with it. Anything else blows up at once, and leaves nobody a seat.</summary>
    bool Falls => Brain.FindAIAction<AIAction_HelicopterDeath>() != null;

    /// <summary>Leaves out passengers who stay in their seats when they die.</summary>
    public void AddPassenger(AIBrain passenger)
    {
        if (passenger.FindAIAction<AIAction_Hit>()?.reparentOnDeath != false)
            passengers.AddUnique(new Rider(passenger, passenger.Life));
    }

    public void AddDriver(AIBrain driver) => (this.driver, hasLostDriver) = (new(driver, driver.Life), false);

    public bool PassengersDecamped() => !passengers.Exists(IsAboard);

    /// <param name="reparent">Whether to detach him from the vehicle's object too.</param>
    public void DecampPassenger(AIBrain passenger, bool reparent)
    {
        passengers.Remove(new(passenger, passenger.Life));
        if (reparent)
            passenger.UnparentBrain(unparentLinkedAnimator: true, heightAdjust: 0, hide: false);
    }

    /// <summary>Call before the vehicle leaves the level, because players stay.</summary>
    public void PutPlayersOff()
    {
        foreach (var rider in Brain.SceneObject.GetAllBelow<AIBrain>(includeInactive: true))
        {
            if (rider.MarkUpSpawner() is not SMk_Player)
                continue;
            DecampPassenger(rider, reparent: true);
            rider.FindAIAction<AIAction_Passenger>()?.DecampMe(reparent: false);
        }
    }

    /// <summary>Bullets don't harm a vehicle.</summary>
    public override bool CanActionProcessHit(HitInfo hitInfo) =>
        hitInfo.damageType is HitInfo.DamageType.ForceKill or HitInfo.DamageType.Splash
        || hitInfo.attackingWeapon?.GetWeaponType() == "homing";

    public override bool ActionProcessHit(HitInfo hitInfo)
    {
        // A real hit has already been checked, and hits from scripts aren't checked at all.
        if (hitInfo.IsHitTestTypeNormal() ? Brain.IsDead() : CanActionProcessHit(hitInfo))
            HandleDeath(hitInfo);
        return false;
    }

    /// <summary>Kills everybody on board as victims of the same shot. A test shot only counts them.</summary>
    public void HandleDeath(HitInfo hitInfo)
    {
        var aboard = passengers.FindAll(IsAboard).ConvertAll(static passenger => passenger.Brain);
        List<AIBrain> victims = driver is { Lives: true, Brain: var pilot } ? [.. aboard, pilot] : aboard;
        if (!hitInfo.IsHitTestTypeNormal())
        {
            if (hitInfo.kill)
                Kill(victims, hitInfo);
            return;
        }
        var steering = driver is { IsThere: true } ? driver.Value.Brain : null;
        passengers.Clear();
        driver = null;
        foreach (var passenger in aboard)
            passenger.UnparentBrain(unparentLinkedAnimator: true, heightAdjust: 0, hidePassengersOnDeath);
        if (victims.Count > 0)
            Kill(victims, hitInfo);
        if (Falls)
            return;
        StopEngine();
        // The dead come to rest on the wreck, not on the hull that was there.
        splineFollower?.driftObject?.Get<MeshCollider>()?.Enabled = false;
        if (steering == null)
            return;
        steering.UnparentBrain(unparentLinkedAnimator: true, heightAdjust: 0, hidePassengersOnDeath);
        steering.Collapse();
    }

    bool HasLostDriver()
    {
        hasLostDriver |= driver is { IsThere: true, Lives: false };
        return hasLostDriver;
    }

    // Passengers removed by a script are still in their seats, but inactive.
    static bool IsAboard(Rider passenger) =>
        passenger.Lives
        && passenger.Brain.SceneObject.Active
        && passenger.Brain.Transform.Parent != SceneManager.GetPartition(PartitionID.Spawned).Transform;

    /// <param name="cause">Has no projectile if a script or a bomb destroys the vehicle.</param>
    void Kill(List<AIBrain> victims, HitInfo cause)
    {
        var core = cause.attackingProjCore ?? new ProjectileCore();
        if (cause.attackingProjCore == null)
            core.InitForNormalDamage();
        var hit = core.CreateHitInfo(new RCHit(), HitInfo.DamageType.Normal, cause.hitTestType);
        (hit.kill, hit.hitOwnerPos, hit.attackingWeapon) = (true, Brain.Transform.Position, cause.attackingWeapon);
        var inBlast = !Falls || cause.IsBlast();
        core.DoManualKills(hit, victims, inBlast ? HitInfo.DamageType.Splash : HitInfo.DamageType.Normal);
        if (cause.attackingProjCore == null)
            core.Release();
    }

    /// <summary>Somebody who has boarded. His brain alone won't do: it may serve somebody else by now.</summary>
    readonly record struct Rider(AIBrain Brain, int Life)
    {
        public bool IsThere => Brain.Alive() && Brain.Life == Life;

        public bool Lives => IsThere && !Brain.IsDead();
    }
}
