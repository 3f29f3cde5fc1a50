/*
 * Builds barrels and muzzle devices by grouping simple solids. Tapered hands Round a profile of
 * radius and distance, which is spun about an upright axis, tipped forward onto z and moved to its
 * start, so profile distances count from there. The sections that Fluted and Brake loft hold final
 * z positions instead. Brake and FlashHider finish with Bore, a dark disc that stands for the
 * hole.
 */
namespace Vaskel.Content.Weapons;

/// <summary>Barrels and muzzles. The bore lies along z at height 0.</summary>
static class Barrels
{
    /// <summary>Thick at the chamber, slim at the muzzle.</summary>
    public static Part Tapered(float from, float to, float thickness, Colour colour) =>
        Round(
            colour,
            from,
            new(thickness * 0.5f, 0),
            new(thickness * 0.5f, 0.05f),
            new(thickness * 0.33f, 0.19f),
            new(thickness * 0.27f, to - from - 0.004f),
            new(thickness * 0.23f, to - from),
            new(0.004f, to - from),
            new(0.0035f, to - from - 0.03f)
        );

    /// <summary>Heavy all along, with grooves that save weight and cool the barrel.</summary>
    public static Part Fluted(float from, float to, float thickness, Colour colour)
    {
        // A round loft comes first, then Bent scales X and Y of each point by Groove and leaves Z
        // alone, so the grooves run straight along the whole barrel.
        var fluted = Build
            .Loft(
                colour,
                24,
                new(from, thickness, -thickness / 2, thickness / 2, Square: 0),
                new(to, thickness * 0.86f, -thickness * 0.43f, thickness * 0.43f, Square: 0)
            )
            .Bent(point => point with { X = point.X * Groove(point), Y = point.Y * Groove(point) });
        // The plain collar has a radius of 0.56 of the thickness against 0.5 for the barrel, so it
        // hides the rear ends of the grooves.
        return Build.Group(
            fluted.Smooth(25),
            Build.Cylinder(thickness * 0.56f, 0.05f, colour, sides: 20).Smooth(40).Turned(pitch: 90).At(z: from)
        );

        // The cosine of six times the angle gives six ridges and six grooves, each 30 degrees
        // wide: at 0 degrees it is 1 and the radius stays, at 30 degrees it is -1 and the radius
        // shrinks to 0.84.
        static float Groove(Vector3 point) => MathF.Cos(MathF.Atan2(point.Y, point.X) * 6) > 0 ? 1 : 0.84f;
    }

    /// <summary>Diverts gas sideways, which reduces the recoil.</summary>
    public static Part Brake(float from, float length, float width, Colour colour)
    {
        var parts = new List<Part>
        {
            Build
                .Loft(
                    colour,
                    12,
                    new(from, width * 0.6f, -width * 0.3f, width * 0.3f, Square: 0.1f),
                    new(from + 0.008f, width, -width * 0.36f, width * 0.36f, Square: 0.5f),
                    new(from + length - 0.006f, width, -width * 0.36f, width * 0.36f, Square: 0.5f),
                    new(from + length, width * 0.86f, -width * 0.3f, width * 0.3f, Square: 0.5f)
                )
                .Smooth(35),
            Bore(from + length),
        };
        // A length of 0.065 from 0 gives slots at 0.017 and 0.038; 0.059 fails because 0.075 is
        // past the end. A length of 0.033 or less gives none. Each box is slightly wider than the
        // brake, so it shows on both sides.
        for (var z = from + 0.017f; z + 0.016f < from + length; z += 0.021f)
            parts.Add(
                Build
                    .Box(width * 1.01f, width * 0.42f, 0.011f, Finish.Black.Lit(0.4f))
                    .At(0, -width * 0.21f, z + 0.0055f)
            );
        return Build.Group([.. parts]);
    }

    /// <summary>A short cage of slits.</summary>
    public static Part FlashHider(float from, Colour colour) =>
        Build.Group(
            Build.Cylinder(0.0105f, 0.045f, colour, sides: 12, bevel: 0.0015f).Smooth(40).Turned(pitch: 90).At(z: from),
            Build.Box(0.0215f, 0.003f, 0.026f, Finish.Black.Lit(0.4f)).At(0, -0.0015f, from + 0.026f),
            Build.Box(0.003f, 0.0215f, 0.026f, Finish.Black.Lit(0.4f)).At(0, -0.01075f, from + 0.026f),
            Bore(from + 0.045f)
        );

    /// <summary>
    /// The disc starts 0.0002 behind the given end and is 0.001 thick, so its dark face stands just
    /// in front of the metal.
    /// </summary>
    static Part Bore(float at) =>
        Build.Cylinder(0.0042f, 0.001f, Finish.Black.Lit(0.15f), sides: 10).Turned(pitch: 90).At(z: at - 0.0002f);

    /// <param name="profile">The radius, and the distance along the barrel.</param>
    internal static Part Round(Colour colour, float from, params ReadOnlySpan<Vector2> profile) =>
        Build.Lathe(colour, 18, profile).Smooth(35).Turned(pitch: 90).At(z: from);
}
