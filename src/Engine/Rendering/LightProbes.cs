namespace Vaskel;

/// <summary>
/// The ambient light measured at single places of a level: a cellar gets less of it than the yard. Each renderer uses
/// the light at its own position.
/// </summary>
public sealed class LightProbes : Asset
{
    /// <summary>The light that one place receives.</summary>
    public sealed class Probe
    {
        public Vector3 place;
        public Colour light = Colour.White;
    }

    const float Nearest = 0.01f; // metres; anyone closer to a probe gets its light alone

    public List<Probe> probes = [];

    /// <summary>Between probes, each counts according to its distance.</summary>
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
