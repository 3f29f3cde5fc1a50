namespace Ulvar;

public static partial class Rand
{
    /// <summary>What both kinds of generator make of their 32 random bits; each number takes one step.</summary>
    public abstract class Generator
    {
        public abstract uint Random32();

        public int Random31() => (int)(Random32() >> 1);

        /// <summary>From 0 to below the maximum; without a range nothing is drawn.</summary>
        public int RandomInt(int maxval) => maxval == 0 ? 0 : (int)(Random32() % (uint)maxval);

        /// <summary>A range that ends before it begins counts as one without width.</summary>
        public int RandomInt(int minval, int maxval) => minval + (maxval > minval ? RandomInt(maxval - minval) : 0);

        /// <summary>From 0 to 1, both included.</summary>
        public float RandomFloat() => Random31() * (1 / RandMaxFloat);

        public float RandomFloat(float maxval) => RandomFloat() * maxval;

        public float RandomFloat(float minval, float maxval) => (maxval - minval) * RandomFloat() + minval;
    }
}
