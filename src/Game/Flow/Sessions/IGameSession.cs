/// <summary>Implemented by singletons that need to know when sessions, missions and rounds begin and end.</summary>
public interface IGameSession
{
    void OnMissionStart(MissionInstance mi) { }

    void OnMissionEnd(MissionInstance mi) { }

    void OnSessionStart(GameSession session) { }

    void OnSessionReleaseBegin(GameSession session) { }

    void OnSessionReleaseEnd(GameSession session) { }

    void OnRoundStart() { }

    void OnRoundEnd() { }
}
