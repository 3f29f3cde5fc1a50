namespace Ulvar;

/// <summary>Repeats its thread's span, or skips it.</summary>
public sealed class TimelineJump : Component
{
    public enum JumpType
    {
        Backward, // from the span's end to its start
        Forward, // from the span's start to its end
    }

    public JumpType jumpType;
    public int repeatCount; // how many times to jump before the time passes; negative for no limit
    public string? jumpDataComponentType; // the class of a component on the same object with more information

    public Component? JumpDataComponent =>
        jumpDataComponentType == null ? null : SceneObject.Get(jumpDataComponentType);
}
