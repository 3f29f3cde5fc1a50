/// <summary>Makes and keeps the preview pictures of missions.</summary>
public sealed class ScenarioImageManager : MonoSingletonAuto<ScenarioImageManager>
{
    public const int hashVersion_environment = 6;

    readonly Dictionary<string, List<Camera>> captureControllerCameraMap = [];

    public void RegisterCaptureCamera(string type, Camera camera) => captureControllerCameraMap[type] = [camera];
}
