namespace Vaskel.Content.Weapons;

/// <summary>The parts that upgrades add to a weapon. Each comes in three looks, and lies along z.</summary>
static class Fittings
{
    static readonly Colour brass = new Colour(0.78f, 0.6f, 0.26f).Shiny(0.7f);
    static readonly Colour[] bulletTips = [new(0.66f, 0.38f, 0.24f), new(0.2f, 0.5f, 0.3f), new(0.75f, 0.16f, 0.12f)];

    /// <summary>Spare rounds in loops, side by side; their tips show their kind.</summary>
    public static Part Rounds(int look, float length, float thickness, Colour? casing = null)
    {
        var (count, pitch, radius) = (2 + look, thickness * 1.25f, thickness / 2);
        var round = Build.Group(
            Build.Cylinder(radius, length * 0.68f, casing ?? brass, sides: 8).Smooth(50),
            Build.Cylinder(radius * 1.1f, length * 0.06f, brass, sides: 8),
            Build
                .Cone(radius * 0.85f, length * 0.32f, bulletTips[look].Shiny(0.5f), sides: 8, top: radius * 0.25f)
                .Smooth(50)
                .At(y: length * 0.68f)
        );
        return Build.Group([
            Build
                .Box(thickness * 1.25f, length * 0.3f, count * pitch + 0.004f, Cloth.Leather.Lit(0.6f), bevel: 0.002f)
                .At(y: -length * 0.3f),
            .. Enumerable.Range(0, count).Select(i => round.At(0, -length / 2, (i - (count - 1) / 2f) * pitch)),
        ]);
    }

    /// <summary>A plain cap, then a cage, then a brake. It begins at 0.</summary>
    public static Part Muzzle(int look, float thickness) =>
        look switch
        {
            0 => Build.Group(Sleeve(0.016f, thickness), WeaponModel.Tip(0.016f)),
            1 => Build.Group(Barrels.FlashHider(0, Finish.Black).Scaled(thickness / 0.019f), WeaponModel.Tip(0.05f)),
            _ => Build.Group(Barrels.Brake(0, 0.065f, thickness * 1.8f, Finish.Black), WeaponModel.Tip(0.065f)),
        };

    /// <summary>A can with a bore. It begins at 0.</summary>
    public static Part Sleeve(float length, float thickness) =>
        Barrels.Round(
            Finish.Black,
            0,
            new(thickness * 0.4f, 0),
            new(thickness / 2, 0.003f),
            new(thickness / 2, length - 0.003f),
            new(thickness * 0.42f, length),
            new(0.004f, length),
            new(0.0035f, length - 0.008f)
        );

    /// <summary>Longer with each look, and grooved in the last one.</summary>
    public static Part Barrel(int look, float from, float to, float thickness, Colour colour)
    {
        var end = to + (to - from) * 0.1f * look;
        return Build.Group(
            look < 2
                ? Barrels.Tapered(from, end, thickness * (1 + 0.12f * look), colour)
                : Barrels.Fluted(from, end, thickness * 0.72f, Finish.Plain.Lit(0.8f)),
            WeaponModel.BarrelEnd(end - 0.004f)
        );
    }

    /// <summary>A scope on its rings, longer and with a wider lens in each look.</summary>
    /// <param name="foot">The height of the surface that it is screwed to.</param>
    public static Part Scope(int look, float height, float eyepiece, float length, float lens, float foot)
    {
        var tube = 0.026f + 0.003f * look;
        var scope = Scopes.Scope(
            length + 0.03f * look,
            lens + 0.007f * look,
            tube,
            look == 2 ? Cloth.Sand.Lit(0.55f).Shiny(0.3f) : Finish.Black
        );
        return Build.Group(
            scope.At(0, height, eyepiece),
            Scopes.Rings(eyepiece + 0.097f, eyepiece + length * 0.66f, tube, height - foot, Finish.Blued).At(y: height),
            WeaponModel.Sights(height, eyepiece)
        );
    }

