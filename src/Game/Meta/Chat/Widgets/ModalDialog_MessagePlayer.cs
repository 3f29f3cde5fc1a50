/// <summary>Lets the player write a line to one other player.</summary>
public sealed class ModalDialog_MessagePlayer : OverlayDialog<ModalDialog_MessagePlayer.Payload>
{
    public XUIButtonHelper? buttonStartMessage; // the line itself
    public XUIButtonHelper? buttonSend;
    public XUIButtonHelper? buttonCancel;

    ChatEntryLine? line;

    /// <summary>If the player may not write to anybody, tells him why instead.</summary>
    /// <param name="receiver">His name, as it is to be shown.</param>
    /// <param name="sendAction">Gets the text, and says if it was delivered. If not, the player gets it back.</param>
    public static void Show(string receiver, Action<string, Action<bool>> sendAction)
    {
        if (ChatPMManager.GetIsOptedOut())
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                "TX_CHAT_PMOptedOut_Title",
                "TX_CHAT_PMOptedOut_Prompt",
                "TX_CHAT_PMOptedOut_ButtonText",
                buttonAction: null
            );
        else if (!ChatHelpers.TellIfBanned())
            Show(
                new Payload
                {
                    receiver = receiver,
                    sendAction = sendAction,
                    ignoreBackgroundClick = true, // it would throw away what was typed
                },
                MenuController.uiPrefabs?.prefabDialogMessagePlayer,
                FaderType.Dark
            );
    }

    protected override void Populate()
    {
        uiTextBlockHeaderTitle?.Text = TextManager.Msg("TX_CHAT_MessageTo").Replace("<NAME>", payloadData.receiver);
        line = new ChatEntryLine(
            buttonStartMessage,
            buttonSend,
            static consts => consts.chatPMMaxMessageLength,
            text => payloadData.sendAction?.Invoke(text, delivered => End(text, delivered))
        );
        buttonCancel?.SetEventHandler(_ => HideI());
        uiRoot.MoveToLayer(MenuLayers.Overlay);
    }

    protected override void OnShowComplete()
    {
        base.OnShowComplete();
        line?.Edit();
    }

    protected override void OnPreHide()
    {
        if (Ulvar.OSKHelper.Instance.GetIsActive())
            Ulvar.OSKHelper.Instance.Finish(accept: false);
        base.OnPreHide();
    }

    void End(string text, bool delivered)
    {
        if (delivered)
            HideI();
        else
            line?.Restore(text);
    }

    public sealed class Payload : DialogBasePayload
    {
        public string receiver = "";
        public Action<string, Action<bool>>? sendAction;
    }
}
