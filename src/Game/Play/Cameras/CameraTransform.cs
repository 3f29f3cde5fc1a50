/// <summary>On a camera: names the mount to move in its place, so that the camera itself is free to shake.</summary>
public sealed class CameraTransform : Component
{
    public Transform? cameraTransform;
}
