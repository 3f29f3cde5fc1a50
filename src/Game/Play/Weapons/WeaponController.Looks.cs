/*
 * Gives a weapon its visible moving parts and drives its scope overlay and torch from the weapon's
 * statistics. SetupWeaponAnims fills weaponAnimRoots with copies under the weapon's own transform,
 * so the statistics have to be in place before it runs. SetWeaponAnims then chooses which copies
 * are on, and SynchroniseWeaponAnims moves those to the time of the arms' animation. The overlay
 * has a similar order: ShowScopeOverlay does nothing until InstantiateScopeOverlay has made one.
 */
using static WeaponAnimRoot;
using static WeaponAnimRoot.WeaponAnimTypeID;

// The visible side of a weapon: its moving parts, its scope overlay and its torch.
public sealed partial class WeaponController
{
    const float PartsLead = 1 / 60f; // seconds by which the parts are ahead of the arms
    const float TorchAngle = 30;

    /// <summary>
    /// Looked up whatever the weapon's type; the arrays below depend on MechanismAnims.
    /// </summary>
    static readonly WeaponAnimTypeID[] magazineAnims = [MagazineIdle, MagazineReload, MagazineReloadTac];
    static readonly WeaponAnimTypeID[] boltAnims = [BoltIdle, BoltAction, BoltReload, BeltFire];
    static readonly WeaponAnimTypeID[] chargeAnims = [ChargeIdle, ChargeFire, ChargeReload, BeltFire];
    static readonly WeaponAnimTypeID[] slideAnims = [SlideIdle, SlideIdleEmpty, SlideFire, SlideFireEmpty, SlideReload];
    static readonly WeaponAnimTypeID[] pistolAnims =
    [
        .. slideAnims,
        HammerEmpty,
        HammerFire,
        HammerIdle,
        HammerReload,
        BarrelEmpty,
        BarrelFire,
        BarrelIdle,
        BarrelReload,
    ];

    /// <summary>
    /// Holds the types that the animation set really has, so a lookup may find nothing.
    /// </summary>
    readonly Dictionary<WeaponAnimTypeID, WeaponAnimRoot> weaponAnimRoots = [];
    SceneObject? scopeOverlayInstance;
    /// <summary>
    /// Null until TorchEnabled is first asked. A missing mission counts as false, and that answer
    /// is kept too.
    /// </summary>
    bool? torchEnabled;

    /// <summary>Gives the weapon the part movements of its animation set.</summary>
    public void SetupWeaponAnims()
    {
        // Without an animation set or the resource holder the weapon simply gets no moving parts.
        if (
            weaponStats is not { animSetName.Length: > 0 } stats
            || WeaponAnimResourceHolder.Instance is not { } resources
        )
            return;
        foreach (var type in magazineAnims.Concat(MechanismAnims(stats)))
        {
            // A set needn't have a root for each type; the missing ones are skipped.
            if (resources.WeaponAnimRoot(Key(stats.animSetName, type)) is not { } original)
                continue;
            // The original is off by the time it is copied, and the copy is left for SetWeaponAnim
            // or SetWeaponAnims to switch on.
            original.SceneObject.Active = false;
            AddWeaponAnim(type, original.SceneObject.Copy(Transform).Get<WeaponAnimRoot>());
        }
    }

    /// <summary>
    /// A null or dead root is ignored, so it can't replace a good entry or reach the loops below.
    /// </summary>
    public void AddWeaponAnim(WeaponAnimTypeID animTypeID, WeaponAnimRoot? animRoot)
    {
        if (animRoot.Alive())
            weaponAnimRoots[animTypeID] = animRoot;
    }

    public WeaponAnimRoot? GetWeaponAnimByID(WeaponAnimTypeID animTypeID) =>
        weaponAnimRoots.GetValueOrDefault(animTypeID);

    /// <summary>
    /// Adds one movement to those already on, where SetWeaponAnims would switch the rest off. A
    /// type without a root is ignored.
    /// </summary>
    public void SetWeaponAnim(WeaponAnimTypeID animTypeID)
    {
        if (GetWeaponAnimByID(animTypeID) is { } root)
            Switch(root, on: true);
    }

