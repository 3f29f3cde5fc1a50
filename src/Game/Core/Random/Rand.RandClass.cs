namespace Ulvar;

public static partial class Rand
{
    /// <summary>
    /// A 64-bit xorshift generator with a multiplied output (Ranq1 from Numerical Recipes), for all that matters.
    /// </summary>
    public sealed class RandClass : Generator
    {
        const ulong SeedMask = 4101842887655102017;
        const ulong OutputMultiplier = 2685821657736338717;

        ulong curstate;
        float laststate; // the second of two normally distributed numbers, kept for the next call
        bool uselast;

        public RandClass(ulong seed) => SetSeed(seed);

        /// <summary>Doesn't affect a normally distributed number kept for the next call.</summary>
        public void SetSeed(ulong seed)
        {
            curstate = seed ^ SeedMask;
            curstate = Random64();
        }

        public void SetState(RandClass state) =>
            (curstate, laststate, uselast) = (state.curstate, state.laststate, state.uselast);

        /// <summary>The generator itself, not a copy.</summary>
        public RandClass GetState() => this;

        public ulong Random64()
        {
            curstate ^= curstate >> 21;
            curstate ^= curstate << 35;
            curstate ^= curstate >> 4;
            return curstate * OutputMultiplier;
        }

        public override uint Random32() => (uint)Random64();

        /// <summary>A normally distributed number by Marsaglia's polar method, which makes two at a time.</summary>
        public float RandomFloatNormal(float mean, float standardDeviation)
        {
            if (uselast)
            {
                uselast = false;
                return laststate * standardDeviation + mean;
            }
            float u,
                w,
                square;
            do
            {
                u = 2 * RandomFloat() - 1;
                w = 2 * RandomFloat() - 1;
                square = u * u + w * w;
            } while (square is >= 1 or 0);
            var factor = MathF.Sqrt(-2 * MathF.Log(square) / square);
            laststate = w * factor;
            uselast = true;
            return u * factor * standardDeviation + mean;
        }

        /// <summary>Fills the start of a buffer with random bytes.</summary>
        public void RandomFloatill(byte[] buffer, int count)
        {
            for (var i = 0; i < count; i++)
                buffer[i] = (byte)Random32();
        }
    }
}
