/*
 * Places images, frames and clipped pictures in rows on one canvas, at fixed coordinates. Build
 * draws the images itself and leaves frames to Borders and cut pictures to Clips; Filled and Clip
 * return the element they set up, so that calls can be chained. FindFault samples single pixels
 * whose places follow from those coordinates, so moving an element means moving its points too.
 */
using static UIElement;
using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>Every stretch, fill and kind of frame; and below, the same cut by upright, nested and turned containers.</summary>
public sealed class ImagesAndBorders : UiExhibit
{
    public override void Build()
    {
        var (canvas, atlas) = (Canvas(), Atlas());
        foreach (var (i, stretch) in Enum.GetValues<UIContent.Stretch>().Index())
        {
            // The boxes stand 8 pixels apart, and clipping keeps a stretch that outgrows its box
            // from running into the next one.
            var box = canvas.Panel(20 + i * 92, 30, 84, 60).With(panel => panel.ClipContents = true);
            Create<UIImage>(box).Showing(atlas, "Flag").Stretch = stretch;
        }
        canvas.Place<UIImage>(580, 20, 80, 80).Showing(atlas, "Quarter");
        canvas
            .Place<UIImage>(680, 20, 80, 80)
            .With(image =>
                (image.Type, image.Sprite) = (
                    UIImage.ImageType.Sprite,
                    new UIAtlasSprite { atlas = atlas, spriteName = "Wedge" }
                )
            );
        canvas.Place<UIImage>(780, 20, 80, 80).Showing(atlas, "Quarter").TintColour = Red;
        canvas.Place<UIImage>(890, 20, 80, 80).Showing(atlas, "Flag").Skew = new Vector2(20, 0);

        foreach (var (i, fill) in Enum.GetValues<FillDirectionType>().Index())
        {
            // A fill has a column of its own, 100 pixels from the next, with the flag at y 120 and
            // the quarter disc at y 220.
            foreach (var (row, sprite) in ((string[])["Flag", "Quarter"]).Index())
                Filled(canvas.Place<UIImage>(20 + i * 100, 120 + row * 100, 80, 80).Showing(atlas, sprite), fill);
        }
        Borders(canvas, atlas);
        Clips(canvas, atlas);
    }

    /// <summary>
    /// Most of these points tell two outcomes apart. In the column from x 120 to 200, a fill of 0.7
    /// ends at 120 + 56 = 176, so 195 must be ground. The flag in the first clip runs from x -20 to
    /// 140, so its colours meet at 60, between the points 55 and 65. At x 570 the inner of the
    /// nested clips, from 500 to 620, would still show the flag, but the outer one ends at 560.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        FirstWrong(
            picture,
            ("The upper left of an image", 40, 140, Red),
            ("The lower left of an image", 40, 180, Blue),
            ("What a fill from the left leaves out", 195, 180, Ground),
            ("What a clockwise sweep has passed", 580, 140, Blue),
            ("What it hasn't", 540, 140, Ground),
            ("The mirrored quarter of a disc", 640, 80, Colour.White),
            ("The tinted disc beside it", 820, 60, Red),
            ("The tip of the wedge", 720, 40, Red),
            ("The corner beside the tip", 685, 25, Ground),
            ("The line of a stretched frame", 120, 320.9f, Colour.White),
            ("Its middle", 120, 360, Slate),
            ("The middle of an outline", 640, 360, Ground),
            ("The rounded corner of a filled shape", 761, 321, Ground),
            ("The picture in a clip, where it was", 55, 470, Red),
            ("The same, past its middle", 65, 470, Blue),
            ("What the clip cuts off", 10, 470, Ground),
            ("What only the outer of two clips cuts off", 570, 500, Ground),
            ("The corner of a turned clip", 660, 450, Ground)
        );

    static UIImage Filled(UIImage image, FillDirectionType fill) =>
        image.With(_ => (image.FillType, image.FillAmount) = (fill, 0.7f));

    static void Borders(UICanvas canvas, UIAtlas atlas)
    {
        canvas.Place<UIBorder>(20, 320, 200, 80).Showing(atlas, "Frame").Fill = true;
        canvas.Place<UIBorder>(240, 320, 120, 80).Showing(atlas, "Frame");
        // At 10 pixels this is far narrower than its neighbours, which tries the frame with hardly
        // any room between its sides.
        canvas.Place<UIBorder>(380, 320, 10, 80).Showing(atlas, "Frame").Fill = true;
        canvas
            .Place<UIBorder>(410, 320, 120, 80)
            .With(solid => (solid.Border, solid.Colour) = (new RectOffset(2, 8, 4, 12), Blue));
        canvas
            .Place<UIShapedBorder>(550, 320, 180, 80)
            .With(line => (line.LineWeight, line.Radius) = (2, new Vector4(30, 4, 30, 4)));
        canvas
            .Place<UIShapedBorder>(760, 320, 180, 80)
            .With(pill =>
                (pill.Type, pill.Radius, pill.Colour) = (UIShapedBorder.BorderType.Filled, new Vector4(40), Red)
            );
    }

    static void Clips(UICanvas canvas, UIAtlas atlas)
    {
        Clip(canvas, 20, 440).Place<UIImage>(-40, -20, 160, 160).Showing(atlas, "Flag");
        Filled(
            Clip(canvas, 160, 440).Place<UIImage>(-30, -20, 160, 160).Showing(atlas, "Quarter"),
            FillDirectionType.Radial
        );
        Clip(canvas, 300, 440).Place<UIBorder>(40, 30, 160, 160).Showing(atlas, "Frame").VertexColour = Red;
        Clip(Clip(canvas, 440, 440), 60, 30).Place<UIImage>(-20, -20, 160, 160).Showing(atlas, "Flag");
        // The clip's parent is turned by 45 degrees and the picture inside by -45, so the picture
        // stays upright while the edges that cut it run aslant. The corner at 660, 450 is
        // therefore empty.
        var turned = Clip(canvas, 650, 440)
            .With(clip => (clip.Parent!.Angle, clip.ClipMethod) = (45, UIClipper.ClipMethod.Complex));
        turned.Place<UIImage>(-40, -40, 200, 200).Showing(atlas, "Flag").Angle = -45;
        Clip(canvas, 840, 440).Place<UIShapedBorder>(30, 40, 160, 160).Radius = new Vector4(40);
    }

    /// <summary>
    /// Returns the inner canvas, not the panel that gives it its place and its size of 120 by 120.
    /// Children are placed from the clip's own corner, and whoever wants to turn the clip goes
    /// through Parent.
    /// </summary>
    static UICanvas Clip(UICanvas canvas, float x, float y) =>
        Create<UICanvas>(canvas.Panel(x, y, 120, 120)).With(inner => inner.ClipContents = true);
}
