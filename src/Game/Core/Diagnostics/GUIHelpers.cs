namespace Ulvar;

/// <summary>Writes over the picture so that it can be read on any ground.</summary>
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

    /// <summary>Writes a label in one colour with an outline in another. The overlay's colour stays that of the text.</summary>
    public static void OutlineGUIText(Rect rect, string str, Colour fg, Colour bg, string style)
    {
        Overlay.Colour = bg;
        foreach (var offset in outline)
            Overlay.Write(Helper.OffsetRect(rect, offset.X, offset.Y), str, style);
        Overlay.Colour = fg;
        Overlay.Write(rect, str, style);
    }
}
