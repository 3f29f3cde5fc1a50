namespace Vaskel;

/// <summary>How a layer's state stands. All of it is 0 where there is no such state.</summary>
/// <param name="FullPathHash">Of the layer's name, a point and the state's name.</param>
/// <param name="NormalisedTime">How many times the motion has been played: 2.5 is halfway through the third time.</param>
/// <param name="Length">The motion's seconds over the animator's speed; the state's own speed is left out.</param>
/// <param name="Speed">The state's own speed.</param>
/// <param name="SpeedMultiplier">What a parameter makes of that speed; 1 where none does.</param>
public readonly record struct AnimatorStateRecord(
    int FullPathHash,
    float NormalisedTime,
    float Length,
    float Speed,
    float SpeedMultiplier,
    string? Tag,
    bool Loop
);
