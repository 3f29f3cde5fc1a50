/// <summary>
/// One kind of bullet: its assets, and what it does where it hits. Assets that are left out come from its base; an
/// empty name means that there is none.
/// </summary>
public sealed class ProjectileDef
{
    public string friendlyID = "";
    public string? baseID;
    public string? muzzleFlash;
    public string? bullet;
    public string? bulletKillShot; // the bullet that the bullet camera follows
    public string? tracerPlayer;
    public string? tracerEnemy;
    public string? tracerPVP;
    public string? hitEffect;
    public string? hitDecal;
    public bool hasHitDecal;
    public string? hitEffectArmour;
    public string? hitEffectBlood;
    public string? hitEffectBloodKillFront;
    public string? hitEffectBloodKillRear;
    public string? hitEffectBloodKillSquirt;
    public string? hitEffectBloodKillDecal;
    public string? hitEffectBloodPool;
    public string? hitEffectNoBlood;
    public string? hitFleshSound;
    public float splashRadius; // metres; 0 for no splash
    public float splashDamage; // share of the bullet's damage
    public string? fireSound;
    public bool fireLooping;
    public bool instantHit; // flies the whole way at the moment of the shot

    ProjectileDef? baseDefinition;

    /// <summary>Itself if it names no base; null if the base doesn't exist.</summary>
    public ProjectileDef? BaseDefinition() =>
        baseDefinition ??= string.IsNullOrEmpty(baseID) ? this : ProjectileManager.Instance.GetProjectileDef(baseID);

    public string? MuzzleFlash() => muzzleFlash ?? BaseDefinition()?.muzzleFlash;

    public string? Bullet() => bullet ?? BaseDefinition()?.bullet;

    public string? BulletKillShot() => bulletKillShot ?? BaseDefinition()?.bulletKillShot;

    public string? TracerPlayer() => tracerPlayer ?? BaseDefinition()?.tracerPlayer;

    public string? TracerEnemy() => tracerEnemy ?? BaseDefinition()?.tracerEnemy;

    public string? TracerPVP() => tracerPVP ?? BaseDefinition()?.tracerPVP;

    public string? HitEffect() => hitEffect ?? BaseDefinition()?.hitEffect;

    public string? HitDecal() => hitDecal ?? BaseDefinition()?.hitDecal;

    public string? HitEffectArmour() => hitEffectArmour ?? BaseDefinition()?.hitEffectArmour;

    public string? HitEffectBlood() => hitEffectBlood ?? BaseDefinition()?.hitEffectBlood;

    public string? HitEffectBloodKillFront() => hitEffectBloodKillFront ?? BaseDefinition()?.hitEffectBloodKillFront;

    public string? HitEffectBloodKillRear() => hitEffectBloodKillRear ?? BaseDefinition()?.hitEffectBloodKillRear;

    public string? HitEffectBloodKillSquirt() => hitEffectBloodKillSquirt ?? BaseDefinition()?.hitEffectBloodKillSquirt;

    public string? HitEffectBloodKillDecal() => hitEffectBloodKillDecal ?? BaseDefinition()?.hitEffectBloodKillDecal;

    public string? HitEffectBloodPool() => hitEffectBloodPool ?? BaseDefinition()?.hitEffectBloodPool;

    public string? HitEffectNoBlood() => hitEffectNoBlood ?? BaseDefinition()?.hitEffectNoBlood;

    /// <summary>All assets that a shot of this kind may need. Missing ones are null or empty.</summary>
    public string?[] AssetNames() =>
        [
            MuzzleFlash(),
            Bullet(),
            BulletKillShot(),
            TracerPlayer(),
            TracerEnemy(),
            TracerPVP(),
            HitEffect(),
            HitDecal(),
            HitEffectArmour(),
            HitEffectBlood(),
            HitEffectBloodKillFront(),
            HitEffectBloodKillRear(),
            HitEffectBloodKillSquirt(),
            HitEffectBloodKillDecal(),
            HitEffectNoBlood(),
            HitEffectBloodPool(),
        ];
}
