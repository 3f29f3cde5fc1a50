namespace Vaskel;

/// <summary>A small random source that gives the same numbers for the same seed.</summary>
struct ParticleChance(uint seed)
{
    uint state = seed * 0x9E3779B9 | 1;

    public uint NextSeed()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state;
    }

    /// <summary>From 0 up to, but not including, 1.</summary>
    public float Next() => (NextSeed() >> 8) * (1f / (1 << 24));

    public float Between(float min, float max) => min + (max - min) * Next();

    public int Between(int min, int max) => min + (int)(Next() * (max - min + 1));

    /// <summary>A random direction in space, all equally likely.</summary>
    public Vector3 Direction()
    {
        var z = Between(-1f, 1f);
        var (sine, cosine) = MathF.SinCos(Next() * MathF.Tau);
        var across = MathF.Sqrt(1 - z * z);
        return new Vector3(cosine * across, sine * across, z);
    }
}
