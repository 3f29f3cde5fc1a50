/// <summary>A control of a mission's display that its key, or a game that plays itself, can work without a finger.</summary>
public interface IAutoPlayUIControl
{
    /// <summary>Does the same as a tap, under the same conditions.</summary>
    void Advance();
}
