/*
 * Supplies glyph outlines as StbTrueType's points, whichever library reads the font. OpenWithPen
 * sets the weight of a HarfBuzz font; OutlineOf then either copies StbTrueType's shape or lets
 * HarfBuzz draw. While drawing, HarfBuzz calls MoveTo, LineTo, CurveTo and CubicTo, which append
 * to a list through Add. Fonts share one pen, and the list travels with each call.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Vaskel;

// Fonts of the system. HarfBuzz draws their outlines: it can change their weight, and needn't load their whole files.
public sealed unsafe partial class FontFace
{
    /// <summary>
    /// An OpenType tag: four ASCII letters, the first in the highest byte.
    /// </summary>
    const uint WeightAxis = 'w' << 24 | 'g' << 16 | 'h' << 8 | 't';
    const float UsualWeight = 400;
    const float StrongWeight = 600;
    const float Emboldening = 1 / 32f; // ems by which strokes grow

    // What the outlines' points are; the rasterizer knows them by these numbers.
    const byte Move = 1;
    const byte Line = 2;
    const byte Curve = 3;
    const byte Cubic = 4;

    /// <summary>
    /// Made at the first drawing and kept from then on. It holds no glyph's data, so one serves
    /// every font.
    /// </summary>
    static readonly Lazy<nint> pen = new(MakePen);

    readonly bool hasPen;

    static FontFace? OpenWithPen(Face face, bool strong)
    {
        if (face.GlyphCount == 0)
            return null;
        var font = new Font(face);
        // A variable font gets real weights from its designer's axis; another has its strokes
        // thickened, and inPlace leaves its advances as they were.
        if (HasVariations(face.Handle) != 0)
            SetVariation(font.Handle, WeightAxis, strong ? StrongWeight : UsualWeight);
        else if (strong)
            Embolden(font.Handle, Emboldening, Emboldening, inPlace: 1);
        // The weight must be set by now, since the constructor measures the heights of letters.
        return new FontFace(font, face.UnitsPerEm, hasPen: true);
    }

    /// <summary>
    /// The array is the caller's own: DrawOutline moves its points to fit pixel rows.
    /// </summary>
    stbtt_vertex[] OutlineOf(int glyph)
    {
        if (hasPen)
            return DrawWithPen(glyph);
        stbtt_vertex* points;
        var count = stbtt_GetGlyphShape(font, glyph, &points);
        // StbTrueType allocated the points outside managed memory, so they are copied before being
        // freed.
        var outline = new Span<stbtt_vertex>(points, count).ToArray();
        stbtt_FreeShape(font, points);
        return outline;
    }

    stbtt_vertex[] DrawWithPen(int glyph)
    {
        var points = new List<stbtt_vertex>();
        // Native code can't hold a reference to a list. The handle keeps it alive and gives a
        // number that Add turns back into the list; HarfBuzz only passes it on, so nothing is
        // pinned. It can be freed once DrawGlyph returns, as the callbacks run during that call.
        var handle = GCHandle.Alloc(points);
        DrawGlyph(Shaper.Handle, (uint)glyph, pen.Value, GCHandle.ToIntPtr(handle));
        handle.Free();
        return [.. points];
    }

    static nint MakePen()
    {
        var made = CreatePen();
        // The zeros mean no extra data and nothing to release; the callbacks get their list from
        // DrawGlyph.
        SetMove(made, &MoveTo, 0, 0);
        SetLine(made, &LineTo, 0, 0);
        SetCurve(made, &CurveTo, 0, 0);
        SetCubic(made, &CubicTo, 0, 0);
        return made;
    }

    /// <summary>
    /// Coordinates are in the font's units, and the vertex stores them as shorts. Variations and
    /// emboldening can yield fractions, hence the rounding. Control points that a kind doesn't use
    /// stay 0.
    /// </summary>
    static void Add(
        nint points,
        byte kind,
        float x,
        float y,
        float cx = 0,
        float cy = 0,
        float cx1 = 0,
        float cy1 = 0
    ) =>
        ((List<stbtt_vertex>)GCHandle.FromIntPtr(points).Target!).Add(
            new stbtt_vertex
            {
                type = kind,
                x = (short)MathF.Round(x),
                y = (short)MathF.Round(y),
                cx = (short)MathF.Round(cx),
                cy = (short)MathF.Round(cy),
                cx1 = (short)MathF.Round(cx1),
                cy1 = (short)MathF.Round(cy1),
            }
        );

    /// <summary>
    /// HarfBuzz calls this by its address, so the calling convention and parameters must match the
    /// pointer type in SetMove, and C# code can't call it directly.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void MoveTo(nint _, nint points, nint __, float x, float y, nint ___) => Add(points, Move, x, y);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void LineTo(nint _, nint points, nint __, float x, float y, nint ___) => Add(points, Line, x, y);

    /// <summary>
    /// HarfBuzz gives the control point before the end point; Add takes the end point first.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void CurveTo(nint _, nint points, nint __, float cx, float cy, float x, float y, nint ___) =>
        Add(points, Curve, x, y, cx, cy);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void CubicTo(
        nint _,
        nint points,
        nint __,
        float cx,
        float cy,
        float cx1,
        float cy1,
        float x,
        float y,
        nint ___
    ) => Add(points, Cubic, x, y, cx, cy, cx1, cy1);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_ot_var_has_data")]
    private static partial int HasVariations(nint face);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_font_set_variation")]
    private static partial void SetVariation(nint font, uint axis, float value);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_font_set_synthetic_bold")]
    private static partial void Embolden(nint font, float across, float down, int inPlace);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_font_draw_glyph")]
    private static partial void DrawGlyph(nint font, uint glyph, nint pen, nint points);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_draw_funcs_create")]
    private static partial nint CreatePen();

    /// <summary>
    /// The function receives the pen, the points given to DrawGlyph, HarfBuzz's drawing state, the
    /// coordinates and lastly the data given here.
    /// </summary>
    [LibraryImport(HarfBuzz, EntryPoint = "hb_draw_funcs_set_move_to_func")]
    private static partial void SetMove(
        nint pen,
        delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, nint, void> function,
        nint data,
        nint release
    );

    [LibraryImport(HarfBuzz, EntryPoint = "hb_draw_funcs_set_line_to_func")]
    private static partial void SetLine(
        nint pen,
        delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, nint, void> function,
        nint data,
        nint release
    );

    [LibraryImport(HarfBuzz, EntryPoint = "hb_draw_funcs_set_quadratic_to_func")]
    private static partial void SetCurve(
        nint pen,
        delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, float, float, nint, void> function,
        nint data,
        nint release
    );

    [LibraryImport(HarfBuzz, EntryPoint = "hb_draw_funcs_set_cubic_to_func")]
    private static partial void SetCubic(
        nint pen,
        delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, float, float, float, float, nint, void> function,
        nint data,
        nint release
    );
}
