using Ulvar;

// Fingers on the screen, or the mouse in their place, for actions that the player steers directly.
public abstract partial class AIBrainBase
{
    /// <summary>In the frame in which the finger comes down.</summary>
    public static bool PressDown(int index) => InputManager.TouchBegan(index);

    /// <summary>As long as it is down.</summary>
    public static bool Press(int index) => InputManager.TouchActive(index);

    /// <summary>In the frame in which it is lifted.</summary>
    public static bool PressUp(int index) => InputManager.TouchEnded(index);

    /// <summary>False while the first finger isn't down, whichever is asked for.</summary>
    public static bool PressPosition(out Vector3 vPressPosition, int index)
    {
        var pressed = Press(0);
        vPressPosition = pressed ? InputManager.TouchPosition(index) : Vector3.Zero;
        return pressed;
    }
}
