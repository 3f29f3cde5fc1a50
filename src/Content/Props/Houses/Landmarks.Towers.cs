/*
 * Stacks a water tank on four leaning legs, with crossed braces between them and a pipe down the
 * middle. `Legs` and `Braces` must be given the same height and spread, and both start their
 * corners half a step round, at 45 degrees, so that they line up.
 */
namespace Vaskel.Content;

public static partial class Landmarks
{
    /// <summary>A tank on legs, higher than the roofs.</summary>
    public static SceneObject WaterTower() =>
        Build.Object(
            "Water tower",
            Legs(4, height: 13, spread: 3, Steel.Plain),
            Build.Detail(Braces(height: 13, spread: 3)),
            Build.Cylinder(3.1f, 0.3f, Steel.Gun, 10).At(y: 13),
            Build.Cylinder(2.8f, 4, Tin.Rusty, 10).At(y: 13.3f),
            Build.Cylinder(2.86f, 0.25f, Tin.Dull, 10).At(y: 15.2f),
            Build.Cone(3.1f, 1.6f, Tin.Dull, 10).At(y: 17.3f),
            Build.Cylinder(0.25f, 13, Tin.Dull, 6),
            Build.Solid()
        );

    static Shape Legs(int count, float height, float spread, Colour colour)
    {
        var legs = new Shape[count];
        for (var i = 0; i < count; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / count);
            legs[i] = Build.Beam(
                new Vector3(cosine * spread, -1, sine * spread),
                new Vector3(cosine * spread * 0.75f, height, sine * spread * 0.75f),
                0.3f,
                colour
            );
        }
        return Build.Merge(legs);
    }

    static Shape Braces(float height, float spread)
    {
        var braces = new List<Shape>();
        for (var i = 0; i < 4; i++)
        {
            // The fourth side asks for `Corner(4)`, a full turn from `Corner(0)`, which closes the
            // square.
            var (from, to) = (Corner(i), Corner(i + 1));
            for (var level = 0; level < 2; level++)
            {
                var (low, high) = (new Vector3(0, height * level / 2, 0), new Vector3(0, height * (level + 1) / 2, 0));
                braces.Add(Build.Beam(from + low, to + high, 0.1f, Steel.Gun));
                braces.Add(Build.Beam(to + low, from + high, 0.1f, Steel.Gun));
            }
        }
        return Build.Merge(braces);

        Vector3 Corner(int i)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 4);
            // Braces stand upright although the legs lean in from `spread` to 0.75 of it. The
            // factor 0.87 is close to their middle: 2.61 against about 2.6 at half height.
            return new Vector3(cosine, 0, sine) * (spread * 0.87f);
        }
    }
}
