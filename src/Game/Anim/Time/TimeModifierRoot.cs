/// <summary>The plain clock, for who still asks for the time when the game ends.</summary>
public sealed class TimeModifierRoot : ITimeModifier
{
    public float LocalTime => TimeManager.Time;

    public float DeltaTime => TimeManager.DeltaTime;

    public float Time => TimeManager.Time;

    /// <summary>There is nothing above the clock, so this cannot be changed.</summary>
    public TimeModifier.InheritMethods InheritMethod
    {
        get => TimeModifier.InheritMethods.Local;
        set { }
    }
}
