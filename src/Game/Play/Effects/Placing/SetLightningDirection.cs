/// <summary>Turns a light to where the player looks for as long as lightning strikes.</summary>
public sealed class SetLightningDirection : ScriptComponent
{
    public bool Lightningbool;
    public Vector3 rotationOffset; // degrees

    Vector3 OriginalPos; // its angles between the strokes

    protected override void OnStart() => OriginalPos = Transform.LocalEulerAngles;

    protected override void OnFrame() =>
        Transform.LocalEulerAngles =
            Lightningbool && CameraManager.Instance.GetCamera(CameraManager.cameraMainGame) is { } maincamera
                ? maincamera.Transform.EulerAngles + rotationOffset
                : OriginalPos;
}
