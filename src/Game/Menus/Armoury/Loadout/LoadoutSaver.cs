/// <summary>
/// Sends a loadout that is being edited to the server after each change, one request at a time: of several quick
/// changes, only the last is sent.
/// </summary>
/// <param name="send">Sends a loadout, and runs the first action once it is saved, or the second if the server refuses.</param>
sealed class LoadoutSaver(Action<MetaID[], Action, Action> send)
{
    bool isSending;
    MetaID[]? next; // the change since the last request
    Action? onSaved;

    public LoadoutSaver(string missionType, string cardType)
        : this(
            (cards, onAnswer, onRefused) =>
                PerkManager.Instance.SetMissionPerks(cards, missionType, onAnswer, cardType, onRefused)
        ) { }

    public void Save(MetaID[] cards)
    {
        next = cards;
        if (!isSending)
            SendNext();
    }

    /// <summary>Makes the player wait if a change is still on its way.</summary>
    /// <param name="onComplete">Also called when the server refuses.</param>
    public void Finish(Action onComplete)
    {
        if (!isSending)
        {
            onComplete();
            return;
        }
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        onSaved += () =>
        {
            UIHelper.DismissServerWaitDialog();
            onComplete();
        };
    }

    void SendNext()
    {
        var cards = next!;
        (isSending, next) = (true, null);
        send(cards, OnAnswer, End);
    }

    void OnAnswer()
    {
        if (next != null)
            SendNext();
        else
            End();
    }

    void End()
    {
        (isSending, next) = (false, null);
        var waiting = onSaved;
        onSaved = null;
        waiting?.Invoke();
    }
}
