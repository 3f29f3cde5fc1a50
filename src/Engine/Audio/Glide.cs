/*
 * Moves Value towards a target at the speed that To sets, as far as each Advance's seconds allow.
 */
namespace Vaskel;

/// <summary>A value that moves evenly to its target.</summary>
sealed class Glide(float start)
{
    float target = start;
    float speed;

    public float Value { get; private set; } = start;

    public void To(float value, float seconds)
    {
        // Repeating the target keeps the speed; working it out again from the shorter way left
        // would slow the glide.
        if (value == target || !float.IsFinite(value))
            return;
        target = value;
        if (seconds > 0)
            speed = MathF.Abs(value - Value) / seconds;
        else
            Value = value;
    }

    public void Advance(float seconds)
    {
        if (Value == target)
            return;
        var left = target - Value;
        var step = speed * seconds;
        // Ends exactly on the target instead of overshooting.
        Value = MathF.Abs(left) <= step ? target : Value + MathF.CopySign(step, left);
    }
}
