/*
 * Builds a grazing sheep and a circling flock from simple shapes. The public methods return
 * finished scene objects, while the private helpers make bare legs and birds for them to place.
 * The sheep carries a detailed body and a plainer one for afar. The flock is random, yet the same
 * seed gives the same birds.
 */
namespace Vaskel.Content;

/// <summary>What lives outside.</summary>
public static class Animals
{
    public static SceneObject Sheep() =>
        Build.Object(
            "Sheep",
            Build.Detail(
                Build.Lump(0.42f, Cloth.White, 0.08f).Scaled(0.85f, 0.8f, 1.35f).At(y: 0.38f),
                Build.Box(0.2f, 0.24f, 0.34f, Cloth.Black).Turned(0, 25).At(0, 0.78f, 0.55f),
                Leg(0.17f, 0.3f),
                Leg(-0.17f, 0.3f),
                Leg(0.17f, -0.3f),
                Leg(-0.17f, -0.3f)
            ),
            Build.FromAfar(
                Build.Lathe(Cloth.White, 4, new(0.5f, 0.3f), new(0.4f, 1), new(0, 1.05f)).Scaled(0.8f, 1, 1.3f)
            ),
            Build.Solid()
        );

    /// <summary>A flock that circles without a beat of its wings.</summary>
    public static SceneObject Birds(float radius, int count, int seed = 1)
    {
        var random = new Random(seed);
        var birds = new List<Part> { Build.Shadowless() };
        for (var i = 0; i < count; i++)
        {
            // Yaw is drawn before distance and height. Another draw in between would change the
            // flock that a seed gives.
            var yaw = random.Next(360);
            // A bird is set 0.7 to 1.2 radii out along negative X first, so turning its group
            // swings it round the centre with its beak along the circle.
            birds.Add(
                Build
                    .Group(Bird().Turned(0, 0, -18).At(-radius * (0.7f + random.NextSingle() * 0.5f), random.Next(12)))
                    .Turned(yaw)
            );
        }
        return Build.Object(
            "Birds",
            Build.Object("Flock", [.. birds]),
            Build.Turning("Flock", Vector3.UnitY, secondsARound: 45)
        );
    }

    static Shape Leg(float x, float z) => Build.Box(0.09f, 0.45f, 0.09f, Cloth.Black).At(x, 0, z);

    /// <summary>Two bent wings, seen from above and below.</summary>
    static Shape Bird()
    {
        Vector3 beak = new(0, 0, 0.5f),
            tail = new(0, 0, -0.4f);
        var sides = new List<Shape>();
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var (bend, tip) = (new Vector3(side * 0.7f, 0.25f, 0.1f), new Vector3(side * 1.5f, 0.1f, -0.3f));
            // Each triangle is added twice with its corners in opposite order, so that it shows
            // from both faces.
            sides.Add(Build.Side(Steel.Gun, beak, bend, tail));
            sides.Add(Build.Side(Steel.Gun, tail, bend, beak));
            sides.Add(Build.Side(Steel.Gun, bend, tip, tail));
            sides.Add(Build.Side(Steel.Gun, tail, tip, bend));
        }
        return Build.Merge(sides);
    }
}
