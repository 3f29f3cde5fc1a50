/*
 * Loads the chest that an offer names, sets it below a parent with its effect, and gives it back
 * later. LoadChestModel runs the LoadChest coroutine, which notes in chestModelType and chestFX
 * what DestroyChestModel has to give back when the controller is destroyed. ShowChestPlace shows
 * or hides the layout's place for a chest while an offer is being populated. StandApart has
 * nothing to do with chests: it moves the cameras of a store panel by an offset that the
 * controllers share.
 */
using System.Collections;
using Ulvar;

// The chest in the layout's window.
public partial class OfferController
{
    /// <summary>
    /// StandApart flips the sign after each use, so successive panels get 1000, -1000, 1000. Taking
    /// the absolute value when the engine ends lets the next run begin above again.
    /// </summary>
    static float viewportOffset = 1000;

    string? chestModelType;
    SceneObject? chestFX;

    static OfferController() => Engine.Ended += static () => viewportOffset = MathF.Abs(viewportOffset);

    string ChestRange => type == ControllerType.Fullscreen ? "FullScreen" : "Idle";

    /// <summary>Promises <paramref name="go"/> once the chest stands below the parent, or is found missing.</summary>
    public static Promise<SceneObject> LoadChestModel(
        SceneObject go,
        OfferController controller,
        string chestType,
        SceneObject parent,
        int layer
    ) => After(controller.LoadChest(chestType, parent, layer), go);

    /// <summary>Gives back what the chest was made from; the model itself goes with the layout.</summary>
    public void DestroyChestModel()
    {
        if (chestModelType != null && GameAssetManager.ValidInstance())
            GameAssetManager.Instance.ReleaseChest(chestModelType);
        chestFX?.Destroy();
        (chestModelType, chestFX) = (null, null);
    }

    static void Centre(Transform place)
    {
        place.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        place.LocalScale = Vector3.One;
    }

    static SceneObject? Effect(SceneObject? template, SceneObject parent)
    {
        var effect = template?.Copy(parent.Transform);
        if (effect != null)
            Helper.SetLayer(effect, MenuLayers.Weapon, recursive: true);
        return effect;
    }

    IEnumerator LoadChest(string chestType, SceneObject parent, int layer)
    {
        // The type is noted before the load ends, so that DestroyChestModel can also release a
        // chest that is still loading.
        var loading = GameAssetManager.Instance.LoadAndInstantiateChest(chestModelType = chestType, parent, layer);
        yield return loading;
        // The controller may have been destroyed while the load ran.
        if (!this.Alive() || loading.Param() is not { } chest)
            yield break;
        Centre(chest.Transform);
        if (
            type == ControllerType.Offer
            || (chestFX = Effect(MenuController.uiPrefabs?.prefabOfferChest, parent)) == null
        )
            yield break;
        Centre(chestFX.Transform);
        // Children of the effect are named after the kinds of chest, and only the one that matches
        // chestType stays on.
        foreach (var kind in Enum.GetNames<ModalDialog_CardReward.ChestType>())
            Helper.FindInChildren(chestFX, kind)?.Active = kind == chestType;
        chestFX.Get<TimelineController>()?.PlayRange(ChestRange);
    }

    void ShowChestPlace(ItemData offer)
    {
        positionerChest?.Active = offer.ChestType() != null;
        if (offer.ChestType() != null && type != ControllerType.Offer)
            positionerChest?.GetBelow<TimelineController>(includeInactive: true)?.PlayRange(ChestRange);
    }

    /// <summary>Puts neighbouring cameras alternately above and below, so that none sees the other's goods.</summary>
    void StandApart()
    {
        if (viewport == null)
            return;
        foreach (var camera in viewport.SceneObject.GetAllBelow<Camera>(includeInactive: true))
            camera.Transform.LocalPosition = camera.Transform.LocalPosition with { Y = viewportOffset };
        viewportOffset = -viewportOffset;
    }
}
