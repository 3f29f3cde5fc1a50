/// <summary>Copies the view size of the camera on the object above.</summary>
public sealed class UICopyCameraSettingsFromParent : ScriptComponent
{
    Camera? parentCamera;
    Camera? thisCamera;

    protected override void OnWake() => (thisCamera, parentCamera) = (Get<Camera>(), Transform.Parent?.Get<Camera>());

    protected override void OnLateFrame()
    {
        if (thisCamera.Alive() && parentCamera.Alive())
            (thisCamera.Aspect, thisCamera.OrthographicSize) = (parentCamera.Aspect, parentCamera.OrthographicSize);
    }
}
