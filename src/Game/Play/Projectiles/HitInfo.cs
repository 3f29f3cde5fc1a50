/// <summary>One hit on a character or object: who caused it, where it struck, and its result.</summary>
public sealed class HitInfo
{
    public enum DamageType
    {
        Normal = 0,
        Sniped = 1,
        Splash = 2,
        BleedOut = 3,
        ForceKill = 4,
    }

    /// <summary>Only normal hits change the world; tests work on a copy of the health.</summary>
    public enum HitTestType
    {
        Normal = 0,
        RangingTest = 1,
        KillShotTest = 2,
    }

    const float ThickestCollider = 2; // metres

    public DamageType damageType;
    public HitTestType hitTestType;
    public WeaponController? attackingWeapon;
    public ProjectileCore? attackingProjCore;
    public Collider? receivingCollider;
    public Vector3 hitPoint;
    public Vector3 hitNormal = Vector3.UnitZ;
    public Vector3 hitFromDir = Vector3.UnitZ; // the direction in which the bullet or blast travelled
    public Vector3 hitOwnerPos; // the centre of a blast
    public float damage; // after the brain has taken it, the damage left over
    public bool kill;
    public bool inBlast; // killed by force, as part of a blast
    public bool criticalHit;
    public bool noFriendlyFire;
    public int collisionTag; // bits of CollisionTagID
    public float splashRadius = -1;
    public float normalisedSplashDist = -1; // 1 at the centre of a splash, 0 at its edge
    public HitBonus hitBonus;

    public HitInfo() { }

    public HitInfo(HitInfo source)
    {
        damageType = source.damageType;
        hitTestType = source.hitTestType;
        attackingWeapon = source.attackingWeapon;
        attackingProjCore = source.attackingProjCore;
        receivingCollider = source.receivingCollider;
        hitPoint = source.hitPoint;
        hitNormal = source.hitNormal;
        hitFromDir = source.hitFromDir;
        hitOwnerPos = source.hitOwnerPos;
        damage = source.damage;
        kill = source.kill;
        inBlast = source.inBlast;
        criticalHit = source.criticalHit;
        noFriendlyFire = source.noFriendlyFire;
        collisionTag = source.collisionTag;
        splashRadius = source.splashRadius;
        normalisedSplashDist = source.normalisedSplashDist;
        hitBonus = source.hitBonus;
    }

    public bool IsDamageTypeNormal() => damageType == DamageType.Normal;

    public bool IsDamageTypeForceKill() => damageType == DamageType.ForceKill;

    public bool IsBlast() => damageType == DamageType.Splash || inBlast;

    /// <summary>Makes it kill whatever protects the victim. Whoever is caught in a blast still is.</summary>
    public void ForceKill() => (inBlast, damageType) = (IsBlast(), DamageType.ForceKill);

    public bool IsHitTestTypeNormal() => hitTestType == HitTestType.Normal;

    public bool IsHeadShot() => HasTag(CollisionTagID.Head);

    public bool IsArmourHit() => HasTag(CollisionTagID.Armour);

    public bool IsExplosiveHit() => HasTag(CollisionTagID.Explosive);

    public void ForceExplosiveHit() => collisionTag |= (int)CollisionTagID.Explosive;

    public bool HasHitBonus(HitBonus flag) => (hitBonus & flag) != 0;

    public bool AttackerIsPlayer() =>
        attackingProjCore?.IsOwnerPlayer() == true
        || (attackingWeapon.Alive() && attackingWeapon.GetOwnerType() == WeaponController.OwnerType.Player);

    /// <summary>Works out the bonuses for the hit. Call before the brain takes it.</summary>
    public void SetHitBonus(AIBrain aiBrain)
    {
        var consts = MetaConstsManager.metaConsts;
        hitBonus = IsHeadShot() ? HitBonus.HeadShot : 0;
        if (kill && aiBrain.numHitsOnNewShell == 0)
            hitBonus |= HitBonus.OneShotKill;
        if (aiBrain.aliveTime < consts.hitBonusFastKillTime)
            hitBonus |= HitBonus.FastKill;
        if (
            attackingProjCore != null
            && Vector3.Distance(attackingProjCore.posStart, hitPoint) > consts.hitBonusLongDistanceKillDistance
        )
            hitBonus |= HitBonus.LongDistance;
    }

    /// <summary>Where the bullet leaves the collider that it hit; without a collider, the point of the hit.</summary>
    public Vector3 GetHitExitPoint()
    {
        var back = new Ray(hitPoint + hitFromDir * ThickestCollider, -hitFromDir);
        return receivingCollider.Alive() && receivingCollider.RayCast(back, ThickestCollider, out var exit)
            ? exit.Point
            : hitPoint;
    }

    /// <summary>The text that rises from the hit; false if there is none.</summary>
    public bool GetHitText(out string text, out Colour colour)
    {
        (var key, colour) = (CollisionTagID)GetBaseBodyPartTag() switch
        {
            _ when criticalHit => ("TX_HitInfo_CriticalHit", UIPalette.cY),
            _ when IsBlast() && kill => ("TX_HitInfo_Explosive", UIPalette.cW),
            CollisionTagID.Head => ("TX_HitInfo_HeadShot", UIPalette.cY),
            CollisionTagID.Body => ("TX_HitInfo_BodyShot", UIPalette.cW),
            CollisionTagID.Arm => ("TX_HitInfo_ArmShot", UIPalette.cW),
            CollisionTagID.Leg => ("TX_HitInfo_LegShot", UIPalette.cW),
            _ => (null, Colour.White),
        };
        text = key == null ? "" : TextManager.Msg(key);
        return key != null;
    }

    /// <summary>The tag of body, head, arm or leg, whether armoured or not; 0 for any other combination.</summary>
    public int GetBaseBodyPartTag()
    {
        var tag = (CollisionTagID)collisionTag;
        var part = tag == CollisionTagID.Explosive ? CollisionTagID.Body : tag & ~CollisionTagID.Armour;
        return part switch
        {
            CollisionTagID.Default or CollisionTagID.Body => (int)CollisionTagID.Body,
            CollisionTagID.Head or CollisionTagID.Arm or CollisionTagID.Leg => (int)part,
            _ => 0,
        };
    }

    bool HasTag(CollisionTagID tag) => (collisionTag & (int)tag) != 0;
}
