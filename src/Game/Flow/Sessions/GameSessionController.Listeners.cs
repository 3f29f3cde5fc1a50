// Notifies the managers of sessions, missions and rounds.
public sealed partial class GameSessionController
{
    /// <summary>Sorted by weight, highest first; those of equal weight in the order of their creation.</summary>
    public static List<IGameSession> IGameSessionManagers() =>
        [
            .. SingletonGlobals
                .FilterSingletons<IGameSession>()
                .OrderByDescending(static manager => manager.SortWeight(nameof(IGameSession)))
                .Cast<IGameSession>(),
        ];

    public void OnMissionStart(MissionInstance mi) => Tell(listener => listener.OnMissionStart(mi));

    public void OnMissionEnd(MissionInstance mi) => Tell(listener => listener.OnMissionEnd(mi));

    public void OnSessionStart(GameSession session) => Tell(listener => listener.OnSessionStart(session));

    public void OnSessionReleaseBegin(GameSession session) => Tell(listener => listener.OnSessionReleaseBegin(session));

    public void OnSessionReleaseEnd(GameSession session) => Tell(listener => listener.OnSessionReleaseEnd(session));

    public void OnRoundStart() => Tell(static listener => listener.OnRoundStart());

    public void OnRoundEnd() => Tell(static listener => listener.OnRoundEnd());

    static void Tell(Action<IGameSession> tell)
    {
        foreach (var listener in IGameSessionManagers())
        {
            try
            {
                tell(listener);
            }
            catch (Exception error)
            {
                Log.Exception(error, listener as Component); // otherwise the menus would wait for the session for ever
            }
        }
    }
}
