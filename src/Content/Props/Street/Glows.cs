namespace Vaskel.Content;

/// <summary>The glow of lamps after dark. It lights nothing: it is drawn onto the air and the ground.</summary>
public static class Glows
{
    const int Sides = 10;

    public static readonly Colour Warm = new(1, 0.78f, 0.42f);
    public static readonly Colour Cold = new(0.8f, 0.9f, 1);

    /// <summary>A bright patch on level ground.</summary>
    public static Shape Pool(float radius, Colour colour, float strength = 0.4f) =>
        Build
            .Lathe(colour, Sides, new(radius, 0), new(radius * 0.7f, 0), new(radius * 0.35f, 0), new(0, 0))
            .Painted(corner =>
                colour with
                {
                    A = strength * MathF.Pow(MathF.Max(0, 1 - corner.Position.Length() / radius), 1.4f),
                }
            )
            .Of(Surfaces.Glow)
            .At(y: 0.06f);

    /// <summary>
    /// The light under a lamp that hangs at a height: on the ground, and in the air, where it fades soon and has no clear edge.
    /// </summary>
    public static Group Under(float height, Colour colour, float strength = 0.4f) =>
        Build.Group(
            Build.Several(
                3,
                i =>
                    Build
                        .Lathe(
                            colour,
                            Sides,
                            new(height * 0.3f, height * 0.3f),
                            new(height * 0.15f, height * 0.65f),
                            new(0.1f, height)
                        )
                        .Painted(corner =>
                            colour with
                            {
                                A =
                                    strength
                                    * 0.24f
                                    * MathF.Pow(MathF.Max(0, corner.Position.Y / height - 0.3f) / 0.7f, 2),
                            }
                        )
                        .Scaled(1 - i * 0.3f, 1, 1 - i * 0.3f)
                        .Of(Surfaces.Glow)
            ),
            Build.Ball(0.2f, colour, 6).Of(Surfaces.Lamp).At(y: height - 0.25f),
            Pool(height * 1.1f, colour, strength)
        );

    /// <summary>A lit window that looks forward.</summary>
    public static Shape Pane(float width, float height, Colour colour) =>
        Build.Pane(width, height, colour).Of(Surfaces.Lamp);
}
