/// <summary>Shows whatever its template holds, with a button to close it.</summary>
public sealed class ModalDialog_BattleLog : ModalDialog<ModalDialog_BattleLog.Payload>
{
    public XUIButtonHelper? buttonCancel;

    /// <summary>
    /// With no uiPrefabs the template passed on is null, since the lookup is null-conditional.
    /// </summary>
    public static void Show(Action? closeAction) =>
        Show(
            new Payload { closeAction = closeAction },
            MenuController.uiPrefabs?.prefabDialogBattleLog,
            FaderType.Dark
        );

    protected override void Bind()
    {
        base.Bind();
        buttonCancel?.SetEventHandler(_ => HideI());
    }

    /// <summary>
    /// The close action is registered with the dialog, so the button and the back button need only
    /// call HideI and neither invokes it itself.
    /// </summary>
    protected override void Populate() => SetOnClosedDelegate(payloadData.closeAction);

    protected override void OnAndroidBackButton() => HideI();

    public sealed class Payload : DialogBasePayload
    {
        public Action? closeAction;
    }
}
