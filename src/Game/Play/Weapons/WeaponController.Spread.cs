using Ulvar;

public sealed partial class WeaponController
{
    const int SpreadCone = 1; // anywhere within the angle
    const int SpreadRings = 2; // in any other mode, half of the blasts stay within half the angle
    const float RingJitter = MathF.Tau * 0.0416f; // radians along a ring, and degrees across it

    static bool randomSeedForce;
    static float randomSeedValue;

    float spreadCircleAngle;

    /// <summary>While a seed is forced, a test shot and the real one after it have the same spread.</summary>
    public static void ForceRandomSeed(bool force, int seed) => (randomSeedForce, randomSeedValue) = (force, seed);

    /// <summary>The rotation that turns a line of fire aside.</summary>
    /// <param name="around">The direction to turn in, in radians.</param>
    public static Quaternion Swing(Quaternion line, float around, float degrees) =>
        Rotation.About(Vector3.Transform(new Vector3(MathF.Cos(around), MathF.Sin(around), 0), line), degrees);

    /// <summary>The direction of one of a shot's blasts.</summary>
    public Quaternion ApplyBlastRotation(WeaponStats stats, int blastIndex, Quaternion blastRot)
    {
        if (stats.blastCount == 1)
            return blastRot;
        if (stats.blastSpreadMode == SpreadRings)
            return OnRings(stats, blastIndex, blastRot);
        var inCore = stats.blastSpreadMode != SpreadCone && blastIndex < stats.blastCount / 2;
        var around = Rand.RandomFloat(MathF.Tau);
        return Swing(blastRot, around, Rand.RandomFloat(inCore ? stats.blastAngle / 2 : stats.blastAngle)) * blastRot;
    }

    /// <summary>Places blasts on an outer and an inner ring; an odd one flies straight.</summary>
    Quaternion OnRings(WeaponStats stats, int blastIndex, Quaternion line)
    {
        if (blastIndex == 0)
            spreadCircleAngle = Rand.RandomFloat(MathF.Tau);
        var perRing = stats.blastCount / 2;
        var place = blastIndex - stats.blastCount % 2;
        if (place < 0 || perRing < 1)
            return line;
        var inner = place >= perRing;
        var around =
            spreadCircleAngle + (inner ? MathF.PI / 4 : 0) + MathF.Tau * (place % perRing) / perRing + Jitter();
        return Swing(line, around, (inner ? 0.5f : 1) * stats.blastAngle + Jitter()) * line;

        static float Jitter() => Rand.RandomFloat(-RingJitter, RingJitter);
    }

    static void ApplyForcedSeed()
    {
        if (randomSeedForce)
            Rand.SetRandomSeed((ulong)randomSeedValue);
    }
}
