using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>
/// The player's pointer, fingers and keys in this frame. Positions are in the picture's pixels, x to the right and y
/// up. Without an <see cref="InputSource"/>, nothing ever happens here.
/// </summary>
public static partial class Input
{
    public const int LeftButton = 0;
    public const int RightButton = 1;
    public const int MiddleButton = 2;

    /// <summary>Where the mouse is. On a touch screen, where the first finger is or last was.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>Hides the system's arrow, for a game that shows the pointer itself.</summary>
    public static bool HidesPointer { get; set; }

    /// <summary>
    /// Hides the arrow and holds it in place, so that the mouse can move without end; see <see cref="PointerMotion"/>.
    /// While the window lacks the focus, the arrow is free.
    /// </summary>
    public static bool PointerCaptured { get; set; }

    /// <summary>
    /// How far the mouse was moved in this frame, y up, in the mouse's own counts rather than pixels.
    /// </summary>
    public static Vector2 PointerMotion { get; private set; }

    /// <summary>How many steps the mouse wheel was turned in this frame, away from the player.</summary>
    public static float Scroll { get; private set; }

    /// <summary>Whether a mouse button went down in this frame. The first finger counts as the left button.</summary>
    public static bool ButtonPressed(int button) => buttons.Pressed(button);

    public static bool ButtonHeld(int button) => buttons.Held(button);

    public static bool ButtonReleased(int button) => buttons.Released(button);

    public static bool KeyPressed(Key key) => keys.Pressed((int)key);

    public static bool KeyHeld(Key key) => keys.Held((int)key);

    public static bool KeyReleased(Key key) => keys.Released((int)key);

    /// <summary>-1 for left, 1 for right: the arrow keys, or A and D.</summary>
    public static float Horizontal => Axis(Key.Left, Key.A, Key.Right, Key.D);

    /// <summary>-1 for down, 1 for up: the arrow keys, or S and W.</summary>
    public static float Vertical => Axis(Key.Down, Key.S, Key.Up, Key.W);

    /// <summary>The fingers on the touch screen, in the order in which they came down.</summary>
    public static ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    /// <summary>True from the first touch until a mouse button is pressed: the last pointer used counts.</summary>
    public static bool TouchInUse { get; private set; }

    /// <summary>Whether the touch screen measures how hard a finger presses.</summary>
    public static bool MeasuresPressure { get; set; }

    /// <summary>Metres per second squared; zero without a sensor.</summary>
    public static Vector3 Acceleration { get; set; }

    public static Gyroscope Gyroscope { get; private set; } = new();

    static float Axis(Key less, Key alsoLess, Key more, Key alsoMore) =>
        (KeyHeld(more) || KeyHeld(alsoMore) ? 1 : 0) - (KeyHeld(less) || KeyHeld(alsoLess) ? 1 : 0);
}
