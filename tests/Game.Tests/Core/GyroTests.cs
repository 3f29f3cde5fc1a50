/*
 * Checks that GyroManager counts its users and gives the view's turn relative to a reference
 * reading. The tests write readings into Input.Gyroscope by hand, after marking the sensor as
 * supported and enabling the manager.
 */
using Ulvar;

namespace Vaskel.Tests.Core;

public sealed class GyroTests : IDisposable
{
    static readonly Quaternion Held = Rotation.FromEulerAngles(40, 25, 0);

    readonly Engine engine = new();
    readonly GyroManager gyro = GyroManager.Instance;

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Feeds a reading that is turned by the given angles from Held and returns the resulting view
    /// angles, so a test can speak of turns although the device is held askew.
    /// </summary>
    Vector3 Turned(Vector3 angles, float limit = 90, bool lockRoll = false)
    {
        Input.Gyroscope.Attitude = Held * Rotation.FromEulerAngles(angles);
        Assert.True(gyro.Attitude(out var attitude, limit, lockRoll));
        var turned = attitude.ToEulerAngles();
        return new(Angles.Turn(0, turned.X), Angles.Turn(0, turned.Y), Angles.Turn(0, turned.Z));
    }

    [Fact]
    public void The_sensor_runs_while_anybody_uses_it()
    {
        Assert.False(gyro.Enable());
        Assert.False(gyro.Attitude(out var none, 90, false));
        Assert.Equal(Quaternion.Identity, none);

        Input.Gyroscope.Supported = true;
        // Two users are counted, so the first Disable leaves the sensor running and the second
        // stops it.
        Assert.True(gyro.Enable() && gyro.Enable());
        gyro.Disable();
        Assert.True(Input.Gyroscope.Enabled);
        gyro.Disable();
        gyro.Disable(); // one too many
        Assert.False(Input.Gyroscope.Enabled);
        gyro.Enable();
        gyro.Disable();
        Assert.False(Input.Gyroscope.Enabled);
    }

    [Fact]
    public void The_view_turns_from_the_first_reading_within_its_limit()
    {
        Input.Gyroscope.Supported = true;
        gyro.Enable();
        Assert.False(gyro.RawAttitude(out _)); // the sensor has said nothing yet

        // This first reading becomes the reference for those that follow, up to Recenter.
        Assert.Equal(0, Turned(default).Length(), 0.01f);
        Assert.Equal(30, Turned(new(0, 30, 0)).Y, 0.01f);
        Assert.Equal(10, Turned(new(0, 30, 0), limit: 10).Y, 0.01f);
        Assert.Equal(20, Turned(new(0, 0, 20)).Z, 0.01f);
        Assert.Equal(0, Turned(new(0, 0, 20), lockRoll: true).Length(), 0.01f);

        // After recentering, the next reading is the new reference, so the same 30 degrees now
        // count as 0.
        gyro.Recenter();
        Assert.Equal(0, Turned(new(0, 30, 0)).Length(), 0.01f);
    }
}
