/*
 * Checks the two random generators, a fast one and a good one, against known values and against
 * each other. Fixed seeds make the runs repeatable, and a second generator with the same seed
 * shows whether a call has used up a draw. The last test covers the shared generators, which a new
 * engine sets back to their start.
 */
using Ulvar;

namespace Vaskel.Tests.Core;

public class RandomTests
{
    [Fact]
    public void The_fast_generator_steps_as_published()
    {
        var fast = new Rand.RandomFastClass(1);
        Assert.Equal(1015568748u, fast.Random32());
        Assert.Equal(1586005467u, fast.Random32());

        fast.SetSeed(1);
        // The first draw forms the upper 32 bits and the second the lower ones.
        Assert.Equal((1015568748ul << 32) + 1586005467, fast.Random64());
        Assert.Equal(1 - fast.RandomInt(2), fast.RandomInt(2)); // the lowest bit of such a generator alternates
    }

    /// <summary>
    /// The second number is the state right after seeding. The test does one step by hand and
    /// multiplies, which wraps at 64 bits, to get the expected draw. Seed 0 needs a state other
    /// than 0, because shifts and xors would keep 0 forever.
    /// </summary>
    [Theory]
    [InlineData(1ul, 0xA9E871786D2F4054ul)]
    [InlineData(0ul, 0xA2DEE0633C9C1D71ul)]
    public void The_good_generator_is_seeded_and_steps_as_published(ulong seed, ulong state)
    {
        state ^= state >> 21;
        state ^= state << 35;
        state ^= state >> 4;

        Assert.Equal(state * 2685821657736338717, new Rand.RandClass(seed).Random64());
    }

    [Fact]
    public void An_empty_range_draws_nothing_and_others_leave_out_their_end()
    {
        var (random, same) = (new Rand.RandClass(7), new Rand.RandClass(7));
        // An empty or reversed range gives back its start: 0, 5 and 9. The next line proves that
        // no draw was used.
        Assert.Equal((0, 5, 9), (random.RandomInt(0), random.RandomInt(5, 5), random.RandomInt(9, 5)));
        Assert.Equal(same.Random64(), random.Random64());

        var drawn = Enumerable.Range(0, 200).Select(_ => random.RandomInt(3, 7)).Distinct().Order();
        Assert.Equal([3, 4, 5, 6], drawn);
        for (var i = 0; i < 1000; i++)
            Assert.InRange(random.RandomFloat(2, 4), 2, 4);
    }

    [Fact]
    public void Normal_numbers_come_in_pairs_and_the_second_survives_a_seed_and_a_copy()
    {
        var (random, copy) = (new Rand.RandClass(3), new Rand.RandClass(9));
        // This call computes two numbers and keeps the second. It is kept unscaled, so the copy
        // can apply a mean of 100 and a deviation of 2 to it later.
        random.RandomFloatNormal(0, 1);
        copy.SetState(random);
        random.SetSeed(5);
        var waiting = random.RandomFloatNormal(0, 1);

        Assert.Equal(100 + 2 * waiting, copy.RandomFloatNormal(100, 2), 1e-4f);
        // The waiting number cost no draw, so the generator still stands at the start of seed 5.
        Assert.Equal(new Rand.RandClass(5).Random64(), random.Random64());

        var values = Enumerable.Range(0, 20_000).Select(_ => (double)random.RandomFloatNormal(10, 3)).ToArray();
        var mean = values.Average();
        Assert.Equal(10, mean, 0.1);
        Assert.Equal(3, Math.Sqrt(values.Average(value => (value - mean) * (value - mean))), 0.1);
    }

    [Fact]
    public void The_shared_generators_start_the_same_in_every_game()
    {
        (uint, ulong) first;
        using (new Engine())
            first = (Rand.RandomFast32(), Rand.Random64());
        using (new Engine())
            Assert.Equal(first, (Rand.RandomFast32(), Rand.Random64()));
    }
}
