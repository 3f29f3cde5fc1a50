namespace Vaskel;

/// <summary>A finger on the touch screen in this frame. It is listed up to the frame in which it ends.</summary>
/// <param name="FingerId">The lowest number that no other finger has at the time.</param>
/// <param name="Position">In the picture's pixels, from its lower left corner.</param>
/// <param name="DeltaPosition">The movement since the last frame.</param>
/// <param name="DeltaTime">The unscaled seconds that the movement took.</param>
/// <param name="Pressure">From 0 to <paramref name="MaximumPressure"/>.</param>
public readonly record struct Touch(
    int FingerId,
    Vector2 Position,
    Vector2 DeltaPosition,
    float DeltaTime,
    TouchPhase Phase,
    float Pressure,
    float MaximumPressure
);

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}
