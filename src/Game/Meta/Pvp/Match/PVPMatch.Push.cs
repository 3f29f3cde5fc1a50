using System.Collections;

// Tells the server what happens here, and shows what happens there.
public sealed partial class PVPMatch
{
    // Until the next round begins, which sets the time of its first push.
    static readonly TimeSpan UntilNextRound = TimeSpan.FromHours(5);

    DateTime nextMatchPushUpdate;
    DateTime roundStart; // on the server, of the round that is played here
    int shotsTaken; // how many of the record's shots have been dealt with

    static TimeSpan PushPeriod => TimeSpan.FromMilliseconds(MetaConstsManager.metaConsts.pvpMatchUpdateFrequency);

    public void ScheduleNextMatchPush(TimeSpan wait) => nextMatchPushUpdate = WallClock.UtcNow + wait;

    void UpdatePush()
    {
        if (FlushRequestsInFlight > 0 || WallClock.UtcNow < nextMatchPushUpdate)
            return;
        ScheduleNextMatchPush(PushPeriod);
        PVPManager.Instance.StartCoroutine(Push());
    }

    IEnumerator Push()
    {
        FlushRequestsInFlight++;
        var isLastOfRound = matchRoundTimedOut; // if the time runs out during the push, another push follows at once
        // Everything is taken before anything is sent, so that what happens meanwhile goes with the next push.
        var news = reports
            .Select(entry => (entry.Key, Report: entry.Value.Take(pvpSearch.Round, matchSyncTime)))
            .ToList();
        foreach (var (key, report) in news)
        {
            var seat = SeatOf(key);
            var request = Send(seat, report.Data.ToJson(), report.Look, report.Shots);
            yield return request;
            request.AckResponse();
            if (request.ResponseFail)
            {
                var watch = ProfileManager.Instance.RequestPvPWatch(seat);
                yield return watch;
                watch.AckResponse();
            }
            TakeAnswer();
        }
        FlushRequestsInFlight--;
        if (matchMissionEnded || gameFlowRestartRaised)
            yield break;

        if (MatchPlayModeActive && MyProfile?.State == MetaPvPProfileState.Inactive)
        {
            EndMission(); // the opponent has left as the winner, while nothing was heard from here
            yield break;
        }

        var winner = HearShots() ?? (OpponentHasGivenUp && MatchPlayModeActive ? MyProfile?.ReplicaKey() : null);
        if (winner != null || isLastOfRound)
            EndRound(winner);
    }

    /// <summary>Shows what the record says about the opponent.</summary>
    /// <returns>Who has won the round, if somebody was killed.</returns>
    ReplicaKey? HearShots()
    {
        var shots = TakeNewShots();
        ShowReplicas(shots);
        return CheckRoundWinner(shots);
    }

    /// <summary>A shot from the round's last moment can reach the server after the time was up here.</summary>
    bool HearLateKill()
    {
        if (RoundWinner(MatchRound) != null || pvpSearch.Shots is not { } recorded || recorded.Count <= shotsTaken)
            return false;
        matchRoundWinners[MatchRound] = HearShots();
        return RoundWinner(MatchRound) != null;
    }

    /// <summary>Only kills use the slower request, which the server answers even when it is repeated.</summary>
    static RequestHandle Send(string seat, string data, Vector2 look, MetaPvPShotRequest[] shots)
    {
        float[] rot = [look.Y, look.X];
        return Array.Exists(shots, static shot => shot.Type == MetaPvPShotType.Kill)
            ? ProfileManager.Instance.RequestPvPMatchUpdate(seat, "", data, "", rot, shots)
            : ProfileManager.Instance.RequestPvPMatchUpdateQuick(seat, "", data, "", rot, shots);
    }

    /// <summary>
    /// Each of the record's shots counts once. Those of earlier rounds, which can arrive late, don't count at all.
    /// </summary>
    List<MetaPvPShot> TakeNewShots()
    {
        var recorded = pvpSearch.Shots ?? [];
        var fresh = recorded.Skip(shotsTaken).Where(shot => shot.Time?.Time >= roundStart && Known(shot)).ToList();
        shotsTaken = Math.Max(shotsTaken, recorded.Count);
        return fresh;

        bool Known(MetaPvPShot shot) =>
            (uint)shot.Index < pvpSearch.Profiles.Count && (uint)shot.Index2 < pvpSearch.Profiles.Count;
    }

    void ShowReplicas(List<MetaPvPShot> shots)
    {
        foreach (var (index, profile) in pvpSearch.Profiles.Index())
        {
            if (ReplicaOf(profile) is not { } replica)
                continue;
            if (profile.Rot is [var yaw, var pitch, ..])
                replica.OnDeserializeLook(new Vector2(pitch, yaw));
            var received = shots.FindAll(shot => shot.Index2 == index);
            if (received.Count > 0)
                replica.OnDeserializeShotsReceived(received);
            if (profile.IsMe())
                continue;
            enemyShotsTaken += received.Count;
            if (profile.DeserializeClientData2() is not { } data)
                continue;
            replica.OnDeserializeScopeZoomed(data.ScopeZoomed());
            if (data.RenderValid())
                replica.OnDeserializeRenderState(data.RenderState());
        }
        ShowWhoAims();
    }

    /// <summary>Tells the player's figure who has him in his scope.</summary>
    void ShowWhoAims()
    {
        if (MyProfile is not { } me || ReplicaOf(me) is not { } ownReplica)
            return;
        var myIndex = MyProfileIndex;
        foreach (var (index, profile) in pvpSearch.Profiles.Index())
        {
            if (
                index != myIndex
                && profile.DeserializeClientData2() is { } data
                && data.FindScopeOver(myIndex, pvpSearch.Round, out var distance)
            )
                ownReplica.OnDeserializeScopeOver(index, distance, this);
        }
    }

    static IPVPReplica? ReplicaOf(MetaPvPProfile profile) =>
        ReplicaManager.Instance.ReplicaInterface(profile.ReplicaKey());
}
