/// <summary>Builds frames of nine cells. The corners keep their size while the other cells stretch.</summary>
public static class UIBorderDrawer
{
    // How many reference units one step of the second texture coordinates spans, in a frame from a material.
    const float PatternLength = 1000;

    /// <summary>Adds a frame to a mesh, or nothing if the frame's picture is missing.</summary>
    public static void BuildMesh(UIMeshBuilder shape, in DataIN frame)
    {
        if (FindPicture(frame) is not { } picture)
            return;
        if (frame.type == UIBorder.BorderType.Solid && frame.fill)
        {
            shape.AddQuad(frame.outer, default, frame.colour);
            return;
        }
        var scale = frame.borderScale * UIFramedDecorator.ThicknessScale(shape.Element);
        var (outer, sides, edges) = (frame.outer, frame.border, picture.Border);
        var columns = Lines(outer.X, outer.Width, sides.left * scale, sides.right * scale);
        var rows = Lines(outer.Y, outer.Height, sides.top * scale, sides.bottom * scale);
        // A picture that is mirrored sideways counts its border in the whole of it, one mirrored downwards in its half.
        var us = picture.MirrorsHorizontally
            ? MirroredLines(picture.Area.X, picture.Area.Width, 2 * edges.X)
            : PictureLines(picture.Area.X, picture.Area.Width, edges.X, edges.Y);
        var vs = picture.MirrorsVertically
            ? MirroredLines(picture.Area.Y, picture.Area.Height, edges.Z)
            : PictureLines(picture.Area.Y, picture.Area.Height, edges.Z, edges.W);

        shape.HasSecondUVs |= frame.generateUV2 && frame.type != UIBorder.BorderType.Solid;
        for (var row = 0; row < Cuts.Cells; row = Next(row, picture.MirrorsVertically))
        {
            for (var column = 0; column < Cuts.Cells; column = Next(column, picture.MirrorsHorizontally))
            {
                var (right, below) = (Next(column, picture.MirrorsHorizontally), Next(row, picture.MirrorsVertically));
                var place = Rect.FromMinMax(columns[column], rows[row], columns[right], rows[below]);
                if (place.Width <= 0 || place.Height <= 0 || (IsInner(column) && IsInner(row) && !frame.fill))
                    continue;
                var uv = Rect.FromMinMax(us[column], vs[row], us[right], vs[below]);
                shape.AddQuad(place, uv, frame.colour, SecondUV(place, frame));
            }
        }
    }

    static bool IsInner(int cell) => cell is 1 or 2;

    /// <summary>Only a mirrored picture needs a cut in the middle.</summary>
    static int Next(int line, bool mirrors) => line == 1 && !mirrors ? 3 : line + 1;

    static UIPicture? FindPicture(in DataIN frame) =>
        frame.type switch
        {
            UIBorder.BorderType.Solid => default(UIPicture),
            UIBorder.BorderType.Material when frame.material?.MainTexture is { } texture => Framed(
                UIPicture.Whole(frame.material, texture).WithBorder(frame.border),
                frame.borderScale
            ),
            UIBorder.BorderType.NineSlice => frame.style?.GetPicture() ?? frame.atlas?.GetPicture(frame.atlasSprite),
            _ => null,
        };

    static UIPicture Framed(in UIPicture picture, float scale) => picture with { Border = picture.Border * scale };

    /// <summary>If a frame is too small for its two edges, they shrink so that they don't overlap.</summary>
    static Cuts Lines(float start, float length, float first, float last)
    {
        var fit = first + last > length ? length / (first + last) : 1;
        return Between(start, start + first * fit, start + length - last * fit, start + length);
    }

    static Cuts PictureLines(float start, float length, float first, float last) =>
        Between(start, start + length * first, start + length * (1 - last), start + length);

    static Cuts MirroredLines(float start, float length, float edge) =>
        new(start, start + length * edge, start + length, start + length * edge, start);

    static Cuts Between(float start, float innerStart, float innerEnd, float end) =>
        new(start, innerStart, (innerStart + innerEnd) / 2, innerEnd, end);

    static Rect SecondUV(in Rect place, in DataIN frame)
    {
        var length = PatternLength * UIManager.DefinitionScalar;
        var (outer, isPattern) = (frame.outer, frame.type == UIBorder.BorderType.Material);
        var (width, height) = isPattern ? (length, length) : (outer.Width, outer.Height);
        return new Rect(
            (place.X - outer.X) / width,
            (place.Y - outer.Y) / height,
            place.Width / width,
            place.Height / height
        );
    }

    /// <summary>A frame to draw.</summary>
    public struct DataIN()
    {
        public UIBorder.BorderType type;
        public Rect outer; // from the element's pivot, y downwards
        public required RectOffset border;
        public float borderScale = 1; // layout units for each unit of the border
        public bool fill;
        public Colour colour; // the vertex colour, unchanged
        public UIAtlas? atlas;
        public string? atlasSprite;
        public Material? material;
        public UISkin.UIStyle? style; // takes precedence over the atlas
        public bool generateUV2;
    }

    /// <summary>The five lines that cut a frame along one axis.</summary>
    readonly record struct Cuts(float Start, float InnerStart, float Middle, float InnerEnd, float End)
    {
        public const int Cells = 4;

        public float this[int line] =>
            line switch
            {
                0 => Start,
                1 => InnerStart,
                2 => Middle,
                3 => InnerEnd,
                _ => End,
            };
    }
}
