namespace Ulvar;

/// <summary>The curve of one number. Copies of a timeline share it, so it never changes in the game.</summary>
[SharedValue]
public sealed class TimelineAnimationCurve
{
    public KeyframeCurve curve = new();
}
