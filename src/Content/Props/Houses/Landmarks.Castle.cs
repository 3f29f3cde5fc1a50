/*
 * Builds a ruin from two broken towers, three stretches of wall between them and an arch for the
 * gate. `Crown` makes a tower round its own origin, and `Rampart` a wall between two points given
 * in the castle's space, so moving a tower means moving the wall ends that meet it. Both reach 6
 * metres below the ground, which hides their feet on a slope.
 */
namespace Vaskel.Content;

public static partial class Landmarks
{
    /// <summary>A long-abandoned castle: a keep without its roof, a broken tower, a gate.</summary>
    public static SceneObject CastleRuin()
    {
        var parts = new List<Part>
        {
            Crown(5.5f, 17, 8, missing: 3).At(-9, 0, 0),
            Crown(3.6f, 11, 6, missing: 2).At(11, 0, 4),
            Rampart(new(-4, 0, 1), new(8, 0, 4), 7),
            Rampart(new(11, 0, 4), new(9, 0, -12), 5.5f),
            Rampart(new(9, 0, -12), new(-9, 0, -9), 4),
            Openings.Arch(3, 4.6f).At(2.4f, 0, 3.72f).Turned(14),
            Build.Solid(),
        };
        return Build.Object("Castle ruin", [.. parts]);

        static Part Crown(float radius, float height, int sides, int missing)
        {
            var tower = new List<Part>
            {
                Build
                    .Lathe(Stone.Light, sides, new(radius * 1.12f, -6), new(radius, 3), new(radius * 0.95f, height))
                    .Of(Surfaces.Masonry),
                Build.Cylinder(radius * 0.94f, 0.1f, Stone.Dark, sides).At(y: height - 0.8f),
            };
            for (var i = 0; i < sides; i++)
            {
                // Leaves out every block whose index divides by `missing`: with 8 sides and 3,
                // gaps fall at 0, 3 and 6. A value of 1 would remove them all, and 0 would throw.
                // The group puts the pivot on the tower's axis, so the turn carries the block
                // round it.
                if (i % missing != 0)
                    tower.Add(
                        Build
                            .Group(
                                Build
                                    .Box(radius * 0.45f, 1.5f, 0.8f, Stone.Light.Lit(0.95f))
                                    .Of(Surfaces.Masonry)
                                    .At(0, height, radius * 0.95f * MathF.Cos(MathF.PI / sides) - 0.4f)
                            )
                            .Turned((i + 0.5f) * 360f / sides)
                    );
                if (i % 3 == 1)
                    tower.Add(
                        Build
                            .Group(Openings.Arch(0.9f, 2.2f).At(0, height * 0.6f, radius * 0.97f))
                            .Turned((i + 0.5f) * 360f / sides)
                    );
            }
            return Build.Group([.. tower]);
        }

        static Part Rampart(Vector3 from, Vector3 to, float height)
        {
            const int steps = 4;
            var wall = new Shape[steps];
            for (var i = 0; i < steps; i++)
            {
                var (start, end) = (Blend.Linear(from, to, i / (float)steps), Blend.Linear(from, to, (i + 1f) / steps));
                // The tops drop by 0, 0.9, 1.8 and 0 again, so a wall of 7 stands 7, 6.1, 5.2 and
                // 7 high.
                var crumbled = height - i % 3 * 0.9f;
                wall[i] = Build
                    .Box(1.2f, crumbled + 6, Vector3.Distance(start, end), Stone.Light.Lit(0.92f + i % 2 * 0.06f))
                    .Turned(float.RadiansToDegrees(MathF.Atan2(to.X - from.X, to.Z - from.Z)))
                    .At((start + end) / 2 - new Vector3(0, 6, 0));
            }
            return Build.Merge(wall).Of(Surfaces.Masonry);
        }
    }
}
