// Health, hits and death.
public partial class AIBrain
{
    const int NoShell = -1;

    [NotAuthored]
    public RagdollDeath2? ragdollDeath;

    float storedHealth;
    bool hasHitAction;
    int lastHitShellID = NoShell;

    /// <summary>Never below 0. A brain that was never given any health counts as dead.</summary>
    public float health
    {
        get => MathF.Max(storedHealth, 0);
        set => storedHealth = value;
    }

    public float maxHealth { get; set; }

    /// <summary>Health regained a second. Only applies if <see cref="UpdateHealthRegeneration"/> is called.</summary>
    public float healthRegeneration { get; set; }

    public int numHits { get; private set; }

    /// <summary>The number of hits before the latest shot.</summary>
    public int numHitsOnNewShell { get; private set; }

    public override bool IsDead() => health <= 0;

    public float CurrentHealth() => health;

    public float MaxHealth() => maxHealth;

    public float NormalisedHealth() => maxHealth > 0 ? health / maxHealth : 0;

    public void SetHealth(float amount) => health = MathF.Max(amount, 0);

    public void SetDamage(float damage) => SetHealth(health - damage);

    public void SetFullHealth(float h, float max) => (health, maxHealth) = (h, max);

    public void ResetHealth() => health = maxHealth;

    /// <summary>Projectiles only hurt characters with a hit action.</summary>
    public bool GetHasHitAction() => hasHitAction;

    public void SetHasHitAction(bool hasHit) => hasHitAction = hasHit;

    public bool IsDestructible() => FindAIAction<AIAction_Destructible>() != null;

    public void UpdateHealthRegeneration()
    {
        if (healthRegeneration <= 0 || IsDead() || health >= maxHealth)
            return;
        var gained = MathF.Min(healthRegeneration * Time.Delta, maxHealth - health);
        if (IsPlayer())
            MissionManager.LastStartedMission.plyDamageRestored += gained;
        health += gained;
    }

    public void RegisterProjectileHit(ProjectileCore? projectile)
    {
        if (projectile == null)
            return;
        if (projectile.shell is not { } shell)
            (numHitsOnNewShell, lastHitShellID) = (numHits, NoShell);
        else if (shell.id > lastHitShellID)
            (numHitsOnNewShell, lastHitShellID) = (numHits, shell.id);
        numHits++;
    }

    /// <summary>Kills at once, and credits the killer in the mission. An invulnerable player survives.</summary>
    public void HitBrainWithKillDamage(HitInfo.DamageType damageType, AIBrain? killerBrain)
    {
        if (IsPlayer() && (IsDead() || OwnerPlayerController()?.IsInvulnerable() == true))
            return;
        var hit = new HitInfo
        {
            damageType = damageType,
            damage = health + 1,
            hitPoint = ownerChar?.GetHeadPos() ?? Transform.Position,
            attackingWeapon = killerBrain?.WeaponCarrier()?.GetCurrentWeapon(),
        };
        HitBrain(hit);
        UpdateCriteriaHit(hit);
    }

    /// <summary>Kills on behalf of a script, by a hit from nowhere. The mission only counts players' deaths.</summary>
    public void KillMe()
    {
        var core = new ProjectileCore();
        core.InitForNormalDamage();
        var hit = new HitInfo { damage = float.MaxValue, attackingProjCore = core };
        var wasDead = IsDead();
        HitBrain(hit);
        if (IsPlayer() && IsDead() && !wasDead)
            core.AddBrainKilled(this, hit);
        core.Release();
    }

    /// <summary>Reports the death to everybody concerned. Called by the action that took the last health.</summary>
    public override void KillMe(HitInfo? hitInfo)
    {
        if (FindRagdoll() != null)
            RagdollManager.Instance?.RegisterDeath(this);
        wave?.RegisterDeath();
        markupSpawner?.NotifySpawnNodeOfDeath(this);
        CleanUpMarkUps();
        base.KillMe(hitInfo);
        aiPathBrain?.StopDead();
        Unmark();
        MissionManager.LastStartedMission.OnBrainKilled(this, hitInfo);
    }

    public void SetImpendingDeath() =>
        brainStatus?.NotifyStatusChange(AIBrainStatus.Status.ImpendingDeath, wakeFromAsleep: true);

    public void ResetRagdoll() => FindRagdoll()?.ResetRagdollDeath();

    /// <summary>Makes him fall out of whatever death he is playing.</summary>
    public void Collapse() => FindRagdoll()?.EnableRagdoll();

    /// <summary>That of his present body. Below a vehicle there are those of the people aboard too.</summary>
    public RagdollDeath2? OwnRagdoll() =>
        SceneObject
            .GetAllBelow<RagdollDeath2>(includeInactive: true)
            .Find(ragdoll => ragdoll.SceneObject.GetAbove<AIBrain>(includeInactive: true) == this);

    RagdollDeath2? FindRagdoll() => ragdollDeath.Alive() ? ragdollDeath : ragdollDeath = OwnRagdoll();
}
