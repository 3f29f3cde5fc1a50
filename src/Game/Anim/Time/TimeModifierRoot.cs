/// <summary>The plain clock, for anything that still asks for the time while the game quits.</summary>
public sealed class TimeModifierRoot : ITimeModifier
{
    public float LocalTime => TimeManager.Time;

    public float DeltaTime => TimeManager.DeltaTime;

    public float Time => TimeManager.Time;

    /// <summary>Has no effect, because there is nothing above the clock.</summary>
    public TimeModifier.InheritMethods InheritMethod
    {
        get => TimeModifier.InheritMethods.Local;
        set { }
    }
}
