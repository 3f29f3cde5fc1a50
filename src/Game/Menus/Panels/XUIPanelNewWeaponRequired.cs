/// <summary>One weapon that the player could buy: its name, its benefits and its model.</summary>
public sealed class XUIPanelNewWeaponRequired : ScriptComponent
{
    const float FieldOfView = 19;

    public UIBorder? uiBorderZone;
    public UITextBlock? uiTextBlockZone;
    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockType;
    public UIElement? uiElementBenefit1;
    public UITextBlock? uiTextBlockBenefit1;
    public UIElement? uiElementBenefit2;
    public UITextBlock? uiTextBlockBenefit2;
    public SceneObject? goPremiumHighlight;
    public Transform? tfPositioner; // the model stands here
    public Camera? uiViewportCamera;
    public float offsetUp; // of the camera, as a share of its distance

    /// <summary>
    /// OnFrame divides by this, so the scale given to Populate must not be 0.
    /// </summary>
    float normalisedScale = 1;
    AssetBlob? weaponBlob;
    SceneObject? cardWeapon;
    int loads; // a model that arrives for an earlier load is dropped

    /// <summary>
    /// The button is searched for until it is found and then kept, so later reads cost nothing.
    /// </summary>
    public XUIButtonHelper? ViewButton => field ??= SceneObject.GetBelow<XUIButtonHelper>(includeInactive: true);

    /// <param name="scale">The panel's width against the widest one's: a narrower panel looks from further away.</param>
    public void Populate(string weaponID, float scale, Action<UIControl> onClickView)
    {
        normalisedScale = scale;
        var definition = CardDefinitionManager.Instance.CardDefinition<WeaponCardDefinition>(weaponID);
        var premium = definition?.GetIsPremiumWeapon() == true;
        goPremiumHighlight?.Active = premium;
        uiBorderZone?.AtlasSprite = premium ? "Block_Yellow" : "Block_Grey";
        uiTextBlockZone?.FontColour = premium ? UIPalette.cBk : UIPalette.cW;
        uiTextBlockZone?.Text = WeaponManager.Instance.GetResolvedWeaponRegionText(weaponID);
        uiTextBlockTitle?.Text = WeaponManager.Instance.GetResolvedWeaponNameText(weaponID);
        uiTextBlockType?.Text = WeaponManager.Instance.GetResolvedWeaponTypeText(weaponID);
        // A weapon that is not premium passes null to both rows, which takes them away even if its
        // definition lists specialties.
        var benefits = premium ? definition?.specialties : null;
        ShowBenefit(uiElementBenefit1, uiTextBlockBenefit1, benefits?.ElementAtOrDefault(0));
        ShowBenefit(uiElementBenefit2, uiTextBlockBenefit2, benefits?.ElementAtOrDefault(1));
        ViewButton?.SetEventHandler(onClickView);
        // Runs even when there is no definition, so the model of the weapon shown before does not
        // stay under the new name.
        CleanUp();
        if (definition != null)
            LoadModel(weaponID, premium);
    }

    public void CleanUp()
    {
        // A load still under way holds the old number, so its callback will release what it brings
        // instead of showing it.
        loads++;
        Release(weaponBlob, cardWeapon);
        (weaponBlob, cardWeapon) = (null, null);
    }

    protected override void OnWake() => MenuMode_Helpers.WakeTemplateLinks(SceneObject);

    protected override void OnFrame()
    {
        // The model comes some time after Populate, and until then the camera is left as it is.
        if (!cardWeapon.Alive() || uiViewportCamera == null || tfPositioner == null)
            return;
        var locator = Helper.FindInChildren<WeaponViewLocator>(cardWeapon, "Camera_body")?.Transform;
        var direction = locator?.Rotation ?? Quaternion.Identity;
        var pivot = (cardWeapon.Transform.FindBelow("locator_Pivot_body") ?? cardWeapon.Transform).Position;
        // Without a locator the distance is measured from a point one unit to the side of the
        // positioner, so it is 1 for a pivot that lies on the positioner.
        var distance = Vector3.Distance(locator?.Position ?? tfPositioner.Position - Vector3.UnitX, pivot);
        // With a distance of 2, an offsetUp of 0.1 and a scale of 0.5 this gives (0, 0.4, -4): the
        // camera stands 4 behind the pivot and 0.4 above it, as seen along its own direction.
        var away = new Vector3(0, offsetUp, -1) * distance / normalisedScale;
        uiViewportCamera.FieldOfView = FieldOfView;
        uiViewportCamera.Transform.SetPose(pivot + Vector3.Transform(away, direction), direction);
    }

    static void ShowBenefit(UIElement? row, UITextBlock? text, string? speciality)
    {
        row.SetPresent(!string.IsNullOrEmpty(speciality));
        if (!string.IsNullOrEmpty(speciality))
            text?.Text = TextManager.Msg($"TX_WEAPON_Statistic_{speciality}");
    }

    static void Release(AssetBlob? blob, SceneObject? model)
    {
        // The model goes before the blob it was made from, so nothing on screen still uses the
        // assets when they are unloaded.
        if (model.Alive())
            model.Destroy();
        blob?.Unload();
    }

    void LoadModel(string baseID, bool sways)
    {
        // A copy for the callback to compare. If Populate runs twice, the first load holds 1 while
        // the field has reached 2, so its model is dropped.
        var load = loads;
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        MenuController.Current?.StartCoroutine(
            WeaponManager.Instance.LoadAndCreateWeaponsAsync(
                [baseID],
                (blob, models) =>
                {
                    // Comes before the check, since a load that is dropped has opened the dialog
                    // too.
                    UIHelper.DismissServerWaitDialog();
                    if (this.Alive() && load == loads)
                        Show(blob, models.FirstOrDefault(), sways);
                    else
                        Release(blob, models.FirstOrDefault());
                }
            )
        );
    }

    void Show(AssetBlob blob, SceneObject? model, bool sways)
    {
        (weaponBlob, cardWeapon) = (blob, model);
        // The blob has been stored by now, so CleanUp unloads it even if no model came with it.
        if (model == null)
            return;
        Helper.SetLayer(model, MenuLayers.Weapon, recursive: true);

        model.Transform.SetParent(tfPositioner, keepWorldPose: false);
        model.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity); // at its real size: from far away it would lie in the fog
        model.GetOrAdd<CardMotionSway>().Enabled = sways;
    }
}
