using static CameraManager;

public sealed partial class PVPMatch
{
    /// <summary>The match was decided while the player was away or still on his way.</summary>
    public sealed class MatchMode_MissionMatchResumedEnded : MatchLogicMode
    {
        public override void Update()
        {
            if (GameSessionController.Instance.ActiveSession == null || !pvpMatch.matchMissionStarted)
                return;
            pvpMatch.SpawnIntroCamera(); // nobody stands in the level
            pvpMatch.UpdateIntroCamera();
            Cameras.ShowCamera(cameraMissionIntro, additive: false);
            pvpMatch.EndMission();
        }
    }
}
