/*
 * Sets up a street, a house and a box beside it, then has a wooden figure killed at the roof's
 * edge with a push towards the street. The solid walls from Wall are what the falling puppet lands
 * on. FindFault looks at the puppet itself and not at the picture.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>A guard on a roof is shot and falls into the street.</summary>
public sealed class FigureOffARoof : Exhibit
{
    public override Vector3 Centre => new(-0.5f, 1.6f, 0);

    public override float Distance => 7;

    public override (float Up, float Round) Angle => (14, 20);

    public override int Frames => 240;

    public override void Build()
    {
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        Wall(new(0, -0.5f, 0), new(16, 1, 16), new Colour(0.62f, 0.58f, 0.48f), plain);
        Wall(new(3, 1.4f, 0), new(4, 2.8f, 5), new Colour(0.8f, 0.74f, 0.62f), plain);
        Wall(new(0.2f, 0.35f, 0.9f), new(0.9f, 0.7f, 1.4f), new Colour(0.5f, 0.4f, 0.3f), plain);
        // The roof's top is at 1.4 + 2.8 / 2 = 2.8 and its edge at x = 1, half a unit from the
        // figure.
        new WoodenFigure(new(1.5f, 2.8f, 0.2f), -90, plain).Kill("Shoulders", new Vector3(-140, 0, 20));
    }

    public override string? FindFault(Picture picture)
    {
        var puppet = Find.Active<Puppet>()!;
        return puppet.State != PuppetState.Frozen ? "The guard doesn't come to rest"
            : puppet.targetRoot!.Position.Y is < 0 or > 0.5f ? "The guard doesn't lie in the street"
            : null;
    }

    static void Wall(Vector3 centre, Vector3 size, Colour colour, Material material)
    {
        // The collider takes the very mesh that is shown.
        var wall = new Shapes().Box(centre, size, colour).Show("Wall", material);
        wall.SceneObject.Add<MeshCollider>().Mesh = wall.Get<MeshHolder>()!.Mesh;
    }
}
