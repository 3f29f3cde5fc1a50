namespace Ulvar;

/// <summary>Reports how the player has turned the device since the view was last centred.</summary>
public sealed class GyroManager : MonoSingletonAuto<GyroManager>
{
    bool enabled;
    bool recenter = true;
    int refCount;
    ViewMode viewMode = ViewMode.Normal;
    Quaternion centeredRotation = Quaternion.Identity;

    public enum ViewMode
    {
        Normal = 0,
        Inverted = 1,
    }

    public bool IsSupported() => Input.Gyroscope.Supported;

    /// <summary>Each success needs a matching <see cref="Disable"/>. False if the device has no sensor.</summary>
    public bool Enable()
    {
        if (!IsSupported())
            return false;
        Input.Gyroscope.Enabled = enabled = true;
        refCount++;
        return true;
    }

    public void Disable()
    {
        if (!IsSupported())
            return;
        refCount = Math.Max(0, refCount - 1);
        if (refCount == 0)
            Input.Gyroscope.Enabled = enabled = false;
    }

    public void SetViewMode(ViewMode mode)
    {
        viewMode = mode;
        Recenter();
    }

    /// <summary>Makes the sensor's next reading the centre.</summary>
    public void Recenter() => recenter = true;

    /// <summary>The sensor's reading; false if there is none yet.</summary>
    public bool RawAttitude(out Quaternion attitude)
    {
        attitude = enabled ? Input.Gyroscope.Attitude : Quaternion.Identity;
        if (!enabled)
            return false;
        if (recenter)
        {
            if (attitude.IsNear(Quaternion.Identity))
                return false; // the sensor hasn't started yet
            recenter = false;
            centeredRotation = attitude;
        }
        else if (viewMode == ViewMode.Inverted)
        {
            attitude = new Quaternion(attitude.X, attitude.Y, -attitude.Z, -attitude.W);
        }
        return true;
    }

    /// <summary>How far the device is turned away from the centre.</summary>
    /// <param name="angleLimit">The most degrees by which the view may turn away from straight ahead.</param>
    /// <param name="lockRoll">Whether to ignore rotation about the line of sight.</param>
    public bool Attitude(out Quaternion attitude, float angleLimit, bool lockRoll)
    {
        if (!RawAttitude(out attitude))
            return false;
        attitude = Quaternion.Inverse(centeredRotation) * attitude;
        var angle = Angles.Between(Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, attitude));
        if (angle > angleLimit)
            attitude = Blend.Rotation(Quaternion.Identity, attitude, angleLimit / angle);
        if (lockRoll)
            attitude = Rotation.Between(Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, attitude));
        return true;
    }
}
