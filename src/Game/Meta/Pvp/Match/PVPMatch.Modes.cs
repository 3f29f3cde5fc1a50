// The stages of a match, from the lobby through its rounds to the end.
public sealed partial class PVPMatch
{
    public const int matchMode_lobby = 0;
    public const int matchMode_missionIntro = 1;
    public const int matchMode_missionPlay = 2;
    public const int matchMode_missionWaitRoundEnd = 3;
    public const int matchMode_missionOutro = 4;
    public const int matchMode_missionMatchEnd = 5;
    public const int matchMode_missionMatchEndResumed = 6;

    readonly LogicControllerBase matchController = new();
    bool matchReplicaCompletionShot;

    /// <summary>The opponent's figure fires the deciding shot itself, and the match waits until it has been seen.</summary>
    public void OnReplicaTakesCompletionShot() => matchReplicaCompletionShot = true;

    /// <summary>
    /// The film of a shot that should decide the match is over. The server may not know of it yet, or have heard of
    /// another one first.
    /// </summary>
    public void OnCompletionShotSeen()
    {
        if (MatchEndModeActive)
            EndMission();
    }

    void SetMode(int mode)
    {
        if (!matchMissionEnded)
            matchController.SetLogicMode(mode);
    }

    void RegisterMatchModes()
    {
        Register(matchMode_lobby, new MatchMode_Lobby());
        Register(matchMode_missionIntro, new MatchMode_MissionIntro());
        Register(matchMode_missionPlay, new MatchMode_MissionPlay());
        Register(matchMode_missionWaitRoundEnd, new MatchMode_MissionWaitRoundEnd());
        Register(matchMode_missionOutro, new MatchMode_MissionOutro());
        Register(matchMode_missionMatchEnd, new MatchMode_MissionMatchEnd());
        Register(matchMode_missionMatchEndResumed, new MatchMode_MissionMatchResumedEnded());

        void Register(int number, MatchLogicMode mode)
        {
            mode.pvpMatch = this;
            matchController.RegisterLogicMode(number, mode);
        }
    }

    void EndMission() =>
        GameSessionController.Instance.OnMissionComplete(
            win: MatchWinner?.IsMe() == true && !MatchDrawn,
            MenuController.MenuModes.noMode
        );

    /// <summary>One stage of a match.</summary>
    public abstract class MatchLogicMode : LogicMode
    {
        public PVPMatch pvpMatch = null!;

        protected MatchLogicMode() => AssignDelegates(DoBegin, Update, DoEnd, Change, LateUpdate, Shutdown);

        protected static GameHUDManager Hud => GameHUDManager.Instance;

        protected static CameraManager Cameras => CameraManager.Instance;

        protected static ScenarioInstance? Scenario => GameSessionController.Instance.ActiveSession?.ScenarioInstance;

        void DoBegin(int prevMode)
        {
            pvpMatch.PVPLog($"{GetType().Name} : Begin({prevMode})");
            Begin(prevMode);
        }

        void DoEnd(int nextMode)
        {
            pvpMatch.PVPLog($"{GetType().Name} : End({nextMode})");
            End(nextMode);
        }
    }
}
