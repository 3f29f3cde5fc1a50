/// <summary>Stops the world for a shot that is known to kill, and hands the bullet to the bullet camera.</summary>
[RunOrder(-30)] // before the marksman's brain, which poses him for the camera's first picture
public sealed class KillShotCameraCreator : MonoSingletonAuto<KillShotCameraCreator>
{
    /// <summary>The speed of the bullet's time until the camera's timeline takes over.</summary>
    public const float Standstill = 0.001f;

    const float MuzzleFlashRate = 0.1f;

    Projectile? projectile; // set while the camera has yet to start
    RCHit hitPoint;
    Vector3 wound; // the hit, in the space of the limb or thing that it struck
    bool completionShot;

    /// <summary>Writes to the log of the match against another player, if there is one.</summary>
    public static void PvPLogDebug(string logstr)
    {
        if (PVPManager.ValidInstance())
            PVPManager.Instance.SessionMatch()?.PVPLog(logstr);
    }

    /// <param name="completionShot">Whether the shot wins the mission.</param>
    /// <param name="immediate">Whether the camera starts now rather than in the next frame.</param>
    public void Startup(Projectile projectile, in RCHit hitPoint, bool completionShot, bool immediate)
    {
        (this.projectile, this.hitPoint, this.completionShot) = (projectile, hitPoint, completionShot);
        wound = hitPoint.collider?.Transform.PointToLocal(hitPoint.point) ?? default;
        StartupImmediate();
        if (immediate)
            StartKillShotCamera();
    }

    protected override void OnFrame()
    {
        if (projectile != null)
            StartKillShotCamera();
    }

    // The bullet stops too: in one slow frame it could arrive before the camera is there to show it.
    static void StartupImmediate()
    {
        SetRates(world: 0, bullet: Standstill, flash: MuzzleFlashRate);
        KillShotAudio.StartupAudio();
    }

    void StartKillShotCamera()
    {
        if (hitPoint.aiBrain == null)
            PvPLogDebug("StartKillShotCamera: target==null");
        FollowVictim();
        var shows =
            projectile.Alive()
            && CameraManager.Instance.ShowProjectileCamera(
                projectile,
                hitPoint.aiBrain,
                hitPoint.point,
                completionShot
            );
        projectile = null;
        hitPoint.Init();
        if (shows)
            return;
        Log.Error("[CAMERA] The kill shot has lost its bullet or has no camera; the world goes on without showing it");
        SetRates(world: 1, bullet: 1, flash: 1);
        KillShotAudio.FinishAudio();
        MissionMix.SetFilmVolume(0);
    }

    /// <summary>Whoever ran when the shot was tried has run on until the end of that frame, and it would miss him.</summary>
    void FollowVictim()
    {
        if (!hitPoint.collider.Alive() || !projectile.Alive())
            return;
        hitPoint.point = hitPoint.collider.Transform.PointToWorld(wound);
        projectile.AimAt(hitPoint.point);
    }

    static void SetRates(float world, float bullet, float flash)
    {
        var times = GameTimeManager.Instance;
        times.SetTimeScale(GameTimeManager.globalTimeContextID, world);
        times.SetTimeScale(GameTimeManager.projectileTimeContextID, bullet);
        times.SetTimeScale(GameTimeManager.projectileVFXTimeContextID, flash);
        times.RefreshEngineTime();
    }
}
