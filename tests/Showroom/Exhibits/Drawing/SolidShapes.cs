/*
 * Stands a box, a cone and a ball on a floor in sunlight and checks shading and shadow by
 * comparing pixels. The bodies rest on y = 0, the top of the floor.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>Simple bodies in the sun: flat shading, shadows on the ground.</summary>
public sealed class SolidShapes : Exhibit
{
    public override void Build()
    {
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        new Shapes().Box(new(0, -0.1f, 0), new(12, 0.2f, 12), new Colour(0.62f, 0.58f, 0.48f)).Show("Floor", plain);
        new Shapes().Box(new(-1.6f, 0.6f, 0), new(1.2f), new Colour(0.75f, 0.35f, 0.25f)).Show("Box", plain);
        new Shapes().Cone(new(0, 0, 0.6f), 1.8f, 0.7f, 0, 9, new Colour(0.35f, 0.55f, 0.4f)).Show("Cone", plain);
        new Shapes().Ball(new(1.6f, 0.7f, 0), 0.7f, 14, new Colour(0.9f, 0.75f, 0.4f)).Show("Ball", plain);
    }

    public override string? FindFault(Picture picture)
    {
        // Lid and side have one colour, so a difference between them comes from the light alone.
        var (lid, side) = (picture.At(0.34f, 0.5f), picture.At(0.34f, 0.3f));
        var (floor, shadow) = (picture.At(0.5f, 0.08f), picture.At(0.5f, 0.22f));
        // Blue divided by red is compared, not brightness, so a darker floor alone doesn't count
        // as cooler.
        return lid.R < side.R * 1.5f ? "The box has no bright lid"
            : floor.R < shadow.R * 1.3f ? "The box throws no shadow"
            : shadow.B / shadow.R < floor.B / floor.R ? "The shadow isn't cooler than the sunlit floor"
            : null;
    }
}
