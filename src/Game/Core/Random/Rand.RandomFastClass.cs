namespace Ulvar;

public static partial class Rand
{
    /// <summary>A linear congruential generator: fast, for cases in which quality doesn't matter.</summary>
    public sealed class RandomFastClass(uint seed) : Generator
    {
        const uint Multiplier = 1664525;
        const uint Increment = 1013904223;

        uint seed = seed;

        public void SetSeed(uint seed) => this.seed = seed;

        public void SetState(RandomFastClass state) => seed = state.seed;

        /// <summary>The generator itself, not a copy.</summary>
        public RandomFastClass GetState() => this;

        public ulong Random64() => ((ulong)Random32() << 32) | Random32();

        public override uint Random32() => seed = seed * Multiplier + Increment;
    }
}
