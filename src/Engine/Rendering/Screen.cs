namespace Vaskel;

/// <summary>
/// The picture that the game draws. It keeps its size whatever the window does; cameras, pointers and the user
/// interface all measure in its pixels, from the lower left corner.
/// </summary>
public static class Screen
{
    const int DefaultWidth = 1136;
    const int DefaultHeight = 640;

    static Screen() => Engine.Ended += () => SetSize(DefaultWidth, DefaultHeight);

    public static int Width { get; private set; } = DefaultWidth;

    public static int Height { get; private set; } = DefaultHeight;

    /// <summary>Set once, before anything has measured the picture.</summary>
    public static void SetSize(int width, int height) => (Width, Height) = (width, height);
}
