/// <summary>
/// One kind of bullet: the assets that show it and what it does where it lands. An asset that it leaves out is that of
/// its base; an empty name means none.
/// </summary>
public sealed class ProjectileDef
{
    public string friendlyID = "";
    public string? baseID;
    public string? muzzleFlash;
    public string? bullet;
    public string? bulletKillShot; // the one that the bullet camera follows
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
    public bool instantHit; // flies its whole way in the moment of the shot

    ProjectileDef? baseDefinition;

    /// <summary>The kind itself if it names no base; none if it names one that doesn't exist.</summary>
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

    /// <summary>Every asset that a shot of this kind may need; those that it has none of are empty or missing.</summary>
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
