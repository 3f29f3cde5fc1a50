using Ulvar;

public sealed partial class WeaponController
{
    const int SpreadCone = 1; // anywhere within the angle
    const int SpreadRings = 2; // any other mode: half of the blasts within half the angle
    const float RingJitter = MathF.Tau * 0.0416f; // radians along a ring, and degrees across it

    static bool randomSeedForce;
    static float randomSeedValue;

    float spreadCircleAngle;

    /// <summary>While a seed is forced, a test shot and the real one after it spread alike.</summary>
    public static void ForceRandomSeed(bool force, int seed) => (randomSeedForce, randomSeedValue) = (force, seed);

    /// <summary>Turns a line of fire away from itself.</summary>
    /// <param name="around">Radians: to which side.</param>
    public static Quaternion Swing(Quaternion line, float around, float degrees) =>
        Rotation.About(Vector3.Transform(new Vector3(MathF.Cos(around), MathF.Sin(around), 0), line), degrees);

    /// <summary>The way that one blast of a shot goes.</summary>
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

    /// <summary>An outer ring and an inner one; an odd blast flies straight.</summary>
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
