/*
 * Builds a village of solid blocks, makes a navigation mesh from it, and draws that mesh as green
 * tiles with three paths on top. The order in Build matters: Block needs the village object and
 * the material, and the builder needs the finished blocks. Tiles and path legs are made afterwards
 * and not put under the village, so they are no part of what was measured.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>Where people can walk in a village, in green, and the ways that some of them take through it.</summary>
public sealed class PathsThroughAVillage : Exhibit
{
    static readonly Colour ground = new(0.62f, 0.58f, 0.48f);
    static readonly Colour wall = new(0.8f, 0.72f, 0.6f);

    SceneObject village = null!; // both made when the exhibit is built
    Material plain = null!;

    public override Vector3 Centre => new(0, 0, 0);

    public override float Distance => 26;

    public override (float Up, float Round) Angle => (48, 20);

    public override void Build()
    {
        village = new SceneObject("Village");
        plain = new Material(Shader.Find("Ulvar/Scenery"));
        Block(new(0, -0.5f, 0), new(24, 1, 24), ground);
        Block(new(-5, 1.3f, 3), new(6, 3, 5), wall, 12);
        Block(new(5, 1.3f, 5), new(4, 3, 7), wall);
        Block(new(4, 1.3f, -5), new(7, 3, 3), wall, -30);
        Block(new(-6, 0.9f, -6), new(5, 1.8f, 5), wall);
        // A stair of nine blocks, from 1.7 down to 0.1 in drops of 0.2, joins the low house's roof
        // at 1.8 to the ground.
        for (var i = 0; i < 9; i++)
            Block(new(-3.4f + i * 0.3f, 0.8f - i * 0.1f, -6), new(0.3f, 1.8f - i * 0.2f, 1.6f), ground);
        // A wavy row of turned boxes across the middle, which the paths have to get round.
        for (var i = 0; i < 12; i++)
            Block(
                new(-10 + i * 1.7f, 0.4f, -0.5f + MathF.Sin(i * 2) * 1.5f),
                new(0.8f),
                new Colour(0.5f, 0.4f, 0.3f),
                i * 25
            );

        var builder = new NavigationMeshBuilder();
        builder.Add(village);
        var mesh = builder.Build();
        ShowPieces(mesh);
        ShowPath(mesh, new(-11, 0, 11), new(11, 0, -11), new Colour(0.9f, 0.25f, 0.2f));
        // This one ends on the roof of the low house, so it depends on the stair.
        ShowPath(mesh, new(11, 0, 10), new(-7, 1.8f, -7), new Colour(0.95f, 0.7f, 0.15f));
        ShowPath(mesh, new(-11, 0, -10), new(1, 0, 11), new Colour(0.25f, 0.45f, 0.9f));
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.G > colour.R * 1.3f && colour.G > colour.B * 1.3f) > 0.15f
            ? null
            : "There is hardly any green to walk on";

    void Block(Vector3 centre, Vector3 size, Colour colour, float yaw = 0)
    {
        var block = new Shapes().Box(default, size, colour).Show("Block", plain);
        block.Transform.Parent = village.Transform;
        block.Transform.SetPose(centre, Rotation.FromEulerAngles(0, yaw, 0));
        block.SceneObject.Add<MeshCollider>().Mesh = block.Get<MeshHolder>()!.Mesh;
    }

    void ShowPieces(NavigationMesh mesh)
    {
        var tiles = new Shapes();
        var lift = new Vector3(0, 0.03f, 0);
        for (var i = 0; i < mesh.Count; i++)
        {
            var (a, b, c, d) = mesh.CornersOf(i);
            // The lift keeps the tiles from coinciding with the ground. Five greens take turns, so
            // that single pieces can be told apart; even the darkest, 0.45, passes FindFault's 0.3
            // * 1.3 = 0.39.
            tiles.Side(new Colour(0.3f, 0.45f + i % 5 * 0.05f, 0.3f), a + lift, b + lift, c + lift, d + lift);
        }
        tiles.Show("Walkable", plain);
    }

    void ShowPath(NavigationMesh mesh, Vector3 from, Vector3 to, Colour colour)
    {
        var path = new NavigationPath();
        mesh.FindPath(from, to, path);
        path.Straighten();
        // Starts at the second point, as a leg joins a point to the one before; fewer than two
        // points draw nothing.
        for (var i = 1; i < path.Points.Count; i++)
        {
            var way = path.Points[i] - path.Points[i - 1];
            // The box runs from 0 to 1 along its z, so turning it along the way and scaling z by
            // the length makes it reach exactly from point to point.
            var leg = new Shapes().Box(new(0, 0.15f, 0.5f), new(0.12f, 0.12f, 1), colour).Show("Leg", plain);
            leg.Transform.SetPose(path.Points[i - 1], Rotation.Looking(way, Vector3.UnitY));
            leg.Transform.LocalScale = new Vector3(1, 1, way.Length());
        }
    }
}
