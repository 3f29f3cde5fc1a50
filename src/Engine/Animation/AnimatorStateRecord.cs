namespace Vaskel;

/// <summary>A snapshot of a layer's state. All values are 0 if there is no such state.</summary>
/// <param name="FullPathHash">The hash of "Layer.State".</param>
/// <param name="NormalisedTime">
/// How many times the motion has been played: 2.5 is halfway through the third time.
/// </param>
/// <param name="Length">The motion's seconds divided by the animator's speed; the state's own speed is ignored.</param>
/// <param name="Speed">The state's own speed.</param>
/// <param name="SpeedMultiplier">The parameter that multiplies the state's speed; 1 if there is none.</param>
public readonly record struct AnimatorStateRecord(
    int FullPathHash,
    float NormalisedTime,
    float Length,
    float Speed,
    float SpeedMultiplier,
    string? Tag,
    bool Loop
);
