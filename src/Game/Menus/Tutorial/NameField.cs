using Ulvar;

/// <summary>Makes a button the field in which the player types his name, and sends that to the server.</summary>
public sealed class NameField
{
    readonly XUIButtonHelper? button;
    readonly Action<bool> onValidity;
    string name = "";

    /// <param name="onValidity">Gets whether the text would do as a name, at once and at each change.</param>
    /// <param name="known">The name that the player has given already.</param>
    public NameField(XUIButtonHelper? button, Action<bool> onValidity, string known = "")
    {
        (this.button, this.onValidity) = (button, onValidity);
        button?.SetEventHandler(_ => Edit());
        Show(known);
    }

    /// <summary>Whether the player has ended his typing with Return.</summary>
    public bool IsEntered { get; private set; }

    public bool IsValid => Names.CanBeRead(name.Trim()) && name != Prompt;

    static string Prompt => TextManager.Msg("TX_TUTORIAL_EnterName");

    /// <param name="onRenamed">Runs once the server has taken the name.</param>
    public void Submit(Action onRenamed)
    {
        if (OSKHelper.Instance.GetIsActive())
            OSKHelper.Instance.Finish(accept: true);
        IsEntered = false;
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestProfileRename(name.Trim(), done),
            _ =>
            {
                MenuOverlay_TopStrip.GetInstance()?.ForceRefresh();
                onRenamed();
            },
            static () => Log.Error("RequesProfileRename : True")
        );
    }

    /// <summary>Directs the keys to the field, as a click on it does.</summary>
    public void Edit()
    {
        if (OSKHelper.Instance.GetIsActive())
            return;
        var before = name;
        OSKHelper.Instance.BeginEdit(
            name,
            forceUpperCase: false,
            oskBlackList: BlackList(),
            maxLength: MetaConstsManager.metaConsts.playerMaxNameLength,
            maxWordLength: MetaConstsManager.metaConsts.languageTextEntryMaxWordLength,
            delDisplayText: text => Show(text, typing: true),
            delFinalise: Enter,
            delReject: _ => Show(before),
            delHide: text => Show(text)
        );
        OSKHelper.Instance.PlaceCursor(button?.GetUITextBlock());
    }

    /// <summary>Each entry of the constant is a range of two hexadecimal numbers; others are ignored.</summary>
    static OSKBlackList BlackList()
    {
        var list = new OSKBlackList();
        foreach (var entry in MetaConstsManager.metaConsts.nameBlackListCodes)
        {
            if (Names.TryParseRange(entry, out var range))
                list.AddRange(range.First, range.Last);
        }
        return list;
    }

    void Enter(string text)
    {
        Show(text);
        IsEntered = IsValid;
    }

    void Show(string text, bool typing = false)
    {
        name = Names.Readable(text);
        button?.SetText(
            typing ? OSKHelper.Instance.TextWithBar
            : name == "" ? Prompt
            : UITextBlock.EscapeTags(name)
        );
        onValidity(IsValid);
    }
}
