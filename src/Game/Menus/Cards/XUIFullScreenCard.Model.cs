using System.Collections;

// The model in the card's window. Only the one that was asked for last is shown; earlier ones are released as they
// arrive.
public sealed partial class XUIFullScreenCard
{
    const float CharacterDistance = 1.3f; // metres from a piece of gear that has no camera position of its own
    const float WeaponRoll = 42; // degrees; a long weapon lies across the window
    const float WeaponRoom = 1.15f; // the window is narrower than those that weapons give their distance for

    readonly XUIObjectLoader objectLoader = new();
    readonly ShownWeapon weapon = new();
    SceneObject? goModel;
    Action? releaseSkin;
    Vector3? cameraRest;
    int loads;

    public enum ModelType
    {
        Default,
        Gear,
        Weapon,
    }

    /// <summary>Makes the model, whichever kind it is, hardly nod any more.</summary>
    public void SwayForLoadout()
    {
        foreach (var place in (SceneObject?[])[goCardContentGeneric, goCardContentCharacter, goCardContentWeapon])
            place?.Get<CardMotionSway>()?.SetForLoadout();
    }

    public void Load3DModel(string cardModel, ModelType modelType)
    {
        CleanUp();
        if (cardModel == "")
            return;
        if (modelType == ModelType.Weapon)
            weapon.Load(cardModel, ShowWeapon);
        else if (modelType == ModelType.Gear)
            MenuController.Current?.StartCoroutine(LoadSkin_Async(cardModel));
        else
            objectLoader.LoadFromPath($"{cardModel}.prefab", ShowGeneric);
    }

    /// <summary>Releases the model and what it was made from; the texts stay.</summary>
    public void CleanUp()
    {
        loads++;
        if (goModel.Alive())
        {
            goModel.Active = false;
            goModel.Destroy();
        }
        weapon.Release();
        objectLoader.CleanUp();
        releaseSkin?.Invoke();
        (goModel, releaseSkin) = (null, null);
    }

    IEnumerator LoadSkin_Async(string cardModel)
    {
        var (assets, load) = (GameAssetManager.Instance, loads);
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        var context = assets.GetFreeContextID("gearCard");
        yield return assets.LoadFactoryAssets("cardloader", context, [cardModel]);
        UIHelper.DismissServerWaitDialog();
        var factory = assets.GetAssetFactory(cardModel, context);
        if (!this.Alive() || load != loads)
        {
            Release();
            yield break;
        }
        releaseSkin = Release;
        if (factory?.Instantiate()?.GameObject is { } skin)
            ShowSkin(skin);

        void Release()
        {
            if (!assets.Alive())
                return;
            factory?.Unload();
            assets.FreeGearCardID(context);
        }
    }

    void ShowGeneric(AssetRef asset)
    {
        if (asset.GetAsset<SceneObject>() is not { } template)
            return;
        Put(goModel = template.Copy(), goCardContentGeneric);
        MenuMode_Helpers.WakeTemplateLinks(goModel);
    }

    void ShowSkin(SceneObject skin)
    {
        Put(goModel = skin, goCardContentCharacter);
        var marker = skin.GetAllBelow<SkeletonMarker>(includeInactive: true)
            .Find(static marker => marker.type == SkeletonMarker.MarkerType.Prefab);
        if (marker == null || goCardContentCharacter?.Transform is not { } place)
            return;
        // Relative to the place at rest, however far it has swayed.
        uiViewport3DCamera?.Transform.LocalPosition = marker.cameraPosition is { } eye
            ? place.PointToLocal(eye.Position)
            : place.PointToLocal(marker.Transform.Position) - Vector3.UnitZ * CharacterDistance;
    }

    void ShowWeapon(SceneObject model)
    {
        Put(model, goCardContentWeapon);
        uiViewport3DCamera?.Transform.LocalPosition =
            -Vector3.UnitZ * ShownWeapon.Present(model, WeaponRoll) * WeaponRoom;
    }

    void Put(SceneObject model, SceneObject? place)
    {
        place?.Transform.LocalRotation = Quaternion.Identity; // the camera is placed for it at rest
        stage?.Put(model, place);
        if (uiViewport3DCamera?.Transform is { } eye)
            eye.LocalPosition = cameraRest ??= eye.LocalPosition;
    }
}
