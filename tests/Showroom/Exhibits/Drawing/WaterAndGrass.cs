/*
 * Builds two banks with a sunken bed between them, lays a sheet of water over the bed, and leaves
 * the grass to AddGrass. FindFault judges the finished picture by colour alone, so its limits hang
 * on the colours and the view chosen here.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>A pond in the sun and grass in the wind.</summary>
public sealed class WaterAndGrass : Exhibit
{
    /// <summary>
    /// The fixed seed gives the same grass on every run; an added or moved draw changes all that
    /// follow.
    /// </summary>
    readonly Random random = new(2);

    public override Vector3 Centre => new(0, 0.3f, 0);

    public override float Distance => 9;

    public override (float Up, float Round) Angle => (14, 130);

    public override void Build()
    {
        var ground = new Colour(0.5f, 0.52f, 0.3f);
        new Shapes()
            .Box(new(-9, -0.3f, 0), new(10, 0.6f, 24), ground)
            .Box(new(9, -0.3f, 0), new(10, 0.6f, 24), ground)
            .Box(new(0, -1, 0), new(9, 0.2f, 24), new Colour(0.55f, 0.5f, 0.36f))
            .Show("Banks", new Material(Shader.Find("Ulvar/Scenery")));
        var pond = new Shapes();
        for (var x = -4; x < 4; x++)
        {
            for (var z = -12; z < 12; z++)
                pond.Side(Colour.White, new(x, 0, z), new(x, 0, z + 1), new(x + 1, 0, z + 1), new(x + 1, 0, z));
        }
        // The sheet meets the banks at x = -4 and 4, and lies 0.25 below their tops and 0.65 above
        // the bed.
        pond.Show("Pond", new Material(Shader.Find("Ulvar/Water"))).Transform.Position = new Vector3(0, -0.25f, 0);
        AddGrass();
    }

    public override string? FindFault(Picture picture)
    {
        var water = picture.Mean(0.45f, 0.4f, 0.1f, 0.1f);
        // The tips' own colour passes, as 0.4 is below 0.76 * 0.6 = 0.456.
        var tips = picture.Share(colour => colour.R > 0.6f && colour.G > 0.6f && colour.B < colour.G * 0.6f);
        return water.B < water.R * 1.4f ? "The water has no colour of its own"
            : tips < 0.01f ? "No grass stands on the banks"
            : null;
    }

    void AddGrass()
    {
        var tuft = new Shapes();
        for (var i = 0; i < 6; i++)
        {
            var foot = new Vector3(random.NextSingle() - 0.5f, 0, random.NextSingle() - 0.5f) * 0.5f;
            var lean = new Vector3(random.NextSingle() - 0.5f, 1.8f, random.NextSingle() - 0.5f) * 0.4f;
            tuft.Side(new Colour(0.55f, 0.6f, 0.28f), foot, foot + lean, foot + new Vector3(0.09f, 0, 0.04f));
        }
        var mesh = tuft.ToMesh("Grass");
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            // All normals point up, so the blades are lit like level ground whichever way they
            // lean.
            mesh.Normals[i] = Vector3.UnitY;
            // Feet are at height 0 and tips at 1.8 * 0.4 = 0.72, so this recolours the tips alone.
            if (mesh.Vertices[i].Y > 0.1f)
                mesh.Colours[i] = new Colour(0.78f, 0.76f, 0.4f, 0.5f);
        }
        var material = new Material(Shader.Find("Ulvar/Foliage"));
        for (var i = 0; i < 400; i++)
        {
            // Gives -1 or 1, the left or the right bank, which begins 4 from the middle.
            var side = random.Next(2) * 2 - 1;
            var place = new Vector3(side * (4.1f + random.NextSingle() * 5), 0, random.NextSingle() * 20 - 10);
            Shapes
                .Show("Grass", mesh, material)
                .Transform.SetPose(place, Rotation.FromEulerAngles(0, random.Next(360), 0));
        }
    }
}
