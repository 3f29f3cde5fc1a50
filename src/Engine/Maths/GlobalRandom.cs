namespace Vaskel;

/// <summary>
/// The shared random source. Each engine starts it from the same seed, so that a stepped game always runs the same way;
/// whoever opens a game for a player seeds it anew.
/// </summary>
public static class GlobalRandom
{
    const int FirstSeed = 20_011;
    const int Steps = 1 << 24; // as many as a float can distinguish between 0 and 1

    static Random source = new(FirstSeed);

    static GlobalRandom() => Engine.Ended += () => Seed(FirstSeed);

    public static void Seed(int seed) => source = new Random(seed);

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => source.Next(Steps + 1) / (float)Steps;

    /// <summary>Both ends included.</summary>
    public static float Range(float min, float max) => Blend.Linear(min, max, Value);

    /// <summary>Excludes the upper end, unless both are the same.</summary>
    public static int Range(int min, int max) => max > min ? source.Next(min, max) : min;
}
