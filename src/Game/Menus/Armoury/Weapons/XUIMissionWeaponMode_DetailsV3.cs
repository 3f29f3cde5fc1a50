/// <summary>One weapon on the wall. Its model has its own stage, and is loaded only near the middle.</summary>
public sealed class XUIMissionWeaponMode_DetailsV3 : WeaponSheet
{
    const float DegreesAUnit = 0.1f; // that the model turns as the panel leaves the middle

    public XUIButtonHelper xuiButtonFull = null!;
    public XUIPanelArmoryStat[] statMarkers = [];
    public UIImage uiImageProgress = null!;
    public Transform stage = null!; // holds the next two
    public Transform spawnTransform = null!;
    public Transform cameraTransform = null!;

    AssetBlob? weaponBlob;
    SceneObject? cardWeapon;

    public bool WeaponLoading { get; private set; }
    public bool WeaponLoaded { get; private set; }

    /// <summary>From the middle of the wall, in reference units; negative to the right of it.</summary>
    public float DistanceToCenter
    {
        get;
        set
        {
            field = value;
            spawnTransform.LocalEulerAngles = new Vector3(0, value * DegreesAUnit, 0);
        }
    }

    protected override SceneObject? Model => cardWeapon;

    public override void SetOwner(MenuMode_Armory owner)
    {
        base.SetOwner(owner);
        xuiButtonFull.OnClick(() => owner.OnClickWeaponPanel(Weapon, partType: null));
        foreach (var stat in statMarkers)
            stat.buttonRectAction.OnClick(() => owner.OnClickWeaponPanel(Weapon, stat.PartType));
    }

    public void LoadAndShowWeapon()
    {
        WeaponLoading = true;
        MenuController.Instance!.StartCoroutine(
            WeaponManager.Instance.LoadAndCreateWeaponsAsync([Weapon.friendlyID], OnModelLoaded)
        );
    }

    public void DestroyLoadedWeapon()
    {
        if (cardWeapon.Alive())
            cardWeapon.Destroy();
        weaponBlob?.Unload();
        (cardWeapon, weaponBlob, WeaponLoaded) = (null, null, false);
    }

    protected override void ShowOwned(HitInfo shot)
    {
        foreach (var stat in statMarkers)
            stat.GetUI().SetPresent(stat.Populate(Weapon, Owner.Demands, shot));
        uiImageProgress.FillAmount = Weapon.BaseParts().Select(ShareGained).DefaultIfEmpty().Average();
    }

    protected override void OnDestroyed()
    {
        DestroyLoadedWeapon();
        if (stage.Alive())
            stage.SceneObject.Destroy();
    }

    /// <summary>How far a part's statistic has come from its first value to its best.</summary>
    float ShareGained(WeaponPartCardDefinition part)
    {
        var stat = part.GetStatID();
        var (first, best) = (part.GetStat(stat), part.Top().GetStat(stat));
        return best == first
            ? 0
            : (WeaponManager.Instance.GetWeaponStat(Weapon.friendlyID, stat) - first) / (best - first);
    }

    void OnModelLoaded(AssetBlob assets, List<SceneObject> models)
    {
        (weaponBlob, cardWeapon) = (assets, models[0]);
        (WeaponLoading, WeaponLoaded) = (false, true);
        if (this.Alive() && stage.Alive())
            PutOnStage(cardWeapon.Transform);
        else
            DestroyLoadedWeapon();
    }

    /// <summary>The model turns about its middle, and looks as it does in the gun room.</summary>
    void PutOnStage(Transform model)
    {
        Helper.SetLayer(model.SceneObject, MenuLayers.WeaponWall, recursive: true);
        var middle = model.PointToLocal((model.FindBelow("locator_Pivot_body") ?? model).Position);
        if (model.FindBelow("Camera_body") is { } view)
            cameraTransform.SetLocalPose(model.PointToLocal(view.Position) - middle, view.Rotation);
        model.SetParent(spawnTransform, keepWorldPose: false);
        model.SetLocalPose(-middle, Quaternion.Identity);
    }
}
