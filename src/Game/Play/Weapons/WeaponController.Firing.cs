// One pull of the trigger. A blast is one of its projectiles: a rifle's bullet, or one pellet from a shotgun.
public sealed partial class WeaponController
{
    public delegate void OnFireHandler(int shotsFired, WeaponController weapon);

    public event OnFireHandler? onPreFireEvent;
    public event OnFireHandler? onPostFireEvent;

    // Decided by chance in the test before a shot.
    [NotAuthored]
    public bool nextShotCritical;

    [NotAuthored]
    public bool nextShotNoFriendlyFire;

    Vector3 fireTarget;
    bool overrideFireSource;
    Vector3 fireSource;
    CharController? targetChar;
    Transform? targetTransform;
    Transform? remoteTransform;
    ProjectileCore.Flags projectileFlags;
    bool objectiveCompletionShot;
    bool showProjectileCamera;
    RCHit killShotHit;

    public SceneObject? ProjectilePrefab => Template(GetProjectileInfo()?.bullet);

    public SceneObject? KillShotProjectilePrefab => Template(GetProjectileInfo()?.bulletKillShot);

    public void SetTargetPosition(Vector3 target) => fireTarget = target;

    public void SetTargetChar(CharController? target) => targetChar = target;

    /// <summary>What a homing projectile follows.</summary>
    public void SetTargetTransform(Transform? target) => targetTransform = target;

    /// <summary>Where shots leave instead of the muzzle, as on a turret.</summary>
    public void SetRemoteTransform(Transform? remote) => remoteTransform = remote;

    public void SetSourcePosition(bool overrideSource, Vector3 source) =>
        (overrideFireSource, fireSource) = (overrideSource, source);

    /// <summary>The flight flags for every projectile.</summary>
    public ProjectileCore.Flags GetProjectileFlags() => projectileFlags;

    public void SetProjectileFlags(ProjectileCore.Flags flags) => projectileFlags = flags;

    /// <summary>Sets the known result of the next shot.</summary>
    public void SetObjectiveInfo(bool killShot, bool objectiveCompletionShot, bool showCamera, RCHit killShotHit) =>
        (this.objectiveCompletionShot, showProjectileCamera, this.killShotHit) = (
            objectiveCompletionShot,
            showCamera,
            killShotHit
        );

    public Transform? GetBulletLaunchTransform() =>
        remoteTransform.Alive() ? remoteTransform
        : weaponTipLocator.Alive() ? weaponTipLocator
        : null;

    /// <summary>False if the weapon has no muzzle.</summary>
    public bool GetBulletLaunchPosRot(
        Vector3 targetPos,
        out Vector3 launchPos,
        out Quaternion launchRot,
        out Vector3 launchDir
    )
    {
        (launchPos, launchRot, launchDir) = (Vector3.Zero, Quaternion.Identity, Vector3.Zero);
        if (GetBulletLaunchTransform() is not { } muzzle)
            return false;
        launchPos = overrideFireSource ? fireSource : muzzle.Position;
        PlayerController.GetLookAtRotation(launchPos, targetPos, out launchRot, out launchDir);
        return true;
    }

    /// <summary>Pulls the trigger once. True if the burst has rounds left.</summary>
    public bool FireNow(WeaponStats stats, Transform? target, HitInfo.HitTestType hitTestType)
    {
        onPreFireEvent?.Invoke(1, this);
        if (!GetBulletLaunchPosRot(fireTarget, out var source, out var aim, out _))
            return false;
        var launched = LaunchBlasts(
            stats,
            source,
            aim,
            stats.weaponType == WeaponStats.WeaponType.Homing ? target : null,
            hitTestType
        );
        MissionManager.SessionMission?.OnShotFired(ownerType, stats.blastCount);
        if (!(showProjectileCamera && deferKillShotMuzzleFlash))
            DoMuzzleFlash();
        if (launched)
            StartAudio();
        SpendRound();
        onPostFireEvent?.Invoke(1, this);
        return fireRounds > 0;
    }

    public SceneObject? CreateProjectile(
        Vector3 pos,
        Quaternion rot,
        Vector3 dir,
        int blastIndex,
        ProjectileShell shell,
        WeaponStats stats,
        HitInfo.HitTestType hitTestType,
        Vector3 targetPos,
        CharController? target,
        Transform? homingTransform
    )
    {
        var template = showProjectileCamera ? KillShotProjectilePrefab : ProjectilePrefab;
        if (template == null || ObjectPoolManager.Instance.Instantiate(template, pos, rot) is not { } bullet)
            return null;
        bullet.Transform.SetLocalPose(pos, rot);
        var projectile = OnlyProjectileOf(
            bullet,
            homingTransform.Alive() ? typeof(ProjectileHoming) : typeof(Projectile)
        );
        var flags = projectileFlags | (InstantHit() ? ProjectileCore.Flags.InstantHit : 0);
        projectile.SetProjectileTarget(targetPos, target);
        projectile.OnFire(
            this,
            pos,
            dir,
            blastIndex,
            shell,
            stats,
            hitTestType,
            objectiveCompletionShot,
            showProjectileCamera,
            killShotHit,
            flags,
            homingTransform
        );
        return bullet;
    }

    bool LaunchBlasts(
        WeaponStats stats,
        Vector3 source,
        Quaternion aim,
        Transform? homing,
        HitInfo.HitTestType hitTestType
    )
    {
        ApplyForcedSeed();
        var shell = ProjectileCore.CreateShell(stats);
        var launched = false;
        for (var blast = 0; blast < stats.blastCount; blast++)
        {
            var rotation = ApplyBlastRotation(stats, blast, aim);
            if (
                CreateProjectile(
                    source,
                    rotation,
                    Ahead(rotation),
                    blast,
                    shell,
                    stats,
                    hitTestType,
                    fireTarget,
                    targetChar,
                    homing
                ) != null
            )
                launched = true;
            else if (--shell.blastCountMax <= 0)
                shell.active = false;
        }
        return launched;
    }

    /// <summary>A pooled bullet may have been of another kind before.</summary>
    static Projectile OnlyProjectileOf(SceneObject bullet, Type kind)
    {
        Projectile? chosen = null;
        foreach (var projectile in bullet.GetAll<Projectile>())
        {
            projectile.Enabled = chosen == null && projectile.GetType() == kind;
            if (projectile.Enabled)
                chosen = projectile;
        }
        return chosen ?? (Projectile)bullet.Add(kind);
    }

    static Vector3 Ahead(Quaternion rotation) => Vector3.Transform(Vector3.UnitZ, rotation);

    static SceneObject? Template(string? name) =>
        string.IsNullOrEmpty(name) ? null : ProjectileManager.Instance.GetAssetObjByName(name);
}
