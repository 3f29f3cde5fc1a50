namespace Ulvar;

/// <summary>Offers what the device measures, as it is at each read.</summary>
public abstract class GraphNodeDevice : GraphNode
{
    protected void AddReading<T>(string referenceName, Func<T> read) =>
        AddOutput(new GraphNodeOutputConnectorWrapper<T>(this, referenceName, read));
}

public sealed class GraphNodeDeviceAccelerometer : GraphNodeDevice
{
    public GraphNodeDeviceAccelerometer()
    {
        AddReading("AX", () => Input.Acceleration.X);
        AddReading("AY", () => Input.Acceleration.Y);
        AddReading("AZ", () => Input.Acceleration.Z);
        AddReading("AV", () => Input.Acceleration);
    }
}

public sealed class GraphNodeDeviceGyroscope : GraphNodeDevice
{
    public GraphNodeDeviceGyroscope()
    {
        AddReading("GAT", () => Input.Gyroscope.Attitude);
        AddReading("GEN", () => Input.Gyroscope.Enabled);
        AddReading("GGV", () => Input.Gyroscope.Gravity);
        AddReading("GRR", () => Input.Gyroscope.RotationRate);
        AddReading("GRU", () => Input.Gyroscope.UnbiasedRotationRate);
        AddReading("GUI", () => Input.Gyroscope.UpdateInterval);
        AddReading("GUA", () => Input.Gyroscope.UserAcceleration);
    }
}

public sealed class GraphNodeDeviceScreen : GraphNodeDevice
{
    public GraphNodeDeviceScreen()
    {
        AddReading("SW", () => Screen.Width);
        AddReading("SH", () => Screen.Height);
        AddReading("SO", () => Screen.Orientation);
    }
}

public sealed class GraphNodeDeviceTouches : GraphNodeDevice
{
    public GraphNodeDeviceTouches()
    {
        AddReading("TOU", () => Input.Touches.ToArray());
        AddReading("TCO", () => Input.Touches.Length);
    }
}
