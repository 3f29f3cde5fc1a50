/*
 * Clears away the finished round while the introduction's camera and HUD cover the level. Begin
 * releases the players' spawn places and figures and registers a short wait; Update switches to
 * missionIntro when that has expired, and End then moves the match to the open round.
 */
using Ulvar;
using static CameraManager;

public sealed partial class PVPMatch
{
    /// <summary>Clears the level for the next round, and introduces that round.</summary>
    public sealed class MatchMode_MissionOutro : MatchLogicMode
    {
        const double Outro = 1.5; // seconds

        public override void Begin(int prevMode)
        {
            Cameras.ForceReleaseProjectileCamera(); // the server may have seen another winner than the film's
            Hud.SetInitialHUDState(false);
            Cameras.ShowCamera(cameraMissionIntro, additive: false);
            Hud.ShowPVPMissionIntro(pvpMatch);
            foreach (var profile in pvpMatch.pvpSearch.Profiles)
            {
                // A player without a registered place has nothing to give back and is skipped.
                if (pvpMatch.RegisteredSpawner(profile.ReplicaKey()) is { } place)
                    Scenario?.ReleasePlayerSpawn(place);
            }
            ReplicaManager.Instance.ReleaseReplicas();
            SceneManager.FlushPartition(PartitionID.Spawned);
            pvpMatch.RegisterMatchSyncTime(matchTime_WaitOutroEnd, ServerNow.AddSeconds(Outro));
            pvpMatch.SpawnIntroCamera();
        }

        public override void Update()
        {
            if (pvpMatch.MatchSyncExpired(matchTime_WaitOutroEnd))
                pvpMatch.SetMode(matchMode_missionIntro);
            pvpMatch.UpdateIntroCamera();
        }

        /// <summary>
        /// Runs on leaving the mode, so the old round's places and figures have been released by
        /// Begin before the match moves on.
        /// </summary>
        public override void End(int nextMode) => pvpMatch.GoToOpenRound();
    }
}
