/// <summary>On a camera: names the mount that is moved in its place, so that the camera itself is free to shake.</summary>
public sealed class CameraTransform : Component
{
    public Transform? cameraTransform;
}
