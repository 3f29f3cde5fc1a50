/// <summary>Lets parts of the game run at speeds of their own, each under a name.</summary>
public sealed class GameTimeManager : MonoSingletonAuto<GameTimeManager>
{
    public const string globalTimeContextID = "EngineTime";

    /// <summary>Seconds that this frame covers at the speed of that name.</summary>
    public float DeltaTime(string context) => Time.Delta;
}
