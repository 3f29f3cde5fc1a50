using System.Collections;

// Which tutorials are done. The server keeps that with the profile, as a text such as "first:1|second:0|".
public sealed partial class TutorialManager
{
    readonly OrderedDictionary<string, bool> tutorialStatus = [];
    bool tutorialStatusDirty;
    Routine? writing;

    public int OnBoardingSet { get; private set; }

    public void ReadStatus()
    {
        tutorialStatus.Clear();
        var stored = ProfileManager.Instance.FindCard("miscClientData")?.GenericStringA?.FirstOrDefault();
        foreach (var piece in stored?.Split('|') ?? [])
        {
            if (piece.Split(':') is [var profileID, var done])
                tutorialStatus[profileID] = done != "0";
        }
        foreach (var record in tutorialData)
            tutorialStatus.TryAdd(record.profileID, false);
        OnBoardingSet = (int)ProfileManager.Instance.Commodity("commodityOnboarding");
    }

    public bool IsComplete(string friendlyID) =>
        !enableTutorial || (GetData(friendlyID) is { } record && IsDone(record));

    /// <summary>Whether the player has finished the guided missions.</summary>
    public bool FinishedTutorial() => IsComplete("playRifle4");

    /// <summary>Marks a tutorial as done. It stays the active one until <see cref="CheckStartTutorial"/> drops it.</summary>
    public void Consume(string? id)
    {
        if (GetData(id) is not { } record || tutorialStatus.GetValueOrDefault(record.profileID, true))
            return;
        AnalyticsDataManager.Instance.LogTutorialComplete(record.friendlyID);
        if (id == "playBoss1")
            UlvarAdjustManager.LogEvent(UlvarAdjustManager.EventInds.TutorialComplete);
        timeSinceAnalytics = 0;
        Store(record, done: true);
        EventManager.BroadcastEvent("OnTutorialConsumed", null, new TutorialConsumedEventArgs(record.friendlyID));
    }

    /// <summary>Completes the active tutorial, and goes on to the next.</summary>
    public void Advance()
    {
        Consume(GetActiveTutorialID());
        CheckStartTutorial();
    }

    public void ConsumeAndClear(string id)
    {
        if (id == GetActiveTutorialID())
            Abandon();
        Consume(id);
    }

    public void Reset(string id)
    {
        if (GetData(id) is { } record)
            Store(record, done: false);
    }

    bool IsDone(TutorialData record) => tutorialStatus.GetValueOrDefault(record.profileID);

    void Store(TutorialData record, bool done)
    {
        tutorialStatus[record.profileID] = done;
        tutorialStatusDirty = true;
        if (writing is not { Finished: false })
            writing = StartCoroutine(WriteStatus());
    }

    // One request at a time; what changes meanwhile goes with the next. After a failure, the next change tries again.
    IEnumerator WriteStatus()
    {
        while (tutorialStatusDirty)
        {
            tutorialStatusDirty = false;
            var status = string.Concat(tutorialStatus.Select(static entry => $"{entry.Key}:{(entry.Value ? 1 : 0)}|"));
            var request = ProfileManager.Instance.RequestSetClientDataIndex(
                [ProfileManager.ClientDataIndex.Tutorial],
                [status]
            );
            yield return request;
            if (request.AckResponse())
                yield break;
        }
    }

    void GiveUpWriting()
    {
        writing?.Stop();
        tutorialStatusDirty = false;
    }

    public sealed class TutorialConsumedEventArgs(string id) : EventArgs
    {
        public string Id { get; } = id;
    }
}
