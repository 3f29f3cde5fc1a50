using System.Runtime.InteropServices;

namespace Ulvar;

/// <summary>
/// Touches for the game, or the mouse instead, where each index is a mouse button. Touches are reported one frame late,
/// because the position of a finger that rests between two movements depends on both. Positions are in pixels.
/// </summary>
public sealed partial class InputManager : MonoSingletonAuto<InputManager>
{
    static readonly List<TouchInformation> touchInformation = [];
    static readonly HashSet<int> usedFingerIDs = [];
    static Vector3 currMousePosition;
    static Vector3 lastMousePosition;
    static Vector3 startPosition;

    /// <summary>Whether the game wants touches. Without a touch screen, it gets the mouse anyway.</summary>
    public static bool UseTouches { get; set; }

    /// <summary>While set, the mouse's buttons do something else, such as firing, and aren't touches.</summary>
    public static bool MouseIsTaken { get; set; }

    public static int TouchCount
    {
        get
        {
            if (!TouchControlsEnabled())
                return MouseTouchCount();
            var reported = 0;
            foreach (ref readonly var touch in Touches)
                reported += touch.Reported ? 1 : 0;
            return reported;
        }
    }

    /// <summary>Includes fingers that haven't been reported yet.</summary>
    public static int TouchCountRaw => TouchControlsEnabled() ? Touches.Length : MouseTouchCount();

    /// <summary>The fingers, updated for this frame.</summary>
    static Span<TouchInformation> Touches
    {
        get
        {
            Refresh();
            return CollectionsMarshal.AsSpan(touchInformation);
        }
    }

    public static bool TouchControlsEnabled() => UseTouches && Input.TouchInUse;

    public static bool TouchPressureAvailable() => Input.MeasuresPressure;

    /// <summary>The finger with an index, or -1.</summary>
    public static int FingerID(int index)
    {
        if (!TouchControlsEnabled())
            return index;
        return index < Touches.Length ? Touches[index].FingerID : -1;
    }

    /// <summary>The index of a finger, or -1.</summary>
    public static int FingerIndex(int fingerId)
    {
        for (var i = 0; i < Touches.Length; i++)
        {
            if (Touches[i].FingerID == fingerId)
                return i;
        }
        return -1;
    }

    public static bool TouchBegan(int index)
    {
        if (!TouchControlsEnabled())
            return !MouseIsTaken && Input.ButtonPressed(index);
        return index < Touches.Length && Touches[index].TouchBegan;
    }

    /// <summary>Whether the finger is down.</summary>
    public static bool TouchActive(int index)
    {
        if (!TouchControlsEnabled())
            return !MouseIsTaken && Input.ButtonHeld(index);
        return index < Touches.Length && Touches[index].TouchActive;
    }

    public static bool TouchEnded(int index)
    {
        if (!TouchControlsEnabled())
            return !MouseIsTaken && Input.ButtonReleased(index);
        return index < Touches.Length && Touches[index].TouchEnded;
    }

    /// <summary>With a mouse, all buttons but the first point at the mirrored position, to pinch with Alt.</summary>
    public static Vector3 TouchPosition(int index)
    {
        Refresh();
        if (TouchControlsEnabled())
            return index < Touches.Length ? Touches[index].Position : currMousePosition;
        return index == 0
            ? currMousePosition
            : new Vector3(Screen.Width - currMousePosition.X, Screen.Height - currMousePosition.Y, 0);
    }

    /// <summary>Where the first touch started.</summary>
    public static Vector3 TouchStartPosition(int index)
    {
        Refresh();
        return startPosition;
    }

    /// <summary>The centre of all fingers; zero if there are none.</summary>
    public static Vector3 AverageTouchPosition()
    {
        var sum = Vector3.Zero;
        for (var i = 0; i < Touches.Length; i++)
            sum += TouchPosition(i);
        return sum / Math.Max(1, Touches.Length);
    }

    /// <summary>In pixels a second.</summary>
    public static Vector3 TouchVelocity(int index)
    {
        Refresh();
        if (TouchControlsEnabled())
            return index < Touches.Length ? Touches[index].Velocity : Vector3.Zero;
        var seconds = UIManager.GetDeltaTime();
        return index == 0 && seconds > 0 ? (currMousePosition - lastMousePosition) / seconds : Vector3.Zero;
    }

    /// <summary>With a mouse, holding AltGr counts as pressing hard.</summary>
    public static float TouchPressure(int index)
    {
        if (!TouchControlsEnabled())
            return !MouseIsTaken && Input.ButtonHeld(index) && Input.KeyHeld(Key.AltGr) ? 1 : 0;
        return index < Touches.Length ? Touches[index].TouchPressure : 0;
    }

    public static float TouchPressureMax(int index) =>
        TouchControlsEnabled() && index < Touches.Length ? Touches[index].TouchPressureMax : 1;

    /// <summary>Claims a finger until it is lifted.</summary>
    public static void LogUsedFingerID(int fingerID) => usedFingerIDs.Add(fingerID);

    public static bool GetIsUsedFingerID(int fingerID)
    {
        Refresh();
        return usedFingerIDs.Contains(fingerID);
    }

    static int MouseTouchCount()
    {
        if (MouseIsTaken || !Input.ButtonHeld(Input.LeftButton))
            return 0;
        return Input.KeyHeld(Key.LeftAlt) || Input.KeyHeld(Key.RightAlt) ? 2 : 1;
    }
}
