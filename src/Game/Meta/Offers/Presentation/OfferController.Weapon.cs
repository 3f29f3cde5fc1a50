// The weapon in the layout's window, which rocks by itself and can be spun.
public partial class OfferController
{
    const float DegreesPerUnitDragged = 360f / 1000;
    const float SpinKeptPerSecond = 0.0018f; // nine tenths per frame, at sixty frames a second
    const float RockingPace = 90; // degrees of phase a second
    const float RockingSpeed = 14.4f; // degrees a second, at most
    const float UsualDistance = 1.6f; // metres, for a model without a camera marker

    readonly Dictionary<string, WeaponAsset?> assets = []; // null while loading
    string? wantedWeapon;
    SceneObject? weaponModel;
    SceneObject? weaponEffect;
    UIControl? dragControl;
    float? draggedTo; // null while the weapon isn't held
    float dragInertia; // degrees a second
    float rockAngle;

    /// <summary>Loads each weapon once, and shows the one that was asked for last.</summary>
    protected void ShowWeapon(string baseID)
    {
        wantedWeapon = baseID;
        if (assets.TryAdd(baseID, null))
            MenuController.Current?.StartCoroutine(
                WeaponManager.Instance.LoadAndCreateWeaponsAsync(
                    [baseID],
                    (blob, models) => Keep(baseID, new(blob, models.FirstOrDefault()))
                )
            );
        else if (assets[baseID] is { } loaded)
            InstanceAssetAtPositioner(loaded);
    }

    /// <summary>Gives a model a parent that turns about the point its marker looks at, at the same distance.</summary>
    static SceneObject Mount(SceneObject model, Transform eye)
    {
        Centre(model.Transform);
        var marker = model.Transform.FindBelow("Camera_reward") ?? model.Transform.FindBelow("Camera_body");
        var from = marker?.Position ?? Vector3.UnitX * UsualDistance;
        var facing = marker?.Rotation ?? Rotation.About(Vector3.UnitY, -90);
        var sight = Vector3.Transform(Vector3.UnitZ, facing);
        var middle = from.X * sight.X < 0 ? from - sight * (from.X / sight.X) : Vector3.Zero;

        var mount = new SceneObject(model.Name);
        mount.Transform.SetParent(eye, keepWorldPose: false);
        mount.Transform.SetLocalPose(Vector3.UnitZ * MathF.Abs(from.X), Quaternion.Conjugate(facing));
        model.Transform.SetParent(mount.Transform, keepWorldPose: false);
        model.Transform.LocalPosition = -middle;
        model.Active = true;
        Helper.SetLayer(mount, MenuLayers.Weapon, recursive: true);
        return mount;
    }

    void Keep(string baseID, WeaponAsset asset)
    {
        asset.weapon?.Active = false;
        if (!this.Alive())
        {
            asset.Release();
            return;
        }
        assets[baseID] = asset;
        if (wantedWeapon == baseID)
            InstanceAssetAtPositioner(asset);
    }

    void InstanceAssetAtPositioner(WeaponAsset asset)
    {
        if (!asset.weapon.Alive() || positionerWeapon == null)
            return;
        weaponModel?.Destroy();
        weaponEffect?.Destroy();
        weaponModel = Mount(asset.weapon.Copy(), positionerWeapon.Transform);
        var templates = MenuController.uiPrefabs;
        weaponEffect = Effect(
            type == ControllerType.Offer ? templates?.prefabWeaponOfferEffectStory : templates?.prefabWeaponOfferEffect,
            positionerWeapon
        );
    }

    void ReleaseWeapons()
    {
        foreach (var asset in assets.Values)
            asset?.Release();
        assets.Clear();
    }

    void OnClick(Vector2 position) => (draggedTo, dragInertia) = (position.X, 0);

    void OnRelease(Vector2 position) => draggedTo = null;

    void OnDrag(Vector2 position)
    {
        if (draggedTo is not { } before || !weaponModel.Alive())
            return;
        var angle = (position.X - before) / UIManager.DefinitionScalar * DegreesPerUnitDragged;
        draggedTo = position.X;
        if (Time.UnscaledDelta > 0)
            dragInertia = Blend.Linear(dragInertia, angle / Time.UnscaledDelta, 0.5f);
        weaponModel.Transform.Rotate(Vector3.UnitY, -angle);
    }

    void TurnWeapon()
    {
        if (!weaponModel.Alive() || draggedTo != null)
            return;
        var seconds = Time.UnscaledDelta;
        dragInertia *= MathF.Pow(SpinKeptPerSecond, seconds);
        rockAngle += seconds * RockingPace;
        var speed = MathF.Sin(float.DegreesToRadians(rockAngle)) * RockingSpeed - dragInertia;
        weaponModel.Transform.Rotate(Vector3.UnitY, speed * seconds);
    }

    /// <param name="weapon">Switched off; what is shown is a copy of it.</param>
    sealed record WeaponAsset(AssetBlob blob, SceneObject? weapon)
    {
        public void Release()
        {
            weapon?.Destroy();
            blob.Unload();
        }
    }
}
