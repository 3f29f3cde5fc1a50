/*
 * Holds one sample of a finger as an immutable value, the common form for the engine's touches and
 * those from other sources.
 */
namespace Ulvar;

public sealed partial class InputManager
{
    /// <summary>What one finger does in one frame.</summary>
    public readonly record struct InputTouch(
        int fingerId,
        Vector2 position,
        Vector2 deltaPosition,
        float deltaTime,
        TouchPhase phase,
        float pressure = 0,
        float maximumPossiblePressure = 1
    )
    {
        /// <summary>
        /// Copies the engine's values one for one, so the defaults for pressure don't apply here.
        /// </summary>
        internal InputTouch(in Touch touch)
            : this(
                touch.FingerId,
                touch.Position,
                touch.DeltaPosition,
                touch.DeltaTime,
                touch.Phase,
                touch.Pressure,
                touch.MaximumPressure
            ) { }
    }
}
