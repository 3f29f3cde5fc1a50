/*
 * Loads the layout of an offer, fills it with the offer's data, and only then brings it up as a
 * dialog. Show copies the prefab, keeps the copy in a static field and calls Load, which holds the
 * player behind the server wait dialog until the layout has arrived or failed. Present then
 * populates the layout and shows it. The static field is taken before loading begins and given up
 * in OnHideComplete, which keeps a second offer from opening in between.
 */
using Ulvar;

/// <summary>Shows one offer over the whole picture, in the layout that the server has for it.</summary>
public sealed class ModalDialog_DynamicOffer : OverlayDialog<ModalDialog_DynamicOffer.Payload>
{
    static ModalDialog_DynamicOffer? dialog;

    public SceneDeserializer? deserializer;

    /// <summary>
    /// A static field outlives the objects of one run of the engine, so it is cleared when the run
    /// ends.
    /// </summary>
    static ModalDialog_DynamicOffer() => Engine.Ended += static () => dialog = null;

    /// <summary>True even while its layout is loading.</summary>
    public static bool IsOpen => dialog.Alive();

    /// <param name="onClose">Runs when the dialog is gone; at once if it can't be shown, or another offer is open.</param>
    /// <param name="forcedPopup">The player hasn't asked to see it.</param>
    public static void Show(Action? onClose, OfferController.ItemData data, bool forcedPopup)
    {
        // IsOpen is tested first, so that no copy is made which nobody would then show or remove.
        if (IsOpen || MenuController.uiPrefabs?.prefabDialogDynamicOffer?.Copy() is not { } copy)
        {
            onClose?.Invoke();
            return;
        }
        Helper.SetParentLocal(copy, MenuController.Current!.Transform);
        // Set before Load, so that a second Show during the loading already finds an offer open.
        dialog = copy.Get<ModalDialog_DynamicOffer>()!;
        dialog.Load(
            new Payload
            {
                offer = data,
                closeAction = onClose,
                ignoreBackgroundClick = true,
            },
            data,
            forcedPopup
        );
    }

    /// <summary>Ignored while its layout is loading.</summary>
    public static void Hide()
    {
        if (dialog.Alive() && dialog.uiRoot != null)
            dialog.HideI();
    }

    protected override void Populate() => SetOnClosedDelegate(payloadData.closeAction);

    protected override void OnAndroidBackButton()
    {
        // Marked on the offer itself, which the caller of Show passed in and which outlasts this
        // dialog.
        payloadData.offer?.dismissed = true;
        HideI();
    }

    protected override void OnHideComplete()
    {
        dialog = null;
        base.OnHideComplete();
    }

    void Load(Payload payload, OfferController.ItemData data, bool forcedPopup)
    {
        // Both outcomes below must dismiss this, or the player would stay locked behind it.
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        (deserializer!.LayoutID, deserializer.OverrideSkin) = (
            data.FullScreenLayout() ?? "",
            data.FullScreenSkin() ?? ""
        );
        deserializer
            .Deserialize(new XSceneDeserializer())
            .Then(layout => OfferController.Prepare(layout, data))
            .Done(
                layout =>
                {
                    UIHelper.DismissServerWaitDialog();
                    Present(layout, payload, data, forcedPopup);
                },
                _ =>
                {
                    UIHelper.DismissServerWaitDialog();
                    // Populate hands over the close action only when the dialog is shown, which
                    // doesn't happen on this path.
                    SetOnClosedDelegate(payload.closeAction);
                    // The dialog may have been destroyed while its layout was loading.
                    if (this.Alive())
                        ForceRemoveI();
                }
            );
    }

    void Present(SceneObject layout, Payload payload, OfferController.ItemData data, bool forcedPopup)
    {
        // The layout isn't on show yet and may be inactive, so the searches here include inactive
        // objects. The offer is filled in before ShowInstantiatedI, so that the player doesn't see
        // an empty layout.
        if (layout.GetBelow<OfferController>(includeInactive: true) is { } controller)
        {
            controller.Populate(data, null, forcedPopup);
            controller.AddButtonHandlers();
        }
        layout.GetBelow<UIRoot>(includeInactive: true)?.ForceUpdate();
        ShowInstantiatedI(payload, SceneObject, FaderType.Dark);
        EventManager.BroadcastEvent("OnShowOffer");
        layout.GetBelow<GraphController>(includeInactive: true)?.Update();
    }

    public sealed class Payload : DialogBasePayload
    {
        public OfferController.ItemData? offer;
        public Action? closeAction;
    }
}
