/*
 * Holds the match after a round until the shortest wait is over and the next round is open. Begin
 * shows the result and starts ChangeRound, a coroutine that asks the server for the next round
 * while Update hides the result, covers a long wait with a spinner and picks the next mode. An
 * undecided match goes on to missionOutro, a decided one to its last shot or straight to the
 * mission's end. End takes down whatever resultShows and spinnerShows say is still up.
 */
using System.Collections;

public sealed partial class PVPMatch
{
    /// <summary>Shows who has won the round, until the server has opened the next.</summary>
    public sealed class MatchMode_MissionWaitRoundEnd : MatchLogicMode
    {
        const double ShortestWait = 3; // seconds
        const double ResultShown = 1.75;
        const float LongestWithoutSpinner = 10; // seconds; it covers the result and the bullet's film, and takes all clicks

        static readonly TimeSpan AskAgainAfter = TimeSpan.FromSeconds(3);

        // By HitRegion.
        static readonly string[] RegionTexts =
        [
            "TX_HitInfo_HeadShot",
            "TX_HitInfo_BodyShot",
            "TX_HitInfo_LegShot",
            "TX_HitInfo_ArmShot",
        ];

        bool resultShows;
        bool spinnerShows;

        /// <summary>
        /// Looked up anew at each use, so that ShowResult sees the current winner after a late
        /// kill; null if nobody has won the round.
        /// </summary>
        ReplicaKey? Winner => pvpMatch.RoundWinner(pvpMatch.MatchRound);

        public override void Begin(int prevMode)
        {
            MenuOverlay_Tutorial.HidePointer();
            MenuOverlay_Tutorial.HideMessage();
            GameSessionController.Instance.OnRoundEnd();
            pvpMatch.traffic = Traffic.Watch;
            ShowResult();
            PVPManager.Instance.StartCoroutine(ChangeRound());
        }

        public override void Update()
        {
            ShowLongWait();
            // ShowResult then runs again and registers both times counted from now, not from the
            // start of the mode.
            if (pvpMatch.HearLateKill())
                ShowResult();
            if (pvpMatch.MatchSyncExpired(matchTime_WaitHideResults))
                HideResult();
            // Both are needed: a quick server doesn't cut the result short, and a slow one keeps
            // the match here after the time is up.
            if (!pvpMatch.MatchSyncExpired(matchTime_WaitRoundEnd) || !pvpMatch.NextRoundOpen)
                return;
            if (!pvpMatch.MatchComplete)
            {
                pvpMatch.SetMode(matchMode_missionOutro);
                return;
            }
            if (Winner == null || pvpMatch.MatchDrawn) // there is no last shot to be seen
                pvpMatch.EndMission();
            else
                pvpMatch.SetMode(matchMode_missionMatchEnd);
        }

        public override void End(int nextMode)
        {
            if (spinnerShows)
                UIHelper.DismissServerWaitDialog();
            spinnerShows = false;
            HideResult();
            // On the way to the match's end, the sniped HUD and the watching traffic stay as they
            // are; only a further round resets them.
            if (nextMode != matchMode_missionOutro)
                return;
            Hud.HideSnipedHUD();
            pvpMatch.traffic = Traffic.Push;
        }

        void ShowLongWait()
        {
            // The flag lets the dialog be asked for once, and tells End whether there is one to
            // dismiss.
            if (spinnerShows || ModeTimeElapsed < LongestWithoutSpinner)
                return;
            spinnerShows = true;
            UIHelper.ShowServerWaitDialog(0);
        }

        void ShowResult()
        {
            var isWon = Winner?.IsMe() == true;
            if (!isWon)
                Hud.ShowSnipedHUD(Winner == null ? "TX_TIMEOUT_PVP" : "TX_SNIPED_PVP", false, false);
            // The win or lose panel needs a winner and a round still to come: with Rounds at 3,
            // round 2 can show it but round 3 can't.
            resultShows = Winner != null && !pvpMatch.MatchComplete && pvpMatch.MatchRound < Rounds;
            if (resultShows)
                Hud.PVPWinLoseHUD()?.Show(isWon, HitText());
            else
                Hud.PVPWinLoseHUD()?.PlayDefault();
            pvpMatch.RegisterMatchSyncTime(matchTime_WaitRoundEnd, ServerNow.AddSeconds(ShortestWait));
            pvpMatch.RegisterMatchSyncTime(matchTime_WaitHideResults, ServerNow.AddSeconds(ResultShown));
        }

        string HitText()
        {
            // A region outside the table gives null, as does a missing shot, and both end as an
            // empty text.
            var text = pvpMatch.WinningShot() is { } shot ? RegionTexts.ElementAtOrDefault(shot.HitRegion()) : null;
            return text == null ? "" : TextManager.Msg(text);
        }

        void HideResult()
        {
            if (resultShows)
                Hud.PVPWinLoseHUD()?.Hide();
            resultShows = false;
        }

        /// <summary>
        /// The owner asks for the next round, or the other player if the owner is gone. The server may still think that
        /// the round goes on, so they ask again.
        /// </summary>
        IEnumerator ChangeRound()
        {
            // The earliest possible time, so the first request doesn't have to wait.
            var nextRequest = default(DateTime);
            while (!pvpMatch.NextRoundOpen && !pvpMatch.matchMissionEnded && !pvpMatch.gameFlowRestartRaised)
            {
                // Judged afresh on each pass, so the other player takes over as soon as the owner
                // counts as disconnected.
                var asks = pvpMatch.LobbyOwner || pvpMatch.HasDisconnected(pvpMatch.OpponentProfile1v1);
                if (asks && WallClock.UtcNow >= nextRequest)
                {
                    pvpMatch.PVPLog(pvpMatch.LobbyOwner ? "Owner restart round" : "Panic opponent restart round");
                    var restart = pvpMatch.RestartRound();
                    yield return restart;
                    var hasFailed = restart.AckResponse();
                    if (restart.ResponseFail) // after a long sleep of this machine, the server has given the match up
                    {
                        pvpMatch.SetMode(matchMode_missionMatchEnd);
                        yield break;
                    }
                    // A request that failed on the way changes nothing here; the loop tries again
                    // after the pause.
                    if (!hasFailed)
                        pvpMatch.TakeAnswer();
                    // The pause counts from the answer, not from the sending: if the answer takes
                    // 1 s, requests go out about 4 s apart.
                    nextRequest = WallClock.UtcNow + AskAgainAfter;
                }
                yield return null;
            }
        }
    }
}
