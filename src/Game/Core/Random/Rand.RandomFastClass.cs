namespace Ulvar;

public static partial class Rand
{
    /// <summary>A linear congruential generator: cheap, for draws whose quality doesn't matter.</summary>
    public sealed class RandomFastClass(uint seed)
    {
        const uint Multiplier = 1664525;
        const uint Increment = 1013904223;

        uint seed = seed;

        public void SetSeed(uint seed) => this.seed = seed;

        public void SetState(RandomFastClass state) => seed = state.seed;

        /// <summary>The generator itself, not a copy.</summary>
        public RandomFastClass GetState() => this;

        public ulong Random64() => ((ulong)Random32() << 32) | Random32();

        public uint Random32() => seed = seed * Multiplier + Increment;

        public int Random31() => (int)(Random32() >> 1);

        /// <summary>From 0 to below the maximum; without a range nothing is drawn.</summary>
        public int RandomInt(int maxval) => maxval == 0 ? 0 : (int)(Random32() % (uint)maxval);

        public int RandomInt(int minval, int maxval) => minval + RandomInt(maxval - minval);

        /// <summary>From 0 to 1, both included.</summary>
        public float RandomFloat() => Random31() * (1 / RandMaxFloat);

        public float RandomFloat(float maxval) => RandomFloat() * maxval;

        public float RandomFloat(float minval, float maxval) => (maxval - minval) * RandomFloat() + minval;
    }
}
