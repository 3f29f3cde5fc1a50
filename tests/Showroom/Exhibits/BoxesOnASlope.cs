/*
 * Lets 40 loose bodies drop onto a fixed slope and runs the physics until they have had time to
 * settle. Build makes the floor and the slope solid from their drawn meshes, then gives each piece
 * a collider of its own size and a mass. FindFault does not look at the picture but searches the
 * bodies for one that lies beneath the floor.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>Boxes and balls that fall on a slope, tumble down and come to rest at its foot.</summary>
public sealed class BoxesOnASlope : Exhibit
{
    public override Vector3 Centre => new(0, 1, 0);

    public override float Distance => 13;

    public override int Frames => 300;

    public override void Build()
    {
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        var ground = new Colour(0.62f, 0.58f, 0.48f);
        Solid(new Shapes().Box(new(0, -0.5f, 0), new(16, 1, 16), ground).Show("Floor", plain));
        // One slanted face and two upright flanks, rising to 3 metres at z = 6.
        var slope = new Shapes()
            .Side(ground, new(-4, 0, 0), new(-4, 3, 6), new(4, 3, 6), new(4, 0, 0))
            .Side(ground, new(-4, 0, 6), new(-4, 3, 6), new(-4, 0, 0))
            .Side(ground, new(4, 0, 0), new(4, 3, 6), new(4, 0, 6));
        Solid(slope.Show("Slope", plain));
        for (var i = 0; i < 40; i++)
        {
            // Sizes repeat as 0.3, 0.42, 0.54 and 0.66, and each fifth piece is a ball.
            var size = 0.3f + i % 4 * 0.12f;
            var colour = new Colour(0.75f, 0.3f + i % 5 * 0.1f, 0.25f + i % 3 * 0.1f);
            var shapes = new Shapes();
            var piece =
                i % 5 == 4
                    ? shapes.Ball(default, size / 2, 12, colour).Show("Ball", plain)
                    : shapes.Box(default, new(size), colour).Show("Box", plain);
            // Rows of eight, stacked five high from y = 4. At z = 4.5 the slope is 2.25 high, so
            // the pieces start above it.
            piece.Transform.SetPose(
                new Vector3(i % 8 * 0.8f - 2.8f, 4 + i / 8 * 0.8f, 4.5f),
                Rotation.FromEulerAngles(i * 37, i * 53, 0)
            );
            if (i % 5 == 4)
                piece.SceneObject.Add<SphereCollider>().Radius = size / 2;
            else
                piece.SceneObject.Add<BoxCollider>().Size = new(size);
            // Mass grows with the cube of the size, from 2.7 for the smallest to about 29 for the
            // largest.
            piece.SceneObject.Add<RigidBody>().Mass = 100 * size * size * size;
        }
    }

    /// <summary>
    /// The floor's top is at 0 and reaches 8 metres each way, so a centre below 0 within that
    /// square has gone through.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        Find.AllActive<RigidBody>().Exists(FellThrough) ? "Something fell through the floor" : null;

    // Balls may roll over the edge.
    static bool FellThrough(RigidBody body) =>
        body.Transform.Position is var place && place.Y < 0 && MathF.Abs(place.X) < 8 && MathF.Abs(place.Z) < 8;

    /// <summary>
    /// Takes the mesh that is drawn, so bodies touch the surface that one sees.
    /// </summary>
    static void Solid(MeshRenderer shown) => shown.SceneObject.Add<MeshCollider>().Mesh = shown.Get<MeshHolder>()!.Mesh;
}
