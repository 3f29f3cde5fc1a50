/// <summary>
/// One bullet without its looks: it flies straight, finds what lies on its way, and deals its damage. Test shots and
/// explosions are made of it too.
/// </summary>
public sealed partial class ProjectileCore
{
    [System.Flags]
    public enum Flags
    {
        /// <summary>The whole flight is one step.</summary>
        InstantHit = 1,

        /// <summary>The step doesn't cast, but deals with the hits that are there.</summary>
        UseLastRaycast = 2,
    }

    /// <summary>Hears of each hit once it is dealt with.</summary>
    public delegate void HitDelegate(RCHit rcHit, bool kill, bool forceHitEffect);

    public const float UsualMinSize = 0.25f;

    /// <summary>The layers that stop a bullet.</summary>
    public static readonly int BlockLayers = Layers.Mask("Default", "User_Obstacles", "VehicleCollision");

    static readonly int characterLayers = Layers.Mask("CharHitZone", "PuppetCollision");

    public Vector3 posStart;
    public Vector3 pos;
    public Vector3 dir;
    public Vector3 targetPos;
    public CharController? targetChar; // whom an enemy's shot is meant for
    public WeaponController? ownerWeapon;
    public HitInfo.DamageType damageType;
    public HitInfo.HitTestType hitTestType;
    public float lifetime = 5; // seconds
    public float speed = 1; // metres a second
    public float damage = 100; // that it still carries
    public float range = 100; // metres, beyond which the player's bullets lose their force
    public float splashRadius;
    public float splashDamage; // share of the damage
    public float life; // seconds of flight that are left
    public float distance; // flown so far
    public float raycastRadius; // 0 for a thin ray
    public int raycastHitLayers = Layers.Everything;
    public int raycastBlockLayers = Layers.Everything;
    public float raycastMinSize = UsualMinSize; // metres that even the shortest step looks ahead
    public float raycastLeadOffset; // metres ahead of the bullet at which its casts begin
    public Flags flags;
    public bool critical;
    public bool outOfRange;
    public bool noFriendlyFire;
    public int blastIndex; // among the pellets of its shot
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
        (raycastHitLayers, raycastBlockLayers) = (BlockLayers | characterLayers, BlockLayers);
        raycastHits.Clear();
        ForgetHits();
    }

    /// <summary>Ends the shot. With the last blast of a shell, its kills count.</summary>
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

    // A bullet is still its shooter's when his weapon has gone with him.
    public bool IsOwnerPlayer() => ownerWeapon?.GetOwnerType() == WeaponController.OwnerType.Player;

    public bool IsOwnerEnemy() => ownerWeapon?.GetOwnerType() == WeaponController.OwnerType.Enemy;

    public ProjectileInfo? GetProjectileInfo() => ownerWeapon?.GetProjectileInfo();

    public WeaponStats.WeaponType GetWeaponType() => ownerWeapon?.GetWeaponStats()?.weaponType ?? 0;

    public int GetPotentialMultiKills() => ownerWeapon?.GetWeaponStats()?.potentialMultiKills ?? 0;

    /// <summary>Flies on for some seconds, or to where something stops it.</summary>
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

    /// <summary>Deals with all that lies on the next metres, the nearest first, and tells whether that stops it.</summary>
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
            var counts = Examine(ref hit, way);
            if (counts)
                ProcessHit(ref hit, splashes, del);
            hits[i] = hit;
            if (!counts || !(hit.blockingHit || life == 0 || damage == 0))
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

    /// <summary>Whether this is one of the steps that an enemy's weapon misses with before it hits once.</summary>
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
