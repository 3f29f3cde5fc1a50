// The clock of a round's play.
public sealed partial class PVPMatch
{
    const double TagGrace = 2.5; // seconds for which the countdown to the tag stands still at first
    const int PulseTime = 11; // seconds
    const int LastTicks = 10;
    const int NoLimit = 100000;

    bool autoTagComplete;
    int lastTimerSecs;
    (int Seconds, string Text) formatted = (0, "0:00");

    /// <summary>
    /// Falls to zero and below once the moment has passed, which is what UpdateMatchTimes tests
    /// for.
    /// </summary>
    double SecondsToTag => MatchSyncSpanToServer(matchTime_AutoTag).TotalSeconds;

    double SecondsToTimeOut => MatchSyncSpanToServer(matchTime_MaxRound1v1).TotalSeconds;

    bool IsNearlyOver => SecondsToTimeOut is >= 0 and <= PulseTime;

    /// <summary>For the display: the time until the opponent is marked, then the round's last seconds.</summary>
    public (string Text, bool Pulses) MatchDisplayTime()
    {
        if (!MatchPlayModeActive)
            return (" ", false);
        // The clamp holds the text at the full duration while the tag is further off: with a
        // duration of 20 s and 22.4 s to go, it reads 0:20.
        if (!autoTagComplete)
            return (
                FormatSyncTime(matchTime_AutoTag, (int)PVPMatchDefinition.AutoTagDuration),
                SecondsToTag < PulseTime
            );
        return IsNearlyOver ? (FormatSyncTime(matchTime_MaxRound1v1, NoLimit), true) : (" ", false);
    }

    public string MatchDisplayTimeHeader() =>
        !MatchPlayModeActive ? " "
        : !autoTagComplete ? TextManager.Msg("TX_PVP_AutoTagTime")
        : IsNearlyOver ? TextManager.Msg("TX_PVP_RoundTime")
        : " ";

    /// <summary>Minutes and seconds until that moment.</summary>
    public string FormatSyncTime(string id, int clampSeconds)
    {
        // Fractions are cut off, so 75.9 s reads 1:15, and a moment that has passed reads 0:00.
        // The inner Max keeps a negative limit from making Clamp throw.
        var seconds = Math.Clamp((int)MatchSyncSpanToServer(id).TotalSeconds, 0, Math.Max(clampSeconds, 0));
        // One cached text serves all ids, as it depends on the seconds alone; a new string is
        // built only when they change.
        if (seconds != formatted.Seconds)
            formatted = (seconds, $"{seconds / 60 % 60}:{seconds % 60:d2}");
        return formatted.Text;
    }

    void UpdateMatchTimes()
    {
        // The flag makes the tagging happen once, and also switches the display from the tag's
        // countdown to the round's.
        if (!autoTagComplete && SecondsToTag <= 0)
        {
            autoTagComplete = true;
            TagLobbyMembers();
        }

        var seconds = (int)SecondsToTimeOut;
        // Ticks when the whole second changes, not on each update: from 10.9 to 10.1 s left, there
        // is one tick.
        if (seconds != lastTimerSecs && seconds is >= 0 and <= LastTicks)
            Audio.Post("Hud/Timer");
        lastTimerSecs = seconds;
        if (SecondsToTimeOut > 0 || matchRoundTimedOut)
            return;
        // Set first, so the steps below run once per time-out: no more shots are replicated, and
        // the next push is due without delay.
        matchRoundTimedOut = true;
        canReplicateShots = false;
        ScheduleNextMatchPush(TimeSpan.Zero);
    }

    void TagLobbyMembers()
    {
        var team = GetTeam(null);
        foreach (var profile in pvpSearch.Profiles)
        {
            // An opponent without a figure or brain at this moment is passed over, and the
            // completed flag prevents a second try.
            if (!profile.IsMe() && profile.Team != team && ReplicaOf(profile)?.AIBrain() is { } brain)
                EnemyTagManager.Instance.TagEnemy(brain);
        }
    }
}
