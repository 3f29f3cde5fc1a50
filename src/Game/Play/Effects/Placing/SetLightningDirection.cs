/// <summary>While lightning strikes, points a light where the player looks.</summary>
public sealed class SetLightningDirection : ScriptComponent
{
    public bool Lightningbool;
    public Vector3 rotationOffset; // degrees

    Vector3 OriginalPos; // the light's angles between strikes

    protected override void OnStart() => OriginalPos = Transform.LocalEulerAngles;

    protected override void OnFrame() =>
        Transform.LocalEulerAngles =
            Lightningbool && CameraManager.Instance.GetCamera(CameraManager.cameraMainGame) is { } maincamera
                ? maincamera.Transform.EulerAngles + rotationOffset
                : OriginalPos;
}
