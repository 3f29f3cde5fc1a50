// Shapes are computed in shares of the image, from (0, 0) at the top left to (1, 1).
public sealed partial class UIImage
{
    /// <summary>
    /// The corners of the image lie at odd eighths of a turn. Cutting the sweep at each eighth
    /// therefore keeps the outer side of a triangle on one straight edge of the image; with fewer
    /// cuts, triangles would slice off corners.
    /// </summary>
    const int Octants = 8;

    static readonly Vector2 centre = new(0.5f);

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        if (!UISurface.IsSeen(this, clipStatus) || FindPicture() is not { } picture)
        {
            surface.Clear();
            return;
        }
        // This is also where an image gets its first material, because RefreshMaterial does
        // nothing while the surface has none.
        UseMaterialOf(picture);
        var shape = UIMeshBuilder.Begin(this, clipStatus);
        // The FillAmount setter rounds but doesn't limit, so the range is enforced here. The code
        // below relies on it: a negative amount would give FilledPart a negative size.
        var amount = Math.Clamp(fillAmount, 0, 1);
        if (fillType is FillDirectionType.Radial or FillDirectionType.RadialReverse)
            AddSweep(shape, Cropped(picture), amount);
        else if (fillType == FillDirectionType.Solid && type == ImageType.Sprite && picture.TightMesh is { } tight)
            AddTightMesh(shape, tight);
        else
            AddRectangle(shape, Cropped(picture), FilledPart(amount));
        shape.Skew();
        surface.Show(shape);
    }

    UIPicture Cropped(in UIPicture picture)
    {
        if (type == ImageType.Style)
            return picture;
        var (x, y, width, height) = picture.Area;
        // Offset and scale are shares of the picture's own area, not of the texture. An area that
        // starts at 0.5 and is 0.5 wide, with an offset and scale of 0.5, becomes one that starts
        // at 0.75 and is 0.25 wide.
        return picture with
        {
            Area = new Rect(x + uvOffset.X * width, y + uvOffset.Y * height, uvScale.X * width, uvScale.Y * height),
        };
    }

    Rect FilledPart(float amount) =>
        fillType switch
        {
            FillDirectionType.LeftToRight => new Rect(0, 0, amount, 1),
            FillDirectionType.RightToLeft => new Rect(1 - amount, 0, amount, 1),
            FillDirectionType.TopToBottom => new Rect(0, 0, 1, amount),
            FillDirectionType.BottomToTop => new Rect(0, 1 - amount, 1, amount),
            _ => new Rect(0, 0, 1, 1),
        };

    /// <summary>A mirrored picture reverses in the middle, so each half needs its own quad.</summary>
    void AddRectangle(UIMeshBuilder shape, in UIPicture picture, Rect part)
    {
        // Without mirroring the fold lies on the far edge, so the quads beyond it are empty and
        // AddQuad drops them. With mirroring, a part from 0 to 0.8 is split at 0.5, while one from
        // 0 to 0.3 ends before the middle and stays whole.
        var foldX = picture.MirrorsHorizontally ? Math.Clamp(centre.X, part.X, part.XMax) : part.XMax;
        var foldY = picture.MirrorsVertically ? Math.Clamp(centre.Y, part.Y, part.YMax) : part.YMax;
        AddQuad(shape, picture, new(part.X, part.Y), new(foldX, foldY));
        AddQuad(shape, picture, new(foldX, part.Y), new(part.XMax, foldY));
        AddQuad(shape, picture, new(part.X, foldY), new(foldX, part.YMax));
        AddQuad(shape, picture, new(foldX, foldY), new(part.XMax, part.YMax));
    }

    void AddQuad(UIMeshBuilder shape, in UIPicture picture, Vector2 min, Vector2 max)
    {
        if (max.X > min.X && max.Y > min.Y)
            AddShape(shape, picture, [min, new(max.X, min.Y), max, new(min.X, max.Y)]);
    }

    /// <summary>Adds what a clock hand has passed since twelve, as one triangle for each eighth of a turn.</summary>
    void AddSweep(UIMeshBuilder shape, in UIPicture picture, float amount)
    {
        var direction = fillType == FillDirectionType.Radial ? 1 : -1;
        // An amount of 0.3 covers 2.4 eighths, so three triangles are added and the last one stops
        // at 0.3. An amount of 0 adds none.
        for (var octant = 0f; octant < amount * Octants; octant++)
        {
            var (from, to) = (octant / Octants, MathF.Min((octant + 1) / Octants, amount));
            AddShape(shape, picture, [centre, EdgeAt(direction * from), EdgeAt(direction * to)]);
        }
    }

    /// <summary>
    /// Finds where a hand at this angle meets the edge of the image. Dividing by the larger
    /// component pushes the point from a circle out to the square: 0 turns gives (0.5, 0), the
    /// middle of the top, and 1/8 gives (1, 0), the top right corner.
    /// </summary>
    static Vector2 EdgeAt(float turns)
    {
        var (sine, cosine) = float.SinCosPi(2 * turns);
        return centre + new Vector2(sine, -cosine) / (2 * MathF.Max(MathF.Abs(sine), MathF.Abs(cosine)));
    }

    void AddShape(UIMeshBuilder shape, in UIPicture picture, ReadOnlySpan<Vector2> shares)
    {
        Span<UIVertex> corners = stackalloc UIVertex[shares.Length];
        for (var i = 0; i < shares.Length; i++)
            corners[i] = new UIVertex(PlaceOf(shares[i], shape.Area), picture.UVAt(shares[i]));
        shape.Add(corners, UIShaders.Halved(vertexColour));
    }

    void AddTightMesh(UIMeshBuilder shape, UIAtlas.SpriteUVs tight)
    {
        // Three indices make one triangle; one or two left over at the end are ignored.
        for (var i = 0; i + 2 < tight.indices.Length; i += 3)
            shape.Add([Corner(i), Corner(i + 1), Corner(i + 2)], UIShaders.Halved(vertexColour));

        UIVertex Corner(int at)
        {
            var (percent, uv) = (tight.vertices[tight.indices[at]], tight.uvs[tight.indices[at]]);
            // The sprite's vertices are percentages with y upwards, and shares count downwards
            // from the top, so y is flipped: (25, 100) becomes (0.25, 0). The texture coordinates
            // are flipped in the same way.
            return new UIVertex(PlaceOf(new(percent.X / 100, 1 - percent.Y / 100), shape.Area), new(uv.X, 1 - uv.Y));
        }
    }

    static Vector2 PlaceOf(Vector2 share, in Rect area) =>
        new(area.X + share.X * area.Width, area.Y + share.Y * area.Height);
}
