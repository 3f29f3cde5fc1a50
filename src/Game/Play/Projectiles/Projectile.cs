/// <summary>A bullet in the scene. It comes from a pool, moves with its core, and shows its hits.</summary>
public class Projectile : ScriptComponent, IPoolRecycleable
{
    // The bullet that the camera follows is very slow, and mustn't hit what it hasn't reached on screen.
    const float KillShotMinSize = 0.01f;
    const float KillShotLeadOffset = -0.016f;
    const float TracerIntoTheBlue = 100; // metres
    const float NearMiss = 12; // metres within which a passing bullet is heard

    public readonly ProjectileCore projectileCore = new();

    ProjectileCore.HitDelegate? onHit; // kept, so that no step has to allocate one
    AIBrain? killshotHitBrain;
    bool inFlight;
    bool tracerSpawned;

    /// <summary>Whether the bullet camera follows this one.</summary>
    public bool killshot { get; private set; }

    /// <summary>What a homing bullet turns towards.</summary>
    protected Transform? targetTransform { get; private set; }

    /// <summary>Speeds up a followed bullet, so that any shot takes about as long as one of 30 to 60 metres.</summary>
    public static float CalculateCameraProjectileVelocityScale(float dist) =>
        dist > 60 ? dist / (60 + 2 * (dist - 60) / 50)
        : dist < 30 ? dist / (30 + 2 * (30 - dist) / 200)
        : 1;

    public void SetProjectileTarget(Vector3 pos, CharController? character) =>
        (projectileCore.targetPos, projectileCore.targetChar) = (pos, character);

    /// <param name="hitPoint">For the bullet camera: where a test has found that the shot kills.</param>
    public void OnFire(
        WeaponController weapon,
        Vector3 pos,
        Vector3 dir,
        int blastIndex,
        ProjectileShell shell,
        WeaponStats weaponStats,
        HitInfo.HitTestType hitTestType,
        bool completionShot,
        bool showProjectileCamera,
        in RCHit hitPoint,
        ProjectileCore.Flags flags,
        Transform? targetTrans
    )
    {
        var core = projectileCore;
        (targetTransform, inFlight) = (targetTrans, true);
        (core.shell, core.pos, core.dir) = (shell, pos, dir);
        core.Initialise(
            weapon,
            blastIndex,
            weaponStats,
            hitTestType,
            weapon.nextShotCritical,
            weapon.nextShotNoFriendlyFire
        );
        killshot = showProjectileCamera && blastIndex == hitPoint.blastIndex;
        (core.raycastMinSize, core.raycastLeadOffset) = killshot
            ? (KillShotMinSize, KillShotLeadOffset)
            : (ProjectileCore.UsualMinSize, 0);
        core.flags = flags;
        Transform.SetPose(pos, Rotation.Looking(dir));
        if (showProjectileCamera)
        {
            core.speed *= CalculateCameraProjectileVelocityScale(Vector3.Distance(pos, hitPoint.point));
            core.ClearFlag(ProjectileCore.Flags.InstantHit | ProjectileCore.Flags.UseLastRaycast);
        }
        if (killshot)
            BeginKillShot(shell, hitPoint, completionShot);
        if (core.GetFlag(ProjectileCore.Flags.UseLastRaycast))
            core.TakeHits(weapon.TriedHits);
        if (core.GetFlag(ProjectileCore.Flags.InstantHit))
            UpdateProjectile();
    }

    public void AimAt(Vector3 target)
    {
        projectileCore.dir = (target - projectileCore.pos).Normalised();
        Transform.Rotation = Rotation.Looking(projectileCore.dir);
    }

    public float ProjectileVelocity() => projectileCore.speed;

    /// <summary>The seconds by which it flies on in this frame; false during a pause.</summary>
    public bool GetDeltaTime(out float deltaTime)
    {
        var channel =
            projectileCore.IsOwnerEnemy() ? GameTimeManager.slowMoPowerTimeContextID
            : projectileCore.shell is { killshot: true, killshotComplete: true } ? GameTimeManager.globalTimeContextID
            : GameTimeManager.projectileTimeContextID;
        var paused = PauseManager.Instance.GamePaused();
        deltaTime = paused ? 0 : GameTimeManager.Instance.DeltaTime(channel);
        return !paused;
    }

    public virtual void UpdateProjectile()
    {
        if (!GetDeltaTime(out var deltaTime))
            return;
        var core = projectileCore;
        if (core.life <= 0)
        {
            ObjectPoolManager.Instance.Destroy(SceneObject);
            return;
        }
        var from = core.pos;
        core.UpdateForTimeStep(deltaTime, onHit ??= OnProjectileHit);
        Transform.Position = core.pos;
        if (core.IsOwnerEnemy())
            PassBy(from, core.pos);
        if (!tracerSpawned)
            SpawnTracer(from);
        if (killshot && killshotHitBrain.Alive() && killshotHitBrain.IsDead())
            core.life = 0;
    }

