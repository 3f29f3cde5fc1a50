/// <summary>A window on a model of something that is for sale, which turns gently to and fro.</summary>
public sealed class StoreModel : ScriptComponent
{
    const float SwayDegrees = 14;
    const float SwaySpeed = 0.7f;

    public ModelStage? stage;
    public SceneObject? rotator; // on the stage

    readonly XUIObjectLoader loader = new();
    SceneObject? model;

    public static string ConsumablePath(string name) =>
        $"Assets/Content/Base/Interface/Card3DContent/Consumables/Prefabs/{name}.prefab";

    /// <summary>Does nothing if that model is already shown, or doesn't exist.</summary>
    public void Load(string path) =>
        loader.LoadFromPath(
            path,
            asset =>
            {
                model?.Destroy();
                model = asset.GetAsset<SceneObject>()?.Copy();
                if (model != null)
                    stage?.Put(model, rotator);
            }
        );

    /// <summary>For an owner that may be destroyed without having been shown.</summary>
    public void CleanUp()
    {
        if (model.Alive())
            model.Destroy();
        model = null;
        loader.CleanUp();
    }

    protected override void OnFrame() =>
        rotator?.Transform.LocalEulerAngles = new Vector3(0, SwayDegrees * MathF.Sin(Time.UnscaledNow * SwaySpeed), 0);

    protected override void OnDestroyed() => CleanUp();
}
