/*
 * Runs the introduction of a round. Begin places the players, sets up camera and HUD, and
 * registers an end for the introduction; Update then waits for the opponent or, once
 * matchTime_IntroEnd has expired, lets BeginRound switch to play. Only round 1 waits: while
 * waitForOpponentSync is set, Update doesn't look at the expiry, so play can't begin until Start
 * has registered the real end and cleared the flag.
 */
using static CameraManager;

public sealed partial class PVPMatch
{
    /// <summary>Shows the players before a round. The first one begins when both have loaded the level.</summary>
    public sealed class MatchMode_MissionIntro : MatchLogicMode
    {
        const float SignDelay = 10;

        static readonly TimeSpan LongestFirstIntro = TimeSpan.FromSeconds(300); // after the round's start on the server

        /// <summary>
        /// Read in Begin as the moment from which WaitForOpponent measures the silence; it is
        /// ServerNow if the opponent has no update yet.
        /// </summary>
        DateTime lastOpponentUpdateTime;
        bool waitForOpponentSync;

        public override void Begin(int prevMode)
        {
            PlacePlayers();
            var isFirst = pvpMatch.MatchRound == 1;
            if (prevMode != matchMode_missionOutro) // which leaves its camera where it is
                pvpMatch.SpawnIntroCamera();
            Cameras.ShowCamera(cameraMissionIntro, additive: false);
            Hud.SetInitialHUDState(false);
            Hud.ShowPVPWaitingForOpponent(false);
            Hud.ShowHUD(false);
            if (prevMode != matchMode_missionOutro)
                Hud.ShowPVPMissionIntro(pvpMatch);
            waitForOpponentSync = isFirst;
            lastOpponentUpdateTime = pvpMatch.OpponentProfile1v1?.Updated?.Time ?? ServerNow;
            pvpMatch.roundStart = pvpMatch.pvpSearch.StartTime?.Time ?? ServerNow;
            // In round 1 this end is provisional, since Start registers another before Update
            // checks for expiry. Later rounds keep it, counted from the server's start time if
            // there is one.
            pvpMatch.RegisterIntroEnd(pvpMatch.roundStart + (isFirst ? LongestFirstIntro : DuelTimes.Introduction));
            if (isFirst)
                pvpMatch.matchSyncTime = ServerNow;
        }

        public override void Update()
        {
            if (waitForOpponentSync)
                WaitForOpponent();
            else if (pvpMatch.MatchSyncExpired(matchTime_IntroEnd))
                BeginRound();
            pvpMatch.UpdateIntroCamera();
        }

        void PlacePlayers()
        {
            if (Scenario is not { } scenario)
                return;
            // OfType drops a missing profile, so an empty seat is passed over instead of failing
            // in ReplicaKey.
            List<ReplicaKey> players =
            [
                .. new[] { pvpMatch.Profile(team: 0, member: 0), pvpMatch.Profile(team: 1, member: 0) }
                    .OfType<MetaPvPProfile>()
                    .Select(static profile => profile.ReplicaKey()),
            ];
            players.ForEach(key => pvpMatch.SpawnPlayer(key, scenario));
            // Both players have been spawned before the first decoy. The filter is lazy: the
            // second player's CanSpawnDecoy is asked only after the first one's decoy has been
            // tried.
            foreach (var key in players.Where(pvpMatch.CanSpawnDecoy))
                pvpMatch.TrySpawnDecoy(key, scenario);
        }

        void WaitForOpponent()
        {
            var silence = ServerNow - lastOpponentUpdateTime;
            // Two loaded players win over silence or surrender, and their introduction counts from
            // the moment the later one was ready, not from now.
            if (BothLoaded() is { } loaded)
                Start(loaded);
            else if (silence > DuelTimes.Patience || pvpMatch.OpponentHasGivenUp)
                Start(ServerNow);
            else if (ModeTimeElapsed > SignDelay)
                Hud.ShowPVPWaitingForOpponent((int)(silence.TotalSeconds * 2) % 2 == 0);
        }

        /// <summary>When the later of the two players was ready; null until both are.</summary>
        DateTime? BothLoaded()
        {
            // The earliest possible time, so that the first real one replaces it. Players ready at
            // seconds 5 and 9 give 9.
            var latest = default(DateTime);
            foreach (var profile in pvpMatch.pvpSearch.Profiles)
            {
                if (!profile.MatchSyncTime(out var ready))
                    return null;
                latest = ready > latest ? ready : latest;
            }
            return pvpMatch.EmptySlots == 0 ? latest : null;
        }

        void Start(DateTime from)
        {
            pvpMatch.RegisterIntroEnd(from + DuelTimes.Introduction);
            waitForOpponentSync = false;
            Hud.ShowPVPWaitingForOpponent(false);
        }

        void BeginRound()
        {
            // OnRoundStart gets the registered end of the introduction, so a late frame doesn't
            // shift the start it is told.
            var start = pvpMatch.matchSyncTimes[matchTime_IntroEnd];
            pvpMatch.SetMode(matchMode_missionPlay);
            Hud.HidePVPMissionIntro();
            Cameras.ShowCamera(cameraMainGame, additive: false);
            Cameras.ShowCamera(cameraMainGameWeapon, additive: true);
            pvpMatch.OnRoundStart(start);
            RestartMissionMusic();
        }

        /// <summary>The player's death has muffled all sound.</summary>
        void RestartMissionMusic()
        {
            var round = pvpMatch.MatchRound;
            // Whoever won the last round goes on with his music. A round without a winner counts
            // as not won here, so the music restarts after a time-out too.
            if (round == 1 || pvpMatch.RoundWinner(round - 1)?.IsMe() == true)
                return;
            Audio.RemovePreset("MissionFail");
            var mission = MissionManager.LastStartedMission;
            Audio.Post(mission.MissionAmbience);
            var music = mission.lastPlayedMissionMusic;
            if (music.Length > 0 && !mission.PlayMissionMusic(music, out _))
                Audio.Post(music);
            mission.SetAlertTimer(ScenarioManager.Instance?.GetAlertTimer() ?? 0);
        }
    }
}