    /// <summary>Ends the flight, once for each shot.</summary>
    public void Release()
    {
        if (!inFlight)
            return;
        inFlight = tracerSpawned = false;
        if (killshot)
            EndKillShot();
        projectileCore.Release();
    }

    public void PoolObject_Warmup() { }

    public void PoolObject_Start() { }

    public void PoolObject_OnDestroy() => Release();

    protected override void OnFrame() => UpdateProjectile();

    protected override void OnDestroyed() => Release();

    // On quitting, the managers that <see cref="Release"/> would call are going too.
    protected override void OnQuit() => inFlight = false;

    /// <summary>Plays the sound of a bullet that misses the player, where it passes nearest to him.</summary>
    void PassBy(Vector3 from, Vector3 to)
    {
        if (
            PlayerController.GetMainCamera()?.Transform is not { } eyes
            || PlayerController.GetActivePlayer()?.GetAIBrain() is not { } player
            || projectileCore.HasBrainHit(player)
        )
            return;
        var way = to - from;
        var share = Vector3.Dot(eyes.Position - from, way) / MathF.Max(way.LengthSquared(), float.Epsilon);
        var nearest = from + way * share;
        if (share is > 0 and <= 1 && Vector3.Distance(nearest, eyes.Position) < NearMiss)
            Audio.PostAt("Wpn/FlyBy", nearest);
    }

    void BeginKillShot(ProjectileShell shell, in RCHit hit, bool completionShot)
    {
        killshotHitBrain = hit.aiBrain;
        shell.killshot = true;
        KillShotCameraCreator.Instance.Startup(this, hit, completionShot, immediate: false);
        BeaconManager.Instance?.CreateBeacon_Message(BeaconManager.KillShotMade);
    }

    void EndKillShot()
    {
        KillShotAudio.Impact();
        CameraManager.Instance.OnProjectileDestroyed();
        (killshot, killshotHitBrain) = (false, null);
        projectileCore.shell!.killshotComplete = true;
    }

    void SpawnTracer(Vector3 posStart)
    {
        tracerSpawned = true;
        var core = projectileCore;
        var name = core.IsOwnerPlayer()
            ? core.GetProjectileInfo()?.tracerPlayer
            : core.GetProjectileInfo()?.tracerEnemy;
        if (ProjectileManager.Instance.GetAssetObjByName(name) is not { } template)
            return;
        var reach = TracerIntoTheBlue;
        foreach (var hit in core.GetRaycastHits() ?? [])
        {
            if (!core.IsOwnerEnemy() && !hit.point.Equals(core.pos))
                continue; // the bullet goes past him, or through him
            reach = Vector3.Distance(posStart, hit.point);
            break;
        }
        // In slow motion the player's shots still hit at once, and he mustn't see the streak arrive after the hit.
        var haste = core.IsOwnerPlayer() ? GameTimeManager.Instance.TimeScalarPlayer() : 1;
        ObjectPoolManager
            .Instance.Instantiate(template, posStart, Quaternion.Identity)
            ?.Get<Tracer>()
            ?.SetPosSpeed(posStart, core.dir, core.speed * haste, reach);
    }

    /// <summary>Shows explosions, and hits on things and vehicles. Characters show their wounds themselves.</summary>
    void OnProjectileHit(RCHit rcHit, bool kill, bool forceImpactEffect)
    {
        var core = projectileCore;
        var bursts = forceImpactEffect && (!core.IsOwnerEnemy() || rcHit.blockingHit || core.life == 0);
        var shows = bursts || rcHit is { blockingHit: true, collider: not null, drcHit: false };
        if (!shows || !core.IsHitTestTypeNormal() || core.GetProjectileInfo() is not { } info)
            return;
        if ((rcHit.collisionTag & (int)CollisionTagID.Armour) != 0)
            Impact(rcHit, info.hitEffectArmour, null);
        else
            Impact(rcHit, info.hitEffect, info.hasHitDecal && rcHit.aiBrain == null ? info.hitDecal : null);
    }

    void Impact(in RCHit hit, string? effectName, string? decalName)
    {
        var effects = ProjectileManager.Instance;
        effects.CreateVFX(effectName, hit.point, hit.normal)?.Get<SurfaceImpact>()?.Show(hit, projectileCore.dir);
        if (effects.CreateVFX(decalName, hit.point, -hit.normal)?.Get<Decal>() is not { } decal)
            return;
        decal.BuildDecal(batched: true);
        ObjectPoolManager.Instance.Destroy(decal.SceneObject);
    }
}
