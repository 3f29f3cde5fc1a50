// What the match does in every frame, and when its session and mission begin and end.
public sealed partial class PVPMatch
{
    enum Traffic
    {
        None,

        /// <summary>Only asks for the record.</summary>
        Watch,

        /// <summary>Also reports what this machine's player and bots do.</summary>
        Push,
    }

    Traffic traffic;
    bool matchMissionStarted;
    bool matchMissionEnded;
    bool gameFlowRestartRaised;

    public bool MatchMissionEnded => matchMissionEnded;

    public bool MatchMissionStarted() => matchMissionStarted;

    public void UpdateMatch()
    {
        if (gameFlowRestartRaised)
            return;
        matchController.UpdateController();
        if (matchMissionEnded || matchCancelled)
            return;
        if (Engine.Current.QuitRequested)
            LeaveAtOnce();
        else if (traffic == Traffic.Watch)
            UpdateLobby();
        else if (traffic == Traffic.Push)
            UpdatePush();
    }

    /// <summary>
    /// For a program that ends: it waits only for what has been sent. The other player needn't go on alone. The match stays on
    /// file, so the next start leaves it if the server can't be reached now.
    /// </summary>
    void LeaveAtOnce()
    {
        matchCancelled = true;
        ProfileManager.Instance.RequestPvPLeave(MatchKey);
    }

    public void OnMissionStart()
    {
        if (!matchResumed)
            PVPManager.Instance.StartCoroutine(TellStart());
        ReplicaManager.Instance.RegisterReplicator(this);
        matchMissionStarted = true;
        disconnectedProfiles.Clear(); // so that the player, who can read now, is told who has gone during the load
        UpdateKeepAlive();
    }

    public void OnSessionStart()
    {
        ScheduleNextMatchPush(PushPeriod);
        if (matchMissionStarted) // the lobby's backdrop is a session too
            SetMode(MatchComplete ? matchMode_missionMatchEndResumed : matchMode_missionIntro);
    }

    /// <summary>Whoever has ended the mission, and at whichever stage: that stage takes down what it has put up.</summary>
    public void OnMissionEnd()
    {
        matchController.SetNoMode();
        ReplicaManager.Instance.RemoveReplicator(this);
        ReplicaManager.Instance.ReleaseReplicas();
        matchMissionStarted = false;
        matchMissionEnded = true;
    }

    /// <summary>The game is restarting, so the match stops doing anything.</summary>
    public void OnNetworkErrorRestart() => gameFlowRestartRaised = true;
}
