/// <summary>What one weapon fires, with its look and sound: a projectile definition and its base in one.</summary>
public sealed class ProjectileInfo
{
    public string muzzleFlash = "";
    public string bullet = "";
    public string bulletKillShot = ""; // the bullet that the camera follows
    public string tracerPlayer = "";
    public string tracerEnemy = "";
    public string tracerPVP = "";
    public string hitEffect = "";
    public string hitDecal = "";
    public bool hasHitDecal;
    public string hitEffectArmour = "";
    public string hitEffectBlood = "";
    public string hitEffectBloodKillFront = "";
    public string hitEffectBloodKillRear = "";
    public string hitEffectBloodKillSquirt = "";
    public string hitEffectBloodKillDecal = "";
    public string hitEffectNoBlood = "";
    public string hitEffectBloodPool = "";
    public string hitFleshSound = "";
    public float splashRadius;
    public float splashDamage;
    public string fireSound = "";
    public bool fireLooping; // the sound lasts for as long as the weapon fires
    public bool instantHit;

    /// <summary>A definition together with what it inherits from its base.</summary>
    public static ProjectileInfo From(ProjectileDef def) =>
        new()
        {
            muzzleFlash = def.MuzzleFlash() ?? "",
            bullet = def.Bullet() ?? "",
            bulletKillShot = def.BulletKillShot() ?? "",
            tracerPlayer = def.TracerPlayer() ?? "",
            tracerEnemy = def.TracerEnemy() ?? "",
            tracerPVP = def.TracerPVP() ?? "",
            hitEffect = def.HitEffect() ?? "",
            hitDecal = def.HitDecal() ?? "",
            hasHitDecal = def.hasHitDecal,
            hitEffectArmour = def.HitEffectArmour() ?? "",
            hitEffectBlood = def.HitEffectBlood() ?? "",
            hitEffectBloodKillFront = def.HitEffectBloodKillFront() ?? "",
            hitEffectBloodKillRear = def.HitEffectBloodKillRear() ?? "",
            hitEffectBloodKillSquirt = def.HitEffectBloodKillSquirt() ?? "",
            hitEffectBloodKillDecal = def.HitEffectBloodKillDecal() ?? "",
            hitEffectNoBlood = def.HitEffectNoBlood() ?? "",
            hitEffectBloodPool = def.HitEffectBloodPool() ?? "",
            hitFleshSound = def.hitFleshSound ?? "",
            splashRadius = def.splashRadius,
            splashDamage = def.splashDamage,
            fireSound = def.fireSound ?? "",
            fireLooping = def.fireLooping,
            instantHit = def.instantHit,
        };

    /// <summary>Takes over what another definition sets itself, except whether shots hit at once.</summary>
    public void Override(ProjectileDef def)
    {
        Replace(ref muzzleFlash, def.muzzleFlash);
        Replace(ref bullet, def.bullet);
        Replace(ref bulletKillShot, def.bulletKillShot);
        Replace(ref tracerPlayer, def.tracerPlayer);
        Replace(ref tracerEnemy, def.tracerEnemy);
        Replace(ref tracerPVP, def.tracerPVP);
        Replace(ref hitEffect, def.hitEffect);
        Replace(ref hitEffectArmour, def.hitEffectArmour);
        Replace(ref hitEffectBlood, def.hitEffectBlood);
        Replace(ref hitEffectBloodKillFront, def.hitEffectBloodKillFront);
        Replace(ref hitEffectBloodKillRear, def.hitEffectBloodKillRear);
        Replace(ref hitEffectBloodKillSquirt, def.hitEffectBloodKillSquirt);
        Replace(ref hitEffectBloodKillDecal, def.hitEffectBloodKillDecal);
        Replace(ref hitEffectNoBlood, def.hitEffectNoBlood);
        Replace(ref hitEffectBloodPool, def.hitEffectBloodPool);
        Replace(ref hitFleshSound, def.hitFleshSound);
        if (Replace(ref hitDecal, def.hitDecal))
            hasHitDecal = def.hasHitDecal;
        if (Replace(ref fireSound, def.fireSound))
            fireLooping = def.fireLooping;
        if (def.splashRadius > 0)
            splashRadius = def.splashRadius;
        if (def.splashDamage > 0)
            splashDamage = def.splashDamage;
    }

    static bool Replace(ref string name, string? with)
    {
        if (string.IsNullOrEmpty(with))
            return false;
        name = with;
        return true;
    }
}
