/// <summary>Starts, holds and ends the session in which a mission is played.</summary>
public sealed class GameSessionController : ResourceControllerAuto<GameSessionController>
{
    public bool useLocalScenarioData;
}
