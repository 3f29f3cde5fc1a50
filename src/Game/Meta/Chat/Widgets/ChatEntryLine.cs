/// <summary>
/// Turns a button into the line in which the player writes to others. Enter or a button beside it sends the line; a
/// click anywhere else keeps it as a draft.
/// </summary>
sealed class ChatEntryLine
{
    readonly TypedLine line;
    readonly Action<string> send;
    bool hasEnded; // with Enter or the button
    string next = ""; // what the player had begun when a declined line came back

    public ChatEntryLine(
        XUIButtonHelper? field,
        XUIButtonHelper? sendButton,
        Func<MetaConsts, int> longest,
        Action<string> send
    )
    {
        this.send = send;
        line = new TypedLine(field, "TX_CHAT_EnterTextPrompt", longest, onEntered: Post);
        line.Set("");
        field?.SetEventHandler(_ => Edit());
        sendButton?.SetEventHandler(_ => Post()); // the click has closed the keyboard already
    }

    /// <param name="start">Replaces the draft.</param>
    public void Edit(string? start = null)
    {
        if (ChatHelpers.TellIfBanned())
            return;
        if (start != null)
            line.Set(start);
        line.Edit();
    }

    /// <summary>Call it in every frame where players write line after line. The next one begins when the last has ended.</summary>
    public void GoOn()
    {
        if (hasEnded && !Ulvar.OSKHelper.Instance.GetIsActive())
            Edit();
        hasEnded = false;
    }

    public void Clear()
    {
        next = "";
        line.Set("");
    }

    /// <summary>
    /// Shows a text that couldn't be sent, so that it can be mended or sent again. Then comes what the player has begun since.
    /// </summary>
    public void Restore(string text)
    {
        next = $"{line.Text} {next}".Trim();
        line.Stop(); // whatever the player is told now, he reads it first
        line.Set(text);
    }

    void Post()
    {
        var text = line.Text.Trim();
        line.Set(next);
        (next, hasEnded) = ("", true);
        if (!Names.CanBeSeen(text))
            return;
        GameFlowController.ResetInactivityTimeOut();
        send(text);
    }
}
