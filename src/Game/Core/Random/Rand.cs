namespace Ulvar;

/// <summary>
/// The game's repeatable random numbers: two kinds of generator, with one shared instance of each behind static
/// members. The shared ones start the same in every run.
/// </summary>
public static partial class Rand
{
    public const float RandMaxFloat = 2147483648f;

    static readonly RandomFastClass randfastclass = new(1);
    static readonly RandClass randclass = new(1);

    static Rand() =>
        Engine.Ended += static () =>
        {
            randfastclass.SetSeed(1);
            randclass.SetState(new RandClass(1));
        };

    public static void SetRandomFastSeed(uint seed) => randfastclass.SetSeed(seed);

    public static void SetRandomFastState(RandomFastClass state) => randfastclass.SetState(state);

    /// <summary>The shared generator itself. To keep its state, copy it into a generator of your own.</summary>
    public static RandomFastClass GetRandomFastState() => randfastclass;

    public static ulong RandomFast64() => randfastclass.Random64();

    public static uint RandomFast32() => randfastclass.Random32();

    public static int RandomFast() => randfastclass.Random31();

    public static int RandomFast(int maxval) => randfastclass.RandomInt(maxval);

    public static int RandomFast(int minval, int maxval) => randfastclass.RandomInt(minval, maxval);

    public static float RandomFastFloat() => randfastclass.RandomFloat();

    public static float RandomFastFloat(float maxval) => randfastclass.RandomFloat(maxval);

    public static float RandomFastFloat(float minval, float maxval) => randfastclass.RandomFloat(minval, maxval);

    public static void SetRandomSeed(ulong seed) => randclass.SetSeed(seed);

    public static void SetRandomState(RandClass state) => randclass.SetState(state);

    /// <summary>The shared generator itself. To keep its state, copy it into a generator of your own.</summary>
    public static RandClass GetRandState() => randclass;

    public static ulong Random64() => randclass.Random64();

    public static uint Random32() => randclass.Random32();

    public static int RandomInt() => randclass.Random31();

    public static int RandomInt(int maxval) => randclass.RandomInt(maxval);

    public static int RandomInt(int minval, int maxval) => randclass.RandomInt(minval, maxval);

    public static float RandomFloat() => randclass.RandomFloat();

    public static float RandomFloat(float maxval) => randclass.RandomFloat(maxval);

    public static float RandomFloat(float minval, float maxval) => randclass.RandomFloat(minval, maxval);

    public static float RandomFloatNormal(float mean, float standardDeviation) =>
        randclass.RandomFloatNormal(mean, standardDeviation);
}
