// What a hit does to its victim and to the bullet.
public sealed partial class ProjectileCore
{
    const float Scratch = 1; // the damage that gets through armour, and that surplus pellets do
    const float LeastDamage = 0.0001f;

    readonly List<int> brainsHit = new(4);

    /// <summary>Handles one hit. False if the bullet was spent, or if a ranging test passes through.</summary>
    public bool ProcessHit(ref RCHit rcHit, bool bForceImpactEffect, HitDelegate? del)
    {
        if (life == 0)
            return false;
        // Any hit by a real shot of the player starts the timer of a waiting armour-piercing power-up.
        var piercesArmour = IsOwnerPlayer() && MenuMode_InGame.IsArmourPiercingActive(start: IsHitTestTypeNormal());
        var isRanging = hitTestType == HitInfo.HitTestType.RangingTest;
        var kill = false;
        var stops = false;
        if (rcHit.aiBrain is not { } brain)
        {
            if (rcHit.destruction?.CanShootThrough() == true)
            {
                rcHit.blockingHit = false;
                if (isRanging)
                    return false;
            }
            if (IsHitTestTypeNormal())
                rcHit.destruction?.OnProjectileHit(this);
            stops = rcHit.blockingHit;
        }
        else if (isRanging)
        {
            stops = true;
        }
        else if (!HasBrainHit(brain))
        {
            kill = Wound(brain, rcHit, piercesArmour);
            stops = rcHit.blockingHit || damage == 0;
        }
        if (stops)
            (life, pos) = (0, rcHit.point);
        del?.Invoke(rcHit, kill, bForceImpactEffect);
        return true;
    }

    /// <summary>Weakens the player's bullet once it has flown beyond its weapon's range.</summary>
    /// <param name="localDistance">Metres into the present step.</param>
    public void CheckForOutOfRangeDamage(float localDistance)
    {
        if (outOfRange || !IsOwnerPlayer() || distance + localDistance <= range)
            return;
        damage *= PlayerController.GetPlayerSettings().weaponDamageOutOfRangeScalar;
        outOfRange = true;
    }

    /// <summary>Applies a hit to a brain. Afterwards, the hit's damage is what its health didn't absorb.</summary>
    /// <param name="forceBrainDamage">Whether to hurt it even if it is invulnerable.</param>
    public void HitBrain(AIBrain? aiBrain, HitInfo? hitInfo, bool forceBrainDamage)
    {
        if (!aiBrain.Alive() || hitInfo == null)
            return;
        if (!forceBrainDamage && !CanCauseBrainDamage(aiBrain))
        {
            hitInfo.damage = 0;
            return;
        }
        hitInfo.damage = DamageFor(aiBrain, hitInfo);
        var before = GetBrainHealth(aiBrain);
        var after = before;
        if (aiBrain.CanHitBrain(hitInfo))
        {
            after = MathF.Max(before - hitInfo.damage, 0);
            hitInfo.kill |= before > 0 && after == 0;
            hitInfo.SetHitBonus(aiBrain);
            aiBrain.HitBrain(hitInfo);
        }
        var left = hitInfo.damage - (before - after);
        hitInfo.damage = left < LeastDamage ? 0 : left;
        if (aiBrain.IsPlayer() && IsHitTestTypeNormal())
            MissionManager.LastStartedMission.plyDamageReceived += before - after;
        SetBrainHealth(aiBrain, after);
    }

    public HitInfo CreateHitInfo(in RCHit rcHit, HitInfo.DamageType damageType, HitInfo.HitTestType hitTestType) =>
        new()
        {
            damageType = damageType,
            hitTestType = hitTestType,
            attackingWeapon = ownerWeapon,
            attackingProjCore = this,
            receivingCollider = rcHit.collider,
            hitPoint = rcHit.point,
            hitNormal = rcHit.normal,
            hitFromDir = dir,
            collisionTag = rcHit.collisionTag,
        };

    public static bool CanCauseBrainDamage(AIBrain aiBrain) =>
        aiBrain.IsPlayer()
            ? aiBrain.ownerChar is not PlayerController player || !player.IsInvulnerable()
            : aiBrain.GetHasHitAction();

    public float GetBrainHealth(AIBrain aiBrain) =>
        !IsHitTestTypeNormal() && shell != null ? shell.GetBrainHealth(aiBrain) : aiBrain.health;

    /// <summary>Only for test shots; after a real shot, the brain keeps its own health.</summary>
    public void SetBrainHealth(AIBrain aiBrain, float health)
    {
        if (!IsHitTestTypeNormal())
            shell?.SetBrainHealth(aiBrain, health);
    }

