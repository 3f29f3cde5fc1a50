/// <summary>Keeps its object where the game's main camera is.</summary>
public sealed class SetToCameraPosition : ScriptComponent
{
    protected override void OnFrame()
    {
        if (CameraManager.Instance.GetCamera(CameraManager.cameraMainGame) is { } maincamera)
            Transform.SetPose(maincamera.Transform.Position, maincamera.Transform.Rotation);
    }
}
