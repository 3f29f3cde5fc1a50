/*
 * Builds see-through objects and tells from five pixels whether they were blended in the right
 * order. Build sets a house of two nested boxes, three overlapping panes and two panes with a
 * sorting order of their own above a floor. FindFault reads points where these lie over one
 * another and returns the first fault as text, or null. The points are fractions of the picture,
 * so they hold only for this Angle and these positions; change them together.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>Panes that blend in the order of their distance, and a house that fades as one.</summary>
public sealed class FadingThings : Exhibit
{
    public override void Build()
    {
        var scenery = new Material(Shader.Find("Ulvar/Scenery"));
        new Shapes().Box(new(0, -0.1f, 0), new(12, 0.2f, 12), new Colour(0.6f, 0.6f, 0.55f)).Show("Floor", scenery);
        // The red box lies wholly inside the wall and in the same mesh, so it shows if the shader
        // blends inner faces too.
        var fading = new Material(Shader.Find("Ulvar/SceneryTwoPassTransparent"));
        fading.SetFloat("_Alpha", 0.5f);
        var wall = new Colour(0.9f, 0.85f, 0.7f);
        new Shapes()
            .Box(new(1.5f, 0.7f, 0), new(1.6f, 1.4f, 1.6f), wall)
            .Box(new(1.5f, 0.7f, 0), new(1, 1, 1), new Colour(1, 0, 0))
            .Show("House", fading);
        // The nearest pane is made first, so only sorting puts it on top.
        ReadOnlySpan<Colour> colours = [new(0, 0, 1, 0.6f), new(0, 1, 0, 0.6f), new(1, 0, 0, 0.6f)];
        for (var i = 0; i < colours.Length; i++)
        {
            // The panes start at x = -2, -1.7 and -1.4 and are 1.4 wide, so all three overlap
            // between -1.4 and -0.6.
            var (x, z) = (i * 0.3f - 2, i * 0.8f - 1);
            new Shapes()
                .Side(colours[i], new(x, 0.2f, z), new(x, 1.8f, z), new(x + 1.4f, 1.8f, z), new(x + 1.4f, 0.2f, z))
                .Show("Pane", new Material(Shader.Find("Ulvar/Decal")));
        }
        // The far one of these two is of a higher order.
        foreach (var (z, colour) in new[] { (-1, new Colour(0, 0, 1, 0.8f)), (1, new Colour(1, 0, 0, 0.8f)) })
            new Shapes()
                .Side(colour, new(-0.3f, 2, z), new(-0.3f, 2.6f, z), new(0.5f, 2.6f, z), new(0.5f, 2, z))
                .Show("Ordered pane", new Material(Shader.Find("Ulvar/Decal")))
                .SortingOrder = z;
    }

    public override (float Up, float Round) Angle => (10, 0);

    public override string? FindFault(Picture picture)
    {
        var (panes, house, upperWall) = (picture.At(0.4f, 0.5f), picture.At(0.7f, 0.42f), picture.At(0.7f, 0.535f));
        var ordered = picture.At(0.5f, 0.75f);
        // The blue pane is nearer, at z = -1, but has order -1, so red must win here.
        return ordered.R < ordered.B ? "The red pane of a higher order isn't in front"
            : panes.B < panes.R || panes.B < panes.G ? "The blue pane isn't in front"
            : house.R > house.G * 1.1f ? "The inside of the house shows through its wall"
            : upperWall.B is < 0.5f or > 0.75f ? "The sky doesn't half show through the house"
            : null;
    }
}
