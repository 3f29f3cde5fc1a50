namespace Vaskel.Showroom.Exhibits;

/// <summary>White blocks between a dark corner on the left and an open yard on the right, each in the light of its place.</summary>
public sealed class MeasuredLight : Exhibit
{
    public override (float Up, float Round) Angle => (10, 0);

    public override void Build()
    {
        Find.Named("Sun")!.Active = false;
        Surroundings.Probes = new LightProbes
        {
            probes =
            [
                new() { place = new(-2, 0.6f, 0), light = new Colour(0.05f, 0.05f, 0.07f) },
                new() { place = new(2, 0.6f, 0), light = new Colour(0.9f, 0.9f, 0.85f) },
            ],
        };
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        for (var x = -2; x <= 2; x++)
        {
            var block = new Shapes().Box(Vector3.Zero, new(0.7f, 1.2f, 0.7f), Colour.White).Show("Block", plain);
            block.Transform.Position = new(x, 0.6f, 0);
        }
        // It stands on the right, but belongs to something on the left.
        var held = new Shapes().Box(Vector3.Zero, new(0.5f), Colour.White).Show("Held", plain);
        held.Transform.Position = new(2, 1.7f, 0);
        held.ProbeAnchor = new SceneObject("Anchor").Transform;
        held.ProbeAnchor.Position = new(-2, 0.6f, 0);
    }

    public override string? FindFault(Picture picture)
    {
        var (dark, bright, held) = (picture.At(0.29f, 0.45f), picture.At(0.71f, 0.45f), picture.At(0.71f, 0.64f));
        return bright.R < dark.R * 3 ? "The light is the same everywhere"
            : held.R > bright.R / 3 ? "The block with an anchor isn't in its light"
            : null;
    }
}
