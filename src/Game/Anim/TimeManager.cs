/// <summary>Keeps the game's clock, from which everything that is timed takes its time.</summary>
public sealed class TimeManager : MonoSingletonAuto<TimeManager>;
