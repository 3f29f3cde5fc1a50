using Ulvar;

/// <summary>Makes a button a field in which the player types.</summary>
/// <param name="promptKey">The key of the text to show while the field is empty.</param>
/// <param name="longest">The maximum number of characters.</param>
/// <param name="onEntered">Runs when the player ends his typing with Return.</param>
sealed class TypedLine(
    XUIButtonHelper? button,
    string promptKey,
    Func<MetaConsts, int> longest,
    Action? onEntered = null
)
{
    bool isTyping;

    public string Text { get; private set; } = "";

    public void Set(string text)
    {
        (isTyping, Text) = (false, text);
        KeepBarInView(isTyping);
        if (text.Length == 0)
            button?.SetManagedText(promptKey);
        else
            button?.SetText(UITextBlock.EscapeTags(text));
    }

    public void Edit()
    {
        if (isTyping)
            return;
        var (before, consts) = (Text, MetaConstsManager.metaConsts);
        OSKHelper.Instance.BeginEdit(
            Text,
            forceUpperCase: false,
            maxLength: longest(consts),
            maxWordLength: consts.languageTextEntryMaxWordLength,
            delDisplayText: Show,
            delFinalise: text =>
            {
                Set(text);
                onEntered?.Invoke();
            },
            delReject: _ => Set(before),
            delHide: Set
        );
        OSKHelper.Instance.PlaceCursor(button?.GetUITextBlock());
        isTyping = true;
    }

    /// <summary>Discards what is being typed.</summary>
    public void Stop()
    {
        if (isTyping)
            OSKHelper.Instance.Finish(accept: false);
    }

    void Show(string text)
    {
        Text = text;
        button?.SetText(OSKHelper.Instance.TextWithBar);
        KeepBarInView(isTyping);
    }

    /// <summary>In a line that neither shrinks nor wraps, shows the bar while typing, then the beginning.</summary>
    void KeepBarInView(bool shown)
    {
        if (
            button?.GetUITextBlock()
            is not { SingleLine: true, ScaleToFit: UITextBlock.ScaleToFitType.None, Parent: { } field } line
        )
            return;
        // Right-to-left text lies to the right of the bar behind it.
        var seen =
            !shown ? 0
            : OSKHelper.Instance.IsAtEnd ? line.Lines.Size.Width
            : line.RightOf(OSKHelper.Instance.BarIndex);
        line.Offset = new Vector2(MathF.Min(0, field.RenderSize.Width - seen) / UIManager.DefinitionScalar, 0);
    }
}
