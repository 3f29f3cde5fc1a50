/// <summary>A lens that a timeline can animate. The bullet camera uses the one on its timeline.</summary>
public sealed class CameraFOVProxy : Component
{
    public float FOV = 30; // degrees
}
