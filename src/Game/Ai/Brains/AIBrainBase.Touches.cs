using Ulvar;

// Touches, or the mouse in their place, for actions that the player controls directly.
public abstract partial class AIBrainBase
{
    /// <summary>True in the frame in which the finger goes down.</summary>
    public static bool PressDown(int index) => InputManager.TouchBegan(index);

    /// <summary>True while the finger is down.</summary>
    public static bool Press(int index) => InputManager.TouchActive(index);

    /// <summary>True in the frame in which the finger is lifted.</summary>
    public static bool PressUp(int index) => InputManager.TouchEnded(index);

    /// <summary>False while the first finger isn't down, whichever finger is asked for.</summary>
    public static bool PressPosition(out Vector3 vPressPosition, int index)
    {
        var pressed = Press(0);
        vPressPosition = pressed ? InputManager.TouchPosition(index) : Vector3.Zero;
        return pressed;
    }
}
