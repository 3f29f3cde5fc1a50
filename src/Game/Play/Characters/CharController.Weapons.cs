public partial class CharController
{
    const float DroppedWeaponMass = 0.05f;
    const float DroppedWeaponLever = 0.25f; // metres off its centre at which it may be pushed, so that it tumbles
    static readonly Vector3 DroppedWeaponSize = new(0.05f, 0.1f, 0.9f);

    List<WeaponController>? weapons;
    /// <summary>
    /// An index into the list, not a reference. It can outlive the weapon or the list, so reads go
    /// through GetWeaponByIndex.
    /// </summary>
    int selectedWeapon;
    int previousWeapon = -1;

    public List<WeaponController>? Weapons() => weapons;

    public int GetWeaponCount() => weapons?.Count ?? 0;

    /// <summary>
    /// Null for a missing list, an index outside it or a destroyed weapon, so callers need only one
    /// check. An index of -1, as previousWeapon has at first, is therefore harmless.
    /// </summary>
    public WeaponController? GetWeaponByIndex(int index) =>
        index >= 0 && index < GetWeaponCount() && weapons![index].Alive() ? weapons[index] : null;

    public WeaponController? GetWeapon() => GetWeaponByIndex(selectedWeapon);

    public WeaponController? GetCurrentWeapon() => GetWeapon();

    public int GetSelectedWeapon() => selectedWeapon;

    public int GetPreviousWeapon() => previousWeapon;

    public string? GetPreviousWeaponID() => GetWeaponByIndex(previousWeapon)?.GetBaseID();

    /// <summary>-1 if the character doesn't carry the weapon.</summary>
    public int GetWeaponBaseIDToIndex(string baseID) =>
        weapons?.FindIndex(weapon => weapon.GetBaseID() == baseID) ?? -1;

    public int WeaponClipAmmo() => GetWeapon()?.GetCurrentClipAmmo() ?? 0;

    public WeaponController? AddWeapon(SceneObject? weaponObject)
    {
        if (!weaponObject.Alive())
            return null;
        weapons ??= [];
        if (weaponObject.Get<WeaponController>() is not { } weapon)
            return null;
        // The position in the list is the weapon's index for selection, so the order of adding
        // matters. The weapon stays hidden until ActivateCurrentWeapon or ShowCurrentWeapon shows
        // the selected one.
        weapons.Add(weapon);
        AttachWeaponToPropBone(weapon.Transform, weapon.rightHandLocator, GetWeaponParentBoneName(weapon));
        weapon.SetRender(false);
        if (GetAIBrain() is { } brain)
            weapon.SetOwnerType(brain.GetWeaponOwnerType());
        return weapon;
    }

    public virtual string GetWeaponParentBoneName(WeaponController weapon) => "R_Hand_Prop";

    public void AttachWeaponToPropBone(Transform? weapon, Transform? locator, string boneName)
    {
        // If the bone isn't found, the null parent makes the weapon hang on the character itself.
        SetWeaponParent(weapon, locator, SearchHierarchyForBone(Transform, boneName));
        weapon?.SceneObject.Active = true;
    }

    /// <param name="locator">The weapon's grip, which is placed on the parent's origin.</param>
    /// <param name="parent">Null for the character itself.</param>
    public void SetWeaponParent(Transform? weapon, Transform? locator, Transform? parent)
    {
        if (!weapon.Alive())
            return;
        weapon.SetParent(parent ?? Transform, keepWorldPose: false);
        // Shifting the weapon by the opposite of its grip's position puts the grip on the parent's
        // origin. A grip at (0, 0.1, -0.2) places the weapon at (0, -0.1, 0.2). This relies on the
        // identity rotation and on the scale of one set below.
        weapon.SetLocalPose(locator.Alive() ? -locator.LocalPosition : Vector3.Zero, Quaternion.Identity);
        weapon.LocalScale = Vector3.One;
    }

    public void ReparentWeapon(Transform? parent, Transform? locator = null) =>
        SetWeaponParent(GetWeapon()?.Transform, locator, parent);

    public void SetCurrentWeapon(int index) => SetSelectedWeapon(index);

    /// <summary>Only changes the selection; nothing is shown or hidden.</summary>
    public void SetSelectedWeapon(int index)
    {
        // The right side is read before either field changes, so the old selection becomes the
        // previous one. Going from 0 to 2 leaves 0 as previous; selecting the same index again
        // makes both equal.
        if (weapons != null && index <= weapons.Count)
            (previousWeapon, selectedWeapon) = (selectedWeapon, index);
    }

    /// <param name="forced">Whether to switch even if the weapon is already in hand.</param>
    /// <param name="newWeaponAnim">The state in which the player's arms start with the weapon; 0 to draw it.</param>
    public void WeaponSwitch(int weaponIndex, bool canShow, bool forced, int newWeaponAnim)
    {
        if (weaponIndex < 0 || weaponIndex >= GetWeaponCount() || (weaponIndex == selectedWeapon && !forced))
            return;
        // Hiding acts on whatever is selected, so it must precede the change, or the old weapon
        // would stay visible beside the new one.
        ShowCurrentWeapon(false);
        SetSelectedWeapon(weaponIndex);
        ActivateCurrentWeapon(canChangeAnim: true, newWeaponAnim);
        // ActivateCurrentWeapon has just shown the weapon, so this call must come last for a false
        // canShow to count.
        ShowCurrentWeapon(canShow);
    }

    public void WeaponCycle()
    {
        // Wraps round at the end: with three weapons, 2 leads to (2 + 1) % 3 = 0. With a single
        // weapon nothing happens.
        if (GetWeaponCount() > 1)
            WeaponSwitch((selectedWeapon + 1) % GetWeaponCount(), canShow: true, forced: false, newWeaponAnim: 0);
    }

    public virtual void ActivateCurrentWeapon(bool canChangeAnim, int newAnimID)
    {
        // Applies the brain's animation set anew after a switch. PostSpawn passes false and so
        // only shows the weapon. The animation id has no effect in this version; it is there for
        // overrides.
        if (canChangeAnim && GetAIBrain() is { } brain)
            brain.SetAnimController(brain.animSetString);
        ShowCurrentWeapon(true);
    }

    public void ShowCurrentWeapon(bool show) => GetWeapon()?.SetRender(show);

    public void SetWeaponRenderState(bool weaponShow) => ShowCurrentWeapon(weaponShow);

    public void SetCanWeaponSwitch(bool canSwitch) => SetWeaponSwitchEnabled(canSwitch);

    public virtual void SetWeaponSwitchEnabled(bool enabled) { }

    /// <summary>Lets the weapons of character and replica save a deciding shot's flash for the bullet camera.</summary>
    public void SetWeaponDeferKillShotMuzzleFlash(bool defer)
    {
        SetWeaponDeferKillShotMuzzleFlash(GetAIBrain(), defer);
        SetWeaponDeferKillShotMuzzleFlash(ReplicaBrain(), defer);
    }

    public static void SetWeaponDeferKillShotMuzzleFlash(AIBrain? brain, bool defer)
    {
        // A missing brain, carrier or weapon list ends in an empty loop, so a character without a
        // replica needs no check.
        foreach (var weapon in brain?.WeaponCarrier()?.Weapons() ?? [])
            weapon.SetDeferKillShotMuzzleFlash(defer);
    }

    void IWeaponCarrier.DestroyWeapons()
    {
        foreach (var weapon in weapons ?? [])
        {
            if (weapon.Alive())
                ObjectPoolManager.Instance.Destroy(weapon.SceneObject);
        }
        // This version empties the list but keeps it, so whoever holds it from Weapons() sees it
        // empty. The public DestroyWeapons also lets go of the list.
        weapons?.Clear();
    }

    public void DestroyWeapons()
    {
        ((IWeaponCarrier)this).DestroyWeapons();
        weapons = null;
    }

    /// <summary>Drops all weapons. From then on they belong to the level.</summary>
    public void DropWeapons(Vector3 vImpulse)
    {
        ShowCurrentWeapon(true); // the player's weapon is hidden while he looks through its scope
        foreach (var weapon in weapons ?? [])
        {
            if (weapon.Alive())
                Drop(weapon, vImpulse);
        }
        // Once forgotten here, the dropped weapons are out of reach of a later DestroyWeapons,
        // such as the one that runs when the body is removed.
        weapons?.Clear();
    }

    static void Drop(WeaponController weapon, Vector3 impulse)
    {
        var loose = weapon.SceneObject;
        weapon.StopFiring();
        weapon.ShowScopeOverlay(false);
        Ulvar.SceneManager.AddToPartition(loose, PartitionID.Spawned);
        var body = loose.GetOrAdd<RigidBody>();
        // A weapon with a box of its own keeps it. The substitute is long and thin, with its 0.9
        // along the weapon's forward axis.
        if (loose.Get<BoxCollider>() == null)
            loose.Add<BoxCollider>().Size = DroppedWeaponSize;
        loose.Layer = 0;
        // The offset lies in the plane of the weapon's forward and right axes, at most about 0.35
        // metres from the centre when both draws reach 0.25.
        var lever =
            loose.Transform.Forward * GlobalRandom.Range(-DroppedWeaponLever, DroppedWeaponLever)
            + loose.Transform.Right * GlobalRandom.Range(-DroppedWeaponLever, DroppedWeaponLever);
        // The mass must be set before the push, because an impulse is divided by it: at 0.05, an
        // impulse of 0.1 gives a speed of 2.
        body.Mass = DroppedWeaponMass;
        body.AddForceAt(impulse, body.WorldCentreOfMass + lever, ForceMode.Impulse);
    }
}
