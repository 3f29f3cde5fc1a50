/// <summary>The bare frame of a dialog.</summary>
public sealed class ModalDialog_Empty : ModalDialog<ModalDialog_Empty.Payload>
{
    public static void Show(Action? closedAction) =>
        Show(new Payload { closedAction = closedAction }, MenuController.uiPrefabs?.prefabDialogEmpty, FaderType.Dark);

    /// <summary>
    /// The action is registered here and not invoked, so the back button below needs only HideI for
    /// the caller to be told.
    /// </summary>
    protected override void Populate() => SetOnClosedDelegate(payloadData.closedAction);

    protected override void OnAndroidBackButton() => HideI();

    public sealed class Payload : DialogBasePayload
    {
        public Action? closedAction;
    }
}
