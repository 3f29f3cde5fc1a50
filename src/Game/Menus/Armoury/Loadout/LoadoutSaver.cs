/// <summary>
/// Brings a loadout that is being edited to the server after each change, one request at a time: of changes that follow
/// each other quickly, only the last is sent.
/// </summary>
/// <param name="cards">Says what is in the loadout at the moment.</param>
sealed class LoadoutSaver(string missionType, string cardType, Func<IReadOnlyList<MetaID>> cards)
{
    bool isSending;
    bool hasChanged; // since the last request
    Action? onSaved;

    public void Save()
    {
        hasChanged = true;
        if (!isSending)
            Send();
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

    void Send()
    {
        (isSending, hasChanged) = (true, false);
        PerkManager.Instance.SetMissionPerks(cards(), missionType, OnAnswer, cardType, onRefused: End);
    }

    void OnAnswer()
    {
        if (hasChanged)
            Send();
        else
            End();
    }

    void End()
    {
        isSending = false;
        var waiting = onSaved;
        onSaved = null;
        waiting?.Invoke();
    }
}
