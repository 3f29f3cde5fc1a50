namespace Vaskel.Content.Screens;

// Icons, plates and pictures. Colours go into the vertices, so that all share one material and faders affect them.
public static partial class Kit
{
    public const float IconSize = 20;

    /// <summary>A sprite at some height, with its own proportions. The game may replace it with another.</summary>
    public static UIImage Image(AtlasSprite sprite, float height = IconSize, Colour? ink = null)
    {
        var image = New<UIImage>("Icon").Sized(height * sprite.Size.X / sprite.Size.Y, height);
        (image.Atlas, image.AtlasSprite, image.VertexColour) = (KitAssets.Atlas, sprite, ink ?? Colour.White);
        return image;
    }

    /// <summary>A sprite that is stretched to fill its room, for fields of the game that need an image.</summary>
    public static UIImage Stretched(AtlasSprite sprite, Colour ink) =>
        Image(sprite, ink: ink).Sized(float.NaN, float.NaN).Set(image => image.Stretch = UIContent.Stretch.Fill);

    /// <summary>A picture with a material of its own; see <see cref="KitAssets.PictureMaterial"/>.</summary>
    /// <param name="material">Null if the game sets it.</param>
    public static UIImage Photograph(float width, float height, Material? material = null) =>
        New<UIImage>("Photograph")
            .Sized(width, height)
            .Set(image => (image.Type, image.ImageMaterial) = (UIImage.ImageType.Material, material));

    /// <summary>Where a camera draws, in that camera's turn: nothing on its root's layer lies over it.</summary>
    public static UIViewport CameraWindow(Camera camera) =>
        New<UIViewport>("Camera window").Set(window => window.ViewCameras = [camera]);

    /// <summary>A stretched sprite behind a child. It needs no more room than the child and the padding.</summary>
    public static UIBorder Backed(AtlasSprite sprite, Colour ink, UIElement? child = null, float padding = 0)
    {
        var back = Holding<UIBorder>(sprite.Name, child);
        (back.Type, back.Fill) = (UIBorder.BorderType.NineSlice, true);
        (back.Atlas, back.AtlasSprite, back.VertexColour) = (KitAssets.Atlas, sprite, ink);
        back.Border = new RectOffset(sprite.Frame, sprite.Frame, sprite.Frame, sprite.Frame);
        return back.Padded(padding, padding);
    }

    /// <summary>The distance from its edges to its child.</summary>
    public static UIBorder Padded(this UIBorder back, float sideways, float upright)
    {
        // The room includes the sprite's frame, so it is subtracted.
        var (x, y) = ((int)sideways - back.Border.left, (int)upright - back.Border.top);
        back.Padding = new RectOffset(x, x, y, y);
        return back;
    }

    /// <summary>One colour, with square corners.</summary>
    public static UIBorder Fill(Colour ink, UIElement? child = null) => Backed(Surface.Solid, ink, child);

    /// <summary>One colour, with round corners.</summary>
    public static UIBorder Plate(Colour ink, UIElement? child = null, float padding = 0) =>
        Backed(Surface.Plate, ink, child, padding);

    /// <summary>The background for content over the world.</summary>
    public static UIBorder Panel(UIElement child, float padding = Space.M) =>
        Plate(Ink.Panel, Backed(Surface.Outline, Ink.Hairline, child, padding)).Named("Panel");

    /// <summary>Sets a row or a tile off from the panel that it lies on.</summary>
    public static UIBorder Tile(UIElement child) => Plate(Ink.Raised, child).Padded(Space.M, Space.S).Named("Tile");

    /// <summary>A hairline between the parts of a column.</summary>
    public static UIBorder Rule() => Fill(Ink.Hairline).High(1).Named("Rule");

    /// <summary>A soft shadow round a plate.</summary>
    public static UIGrid Shadowed(UIElement plate) =>
        Pile(Backed(Surface.Shadow, Colour.Black with { A = 0.45f }).Margins(-24, -18, -24, -30), plate);

    /// <summary>A thin bar in a groove, as wide as its room.</summary>
    /// <param name="level">The game sets its fill amount.</param>
    public static UIBorder ProgressBar(Colour ink, out UIImage level, float height = 6) =>
        Fill(Ink.Hairline, Meter(ink).To(out level)).High(height).Named("Progress bar");

    /// <summary>Only the filled part of a bar.</summary>
    public static UIImage Meter(Colour ink) =>
        Stretched(Surface.Solid, ink).Set(image => image.FillType = UIElement.FillDirectionType.LeftToRight);

    /// <summary>A ring, or another sprite, that fills clockwise.</summary>
    public static UIImage Dial(float size, Colour ink, AtlasSprite? sprite = null) =>
        Image(sprite ?? Surface.Hoop, size, ink).Set(image => image.FillType = UIElement.FillDirectionType.Radial);

    /// <summary>A count or a short word on a spot of colour.</summary>
    /// <param name="text">Empty; give it a key, or let the game set it.</param>
    public static UIBorder Badge(Colour ink, out UITextBlock text) =>
        Backed(Surface.Pill, ink, Readout(Face.Label.In(Ink.Ground)).Centred().To(out text))
            .Padded(6, 0)
            .High(20)
            .AtLeast(width: 20)
            .Named("Badge");

    /// <summary>The key that does what a control does.</summary>
    public static UIBorder KeyCap(string key) =>
        Plate(
                Ink.Shade,
                Backed(Surface.Outline, Ink.Secondary, Readout(Face.Label.In(Ink.Paper), key).Centred()).Padded(5, 0)
            )
            .High(20)
            .AtLeast(width: 20)
            .Named("Key cap");

    /// <summary>The same for a button of the mouse, which has no name that all players know.</summary>
    public static UIBorder MouseButton(AtlasSprite picture) =>
        Plate(Ink.Shade, Image(picture, 18, Ink.Paper).At(Anchor.MiddleCentre)).Sized(24, 20).Named("Mouse button");

    /// <summary>An icon with a figure beside it: money, energy, a count.</summary>
    public static UIStackPanel Amount(UIImage icon, UITextBlock figure) => Row(gap: 6, icon, figure).Named("Amount");

    /// <summary>A card's face, lit from below in the colour of its rarity.</summary>
    /// <param name="rim">The game recolours the rim and the glow for other rarities.</param>
    public static UIBorder CardFrame(UIElement face, Colour rarity, out UIBorder rim, out UIBorder glow) =>
        Plate(
                Ink.Raised,
                Pile(
                    Backed(Surface.FadeFromBottom, rarity)
                        .Inset(1)
                        .Set(back => back.Colour = Colour.White with { A = 0.3f })
                        .To(out glow),
                    face.Inset(Space.S),
                    Backed(Surface.Outline, rarity).To(out rim)
                )
            )
            .Named("Card");
}
