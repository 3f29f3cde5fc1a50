namespace Vaskel.Content.Screens;

/// <summary>The parts of cartels' emblems: a round patch of cloth, and the pictures on it.</summary>
public static class Emblems
{
    const string EmblemShader = "Ulvar/GUI/Emblem";
    const int ClothPixels = 256;
    const int PicturePixels = 128;
    const float Rim = 11.6f;
    const float FrameWidth = 1.7f;
    const float ShadowWidth = 1.8f;
    const float RoomForShadow = 0.8f;
    const int Stitches = 64;

    static readonly Figure patch = Figure.Disc(12, 12, Rim);
    static readonly Figure frame = Figure.Ring(12, 12, Rim - FrameWidth / 2, FrameWidth);

    static Texture2D? cloth;

    static Emblems() => Engine.Ended += static () => cloth = null;

    public static int Count => EmblemPictures.All.Count;

    /// <summary>A place where the game shows an emblem.</summary>
    public static UIElement Widget(float size) => Widget(size, out _);

    public static UIElement Widget(float size, out XUICartelIcon widget) =>
        Kit.WidgetIn(
                "Emblem",
                (XUICartelIcon view) =>
                {
                    view.materialIcon = Patch();
                    // Each emblem has colours of its own, so emblems can't be drawn together.
                    return Kit.Photograph(size, size, view.materialIcon)
                        .Set(image => image.BatchingGroup = -1)
                        .To(out view.uiImageIcon);
                },
                out widget
            )
            .Sized(size, size);

    /// <summary>Blank; the game gives it colours and pictures.</summary>
    public static Material Patch() =>
        new(Shader.Find(EmblemShader)) { Name = "Cartel emblem", MainTexture = cloth ??= Clamped(ClothPixels, Cloth) };

    /// <summary>One picture holds both a pattern and an icon, so that players can choose each separately.</summary>
    public static Texture2D Picture(int index)
    {
        var (shape, pattern) = EmblemPictures.All[index];
        var icon = shape.Scaled(RoomForShadow);
        return Clamped(
            PicturePixels,
            (at, pixel) =>
                new Vector4(
                    icon.Cover(at, pixel),
                    pattern.Cover(at, pixel),
                    float.Clamp(1 - icon.Distance(at + new Vector2(-0.3f, -0.6f)) / ShadowWidth, 0, 1),
                    1
                )
        );
    }

    static Vector4 Cloth(Vector2 at, float pixel)
    {
        var place = at - new Vector2(12);
        var light = 0.5f - 0.05f * place.Y / Rim; // lit from above
        if (frame.Distance(at) < 0)
            light += 0.035f * MathF.Sin(MathF.Atan2(place.Y, place.X) * Stitches);
        else
            light += 0.012f * MathF.Sin(at.X * 12) * MathF.Sin(at.Y * 12);
        // A dark seam sets the frame off from a ground of the same colour.
        light -= 0.12f * float.Clamp(1 - MathF.Abs(place.Length() - (Rim - FrameWidth)) / 0.35f, 0, 1);
        return new Vector4(patch.Cover(at, pixel), frame.Cover(at, pixel), light, 1);
    }

    static Texture2D Clamped(int side, Func<Vector2, float, Vector4> paint)
    {
        var pixel = Figure.IconSide / side;
        var picture = Screens.Picture.Painted(
            side,
            side,
            at => paint(new Vector2(at.X * pixel, Figure.IconSide - at.Y * pixel), pixel)
        );
        picture.Wrap = TextureWrap.Clamp;
        return picture;
    }
}

sealed class EmblemsPack() : Pack("emblems")
{
    public override void Fill(PackWriter pack)
    {
        for (var index = 0; index < Emblems.Count; index++)
            pack.Add("Pictures/Emblems.bundle", XUICartelIcon.BuildCartelImagePath(index), Emblems.Picture(index));
    }
}
