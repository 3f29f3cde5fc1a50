using System.Collections;
using Ulvar;

// Builds the presentation from the name of its layout.
public partial class OfferController
{
    /// <summary>Builds an offer's layout as a child of an element, and fills it.</summary>
    /// <param name="onPopulated">Always called; gets null if there is no layout to show.</param>
    public static void CreateDynamicUI(
        ControllerType type,
        ItemData offerItemData,
        XSceneDeserializer deserializerCallbacks,
        UIElement owner,
        Action<OfferController?>? onPopulated,
        Action? onPurchase
    )
    {
        var host = MenuController.uiPrefabs?.prefabPanelPurchaseDynamic?.Copy();
        if (host?.GetBelow<SceneDeserializer>(includeInactive: true) is not { } loader)
        {
            Fail();
            return;
        }
        host.SurviveSceneLoads();
        (loader.LayoutID, loader.OverrideSkin) = (offerItemData.Layout(type), offerItemData.Skin(type));
        loader
            .Deserialize(deserializerCallbacks)
            .Then(layout => Attach(layout, owner, host))
            .Then(layout => Prepare(layout, offerItemData))
            .Done(Fill, _ => Fail());

        void Fill(SceneObject layout)
        {
            var controller = layout.Get<OfferController>();
            layout.Get<UIElement>().SetShown(true);
            controller?.Populate(offerItemData, onPurchase, forcedPopup: false);
            controller?.AddButtonHandlers();
            onPopulated?.Invoke(controller);
        }

        void Fail()
        {
            host?.Destroy();
            onPopulated?.Invoke(null);
        }
    }

    /// <summary>Switches on a new layout a frame later, with the offer's chest. Fails if the layout is gone.</summary>
    public static Promise<SceneObject> Prepare(SceneObject layout, ItemData offer) =>
        WaitForActivationToComplete(layout).Then(_ => Furnish(layout, offer));

    /// <summary>Promises the object for the next frame.</summary>
    public static Promise<SceneObject> WaitForActivationToComplete(SceneObject go) => After(null, go);

    static Promise<SceneObject> Attach(SceneObject layout, UIElement owner, SceneObject host)
    {
        if (!owner.Alive())
            return Promise<SceneObject>.Rejected(SceneDeserializer.Failed);
        if (layout.Get<UIElement>() is { } element)
        {
            (element as UIRoot)?.Layer = owner.SceneObject.Layer;
            element.SetShown(false);
            owner.AddChild(element);
            // The loader holds the layout's assets, so it has to live as long as the layout.
            host.Transform.SetParent(layout.Transform, keepWorldPose: false);
        }
        return Promise<SceneObject>.Resolved(layout);
    }

    static Promise<SceneObject> Furnish(SceneObject layout, ItemData offer)
    {
        layout.Active = true;
        return
            offer.ChestType() is { } chest
            && layout.GetBelow<OfferController>(includeInactive: true) is { } controller
            && Helper.FindInChildren(layout, "Positioner:Chest") is { } place
            ? LoadChestModel(layout, controller, chest, place, MenuLayers.Transition)
            : Promise<SceneObject>.Resolved(layout);
    }

    /// <summary>Promises an object once some work is done, if the object is still there then.</summary>
    /// <param name="work">Null to wait for one frame.</param>
    static Promise<SceneObject> After(IEnumerator? work, SceneObject go)
    {
        var promise = new Promise<SceneObject>();
        SceneSerializationManager.Instance.StartManagedCoroutine(Run());
        return promise;

        IEnumerator Run()
        {
            yield return work;
            if (go.Alive())
                promise.Resolve(go);
            else
                promise.Reject(SceneDeserializer.Failed);
        }
    }
}
