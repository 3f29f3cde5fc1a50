using System.Collections;

/// <summary>
/// Provides preview pictures of missions. Each is taken on this machine when first requested. No screen uses them yet:
/// the menus' mission pictures come with the content.
/// </summary>
public sealed class ScenarioImageManager : MonoSingletonAuto<ScenarioImageManager>, IGameFlow
{
    public const string captureType_environment = "env";
    public const int hashVersion_environment = 6; // increase it to retake all pictures

    const int CacheSize = 6;

    readonly Dictionary<(string Type, string Key), CaptureRequestHandle> captureRequestMap = [];
    readonly Dictionary<string, ImageCapture> captureControllerMap = [];
    readonly Dictionary<string, Camera> captureControllerCameraMap = [];
    readonly LRUCache<CaptureRequestHandle> captureRequestCache = new(CacheSize);

    public void RegisterCaptureController<T>(string type)
        where T : ImageCapture, new() => captureControllerMap[type] = new T();

    public void RegisterCaptureCamera(string type, Camera camera) => captureControllerCameraMap[type] = camera;

    /// <param name="allowCapture">Whether it may load the mission's level, replacing the active session.</param>
    public CaptureRequestHandle RequestCaptureTexture(string type, bool allowCapture, string key)
    {
        var controller = captureControllerMap[type];
        if (!captureRequestMap.TryGetValue((type, key), out var handle))
            captureRequestMap[(type, key)] = handle = new CaptureRequestHandle($"{type} : {key}");
        if (!controller.CanCapture(key))
            handle.InvalidateHandle();
        if (handle.TextureValid && !handle.keepWaiting)
            StartCoroutine(handle.During(Fill()));
        return handle;

        IEnumerator Fill()
        {
            if (handle is { Texture: null, CacheCycles: 0 } && allowCapture)
                yield return controller.Refresh(key, captureControllerCameraMap[type]);
            if (handle.Texture == null)
                controller.LoadTexture(key, handle);
            captureRequestCache.CacheData(key, handle);
        }
    }

    public void FlushCache() => captureRequestCache.Flush();

    /// <summary>Takes a picture with a camera that is otherwise switched off.</summary>
    public static byte[] CapturePNG(Camera camera, int width, int height)
    {
        var target = new RenderTexture(width, height);
        camera.SceneObject.Active = true;
        camera.Target = target;
        camera.Render();
        var picture = new Texture2D(width, height);
        (var active, Graphics.ActiveTarget) = (Graphics.ActiveTarget, target);
        Graphics.ReadPixels(picture, 0, 0, width, height);
        Graphics.ActiveTarget = active;
        camera.Target = null;
        camera.SceneObject.Active = false;
        var png = picture.EncodePng();
        target.Destroy();
        picture.Destroy();
        return png;
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        FlushCache();
        captureRequestMap.Clear();
        RegisterCaptureController<ScenarioImageCapture_Environment>(captureType_environment);
        return null;
    }
}
