/// <summary>A weapon in somebody's hands: its clip, its bolt and its rate of fire.</summary>
public sealed partial class WeaponController : LogicController, IPoolRecycleable
{
    public enum OwnerType
    {
        Unknown,
        Player,
        Enemy,
    }

    public enum WeaponMode
    {
        Idle,
        Fire,
    }

    /// <summary>A clip of this many rounds never empties.</summary>
    public const int clipAmmoIsInfinite = 1000;

    public Transform? weaponTipLocator; // the muzzle
    public Transform? rightHandLocator; // the grip
    public Transform? leftHandLocator;
    public Transform? leftHandLocator_Female;
    public Transform? sightsLocator; // comes up to the eye
    public SceneObject? laserSight;

    [NotAuthored]
    public int currMissShots; // shots missed on purpose so far

    [NotAuthored]
    public int weaponMissShots = -1; // shots to miss before one may hit; -1 until the statistics set it

    OwnerType ownerType;
    WeaponStats? weaponStats;
    string weaponType = "";
    int currentClipAmmo;
    bool boltActionRequired;
    float fireTimeout; // seconds until the next shot can be fired
    int fireRounds; // rounds left in the present burst
    bool manualFiring;
    float timeScalar = 1;

    float TimeStep => Time.Delta * timeScalar;

    public void SetWeaponStats(WeaponStats? stats)
    {
        weaponStats = stats;
        weaponType = WeaponManager.WeaponDefinition(stats?.baseID)?.weaponType ?? "";
        Initialise();
    }

    /// <summary>Resets the weapon to idle, with a full clip and a closed bolt.</summary>
    public void Initialise()
    {
        SetLogicMode((int)WeaponMode.Idle);
        currentClipAmmo = GetClipCapacity();
        boltActionRequired = false;
        audioStarted = false;
        projectileFlags = 0;
        timeScalar = 1;
        spreadCircleAngle = 0;
        if (!laserSight.Alive())
            laserSight = SceneObject
                .GetAllBelow<Ulvar.PrefabRoot>()
                .Find(static part => part.Name.Contains("Laser"))
                ?.SceneObject;
        laserSight?.Active = false;
        if (weaponStats != null && weaponMissShots == -1)
            weaponMissShots = weaponStats.numMissShots;
    }

    public OwnerType GetOwnerType() => ownerType;

    public void SetOwnerType(OwnerType type) => ownerType = type;

    /// <summary>The weapon type on its card, such as "rifle".</summary>
    public string GetWeaponType() => weaponType;

    public void SetWeaponType(string type) => weaponType = type;

    /// <summary>How much faster than the world the weapon's clock runs.</summary>
    public void SetTimeScalar(float ts) => timeScalar = ts;

    /// <summary>Whether the owner triggers each shot himself, through <see cref="FireNow"/>.</summary>
    public void SetManualFiring(bool manual) => manualFiring = manual;

    public int GetCurrentClipAmmo() => currentClipAmmo;

    public bool HasInfiniteAmmo() => currentClipAmmo >= clipAmmoIsInfinite;

    public void EmptyClipAmmo() => currentClipAmmo = 0;

    public void Debug_ForceInfiniteClipAmmo() => currentClipAmmo = clipAmmoIsInfinite;

    /// <summary>Fills the clip at once. The owner has to wait out the reload time himself.</summary>
    public void Reload()
    {
        currentClipAmmo = GetClipCapacity();
        if (IsBoltAction())
            boltActionRequired = false;
        MissionManager.SessionMission?.OnReload(ownerType);
    }

    public bool GetBoltActionRequired() => boltActionRequired;

    public void SetBoltActionRequired(bool required) => boltActionRequired = required;

    public bool IsBulletInChamber() => currentClipAmmo != 0 && !(IsBoltAction() && boltActionRequired);

    public bool CanFireNow() => fireTimeout <= 0;

    /// <summary>Whether the wait after the last shot ends within this frame.</summary>
    public bool CanFireAfterTimestep() => fireTimeout <= TimeStep;

    /// <summary>Whether a burst can begin.</summary>
    public bool CanFire() => IsBulletInChamber() && CanFireNow() && GetLogicMode() == (int)WeaponMode.Idle;

    public bool FireSingle(Vector3 target) => StartBurst(1, target);

    public bool FireBurst(int amount, Vector3 target) => StartBurst(Math.Min(amount, currentClipAmmo), target);

    public bool FireAutomatic(Vector3 target) => StartBurst(currentClipAmmo, target);

    public int FireRounds() => fireRounds;

    public bool IsFiring() => GetLogicMode() == (int)WeaponMode.Fire;

    public void StartFiring() => SetLogicMode((int)WeaponMode.Fire);

    public void StopFiring()
    {
        if (!IsFiring())
            return;
        SetLogicMode((int)WeaponMode.Idle);
        StopMuzzleFlash();
    }

    public void PoolObject_Warmup() { }

    public void PoolObject_Start()
    {
        manualFiring = false;
        deferKillShotMuzzleFlash = false;
        Initialise();
    }

    public void PoolObject_OnDestroy()
    {
        StopFiring();
        StopAudio();
        muzzleFlashController?.SceneObject.Destroy();
        muzzleFlashController = null;
        onPreFireEvent = null;
        onPostFireEvent = null;
    }

    protected override void OnWake()
    {
        RegisterLogicMode((int)WeaponMode.Idle, null, Idle_Update, null, null);
        RegisterLogicMode((int)WeaponMode.Fire, null, Fire_Update, _ => StopAudio(), null);
    }

    // A weapon that already has its statistics is ready, and its owner may have emptied it since.
    protected override void OnStart()
    {
        if (weaponStats == null)
            Initialise();
    }

    protected override void OnDestroyed()
    {
        PoolObject_OnDestroy();
        scopeOverlayInstance?.Destroy();
        scopeOverlayInstance = null;
    }

    bool StartBurst(int rounds, Vector3 target)
    {
        if (!CanFire())
            return false;
        (fireRounds, fireTarget) = (rounds, target);
        StartFiring();
        return true;
    }

    void Idle_Update() => fireTimeout = MathF.Max(0, fireTimeout - TimeStep);

    void Fire_Update()
    {
        if (currentClipAmmo == 0)
        {
            SetLogicMode((int)WeaponMode.Idle);
            return;
        }
        // Time left over in a frame counts towards the next shot, so that the rate holds at any frame rate.
        if (fireTimeout > 0)
            fireTimeout -= TimeStep;
        if (fireTimeout > 0 || manualFiring)
            return;
        overrideFireSource = false;
        if (weaponStats == null || !FireNow(weaponStats, targetTransform, HitInfo.HitTestType.Normal))
            SetLogicMode((int)WeaponMode.Idle);
    }

    void SpendRound()
    {
        currentClipAmmo = HasInfiniteAmmo() ? GetClipCapacity() : Math.Min(GetClipCapacity(), currentClipAmmo) - 1;
        fireTimeout += GetRateOfFire() > 0 ? 1 / GetRateOfFire() : 1;
        fireRounds = Math.Max(0, fireRounds - 1);
        if (IsBoltAction())
            boltActionRequired = true;
    }
}