    /// <summary>Does the full damage to everybody within the radius whom this bullet hasn't hit yet.</summary>
    public void DoSplashDamage(Vector3 pos, float radius, float damage, in RCHit rcHit)
    {
        // A victim may explode in turn, which can add and remove brains.
        foreach (var brain in AIBrainManager.Instance.brainList.OfType<AIBrain>().ToArray())
        {
            if (!brain.Alive() || brain.GetType() != typeof(AIBrain) || HasBrainHit(brain))
                continue;
            var way = brain.Transform.Position - pos;
            if (way.Length() >= radius)
                continue;
            var hitInfo = CreateHitInfo(rcHit, HitInfo.DamageType.Splash, hitTestType);
            hitInfo.hitPoint = brain.ownerChar.Alive() ? brain.ownerChar.GetHeadPos() : pos;
            hitInfo.hitOwnerPos = pos;
            hitInfo.hitFromDir = way.Normalised();
            hitInfo.damage = damage;
            hitInfo.splashRadius = radius;
            hitInfo.normalisedSplashDist = 1 - way.Length() / radius;
            HitBrain(brain, hitInfo, forceBrainDamage: false);
            AddBrainHit(brain);
            if (hitInfo.kill)
                AddBrainKilled(brain, hitInfo);
        }
    }

    /// <summary>Also kills others as victims of the same shot, such as a vehicle's passengers.</summary>
    public void DoManualKills(HitInfo manualKillHitInfo, IEnumerable<AIBrain> killList, HitInfo.DamageType damageType)
    {
        manualKillHitInfo.damageType = damageType;
        foreach (var brain in killList.ToArray())
            DoManualKill(manualKillHitInfo, brain);
    }

    public void DoManualKill(HitInfo manualKillHitInfo, AIBrain? aiBrain)
    {
        if (!aiBrain.Alive() || HasBrainKilled(aiBrain))
            return;
        manualKillHitInfo.hitPoint = (aiBrain.GetTargetPosition(-1) ?? aiBrain.Transform).Position;
        manualKillHitInfo.damage = float.MaxValue;
        manualKillHitInfo.ForceKill();
        AddIgnoreBrain(manualKillHitInfo, aiBrain);
        HitBrain(aiBrain, manualKillHitInfo, forceBrainDamage: true);
    }

    /// <summary>Returns whether the hit killed.</summary>
    bool Wound(AIBrain brain, in RCHit rcHit, bool piercesArmour)
    {
        var hitInfo = CreateHitInfo(rcHit, damageType, hitTestType);
        (hitInfo.criticalHit, hitInfo.noFriendlyFire) = (critical, noFriendlyFire);
        CheckForOutOfRangeDamage(rcHit.distance);
        if (critical)
            damage *= MetaConstsManager.metaConsts.criticalHitScale;
        if (IsHitTestTypeNormal())
            brain.RegisterProjectileHit(this);
        var armourHolds = hitInfo.IsArmourHit() && !piercesArmour;
        if (armourHolds || (!hitInfo.IsArmourHit() && IsSurplusPellet(brain)))
            damage = MathF.Min(Scratch, damage);
        hitInfo.damage = damage;
        HitBrain(brain, hitInfo, forceBrainDamage: false);
        damage = MathF.Max(damage - DamageSpent(hitInfo, armourHolds), 0);
        AddBrainHit(brain);
        if (!hitInfo.kill)
            return false;
        AddBrainKilled(brain, hitInfo);
        CountKill(brain, hitInfo);
        return true;
    }

    bool IsSurplusPellet(AIBrain brain) =>
        shell is { blastDamageLimit: true } && shell.IncBrainHitCount(brain) >= shell.blastDamageCount;

    /// <summary>A weapon made for several kills loses damage only from the last of them on, half or more.</summary>
    float DamageSpent(HitInfo hitInfo, bool armourHolds)
    {
        var spent = damage - hitInfo.damage;
        var kills = GetPotentialMultiKills();
        if (armourHolds || !hitInfo.kill || kills < 1)
            return spent;
        return brainsHit.Count < kills - 1 ? 0 : MathF.Max(spent, damage / 2);
    }

    float DamageFor(AIBrain brain, HitInfo hitInfo)
    {
        if (brain.IsPlayer())
            return BuffManager.Instance.ModifyStat(hitInfo.damage, BuffManager.PlyDamageHash);
        if (brain.IsEnemy())
            return BuffManager.Instance.ModifyStat(hitInfo.damage, BuffManager.EnemyDamageHash, hitInfo: hitInfo);
        return IsOwnerPlayer() && noFriendlyFire && !brain.IsDestructible() ? 0 : hitInfo.damage;
    }

    void CountKill(AIBrain brain, HitInfo hitInfo)
    {
        if (!IsOwnerPlayer() || !IsHitTestTypeNormal() || !brain.IsEnemy())
            return;
        if (!hitInfo.IsDamageTypeNormal() && !hitInfo.IsDamageTypeForceKill())
            return;
        var mission = MissionManager.LastStartedMission;
        if (hitInfo.HasHitBonus(HitBonus.HeadShot))
            mission.RecordHeadShot(hitInfo);
        if (hitInfo.HasHitBonus(HitBonus.FastKill))
            mission.numFastKills++;
        if (hitInfo.HasHitBonus(HitBonus.LongDistance))
            mission.numLongDistanceKills++;
        if (hitInfo.HasHitBonus(HitBonus.OneShotKill))
            mission.numOneShotKills++;
        if (brain.aliveTime < MetaConstsManager.metaConsts.pvpQuickKillTime)
            mission.numQuickKills++;
    }
}
