using System.Collections;

// The time before play: watching the lobby, adding bots, starting and leaving.
public sealed partial class PVPMatch
{
    const string BotWeapon = "weaponRifleR1";
    const double SilenceLimit = 30; // seconds after which an opponent counts as gone
    const double LongestPause = 10; // seconds between two answers of a server that is there

    readonly HashSet<ReplicaKey> disconnectedProfiles = [];
    int nextBotID = 1;
    bool matchCancelled;
    DateTime nextLobbyFlush;
    DateTime lastAnswer;
    DateTime inTouchSince; // with the server

    /// <summary>Whether the owner has begun to fill and start the match.</summary>
    public bool MatchClosed { get; private set; }

    /// <summary>Whether the server no longer knows the match.</summary>
    public bool IsGone { get; private set; }

    /// <summary>Whether this machine opened the lobby. It then runs the bots, the start and each new round.</summary>
    public bool LobbyOwner { get; }

    public int EmptySlots => PVPMatchDefinition.NumPlayers - pvpSearch.Profiles.Count;

    public bool LobbyMatchStarted => pvpSearch.State == MetaPvPState.Playing;

    /// <summary>The number of watches and pushes that wait for their answer.</summary>
    public int FlushRequestsInFlight { get; private set; }

    public void CloseMatch() => MatchClosed = true;

    public bool OpponentHasGivenUp => OpponentProfile1v1?.State == MetaPvPProfileState.Inactive;

    /// <summary>Whether that opponent has been silent for long.</summary>
    public bool HasDisconnected(MetaPvPProfile? profile) =>
        profile != null && disconnectedProfiles.Contains(profile.ReplicaKey());

    /// <summary>Whether the player who leaves now has won.</summary>
    public bool OpponentHasGone => HasDisconnected(OpponentProfile1v1);

    /// <summary>Takes a free seat for a bot.</summary>
    public RequestHandle BotJoinLobby()
    {
        var botID = nextBotID++;
        var manager = PVPManager.Instance;
        var data = new PVPClientData(
            botID,
            new(manager.TutorialBotMatch() ? manager.TutorialBotID() : $"BOT : {botID}"),
            "BOT",
            "",
            manager.TutorialBotSkin(),
            BotWeapon,
            new()
        );
        return Follow(
            "Bot JoinLobby",
            () => ProfileManager.Instance.RequestPvPJoin(MatchKey, data.ToJson(), "", "", energy: 0, bot: true),
            TakeAnswer
        );
    }

    public RequestHandle StartMatch()
    {
        if (LobbyOwner)
            return Follow(
                "StartMatch()",
                () => ProfileManager.Instance.RequestPvPUpdate(MatchKey, "", "", "", true, -1, -1, -1),
                TakeAnswer
            );
        Log.Error("Attempt to start match by non lobby owner");
        var refused = new RequestHandle("StartMatch()");
        refused.ResponseHandler(error: true);
        return refused;
    }

    /// <summary>Once the match has begun, the other player has won it.</summary>
    public RequestHandle LeaveMatch()
    {
        matchCancelled = true;
        var leaving = new RequestHandle("LeaveMatch");
        PVPManager.Instance.StartCoroutine(Leave());
        return leaving;

        IEnumerator Leave()
        {
            while (FlushRequestsInFlight > 0) // or an older watch would take the seat again
                yield return null;
            var request = ProfileManager.Instance.RequestPvPLeave(MatchKey);
            yield return request;
            leaving.ResponseHandler(request.AckResponse());
        }
    }

    /// <summary>Waits for a request, for a caller who only needs to know whether it went well.</summary>
    static RequestHandle Follow(string name, Func<RequestHandle> send, Action done)
    {
        var result = new RequestHandle(name);
        PVPManager.Instance.StartCoroutine(Wait());
        return result;

        IEnumerator Wait()
        {
            var request = send();
            yield return request;
            var failed = request.AckResponse() || request.ResponseFail;
            if (!failed)
                done();
            result.ResponseHandler(failed);
        }
    }

    void TakeAnswer()
    {
        OnLobbySearchUpdate(ProfileManager.Instance.PvpSearch);
        if (!matchMissionEnded)
            UpdateKeepAlive();
    }

    void UpdateLobby()
    {
        if (FlushRequestsInFlight == 0 && !matchCancelled && WallClock.UtcNow >= nextLobbyFlush)
            PVPManager.Instance.StartCoroutine(Watch());
    }

    IEnumerator Watch()
    {
        FlushRequestsInFlight++;
        var request = ProfileManager.Instance.RequestPvPWatch(MatchKey);
        yield return request;
        if (!request.AckResponse() && !request.ResponseFail)
            TakeAnswer();
        IsGone = request.ResponseFail;
        nextLobbyFlush =
            WallClock.UtcNow + TimeSpan.FromMilliseconds(MetaConstsManager.metaConsts.pvpLobbyUpdateFrequency);
        FlushRequestsInFlight--;
    }

    /// <summary>
    /// Runs only on news from the server: without any, this player may be the one cut off. If both were, the other has as
    /// much time to come back.
    /// </summary>
    void UpdateKeepAlive()
    {
        var now = WallClock.UtcNow;
        if ((now - lastAnswer).TotalSeconds > LongestPause)
            inTouchSince = now;
        lastAnswer = now;
        var longestSilence = OpponentHasGivenUp ? double.MaxValue : (now - inTouchSince).TotalSeconds;
        foreach (var profile in pvpSearch.Profiles)
        {
            if (profile.IsMe() || profile.IsBot() || profile.Updated is not { } heard)
                continue;
            var silence = heard.AbsSpanFromServer.TotalSeconds;
            if (Math.Min(silence, longestSilence) > SilenceLimit && disconnectedProfiles.Add(profile.ReplicaKey()))
                Notify(OpponentHasGivenUp ? "TX_PVP_OpponentGaveUp" : "TX_PVP_OpponentDisconnect", profile);
            else if (silence < SilenceLimit && disconnectedProfiles.Remove(profile.ReplicaKey()))
                Notify("TX_PVP_OpponentReconnect", profile);
        }
    }

    void Notify(string textKey, MetaPvPProfile profile) =>
        GameHUDManager.Instance.AddPVPNotify(NoteOn(textKey, profile));

    string NoteOn(string textKey, MetaPvPProfile profile) =>
        TextManager.Msg(textKey).Replace("<ID>", ClientName(profile));
}
