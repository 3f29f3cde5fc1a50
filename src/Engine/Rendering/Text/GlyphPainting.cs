/*
 * Turns a glyph's coloured layers into one array of premultiplied pixel colours. Paint makes a
 * painting and hands HarfBuzz a handle to it; the static callbacks find the painting again through
 * that handle and work on three stacks, for transforms, clips and layers. Each push callback
 * builds on the top entry, and its pop callback restores the one below. Fills read the top
 * transform and clip, and write to the top layer. The constructor lays down the bottom entries, so
 * once pushes and pops balance, the bottom layer is the finished picture.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>
/// Draws a glyph that its font describes in layers: outlines filled with colours and gradients, one over the other.
/// HarfBuzz reads the description, and calls a function for each step.
/// </summary>
sealed unsafe class GlyphPainting
{
    /// <summary>Fills an array with an outline's coverage of each pixel, given its place in the picture.</summary>
    public delegate void OutlineDrawer(int glyph, Matrix3x2 place, float[] cover);

    static readonly nint library = NativeLibrary.Load("libHarfBuzzSharp", typeof(GlyphPainting).Assembly, null);
    /// <summary>
    /// Must stay below library: static fields are initialised in textual order, and ListSteps looks
    /// its functions up there.
    /// </summary>
    static readonly nint steps = ListSteps();

    readonly OutlineDrawer drawOutline;
    readonly (int Left, int Top, int Width, int Height) area;
    /// <summary>
    /// The top one leads from the current font units to pixels from the pen, still with y upwards.
    /// </summary>
    readonly Stack<Matrix3x2> places = [];
    readonly Stack<float[]> covers = []; // how much of each pixel may be painted
    readonly Stack<Vector4[]> layers = []; // premultiplied by alpha

    GlyphPainting((int Left, int Top, int Width, int Height) area, Vector2 size, OutlineDrawer drawOutline)
    {
        (this.area, this.drawOutline) = (area, drawOutline);
        // The bottom entries: plain scaling, a clip that lets everything through, and a
        // transparent layer. The callbacks peek at them before anything else is pushed.
        places.Push(Matrix3x2.CreateScale(size));
        var open = new float[area.Width * area.Height];
        Array.Fill(open, 1);
        covers.Push(open);
        layers.Push(new Vector4[open.Length]);
    }

    /// <param name="area">In pixels from the pen, with y downwards.</param>
    /// <param name="size">Pixels per font unit.</param>
    /// <returns>The colour of each pixel; null for a glyph without colours.</returns>
    public static Vector4[]? Paint(
        nint font,
        int glyph,
        (int Left, int Top, int Width, int Height) area,
        Vector2 size,
        OutlineDrawer drawOutline
    )
    {
        var paint = (delegate* unmanaged[Cdecl]<nint, uint, nint, nint, uint, uint, int>)Function(
            "hb_font_paint_glyph_or_fail"
        );
        var painting = new GlyphPainting(area, size, drawOutline);
        // Native code can't hold a managed reference, so it carries this handle, which also keeps
        // the painting alive. It can be freed right after the call, because the callbacks only run
        // during it.
        var handle = GCHandle.Alloc(painting);
        // The last two arguments are the palette, here the first, and the text's own colour, here
        // opaque white.
        var isPainted = paint(font, (uint)glyph, steps, GCHandle.ToIntPtr(handle), 0, uint.MaxValue) != 0;
        handle.Free();
        return isPainted ? painting.layers.Peek() : null;
    }

    /// <param name="colourAt">Gives the colour at a point in font units.</param>
    void Fill(Func<Vector2, Vector4> colourAt)
    {
        // A transform that flattens everything to a line or point has no inverse, and leaves no
        // area to paint.
        if (!Matrix3x2.Invert(places.Peek(), out var toFont))
            return;
        var (cover, layer) = (covers.Peek(), layers.Peek());
        for (var i = 0; i < layer.Length; i++)
        {
            if (cover[i] == 0)
                continue;
            // Scaling all four channels keeps the colour premultiplied. Red (1, 0, 0, 1) at half
            // cover becomes (0.5, 0, 0, 0.5); over opaque blue that gives (0.5, 0, 0.5, 1).
            var colour = colourAt(Vector2.Transform(CentreOf(i), toFont)) * cover[i];
            layer[i] = colour + layer[i] * (1 - colour.W);
        }
    }

    /// <summary>
    /// Rows run downwards but font units upwards, hence the minus. With Left -2, Top -10 and Width
    /// 4, pixel 5 is column 1 of row 1, so its centre is (-0.5, 8.5).
    /// </summary>
    Vector2 CentreOf(int pixel) => new(area.Left + pixel % area.Width + 0.5f, -(area.Top + pixel / area.Width + 0.5f));

    /// <summary>
    /// Narrows the current clip and makes the result the new top. It changes and keeps the array it
    /// is given, so callers must pass a fresh one.
    /// </summary>
    void Clip(float[] cover)
    {
        var outer = covers.Peek();
        for (var i = 0; i < cover.Length; i++)
            cover[i] *= outer[i];
        covers.Push(cover);
    }

    /// <summary>Merges the top layer into the one below.</summary>
    /// <param name="mode">HarfBuzz's number for it. Modes that mix colours simply cover the lower layer here.</param>
    void Merge(int mode)
    {
        // The order matters: Pop runs first, so that Peek sees the layer below.
        var (upper, lower) = (layers.Pop(), layers.Peek());
        for (var i = 0; i < lower.Length; i++)
        {
            var (above, below) = (upper[i].W, lower[i].W);
            // How much of each layer remains, by the alpha of the other. Mode 5, for example,
            // keeps the upper layer only where the lower one is opaque, and drops the lower. Mode
            // 3, the usual "over", is among those that reach the last case.
            var (ofUpper, ofLower) = mode switch
            {
                0 => (0, 0),
                1 => (1, 0),
                2 => (0, 1),
                4 => (1 - below, 1),
                5 => (below, 0),
                6 => (0, above),
                7 => (1 - below, 0),
                8 => (0, 1 - above),
                9 => (below, 1 - above),
                10 => (1 - below, above),
                11 => (1 - below, 1 - above),
                12 => (1, 1),
                _ => (1, 1 - above),
            };
            // Mode 12 adds both layers, so 0.7 and 0.6 would make 1.3 without the limit.
            lower[i] = Vector4.Clamp(upper[i] * ofUpper + lower[i] * ofLower, Vector4.Zero, Vector4.One);
        }
    }

    static GlyphPainting Of(nint handle) => (GlyphPainting)GCHandle.FromIntPtr(handle).Target!;

    static nint Function(string name) => NativeLibrary.GetExport(library, name);

    static nint ListSteps()
    {
        var list = ((delegate* unmanaged[Cdecl]<nint>)Function("hb_paint_funcs_create"))();
        // These are raw addresses of static methods, so no delegate has to be kept alive for
        // HarfBuzz. Each pointer type must match its method's parameters exactly.
        Set(
            "push_transform",
            (delegate* unmanaged[Cdecl]<nint, nint, float, float, float, float, float, float, nint, void>)&Move
        );
        Set("pop_transform", (delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&MoveBack);
        Set("push_clip_glyph", (delegate* unmanaged[Cdecl]<nint, nint, uint, nint, nint, void>)&ClipToOutline);
        Set(
            "push_clip_rectangle",
            (delegate* unmanaged[Cdecl]<nint, nint, float, float, float, float, nint, void>)&ClipToBox
        );
        Set("pop_clip", (delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&Unclip);
        Set("push_group", (delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&AddLayer);
        Set("pop_group", (delegate* unmanaged[Cdecl]<nint, nint, int, nint, void>)&MergeLayer);
        Set("color", (delegate* unmanaged[Cdecl]<nint, nint, int, uint, nint, void>)&FillPlain);
        Set(
            "linear_gradient",
            (delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, float, float, float, float, nint, void>)
                &FillAlong
        );
        Set(
            "radial_gradient",
            (delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, float, float, float, float, nint, void>)
                &FillOutwards
        );
        Set(
            "sweep_gradient",
            (delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, float, float, nint, void>)&FillAround
        );
        return list;

        // Builds the export's name from the step, such as "hb_paint_funcs_set_color_func". The
        // zeros mean no user data and no clean-up function, so the callbacks ignore their last
        // parameter.
        void Set(string step, void* function) =>
            ((delegate* unmanaged[Cdecl]<nint, void*, nint, nint, void>)Function($"hb_paint_funcs_set_{step}_func"))(
                list,
                function,
                0,
                0
            );
    }

    /// <summary>
    /// Matrix3x2 applies the left factor first, so the new step acts inside the transforms around
    /// it. A move by 10 units under a scale of 0.5 shifts by 5 pixels.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Move(nint _, nint self, float xx, float yx, float xy, float yy, float dx, float dy, nint __) =>
        Of(self).places.Push(new Matrix3x2(xx, yx, xy, yy, dx, dy) * Of(self).places.Peek());

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void MoveBack(nint _, nint self, nint __) => Of(self).places.Pop();

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void ClipToOutline(nint _, nint self, uint glyph, nint font, nint __)
    {
        var painting = Of(self);
        var cover = new float[painting.covers.Peek().Length];
        painting.drawOutline((int)glyph, painting.places.Peek(), cover);
        painting.Clip(cover);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void ClipToBox(nint _, nint self, float left, float bottom, float right, float top, nint __)
    {
        var painting = Of(self);
        var cover = new float[painting.covers.Peek().Length];
        // Pixels are taken back to font units, so a turned or slanted box works too. Without an
        // inverse the cover stays 0, but it is still pushed, as a pop will follow.
        if (Matrix3x2.Invert(painting.places.Peek(), out var toFont))
        {
            var box = Rect.FromMinMax(left, bottom, right, top);
            for (var i = 0; i < cover.Length; i++)
                cover[i] = box.Contains(Vector2.Transform(painting.CentreOf(i), toFont)) ? 1 : 0;
        }
        painting.Clip(cover);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Unclip(nint _, nint self, nint __) => Of(self).covers.Pop();

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void AddLayer(nint _, nint self, nint __) =>
        Of(self).layers.Push(new Vector4[Of(self).layers.Peek().Length]);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void MergeLayer(nint _, nint self, int mode, nint __) => Of(self).Merge(mode);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void FillPlain(nint _, nint self, int isTextsOwn, uint bits, nint __)
    {
        var colour = ColourLine.ColourOf(bits);
        Of(self).Fill(_ => colour);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void FillAlong(
        nint _,
        nint self,
        nint colours,
        float x0,
        float y0,
        float x1,
        float y1,
        float x2,
        float y2,
        nint __
    )
    {
        var (start, line) = (new Vector2(x0, y0), new ColourLine(library, colours));
        // "across" is at right angles to the line from the first point to the third, along which
        // the colour is constant. Its length cancels out in the division below.
        var (way, across) = (new Vector2(x1, y1) - start, new Vector2(y2 - y0, x0 - x2)); // where colours stay the same
        // The third point equals the first, so the colours simply run straight towards the second.
        if (across.Equals(Vector2.Zero))
            across = way;
        // With points (0, 0), (100, 0) and (100, 100), "across" is (100, -100). The point (50, 50)
        // gives 0, as it lies on the line to the third point; (50, 0) gives 5000 / 10000 = 0.5.
        Of(self).Fill(point => line.At(Vector2.Dot(point - start, across) / Vector2.Dot(way, across)));
    }

    /// <summary>
    /// The first circle changes into the second; a point takes the colour of the last one through it.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void FillOutwards(
        nint _,
        nint self,
        nint colours,
        float x0,
        float y0,
        float r0,
        float x1,
        float y1,
        float r1,
        nint __
    )
    {
        var (start, line) = (new Vector2(x0, y0), new ColourLine(library, colours));
        var (way, growth) = (new Vector2(x1, y1) - start, r1 - r0);
        // The circle at t has its centre at start + t * way and the radius r0 + t * growth. That
        // it passes through a point means a * t² - 2 * b * t + c = 0, where a is the same for all
        // points.
        var a = way.LengthSquared() - growth * growth;
        Of(self).Fill(point => line.At(CircleThrough(point - start)));

        float CircleThrough(Vector2 point)
        {
            var (b, c) = (Vector2.Dot(point, way) + r0 * growth, point.LengthSquared() - r0 * r0);
            // Without the square term one solution is left. NaN fails the comparison in Existing,
            // so it is never taken for a second.
            if (MathF.Abs(a) < 1e-3f)
                return Existing(c / (2 * b), float.NaN);
            // With one centre and radii from 0 to 10, a is -100; a point 5 away has b = 0 and c =
            // 25, so the root is 50 and the solutions are 0.5 and -0.5. A negative a swaps their
            // order, hence Max and Min. If no circle meets the point, the root is NaN and so is
            // the result.
            var root = MathF.Sqrt(b * b - a * c);
            return Existing(MathF.Max((b + root) / a, (b - root) / a), MathF.Min((b + root) / a, (b - root) / a));
        }

        // Prefers the later circle, which lies on top, but skips those whose radius would be
        // negative.
        float Existing(float larger, float smaller) =>
            r0 + larger * growth >= 0 ? larger
            : r0 + smaller * growth >= 0 ? smaller
            : float.NaN;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void FillAround(nint _, nint self, nint colours, float x, float y, float start, float end, nint __)
    {
        var line = new ColourLine(library, colours);
        Of(self)
            .Fill(point =>
            {
                // Atan2 gives -π to π, while the sweep counts from 0 to a full turn. Straight
                // below the centre, -π/2 becomes 3π/2.
                var angle = MathF.Atan2(point.Y - y, point.X - x);
                return line.At(((angle < 0 ? angle + MathF.Tau : angle) - start) / (end - start));
            });
    }
}
