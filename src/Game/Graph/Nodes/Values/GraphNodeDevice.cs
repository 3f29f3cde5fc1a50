/*
 * Exposes accelerometer, gyroscope, screen and touch values as graph outputs. Each constructor
 * hands AddReading a delegate for each output, and the wrapper connector uses it to fetch the
 * value on demand, so the nodes store no measurements and need no update step.
 */
namespace Ulvar;

/// <summary>Provides the device's measurements, updated at each read.</summary>
public abstract class GraphNodeDevice : GraphNode
{
    /// <summary>
    /// T follows from the delegate's return type, so the property that is read decides the type of
    /// the output.
    /// </summary>
    protected void AddReading<T>(string referenceName, string displayName, Func<T> read, string toolTip) =>
        Add(new GraphNodeOutputConnectorWrapper<T>(this, referenceName, read), displayName, toolTip);
}

[GraphNode("Device/Accelerometer")]
public sealed class GraphNodeDeviceAccelerometer : GraphNodeDevice
{
    public GraphNodeDeviceAccelerometer()
    {
        AddReading("AX", "x", () => Input.Acceleration.X, "Accelerometer X");
        AddReading("AY", "y", () => Input.Acceleration.Y, "Accelerometer Y");
        AddReading("AZ", "z", () => Input.Acceleration.Z, "Accelerometer Z");
        // Gives the three axes together from a single read, where the outputs above read the
        // sensor once each.
        AddReading("AV", "Acceleration", () => Input.Acceleration, "Accelerometer Value");
    }
}

[GraphNode("Device/Gyroscope")]
public sealed class GraphNodeDeviceGyroscope : GraphNodeDevice
{
    public GraphNodeDeviceGyroscope()
    {
        AddReading("GAT", "Attitude", () => Input.Gyroscope.Attitude, "Gyroscope Attitude");
        // Only reports the state; nothing in this node turns the gyroscope on.
        AddReading("GEN", "Enabled", () => Input.Gyroscope.Enabled, "Is Gyroscope Enabled");
        AddReading("GGV", "Gravity", () => Input.Gyroscope.Gravity, "Gyroscope Acceleration Vector");
        AddReading("GRR", "Rotation Rate", () => Input.Gyroscope.RotationRate, "Gyroscope Rotation Rate");
        AddReading(
            "GRU",
            "Rotation Rate Unbiased",
            () => Input.Gyroscope.UnbiasedRotationRate,
            "Gyroscope Rotation Rate Unbiased"
        );
        AddReading("GUI", "Update Interval", () => Input.Gyroscope.UpdateInterval, "Gyroscope Update Interval");
        AddReading("GUA", "Update Acceleration", () => Input.Gyroscope.UserAcceleration, "Gyroscope User Acceleration");
    }
}

[GraphNode("Device/Screen")]
public sealed class GraphNodeDeviceScreen : GraphNodeDevice
{
    public GraphNodeDeviceScreen()
    {
        // The delegate reads the screen anew, so a resize or rotation after construction shows up
        // without a new node.
        AddReading("SW", "Width", () => Screen.Width, "Screen Width");
        AddReading("SH", "Height", () => Screen.Height, "Screen Height");
        AddReading("SO", "Orientation", () => Screen.Orientation, "Screen Orientation");
    }
}

[GraphNode("Device/Touches")]
public sealed class GraphNodeDeviceTouches : GraphNodeDevice
{
    public GraphNodeDeviceTouches()
    {
        // ToArray makes a new array at each read, so a graph that needs only the number does less
        // work with the count below.
        AddReading("TOU", "Touches", () => Input.Touches.ToArray(), "Array of Touches");
        AddReading("TCO", "Touch Count", () => Input.Touches.Length, "Number of Active Touches");
    }
}
