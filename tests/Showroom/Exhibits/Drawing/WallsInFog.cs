namespace Vaskel.Showroom.Exhibits;

/// <summary>Red walls, each farther than the last: before the fog, in it, and lost in it.</summary>
public sealed class WallsInFog : Exhibit
{
    static readonly float[] distances = [10, 40, 70, 120];

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (0, 0);

    public override void Build()
    {
        (Surroundings.Fog, Surroundings.FogStart, Surroundings.FogEnd) = (true, 15, 100);
        Find.Named("Sun")!.Transform.LocalEulerAngles = new Vector3(38, -40, 0);
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        var ground = new Shapes();
        for (var z = 0; z < 150; z += 10) // in strips, since the fog is worked out at the corners
            ground.Box(new(0, -0.1f, z), new(300, 0.2f, 10), new Colour(0.5f, 0.55f, 0.4f));
        ground.Show("Ground", plain);
        for (var i = 0; i < distances.Length; i++)
        {
            // All are equally large on the picture, and stand side by side.
            var (distance, side) = (distances[i], distances[i] * 0.25f);
            new Shapes()
                .Box(
                    new((i - 1.5f) * distance * 0.33f, side / 2, distance),
                    new(side, side, 0.3f),
                    new(0.8f, 0.1f, 0.1f)
                )
                .Show("Wall", plain);
        }
    }

    public override string? FindFault(Picture picture)
    {
        // The walls have next to no green of their own.
        float FogOn(int wall) => picture.At(0.2f + wall * 0.2f, 0.52f).G / Surroundings.FogColour.G;
        return FogOn(0) > 0.2f ? "There is fog before its start"
            : FogOn(1) is < 0.25f or > 0.5f || FogOn(2) is < 0.55f or > 0.8f ? "The fog doesn't thicken evenly"
            : FogOn(3) < 0.95f ? "A wall shows beyond the fog's end"
            : null;
    }
}
