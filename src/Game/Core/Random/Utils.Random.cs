namespace Ulvar;

// Random numbers for tools, different in each run. The game itself uses Rand.
public static partial class Utils
{
    static readonly Random randomGenerator = new();

    public static int RandomInt() => randomGenerator.Next();

    /// <summary>From 0 to below the maximum.</summary>
    public static int RandomInt(int maxVal) => randomGenerator.Next(maxVal);

    public static int RandomInt(int minVal, int maxVal) => randomGenerator.Next(minVal, maxVal);

    /// <summary>From 0 to below 1.</summary>
    public static double RandomDouble() => randomGenerator.NextDouble();
}
