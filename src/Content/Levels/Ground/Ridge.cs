namespace Vaskel.Content;

/// <summary>A crest from summit to summit, from which the land falls on both sides.</summary>
/// <param name="width">Metres from the crest to the foot.</param>
/// <param name="summits">Right, height, forward.</param>
public sealed class Ridge(float width, params Vector3[] summits)
{
    public float HeightAt(Vector2 place)
    {
        float best = 0;
        for (var i = 0; i + 1 < summits.Length; i++)
        {
            var (from, to) = (summits[i], summits[i + 1]);
            var along = Flat(to - from);
            var share = Math.Clamp(Vector2.Dot(place - Flat(from), along) / along.LengthSquared(), 0, 1);
            var crest = Blend.Linear(from, to, share);
            var left = 1 - Vector2.Distance(place, Flat(crest)) / width;
            if (left > 0)
                best = MathF.Max(best, crest.Y * left * left * (1.5f - 0.5f * left)); // flat at the foot, steep at the crest
        }
        return best;
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
