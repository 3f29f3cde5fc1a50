/*
 * Copies a font's gradient out of HarfBuzz and finds the colour at a position on it. The
 * constructor makes the native calls while HarfBuzz's line is still valid, so At needs only
 * managed data. At folds the position into the range of the stops if the line repeats, then blends
 * the two stops around it, relying on their sorted order.
 */
using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>The colours of a font's gradient, by their positions on a line from 0 to 1.</summary>
sealed unsafe class ColourLine
{
    const int MostStops = 64;

    readonly (float Place, Vector4 Colour)[] stops;
    readonly Extension extension;

    /// <param name="harfBuzz">The HarfBuzz library's handle.</param>
    /// <param name="line">HarfBuzz's description of the line, valid for one call.</param>
    public ColourLine(nint harfBuzz, nint line)
    {
        var getStops = (delegate* unmanaged[Cdecl]<nint, uint, uint*, Stop*, uint>)Function("get_color_stops");
        var getExtension = (delegate* unmanaged[Cdecl]<nint, Extension>)Function("get_extend");
        var found = stackalloc Stop[MostStops];
        // Goes in as the room in the buffer and comes back as the number of stops written, so none
        // past the 64th are read.
        uint count = MostStops;
        getStops(line, 0, &count, found);
        stops =
        [
            .. new ReadOnlySpan<Stop>(found, (int)count)
                .ToArray()
                .Select(static stop => (stop.Place, ColourOf(stop.Colour)))
                .OrderBy(static stop => stop.Place),
        ];
        extension = getExtension(line);

        nint Function(string name) => NativeLibrary.GetExport(harfBuzz, $"hb_color_line_{name}");
    }

    /// <summary>
    /// HarfBuzz's number is taken as this type unconverted, so the order must stay.
    /// </summary>
    enum Extension
    {
        Pad,
        Repeat,
        Reflect,
    }

    /// <summary>The colour, premultiplied by its alpha.</summary>
    /// <param name="bits">From the highest byte: blue, green, red, alpha.</param>
    public static Vector4 ColourOf(uint bits) =>
        new Vector4(bits >> 8 & 0xFF, bits >> 16 & 0xFF, bits >> 24, byte.MaxValue) * ((bits & 0xFF) / (255f * 255f));

    /// <summary>Transparent if there is no such position.</summary>
    public Vector4 At(float place)
    {
        if (stops.Length == 0 || !float.IsFinite(place))
            return Vector4.Zero;
        var (first, last) = (stops[0].Place, stops[^1].Place);
        if (extension != Extension.Pad && last > first)
        {
            // With stops from 0.2 to 0.6, place 0.7 is 1.25 turns: repeated, it becomes 0.3;
            // reflected, as turn 1 is odd, 0.5.
            var turns = (place - first) / (last - first);
            var turned = turns - MathF.Floor(turns);
            if (extension == Extension.Reflect && (int)MathF.Floor(turns) % 2 != 0)
                turned = 1 - turned;
            place = Blend.Linear(first, last, turned);
        }
        // Passes stops at the same place too, so that before.Place <= place < after.Place and the
        // division below is never by zero.
        var next = 0;
        while (next < stops.Length && stops[next].Place <= place)
            next++;
        if (next == 0 || next == stops.Length)
            return stops[Math.Max(next - 1, 0)].Colour;
        var (before, after) = (stops[next - 1], stops[next]);
        var share = (place - before.Place) / (after.Place - before.Place);
        return before.Colour + (after.Colour - before.Colour) * share;
    }

    /// <summary>
    /// HarfBuzz writes these straight into the buffer, so the fields must match its own struct.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly struct Stop
    {
        public readonly float Place;
        public readonly int IsTextsOwn;
        public readonly uint Colour;
    }
}
