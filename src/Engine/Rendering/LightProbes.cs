namespace Vaskel;

/// <summary>
/// The light from everywhere, as it is at single places of a level: a cellar has less of it than the yard. Cameras see by
/// what it is where they stand.
/// </summary>
public sealed class LightProbes : Asset
{
    /// <summary>What one place receives.</summary>
    public sealed class Probe
    {
        public Vector3 place;
        public Colour light = Colour.White;
    }

    const float Nearest = 0.01f; // metres; whoever is closer to a probe has its light alone

    public List<Probe> probes = [];

    /// <summary>Between the probes, each counts by how near it is.</summary>
    public Colour At(Vector3 place)
    {
        var (sum, weights) = (Vector4.Zero, 0f);
        foreach (var probe in probes)
        {
            var weight = 1 / MathF.Max(Vector3.DistanceSquared(place, probe.place), Nearest * Nearest);
            sum += weight * new Vector4(probe.light.R, probe.light.G, probe.light.B, probe.light.A);
            weights += weight;
        }
        sum /= MathF.Max(weights, float.Epsilon);
        return new Colour(sum.X, sum.Y, sum.Z, sum.W);
    }
}
