/// <summary>Asks whether the player really wants to spend so much. The chosen action runs when the dialog is gone.</summary>
public sealed class ModalDialog_PurchaseConfirmation : ModalDialog<ModalDialog_PurchaseConfirmation.Payload>
{
    /// <summary>
    /// It shows the price through PopulateForCommodity; the click handler set in Populate decides
    /// what a click does.
    /// </summary>
    public XUIPurchaseButton? buttonPurchase; // for display only, or it would ask again
    public XUIButtonHelper? buttonCancel;

    public static void Show(string commodity, Action? purchaseAction, Action? cancelAction) =>
        Show(
            new Payload
            {
                commodity = commodity,
                purchaseAction = purchaseAction,
                cancelAction = cancelAction,
            },
            MenuController.uiPrefabs?.prefabDialogPurchaseConfirmation,
            FaderType.Dark
        );

    protected override void Populate()
    {
        buttonPurchase?.PopulateForCommodity(payloadData.commodity);
        buttonPurchase?.SetClickHandler(_ => CloseThen(payloadData.purchaseAction));
        // Cancel takes the same path as the back button, so cancelAction runs whichever way the
        // player declines.
        buttonCancel?.SetEventHandler(_ => OnAndroidBackButton());
        uiRoot.MoveToLayer(MenuLayers.Confirmation);
        // This push needs its matching pop in OnHideComplete, with the same SceneObject; whichever
        // button closes the dialog, the pop waits until it has been hidden.
        MenuController.PushCameraUsage_Confirmation(SceneObject);
    }

    protected override void OnAndroidBackButton() => CloseThen(payloadData.cancelAction);

    protected override void OnHideComplete()
    {
        // The camera is given back before the base class finishes the hiding.
        MenuController.PopCameraUsage_Confirmation(SceneObject);
        base.OnHideComplete();
    }

    public sealed class Payload : DialogBasePayload
    {
        public string commodity = "";
        public Action? purchaseAction;
        public Action? cancelAction;
    }
}
