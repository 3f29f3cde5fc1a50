/*
 * Measures the meshes that images and frames build when they are partly filled, clipped, scaled or
 * turned. Cover adds up the triangles to get the visible area and its middle, and
 * AssertPictureStays compares each corner's texture coordinate with its place, so that cutting a
 * picture is told apart from squeezing or shifting it. Both work in the element's own upright
 * units, before its scale and angle. A separate test takes colours to hue, saturation and value
 * and back.
 */
using Vaskel.Showroom;
using static UIElement;

namespace Vaskel.Tests.Ui;

public sealed class ShapeTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly UICanvas canvas = UiSamples.Canvas();
    readonly UIAtlas atlas = UiSamples.Atlas();

    public void Dispose() => screen.Dispose();

    [Theory]
    [InlineData(FillDirectionType.Solid, 0.25f, 1, 50, 50)]
    [InlineData(FillDirectionType.LeftToRight, 0.25f, 0.25f, 12.5f, 50)]
    [InlineData(FillDirectionType.RightToLeft, 0.25f, 0.25f, 87.5f, 50)]
    [InlineData(FillDirectionType.TopToBottom, 0.5f, 0.5f, 50, 25)]
    [InlineData(FillDirectionType.BottomToTop, 0.5f, 0.5f, 50, 75)]
    [InlineData(FillDirectionType.Radial, 0.25f, 0.25f, 75, 25)]
    [InlineData(FillDirectionType.RadialReverse, 0.5f, 0.5f, 25, 50)]
    [InlineData(FillDirectionType.Radial, 1, 1, 50, 50)]
    public void A_fill_uncovers_its_part_of_the_picture(
        FillDirectionType type,
        float amount,
        float share,
        float x,
        float y
    )
    {
        var image = Flag(canvas, 0, 0);
        (image.FillType, image.FillAmount) = (type, amount);
        screen.Step();

        // The middle tells which part is left: a radial quarter is the upper right one, around
        // (75, 25), so the fill starts at the top and runs clockwise.
        var (area, middle) = Cover(image);
        Assert.Equal(share * 100 * 100, area, 1f);
        Assert.Equal(0, Vector2.Distance(new Vector2(x, y), middle), 0.05f);
        AssertPictureStays(image);
    }

    [Theory]
    [InlineData(FillDirectionType.Solid, 0, 50 * 70)]
    [InlineData(FillDirectionType.Radial, 0, 50 * 70 - 20 * 50)]
    [InlineData(FillDirectionType.Solid, 90, 50 * 70)]
    public void Nested_clips_cut_a_picture_without_moving_it(FillDirectionType type, float angle, float area)
    {
        // The two clips leave 50 by 70 in common. The picture spans -30 to 70 across, and its
        // radial fill lacks the upper left quarter, of which 20 by 50 would have been in view. A
        // square turned by 90 degrees covers the same place.
        var outer = canvas.Place<UICanvas>(100, 100, 200, 70);
        var inner = outer.Place<UICanvas>(0, 0, 50, 200);
        outer.ClipContents = inner.ClipContents = true;
        var (image, hidden) = (Flag(inner, -30, 0), Flag(inner, 51, 0));
        (image.FillType, image.FillAmount) = (type, 0.75f);
        (image.Pivot, image.Angle) = (new Vector2(0.5f), angle);
        screen.Step();

        Assert.Equal(area, Cover(image).Area, 15f);
        AssertPictureStays(image);
        // It starts at 51, one unit beyond the inner clip, so no mesh is built for it.
        Assert.Null(hidden.Get<MeshHolder>()?.Mesh);
    }

    [Theory]
    [InlineData(0.5f, 1)] // as a dialog grows in
    [InlineData(1, 0.5f)]
    [InlineData(1.1f, 1.1f)]
    public void A_clip_shows_the_same_however_it_is_scaled_with_its_content(float outerScale, float ownScale)
    {
        var outer = canvas.Place<UICanvas>(100, 100, 300, 300);
        var clip = outer.Place<UICanvas>(20, 20, 200, 70);
        clip.ClipContents = true;
        var (image, hidden) = (Flag(clip, 0, 30), Flag(clip, 100, 75));
        (outer.Scale, clip.Scale) = (new Vector2(outerScale), new Vector2(ownScale));
        screen.Step();

        // The picture starts at 30 in a clip of 70, which leaves 40. The clip and its content are
        // scaled together, so neither scale changes that.
        Assert.Equal(100 * 40, Cover(image).Area, 1f);
        AssertPictureStays(image);
        Assert.Null(hidden.Get<MeshHolder>()?.Mesh);
    }

    [Theory]
    [InlineData(1, -1, 70, 65)] // turned upside down
    [InlineData(0.5f, 2, 35, 42.5f)]
    public void A_clip_cuts_a_picture_where_its_own_scale_puts_it(float x, float y, float height, float middle)
    {
        var clip = canvas.Place<UICanvas>(100, 100, 100, 70);
        clip.ClipContents = true;
        var image = Flag(clip, 0, 0);
        (image.Pivot, image.Scale) = (new Vector2(0.5f), new Vector2(x, y));
        screen.Step();

        var (area, centre) = Cover(image);
        // The clip shows 0 to 70 of the screen. Upside down that is 30 to 100 of the picture, with
        // its middle at 65. At twice the height around 50 it is 25 to 60, which is 35 high with
        // its middle at 42.5.
        Assert.Equal((100 * height, middle), (area, centre.Y));
        AssertPictureStays(image);
    }

    [Theory]
    [InlineData(true, 100 * 60)]
    [InlineData(false, 100 * 60 - 84 * 44)]
    public void A_frame_covers_each_place_once(bool fill, float area)
    {
        var frame = canvas.Place<UIBorder>(0, 0, 100, 60).Showing(atlas, "Frame");
        frame.Fill = fill;
        screen.Step();

        // Overlapping triangles would be counted twice and make the sum too large. Without the
        // fill, the hole of 84 by 44 leaves an edge 8 wide.
        Assert.Equal(area, Cover(frame).Area, 1f);
    }

    [Theory]
    [InlineData(1, 0.5f, 0)]
    [InlineData(0.2f, 0.9f, 0.6f)]
    [InlineData(0.4f, 0.1f, 0.8f)]
    [InlineData(0.9f, 0.1f, 0.3f)]
    [InlineData(0.3f, 0.3f, 0.3f)]
    public void A_colour_comes_back_from_hue_saturation_and_value(float red, float green, float blue)
    {
        // The cases let red, green and blue be the largest in turn. With 0.9, 0.1, 0.3 the hue
        // falls below zero before it is wrapped round, and a grey has no hue to divide for. Alpha
        // has to come through as well.
        var colour = new Colour(red, green, blue, 0.7f);

        Assert.Equal(0, Vector4.Distance(colour, ColourHSV.FromColour(colour).ToColour()), 1e-4f);
    }

    UIImage Flag(UIElement parent, float x, float y) =>
        parent
            .Place<UIImage>(x, y, 100, 100)
            .Showing(atlas, "Flag")
            .With(static image => image.Stretch = UIContent.Stretch.Fill);

    /// <summary>In reference units from the element's upper left corner.</summary>
    static Vector2 PlaceOf(UIElement element, Vector3 vertex) =>
        (new Vector2(vertex.X, -vertex.Y) + element.Pivot * element.RenderSize.ToVector()) / UIManager.DefinitionScalar;

    /// <summary>
    /// Weighs the centre of each triangle by its area and divides by the total. Two halves of a 100
    /// square have 5000 each and centres at a third and two thirds, which gives (50, 50). The mesh
    /// must exist and have some area, or the middle is not a number.
    /// </summary>
    static (float Area, Vector2 Middle) Cover(UIElement element)
    {
        var mesh = element.Get<MeshHolder>()!.Mesh!;
        var (area, moment) = (0f, Vector2.Zero);
        foreach (var corners in mesh.Indices.Select(index => PlaceOf(element, mesh.Vertices[index])).Chunk(3))
        {
            var part = MathF.Abs(Vector2.Cross(corners[1] - corners[0], corners[2] - corners[0])) / 2;
            (area, moment) = (area + part, moment + part * (corners[0] + corners[1] + corners[2]) / 3);
        }
        return (area, moment / area);
    }

    /// <summary>Each corner has the texel that the whole, upright sprite has there.</summary>
    static void AssertPictureStays(UIImage flag)
    {
        var mesh = flag.Get<MeshHolder>()!.Mesh!;
        foreach (var (vertex, uv) in mesh.Vertices.Zip(mesh.TextureCoordinates))
        {
            // Holds for pictures of 100 by 100 only. The middle, with shares of 0.5, belongs to
            // the texel at (0.125, 0.5); v falls as the place goes down.
            var share = PlaceOf(flag, vertex) / 100;
            Assert.Equal(0, Vector2.Distance(new Vector2((0.25f + share.X / 2) / 4, 0.75f - share.Y / 2), uv), 1e-3f);
        }
    }
}
