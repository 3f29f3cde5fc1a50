/// <summary>
/// One bullet without its visuals: it flies straight, finds what is in its way, and does its damage. Test shots and
/// explosions use it too.
/// </summary>
public sealed partial class ProjectileCore
{
    [System.Flags]
    public enum Flags
    {
        /// <summary>The whole flight takes one step.</summary>
        InstantHit = 1,

        /// <summary>The step uses the hits that are already there instead of casting.</summary>
        UseLastRaycast = 2,
    }

    /// <summary>Called after each hit has been handled.</summary>
    public delegate void HitDelegate(RCHit rcHit, bool kill, bool forceHitEffect);

    public const float UsualMinSize = 0.25f;

    /// <summary>The layers that stop a bullet.</summary>
    public static readonly int BlockLayers = Layers.Mask("Default", "User_Obstacles", "VehicleCollision");

    /// <summary>The layers of people, whom it may pass through.</summary>
    public static readonly int CharacterLayers = Layers.Mask("CharHitZone", "PuppetCollision");

    public Vector3 posStart;
    public Vector3 pos;
    public Vector3 dir;
    public Vector3 targetPos;
    public CharController? targetChar; // the target of an enemy's shot
    public WeaponController? ownerWeapon;
    public HitInfo.DamageType damageType;
    public HitInfo.HitTestType hitTestType;
    public float lifetime = 5; // seconds
    public float speed = 1; // metres a second
    public float damage = 100; // the damage that it still carries
    public float range = 100; // metres; beyond it, the player's bullets are weaker
    public float splashRadius;
    public float splashDamage; // share of the damage
    public float life; // seconds of flight left
    public float distance; // metres flown so far
    public float raycastRadius; // 0 for a thin ray
    public int raycastHitLayers = Layers.Everything;
    public int raycastBlockLayers = Layers.Everything;
    public float raycastMinSize = UsualMinSize; // metres; even the shortest step looks this far ahead
    public float raycastLeadOffset; // its casts begin this many metres ahead of the bullet
    public Flags flags;
    public bool critical;
    public bool outOfRange;
    public bool noFriendlyFire;
    public int blastIndex; // its index among the pellets of the shot
    public ProjectileShell? shell;

    /// <summary>Begins a shot from <see cref="pos"/> along <see cref="dir"/>.</summary>
    public void Initialise(
        WeaponController weapon,
        int blastIndex,
        WeaponStats weaponStats,
        HitInfo.HitTestType hitTestType,
        bool critical,
        bool noFriendlyFire
    )
    {
        posStart = pos;
        ownerWeapon = weapon;
        damageType = HitInfo.DamageType.Normal;
        (this.hitTestType, this.blastIndex) = (hitTestType, blastIndex);
        (this.critical, this.noFriendlyFire) = (critical, noFriendlyFire);
        life = lifetime = weapon.GetBulletLifetime();
        speed = weapon.GetBulletSpeed();
        damage = weaponStats.damagePerBlast;
        range = weaponStats.shotRange;
        raycastRadius = hitTestType == HitInfo.HitTestType.RangingTest ? 0 : weaponStats.raycastRadius;
        splashRadius = GetProjectileInfo()?.splashRadius ?? 0;
        splashDamage = GetProjectileInfo()?.splashDamage ?? 0;
        (distance, flags, outOfRange) = (0, 0, false);
        (raycastHitLayers, raycastBlockLayers) = (BlockLayers | CharacterLayers, BlockLayers);
        raycastHits.Clear();
        ForgetHits();
    }

    /// <summary>Ends the shot. The last blast of a shell also reports its kills.</summary>
    public void Release()
    {
        UpdateShellOnRelease();
        ownerWeapon = null;
        ForgetHits();
    }

    public bool GetFlag(Flags flag) => (flags & flag) != 0;

    public void SetFlag(Flags flag) => flags |= flag;

    public void ClearFlag(Flags flag) => flags &= ~flag;

    public bool IsHitTestTypeNormal() => hitTestType == HitInfo.HitTestType.Normal;

    // True even if the shooter and his weapon are already gone.
    public bool IsOwnerPlayer() => ownerWeapon?.GetOwnerType() == WeaponController.OwnerType.Player;

    public bool IsOwnerEnemy() => ownerWeapon?.GetOwnerType() == WeaponController.OwnerType.Enemy;

    public ProjectileInfo? GetProjectileInfo() => ownerWeapon?.GetProjectileInfo();

    public WeaponStats.WeaponType GetWeaponType() => ownerWeapon?.GetWeaponStats()?.weaponType ?? 0;

    public int GetPotentialMultiKills() => ownerWeapon?.GetWeaponStats()?.potentialMultiKills ?? 0;

    /// <summary>Moves on by some seconds, or until something stops the bullet.</summary>
    public void UpdateForTimeStep(float timeStep, HitDelegate? del)
    {
        if (life <= 0)
            return;
        if (GetFlag(Flags.InstantHit))
            timeStep = lifetime;
        var (from, step) = (pos, dir * (speed * timeStep));
        if (!UpdateForDistance(step.Length(), del))
            pos = from + step;
        distance += Vector3.Distance(from, pos);
        life = MathF.Max(0, life - timeStep);
    }

    /// <summary>Handles what lies within the next metres, nearest first. Returns whether it stops the bullet.</summary>
    public bool UpdateForDistance(float rayDist, HitDelegate? del)
    {
        if ((IsOwnerEnemy() && DoMissShot()) || GetRaycastHits() is not { } hits)
            return false;
        brainsDRCTested.Clear();
        var way = new Way(pos + dir * raycastLeadOffset, dir, MathF.Max(rayDist, raycastMinSize));
        if (!GetFlag(Flags.UseLastRaycast))
            FindHits(way, hits);
        var splashes = splashRadius > 0 && splashDamage > 0;
        for (var i = 0; i < hits.Count; i++)
        {
            var hit = hits[i];
            if (!hit.drcValid)
                continue;
            ProcessHit(ref hit, splashes, del);
            hits[i] = hit;
            if (!hit.blockingHit && life != 0 && damage != 0)
                continue;
            if (splashes && hit.blockingHit)
            {
                CheckForOutOfRangeDamage(hit.distance);
                DoSplashDamage(hit.point, splashRadius, splashDamage * damage, hit);
            }
            return true;
        }
        return false;
    }

    /// <summary>Whether this is one of the steps that an enemy's weapon has to miss before it may hit.</summary>
    public bool DoMissShot()
    {
        if (ownerWeapon?.GetWeaponStats() is not { numMissShots: >= 1 })
            return false;
        if (++ownerWeapon.currMissShots < ownerWeapon.weaponMissShots)
            return true;
        ownerWeapon.currMissShots = 0;
        return false;
    }

    void ForgetHits()
    {
        brainsHit.Clear();
        brainsDRCTested.Clear();
        brainsDRCHit.Clear();
        insideColliderHits.Clear();
    }
}
