namespace Ulvar;

public static partial class Rand
{
    /// <summary>Converts a generator's 32 random bits into numbers. Each number takes one step.</summary>
    public abstract class Generator
    {
        public abstract uint Random32();

        public int Random31() => (int)(Random32() >> 1);

        /// <summary>From 0 to below the maximum. With a maximum of 0, the generator doesn't advance.</summary>
        public int RandomInt(int maxval) => maxval == 0 ? 0 : (int)(Random32() % (uint)maxval);

        /// <summary>From the minimum to below the maximum; the minimum if there is nothing in between.</summary>
        public int RandomInt(int minval, int maxval) => minval + (maxval > minval ? RandomInt(maxval - minval) : 0);

        /// <summary>From 0 to 1, both inclusive.</summary>
        public float RandomFloat() => Random31() * (1 / RandMaxFloat);

        public float RandomFloat(float maxval) => RandomFloat() * maxval;

        public float RandomFloat(float minval, float maxval) => (maxval - minval) * RandomFloat() + minval;
    }
}
