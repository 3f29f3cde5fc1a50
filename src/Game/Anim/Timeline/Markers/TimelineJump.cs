namespace Ulvar;

/// <summary>Repeats the span of its thread, or leaves it out.</summary>
public sealed class TimelineJump : Component
{
    public enum JumpType
    {
        Backward, // from the end of the span to its start
        Forward, // from the start to the end
    }

    public JumpType jumpType;
    public int repeatCount; // how often it jumps before it lets the time pass; negative for always
    public string? jumpDataComponentType; // class of a component on the same object that tells the game more

    public Component? JumpDataComponent =>
        jumpDataComponentType == null ? null : SceneObject.Get(jumpDataComponentType);
}
