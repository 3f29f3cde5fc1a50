namespace Ulvar;

/// <summary>Writes text over the picture that is readable on any background.</summary>
public static class GUIHelpers
{
    static readonly Vector2[] outline =
    [
        new(0, -2),
        new(1, -2),
        new(2, -2),
        new(2, -1),
        new(2, 0),
        new(2, 1),
        new(2, 2),
        new(1, 2),
        new(0, 2),
        new(-1, 2),
        new(-2, 2),
        new(-2, 1),
        new(-2, 0),
        new(-2, -1),
        new(-2, -2),
        new(-1, -1),
    ];

    /// <summary>Writes a label with an outline. Afterwards, the overlay's colour is that of the text.</summary>
    public static void OutlineGUIText(Rect rect, string str, Colour fg, Colour bg, string style)
    {
        Overlay.Colour = bg;
        foreach (var offset in outline)
            Overlay.Write(Helper.OffsetRect(rect, offset.X, offset.Y), str, style);
        Overlay.Colour = fg;
        Overlay.Write(rect, str, style);
    }
}
