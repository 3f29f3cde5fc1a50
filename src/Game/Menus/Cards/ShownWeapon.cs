/// <summary>The model of a weapon that a card or a dialog shows, with what it was made from.</summary>
sealed class ShownWeapon
{
    const float UsualDistance = 1.6f; // metres, for a model without a camera marker

    AssetBlob? blob;
    int loads; // a model that arrives for an earlier load is dropped

    public SceneObject? Model { get; private set; }

    /// <summary>Puts a model's middle on its parent's origin, with its best side towards a camera that looks along z.</summary>
    /// <param name="roll">Degrees by which its muzzle is raised.</param>
    /// <returns>The best distance to see it from.</returns>
    public static float Present(SceneObject model, float roll)
    {
        var own = model.Transform;
        var parent = own.Parent;
        own.SetParent(null, keepWorldPose: false);
        own.SetPose(Vector3.Zero, Quaternion.Identity);
        var pivot = own.FindBelow("locator_Pivot_body")?.Position ?? Vector3.Zero;
        var eye = Helper.FindInChildren<WeaponViewLocator>(model, "Camera_body")?.Transform;
        var distance = eye == null ? UsualDistance : Vector3.Distance(eye.Position, pivot);
        var turn = Rotation.About(Vector3.UnitZ, -roll) * Quaternion.Conjugate(eye?.Rotation ?? Quaternion.Identity);
        own.SetParent(parent, keepWorldPose: false);
        own.SetLocalPose(-Vector3.Transform(pivot, turn), turn);
        return distance;
    }

    /// <summary>Replaces the previous model. Input is blocked until the new one is there.</summary>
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
