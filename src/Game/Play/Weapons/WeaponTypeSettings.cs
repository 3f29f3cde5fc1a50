/// <summary>
/// How one family of weapons is held, sways and recoils. Each pair holds the values for a statistic of 0 and of 1.
/// </summary>
public sealed class WeaponTypeSettings
{
    public string friendlyID = "";
    public float[]? ikNormalOffset_16_9; // metres from the eye to the grip: right, up, ahead
    public float[]? ikNormalOffset_4_3;
    public float ikADSDist; // metres from the eye to the sights
    public float ikADSPitch;
    public float shotAccuracyAngleNormal; // degrees by which a shot from the hip may miss
    public float shotAccuracyAngleADS;
    public float[]? accuracyAimDriftAngle; // degrees of sway, by accuracy
    public float[]? accuracyAimDriftSpeed;
    public float[]? recoilScreenRatio; // the kick as a share of the picture's height, by recoil
    public float[]? recoilInTime; // seconds
    public float[]? recoilOutTime;
    public float[]? recoilAimAdjustScreenRatio; // how far the aim ends up from where it was

    static readonly WeaponTypeSettings builtIn = new()
    {
        ikNormalOffset_16_9 = [0.172f, -0.167f, 0.41f],
        ikNormalOffset_4_3 = [0.127f, -0.167f, 0.41f],
        ikADSDist = 0.085f,
        shotAccuracyAngleNormal = 4,
        shotAccuracyAngleADS = 1,
        accuracyAimDriftAngle = [0.4f, 0.025f],
        accuracyAimDriftSpeed = [0.07f, 0.07f],
        recoilScreenRatio = [0.02f, 0.1f],
        recoilInTime = [0.1f, 0.1f],
        recoilOutTime = [1, 2],
        recoilAimAdjustScreenRatio = [0.01f, 0.075f],
    };

    /// <summary>A copy of some settings for one weapon. Built-in values replace missing ones.</summary>
    public static WeaponTypeSettings CopyOf(WeaponTypeSettings? source)
    {
        source ??= builtIn;
        return new WeaponTypeSettings
        {
            ikNormalOffset_16_9 = Copy(static from => from.ikNormalOffset_16_9),
            ikNormalOffset_4_3 = Copy(static from => from.ikNormalOffset_4_3),
            ikADSDist = source.ikADSDist,
            ikADSPitch = source.ikADSPitch,
            shotAccuracyAngleNormal = source.shotAccuracyAngleNormal,
            shotAccuracyAngleADS = source.shotAccuracyAngleADS,
            accuracyAimDriftAngle = Copy(static from => from.accuracyAimDriftAngle),
            accuracyAimDriftSpeed = Copy(static from => from.accuracyAimDriftSpeed),
            recoilScreenRatio = Copy(static from => from.recoilScreenRatio),
            recoilInTime = Copy(static from => from.recoilInTime),
            recoilOutTime = Copy(static from => from.recoilOutTime),
            recoilAimAdjustScreenRatio = Copy(static from => from.recoilAimAdjustScreenRatio),
        };

        float[] Copy(Func<WeaponTypeSettings, float[]?> values) =>
            [.. values(source) is { Length: >= 2 } own ? own : values(builtIn)!];
    }

    /// <summary>The value of a pair for a statistic from 0 to 1.</summary>
    public static float At(float[]? pair, float statistic) =>
        pair is [var low, var high, ..] ? Blend.Linear(low, high, statistic) : 0;

    public Vector3 GetIKNormalOffset_16_9() => AsVector(ikNormalOffset_16_9);

    public Vector3 GetIKNormalOffset_4_3() => AsVector(ikNormalOffset_4_3);

    public void SetIKNormalOffset_16_9(Vector3 v) => ikNormalOffset_16_9 = [v.X, v.Y, v.Z];

    public void SetIKNormalOffset_4_3(Vector3 v) => ikNormalOffset_4_3 = [v.X, v.Y, v.Z];

    static Vector3 AsVector(float[]? values) => values is [var x, var y, var z] ? new Vector3(x, y, z) : Vector3.Zero;
}
