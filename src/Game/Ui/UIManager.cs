/// <summary>The clock and the measures that all screens share.</summary>
public sealed class UIManager : MonoSingletonAuto<UIManager>
{
    static bool timeSystemIsScaled = true;

    /// <summary>Seconds that this frame covers for the screens.</summary>
    public static float GetDeltaTime() => timeSystemIsScaled ? Time.Delta : Time.UnscaledDelta;
}
