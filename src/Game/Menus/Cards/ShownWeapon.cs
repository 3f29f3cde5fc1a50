/// <summary>The model of a weapon that a card or a dialog shows, with what it was made from.</summary>
sealed class ShownWeapon
{
    const float UsualDistance = 1.6f; // metres, for a model that doesn't say from where it is seen

    AssetBlob? blob;
    int loads; // a model that arrives for an earlier one is not wanted any more

    public SceneObject? Model { get; private set; }

    /// <summary>Moves a model so that its middle lies on its parent, and says from where it is best seen.</summary>
    public static (Vector3 Pivot, float Distance, Quaternion Direction) Centre(SceneObject model)
    {
        var own = model.Transform;
        own.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        own.LocalScale = Vector3.One;
        var pivot = own.Position;
        own.Position -= (own.FindBelow("locator_Pivot_body")?.Position ?? pivot) - pivot;
        return Helper.FindInChildren<WeaponViewLocator>(model, "Camera_body")?.Transform is { } eye
            ? (pivot, Vector3.Distance(eye.Position, pivot), eye.Rotation)
            : (pivot, UsualDistance, Rotation.About(Vector3.UnitY, -90));
    }

    /// <summary>Takes the place of the one before. Input is blocked until it is there.</summary>
    public void Load(string baseID, Action<SceneObject> show)
    {
        Release();
        if (MenuController.Current is not { } menus)
            return;
        var load = loads;
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        menus.StartCoroutine(WeaponManager.Instance.LoadAndCreateWeaponsAsync([baseID], Arrived));

        void Arrived(AssetBlob assets, List<SceneObject> models)
        {
            UIHelper.DismissServerWaitDialog();
            if (load != loads)
            {
                Destroy(assets, models.FirstOrDefault());
                return;
            }
            (blob, Model) = (assets, models.FirstOrDefault());
            if (Model != null)
                show(Model);
        }
    }

    public void Release()
    {
        loads++;
        Destroy(blob, Model);
        (blob, Model) = (null, null);
    }

    static void Destroy(AssetBlob? assets, SceneObject? model)
    {
        if (model.Alive())
        {
            model.Active = false;
            model.Destroy();
        }
        assets?.Unload();
    }
}