    /// <summary>Plays these movements and no others. Those already playing go on.</summary>
    public void SetWeaponAnims(ReadOnlySpan<WeaponAnimTypeID> ids)
    {
        foreach (var (type, root) in weaponAnimRoots)
            Switch(root, ids.Contains(type));
    }

    public void ClearWeaponAnims() => SetWeaponAnims([]);

    /// <summary>Moves the parts to match the arms' present state.</summary>
    public void SynchroniseWeaponAnims(Animator? anim, in AnimatorStateRecord animInfo) =>
        SynchroniseWeaponAnims(animInfo.NormalisedTime * animInfo.Length * (anim?.speed ?? 1));

    /// <summary>
    /// Takes seconds, not a fraction. Arms halfway through a 2-second state at speed 1 give 0.5 * 2
    /// * 1 = 1, and the parts are set to about 1.017.
    /// </summary>
    public void SynchroniseWeaponAnims(float time)
    {
        foreach (var root in weaponAnimRoots.Values)
        {
            if (root.SceneObject.Active)
                root.SetAnimTime(time + PartsLead);
        }
    }

    public void InstantiateScopeOverlay()
    {
        // An overlay that is still alive is kept, so repeated calls don't pile up copies.
        if (!scopeOverlayInstance.Alive() && weaponStats?.scopeOverlayPrefab is { Length: > 0 } path)
            scopeOverlayInstance = WeaponManager.LoadedTemplate(path)?.Copy();
        ShowScopeOverlay(false);
    }

    public void ShowScopeOverlay(bool enable)
    {
        // Its camera may be off, as during the bullet's film, and mustn't come back with it.
        if (!scopeOverlayInstance.Alive() || scopeOverlayInstance.Active == enable)
            return;
        // Attached again at each change, since the camera may not have existed the last time.
        if (CameraManager.Instance.GetCamera(CameraManager.cameraMainGameWeapon) is { } camera)
            Helper.SetParentLocal(scopeOverlayInstance, camera.Transform);
        scopeOverlayInstance.Active = enable;
    }

    public void SetRender(bool canRender)
    {
        // Inactive parts are included, or one that is switched on later would appear with the
        // wrong visibility.
        foreach (var renderer in SceneObject.GetAllBelow<Renderer>(includeInactive: true))
            renderer.Enabled = canRender;
        foreach (var light in SceneObject.GetAllBelow<Light>(includeInactive: true))
        {
            // A light needs both a visible weapon and a torchlit mission, so hiding the weapon
            // also puts out its torch.
            light.Enabled = canRender && TorchEnabled();
            // The angle comes from the statistics if it is above 0, otherwise it is 30, and buffs
            // then modify it.
            if (light is { Enabled: true, Type: LightType.Spot })
                light.SpotAngle = BuffManager.Instance.ModifyStat(
                    weaponStats is { torch: > 0 and var angle } ? angle : TorchAngle,
                    BuffManager.SpotlightAngleHash
                );
        }
    }

    /// <summary>Whether the mission is played by torchlight. Looked up once.</summary>
    public bool TorchEnabled() => torchEnabled ??= MissionManager.SessionMission?.MissionVars?.Var("enableTorch") == 1;

    /// <summary>
    /// A bolt-action rifle gets boltAnims, and a rifle in another firing mode gets chargeAnims.
    /// Types not named here are left with their magazine movements.
    /// </summary>
    static WeaponAnimTypeID[] MechanismAnims(WeaponStats stats) =>
        stats.weaponType switch
        {
            WeaponStats.WeaponType.Pistol => pistolAnims,
            WeaponStats.WeaponType.Shotgun => slideAnims,
            WeaponStats.WeaponType.Rifle or WeaponStats.WeaponType.Assault or WeaponStats.WeaponType.Automatic =>
                stats.firingMode == WeaponStats.FiringMode.Bolt ? boltAnims : chargeAnims,
            _ => [],
        };

    static void Switch(WeaponAnimRoot root, bool on)
    {
        // Leaving early keeps a movement that is already playing from jumping back to its start.
        if (root.SceneObject.Active == on)
            return;
        root.SceneObject.Active = on;
        root.SetAnimTime(0);
    }
}
