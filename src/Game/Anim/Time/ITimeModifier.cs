/// <summary>Gives time to what is animated.</summary>
public interface ITimeModifier
{
    /// <summary>Seconds that have run here.</summary>
    float LocalTime { get; }

    /// <summary>Seconds that this frame added.</summary>
    float DeltaTime { get; }

    /// <summary>The time to show.</summary>
    float Time { get; }

    /// <summary>How it takes its time from the one above.</summary>
    TimeModifier.InheritMethods InheritMethod { get; set; }
}
