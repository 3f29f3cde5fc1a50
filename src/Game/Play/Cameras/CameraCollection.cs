/// <summary>Registers its scene's cameras by name. Its own object has to stay active.</summary>
public sealed class CameraCollection : ScriptComponent
{
    public List<CameraKeyValuePair> cameraCollection = [];

    protected override void OnEnabled()
    {
        foreach (var pair in cameraCollection)
            CameraManager.Instance.RegisterCamera(pair.key, pair.obj);
    }

    protected override void OnDestroyed()
    {
        if (!CameraManager.ValidInstance())
            return;
        foreach (var pair in cameraCollection)
        {
            // The next scene may already have registered its own camera under that name.
            if (CameraManager.Instance.GetCamera(pair.key) is not { } known || known == pair.obj)
                CameraManager.Instance.RegisterCamera(pair.key, null);
        }
    }
}

/// <summary>A camera under a name.</summary>
public sealed class CameraKeyValuePair
{
    public string key = "";
    public Camera? obj;
}
