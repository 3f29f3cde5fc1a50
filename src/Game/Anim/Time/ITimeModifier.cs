/// <summary>Provides the time for animated things.</summary>
public interface ITimeModifier
{
    /// <summary>Seconds that have passed here.</summary>
    float LocalTime { get; }

    /// <summary>Seconds added by this frame.</summary>
    float DeltaTime { get; }

    /// <summary>The time to show.</summary>
    float Time { get; }

    /// <summary>How the time depends on the modifier above.</summary>
    TimeModifier.InheritMethods InheritMethod { get; set; }
}
