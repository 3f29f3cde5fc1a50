/*
 * Builds a whole landscape from code: ground, river, village, trees and grass. HeightAt is the one
 * source of heights; Ground samples it for its triangles and Place for whatever stands on them, so
 * both agree when it changes. The materials are made first in Build because the later steps share
 * them. Houses, trees and tufts are each one mesh shown many times.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>A view as the game has it: a village in a valley, seen from a hill.</summary>
public sealed class Valley : Exhibit
{
    static readonly Colour grass = new(0.52f, 0.55f, 0.3f);
    static readonly Colour dryGrass = new(0.68f, 0.6f, 0.36f);
    static readonly Colour rock = new(0.55f, 0.52f, 0.48f);
    static readonly Colour plaster = new(0.86f, 0.79f, 0.66f);
    static readonly Colour tiles = new(0.66f, 0.32f, 0.22f);
    static readonly Colour wood = new(0.42f, 0.31f, 0.22f);
    static readonly Colour leaves = new(0.32f, 0.43f, 0.24f);

    /// <summary>
    /// The seed is fixed so that the view is the same on each run. All steps draw from this one
    /// sequence, so one more call, or another order of steps in Build, changes everything after it.
    /// </summary>
    readonly Random random = new(4);
    Material scenery = null!;
    Material foliage = null!;

    public override Vector3 Centre => new(0, 8, 60);

    public override float Distance => 100;

    public override (float Up, float Round) Angle => (9, 0);

    public override void Build()
    {
        Surroundings.Fog = true;
        (Surroundings.FogStart, Surroundings.FogEnd) = (40, 620);
        scenery = new Material(Shader.Find("Ulvar/Scenery"));
        foliage = new Material(Shader.Find("Ulvar/Foliage"));
        Ground().Show("Ground", scenery).ShadowCasting = ShadowCasting.Off;
        // Made at height 0 and then lowered to -1.1, between the banks and the bed, which is up to
        // 3 deep. Its slant follows the river in HeightAt.
        new Shapes()
            .Side(Colour.White, new(-26, 0, -60), new(-60, 0, 260), new(-22, 0, 260), new(-4, 0, -60))
            .Show("River", new Material(Shader.Find("Ulvar/Water")))
            .Transform.Position = new Vector3(0, -1.1f, 0);
        AddHouses();
        AddTrees();
        AddGrass();
    }

    /// <summary>
    /// Nothing is measured here, so this exhibit can't fail by its picture.
    /// </summary>
    public override string? FindFault(Picture picture) => null;

    static float HeightAt(float x, float z)
    {
        // The distance across from the middle of the river, which is at x = -8.8 for z = -60 and
        // at x = -47.2 for z = 260.
        var river = x + 16 + z * 0.12f;
        var bed = -3f * MathF.Exp(-river * river / 90);
        // The fourth power keeps the valley flat around x = 10 and lets the sides rise steeply
        // towards 22: at x = 105 they reach about 14. From z = 120 on, the ground also climbs by
        // 26 for each 200 units.
        var hills = 22 * (1 - MathF.Exp(-MathF.Pow((x - 10) / 95, 4))) + 26 * MathF.Max(0, (z - 120) / 200);
        var rough = MathF.Sin(x * 0.11f) * MathF.Cos(z * 0.09f) * 1.2f + MathF.Sin(x * 0.031f + z * 0.023f) * 2.5f;
        // The roughness fades out within 40 units of the river, so bumps don't break through the
        // water.
        return bed + hills + rough * MathF.Min(1, MathF.Abs(river) / 40);
    }

    /// <summary>
    /// A grid of 60 by 60 cells with two triangles each. Every triangle gets a colour of its own
    /// from Cover, which gives the ground its facets.
    /// </summary>
    Shapes Ground()
    {
        var ground = new Shapes();
        const int step = 8;
        for (var x = -240; x < 240; x += step)
        {
            for (var z = -60; z < 420; z += step)
            {
                // Corners come from absolute positions, so neighbouring cells meet without gaps.
                Vector3 At(int right, int far) =>
                    new(x + right * step, HeightAt(x + right * step, z + far * step), z + far * step);
                var (a, b, c, d) = (At(0, 0), At(0, 1), At(1, 1), At(1, 0));
                ground.Side(Cover(a, b, c), a, b, c);
                ground.Side(Cover(a, c, d), a, c, d);
            }
        }
        return ground;
    }

    Colour Cover(Vector3 a, Vector3 b, Vector3 c)
    {
        // The upward part of the normal: 1 on flat ground, 0.8 at a slope of about 37 degrees. The
        // corners must come in the order Ground uses; reversed, the value would be negative and
        // all ground would turn to rock.
        var slope = Vector3.Cross(b - a, c - a).Normalised().Y;
        var shade = 0.94f + random.NextSingle() * 0.12f;
        var dry = 0.5f + 0.5f * MathF.Sin(a.X * 0.05f) * MathF.Cos(a.Z * 0.04f);
        // Steepness goes first, so a steep bank is rock even below -1, where the bed of the river
        // begins.
        var colour =
            slope < 0.8f ? rock
            : a.Y < -1 ? new Colour(0.6f, 0.55f, 0.42f)
            : Blend.Linear(grass, dryGrass, dry);
        return new Colour(colour.R * shade, colour.G * shade, colour.B * shade);
    }

    void AddHouses()
    {
        var house = new Shapes()
            .Box(new(0, 2, 0), new(6, 4.6f, 8), plaster)
            .Side(tiles, new(-3.5f, 4, -4.5f), new(-3.5f, 4, 4.5f), new(0, 7, 4.5f), new(0, 7, -4.5f))
            .Side(tiles, new(3.5f, 4, 4.5f), new(3.5f, 4, -4.5f), new(0, 7, -4.5f), new(0, 7, 4.5f))
            .Side(plaster, new(-3, 4.2f, -4), new(0, 6.8f, -4), new(3, 4.2f, -4))
            .Side(plaster, new(3, 4.2f, 4), new(0, 6.8f, 4), new(-3, 4.2f, 4))
            .Box(new(0, 1.1f, -4), new(1.1f, 2.2f, 0.2f), wood)
            .Box(new(-1.9f, 2.3f, -4), new(0.9f, 1.1f, 0.15f), new(0.2f, 0.24f, 0.28f))
            .Box(new(1.9f, 2.3f, -4), new(0.9f, 1.1f, 0.15f), new(0.2f, 0.24f, 0.28f))
            .Box(new(1.5f, 6.6f, 2), new(0.8f, 2.4f, 0.8f), rock)
            .ToMesh("House");
        for (var i = 0; i < 26; i++)
        {
            // Rows of four, 17 apart across and 19 in depth, each house shifted by 0 to 7. The
            // last row ends by z = 151 and the columns by x = 70, inside the area that AddTrees
            // leaves free.
            var (x, z) = (12 + i % 4 * 17 + random.Next(8), 30 + i / 4 * 19 + random.Next(8));
            Place("House", house, scenery, x, z, 1).LocalEulerAngles = new Vector3(0, random.Next(-30, 30), 0);
        }
        // Each part starts where the one below ends: 14, then 14 + 1.2 = 15.2.
        var tower = new Shapes()
            .Cone(new(0, 0, 0), 14, 2.4f, 2, 8, plaster)
            .Cone(new(0, 14, 0), 1.2f, 3, 3, 8, wood)
            .Cone(new(0, 15.2f, 0), 4, 3.2f, 0, 8, tiles)
            .ToMesh("Tower");
        Place("Tower", tower, scenery, 30, 86, 1);
    }

    void AddTrees()
    {
        var pine = new Shapes()
            .Cone(new(0, 0, 0), 2.5f, 0.35f, 0.2f, 5, wood)
            .Cone(new(0, 1.8f, 0), 3.5f, 2.1f, 0, 7, leaves with { A = 0.92f })
            .Cone(new(0, 4, 0), 3, 1.6f, 0, 7, leaves with { A = 0.85f })
            .Cone(new(0, 6, 0), 2.6f, 1.1f, 0, 7, leaves with { A = 0.75f })
            .ToMesh("Pine");
        var olive = new Shapes()
            .Cone(new(0, 0, 0), 2.2f, 0.3f, 0.2f, 5, wood)
            .Ball(new(0, 3.2f, 0), 1.8f, 8, new Colour(0.46f, 0.52f, 0.34f, 0.9f))
            .Ball(new(1, 2.6f, 0.5f), 1.1f, 7, new Colour(0.42f, 0.5f, 0.32f, 0.9f))
            .ToMesh("Olive");
        for (var i = 0; i < 260; i++)
        {
            var (x, z) = (random.Next(-220, 220), random.Next(-10, 400));
            // Keeps trees out of the river and the village. Skipped places aren't replaced, so
            // fewer than 260 trees may stand.
            if (HeightAt(x, z) < 0 || (x is > 5 and < 85 && z is > 20 and < 165))
                continue;
            Place("Tree", random.Next(3) == 0 ? olive : pine, foliage, x, z, 0.8f + random.NextSingle() * 0.7f);
        }
    }

    void AddGrass()
    {
        var tuft = new Shapes();
        for (var i = 0; i < 5; i++)
        {
            var foot = new Vector3(random.NextSingle() - 0.5f, 0, random.NextSingle() - 0.5f);
            var tip = foot + new Vector3(random.NextSingle() * 0.3f, 0.6f, random.NextSingle() * 0.3f);
            tuft.Side(grass, foot, tip, foot + new Vector3(0.12f, 0, 0.05f));
        }
        var mesh = tuft.ToMesh("Grass");
        // Normals that point up light the thin blades like the ground under them, whichever way
        // they face. Only the tips are higher than 0.1, so the colour runs from green at the foot
        // to dry at the top.
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            mesh.Normals[i] = Vector3.UnitY;
            mesh.Colours[i] = mesh.Vertices[i].Y > 0.1f ? dryGrass with { A = 0.7f } : grass;
        }
        for (var i = 0; i < 500; i++)
        {
            // Tenths give finer steps than whole numbers: x from -30 to 30 and z from -40 to -10,
            // the near ground.
            var (x, z) = (random.Next(-300, 300) * 0.1f, random.Next(-400, -100) * 0.1f);
            Place("Grass", mesh, foliage, x, z, 1.2f).SceneObject.Get<Renderer>()!.ShadowCasting = ShadowCasting.Off;
        }
    }

    /// <summary>
    /// Stands a mesh on the ground and returns its transform, so that callers can turn it or reach
    /// its renderer.
    /// </summary>
    static Transform Place(string name, Mesh mesh, Material material, float x, float z, float scale)
    {
        var placed = Shapes.Show(name, mesh, material).Transform;
        // Sunk by 0.1 so that the foot doesn't hover where the flat triangles lie below the exact
        // height.
        placed.Position = new Vector3(x, HeightAt(x, z) - 0.1f, z);
        placed.LocalScale = new Vector3(scale);
        return placed;
    }
}