    /// <summary>A ring to look through, with a lit point in its middle.</summary>
    public static Part DotSight(int look, float height, float along, float foot)
    {
        var (radius, length) = (0.017f + 0.002f * look, 0.014f + 0.012f * look);
        return Build.Group(
            Barrels
                .Round(
                    Finish.Black,
                    along,
                    new(radius, length),
                    new(radius, 0),
                    new(radius + 0.002f, 0),
                    new(radius + 0.002f, length),
                    new(radius, length)
                )
                .At(y: height),
            Build
                .Box(0.022f, height - radius - foot, length + 0.012f, Finish.Blued.Lit(0.7f), bevel: 0.002f)
                .At(0, foot, along + length / 2),
            Bead(0.0008f).At(0, height, along + length),
            WeaponModel.Sights(height, along)
        );
    }

    /// <summary>A point of bright colour to aim with, about its middle.</summary>
    public static Part Bead(float radius) =>
        Build.Group(
            Build
                .Ball(radius, new Colour(1, 0.2f, 0.08f), sides: 8)
                .Of(new Material(Shader.Find("Ulvar/Unlit/VertexColour")) { Name = "Bead" })
                .At(y: -radius)
        );

    /// <summary>The box of a thermal sight, with one more battery in each look.</summary>
    public static Part Thermal(int look) =>
        Build.Group([
            Build
                .Box(0.026f, 0.034f, 0.07f + 0.012f * look, Finish.Blued.Lit(0.7f), bevel: 0.004f)
                .Smooth(35)
                .At(y: -0.017f),
            Build
                .Cylinder(0.011f, 0.012f, new Colour(0.75f, 0.45f, 0.15f).Shiny(1), sides: 12)
                .Turned(pitch: 90)
                .At(z: 0.03f + 0.006f * look),
            .. Enumerable
                .Range(0, look + 1)
                .Select(i => Build.Cylinder(0.005f, 0.006f, Finish.Plain, sides: 8).At(0, 0.017f, 0.014f * i - 0.02f)),
        ]);

    /// <summary>A lamp for dark missions, which shines farther in each look.</summary>
    public static Part Torch(int look, float length)
    {
        var head = 0.011f + 0.0025f * look;
        return Build.Group(
            Barrels.Round(
                Finish.Black,
                0,
                new(0.009f, 0),
                new(0.009f, length * 0.6f),
                new(head, length * 0.8f),
                new(head, length)
            ),
            Build.Cylinder(head - 0.002f, 0.001f, Cloth.White.Shiny(1), sides: 12).Turned(pitch: 90).At(z: length),
            Build.Object("Beam", Build.With<Light>(Shine)).At(z: length)
        );

        void Shine(Light light) =>
            (light.Type, light.Range, light.Intensity, light.Colour, light.Enabled) = (
                LightType.Spot,
                25 + 10 * look,
                2.2f,
                new Colour(1, 0.95f, 0.85f),
                false
            );
    }

    /// <summary>Bands of tape round something that the hand holds, with one more band in each look.</summary>
    public static Part Tape(int look, float from, float width, float low, float high, Colour colour) =>
        Build.Group([
            .. Enumerable
                .Range(0, look + 1)
                .Select(i =>
                    Build
                        .Loft(colour, 16, new(0, width, low, high), new(0.014f, width, low, high))
                        .Smooth(40)
                        .At(z: from + 0.02f * i)
                ),
        ]);

    /// <summary>The handle of a semi-automatic weapon, on its left side.</summary>
    public static Part ChargingHandle() =>
        Build.Group(
            Build.Box(0.003f, 0.009f, 0.03f, Finish.Plain).At(-0.018f, -0.0045f, 0.008f),
            Build
                .Cylinder(0.0055f, 0.024f, Finish.Plain, sides: 10, bevel: 0.001f)
                .Smooth(40)
                .Turned(roll: 90)
                .At(x: -0.018f)
        );
}
