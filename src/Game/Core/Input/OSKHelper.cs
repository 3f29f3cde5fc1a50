namespace Ulvar;

/// <summary>
/// Lets the player edit one text at a time on the device's keyboard. Typed text is cleaned at once, and passed to the
/// screen that asked for it in every frame.
/// </summary>
public sealed partial class OSKHelper : MonoSingletonAuto<OSKHelper>
{
    const int AnyLength = int.MaxValue / 2; // leaves room for adding the length of tags

    bool forceUpperCase = true;
    bool digitsOnly;
    bool richText;
    bool excludeEmojis;
    int maxLength = 144;
    int maxWordLength = 20;
    bool isActive;
    string text = "";
    OSKBlackList? blackList;
    OSKDelegate? delDisplayText;
    OSKDelegate? delFinalise;
    OSKDelegate? delReject;
    OSKDelegate? delHide;
    OnScreenKeyboard? onScreenKeyboard;

    public delegate void OSKDelegate(string text);

    /// <summary>Opens the keyboard. An edit in progress ends as if accepted.</summary>
    /// <param name="richText">Whether to keep tags in angle brackets unchanged.</param>
    /// <param name="excludeEmojis">With a black list: whether to remove all symbols of more than one character.</param>
    /// <param name="maxWordLength">Longer words are broken with a space; 0 for no limit.</param>
    /// <param name="delDisplayText">Called with the text in every frame.</param>
    /// <param name="delFinalise">Called with the text when the player accepts it.</param>
    /// <param name="delReject">Called with the text when the player cancels.</param>
    /// <param name="delHide">Called with the text when the keyboard closes without either.</param>
    public void BeginEdit(
        string initialText,
        bool forceUpperCase = true,
        bool digitsOnly = false,
        bool richText = false,
        bool excludeEmojis = false,
        OSKBlackList? oskBlackList = null,
        int maxLength = 144,
        int maxWordLength = 20,
        OSKDelegate? delDisplayText = null,
        OSKDelegate? delFinalise = null,
        OSKDelegate? delReject = null,
        OSKDelegate? delHide = null
    )
    {
        if (isActive)
        {
            TakeTyped();
            this.delDisplayText?.Invoke(text);
            this.delFinalise?.Invoke(text);
        }
        (this.forceUpperCase, this.digitsOnly, this.richText) = (forceUpperCase, digitsOnly, richText);
        (this.excludeEmojis, blackList) = (excludeEmojis, oskBlackList);
        (this.maxLength, this.maxWordLength) = (maxLength, maxWordLength > 0 ? maxWordLength : AnyLength);
        (this.delDisplayText, this.delFinalise) = (delDisplayText, delFinalise);
        (this.delReject, this.delHide) = (delReject, delHide);
        (text, shownIn) = (initialText, null);
        onScreenKeyboard = OnScreenKeyboard.Open(initialText);
        isActive = true;
    }

    public bool GetIsActive() => isActive;

    public void Finish(bool accept)
    {
        if (!isActive)
            return;
        if (accept)
        {
            delDisplayText?.Invoke(text);
            delFinalise?.Invoke(text);
        }
        else
        {
            delReject?.Invoke(text);
        }
        End();
    }

    /// <summary>Ends the edit without accepting or rejecting the text.</summary>
    public void Hide()
    {
        if (!isActive)
            return;
        delDisplayText?.Invoke(text);
        delHide?.Invoke(text);
        End();
    }

    protected override void OnFrame()
    {
        if (!isActive)
            return;
        TakeTyped();
        if (onScreenKeyboard is { Done: true } or { Cancelled: true })
            Finish(accept: onScreenKeyboard.Done);
        else if (onScreenKeyboard is { Active: false })
            Hide();
        if (!isActive)
            return;
        delDisplayText?.Invoke(text);
        TellPlace();
    }

    void TakeTyped()
    {
        if (onScreenKeyboard is not { } keyboard || keyboard.Text == text)
            return;
        // If the text gets too long, this cuts off the newly typed part, not the text after it.
        var rest = keyboard.Text[keyboard.Cursor..];
        var typed = Clean(keyboard.Text[..keyboard.Cursor], maxLength - rest.Length);
        text = ProcessText(typed + rest);
        (keyboard.Text, keyboard.Cursor) = (text, ProcessText(typed).Length);
    }

    void End()
    {
        isActive = false;
        text = "";
        delDisplayText = delFinalise = delReject = delHide = null;
        onScreenKeyboard?.Close();
        (onScreenKeyboard, shownIn) = (null, null);
    }
}
