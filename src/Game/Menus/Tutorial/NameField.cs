using Ulvar;

/// <summary>Makes a button the field in which the player types his name, and sends that to the server.</summary>
public sealed class NameField
{
    readonly XUIButtonHelper? button;
    readonly Action<bool> onValidity;
    string name = "";

    /// <param name="onValidity">Hears whether what stands in the field would do as a name; at once, and at each change.</param>
    public NameField(XUIButtonHelper? button, Action<bool> onValidity)
    {
        (this.button, this.onValidity) = (button, onValidity);
        button?.SetEventHandler(_ => Edit());
        Show("");
    }

    public bool IsValid => !string.IsNullOrWhiteSpace(name) && name != Prompt;

    static string Prompt => TextManager.Msg("TX_TUTORIAL_EnterName");

    /// <param name="onRenamed">Runs once the server has taken the name.</param>
    public void Submit(Action onRenamed)
    {
        if (OSKHelper.Instance.GetIsActive())
            OSKHelper.Instance.Finish(accept: true);
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        ProfileManager.Instance.RequestProfileRename(
            name.Trim(),
            handle =>
            {
                UIHelper.DismissServerWaitDialog();
                if (handle.AckResponse())
                {
                    Log.Error("RequesProfileRename : True");
                    return;
                }
                MenuOverlay_TopStrip.GetInstance()?.ForceRefresh();
                onRenamed();
            }
        );
    }

    void Edit()
    {
        if (OSKHelper.Instance.GetIsActive())
            return;
        var before = name;
        OSKHelper.Instance.BeginEdit(
            name,
            forceUpperCase: false,
            maxLength: MetaConstsManager.metaConsts.playerMaxNameLength,
            maxWordLength: MetaConstsManager.metaConsts.languageTextEntryMaxWordLength,
            delDisplayText: text => Show(text, typing: true),
            delFinalise: text => Show(text),
            delReject: _ => Show(before),
            delHide: text => Show(text)
        );
    }

    void Show(string text, bool typing = false)
    {
        name = text;
        button?.SetText(
            typing ? $"{UITextBlock.EscapeTags(text)}|"
            : text == "" ? Prompt
            : UITextBlock.EscapeTags(text)
        );
        onValidity(IsValid);
    }
}
