namespace Vaskel;

/// <summary>The picture that the game draws, and the screen that shows it. The picture keeps its size; windows scale it.</summary>
public static class Screen
{
    /// <summary>Of the picture, in its own pixels.</summary>
    public static int Width { get; private set; } = 1136;

    public static int Height { get; private set; } = 640;

    /// <summary>Picture pixels per inch of the screen; 0 when nobody knows.</summary>
    public static float Dpi { get; set; }

    public static ScreenOrientation Orientation =>
        Width >= Height ? ScreenOrientation.LandscapeLeft : ScreenOrientation.Portrait;

    /// <summary>How the player holds the device; a desktop screen stands as it is.</summary>
    public static DeviceOrientation DeviceOrientation { get; set; }

    /// <summary>Whether the screen stays on while the player does nothing.</summary>
    public static bool KeepAwake { get; set; }

    /// <summary>Whether the game goes on while its window is not in front.</summary>
    public static bool RunInBackground { get; set; }

    /// <summary>Fixes the picture's size. Call it before the game starts: the game measures the screen only once.</summary>
    public static void Choose(int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        (Width, Height) = (width, height);
    }
}

public enum ScreenOrientation
{
    Undetermined,
    Portrait,
    PortraitUpsideDown,
    LandscapeLeft,
    LandscapeRight,
    Automatic,
}

public enum DeviceOrientation
{
    Unknown,
    Portrait,
    PortraitUpsideDown,
    LandscapeLeft,
    LandscapeRight,
    FaceUp,
    FaceDown,
}
