namespace Vaskel;

/// <summary>
/// The picture as the game measures it. It keeps its size whatever the window does. Cameras, pointers and the user
/// interface all use its pixels, from the lower left corner. <see cref="Graphics.PictureSize"/> has those that are drawn.
/// </summary>
public static class Screen
{
    const int DefaultWidth = 1136;
    const int DefaultHeight = 640;

    static Screen() =>
        Engine.Ended += () =>
        {
            SetSize(DefaultWidth, DefaultHeight);
            KeepAwake = RunInBackground = IsWanted = SetsPace = false;
            DeviceOrientation = DeviceOrientation.Unknown;
            Dpi = 0;
        };

    public static int Width { get; private set; } = DefaultWidth;

    public static int Height { get; private set; } = DefaultHeight;

    /// <summary>Picture pixels per inch of the screen; 0 if unknown.</summary>
    public static float Dpi { get; set; }

    public static ScreenOrientation Orientation =>
        Width >= Height ? ScreenOrientation.LandscapeLeft : ScreenOrientation.Portrait;

    /// <summary>How the player holds the device; unknown for a screen on a desk.</summary>
    public static DeviceOrientation DeviceOrientation { get; set; }

    /// <summary>Whether the screen stays on while the player does nothing.</summary>
    public static bool KeepAwake { get; set; }

    /// <summary>Whether the game carries on while its window isn't in front.</summary>
    public static bool RunInBackground { get; set; }

    /// <summary>Brings the window to the front, since the player wants to see the game now.</summary>
    public static void ComeForward() => IsWanted = true;

    internal static bool IsWanted { get; set; }

    /// <summary>Whether the last frame waited until the screen could show it. Then nobody else has to wait.</summary>
    internal static bool SetsPace { get; set; }

    /// <summary>Set once, before anything has measured the picture.</summary>
    public static void SetSize(int width, int height) => (Width, Height) = (width, height);
}
