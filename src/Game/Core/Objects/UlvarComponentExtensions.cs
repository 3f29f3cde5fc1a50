/// <summary>Finds the game asset that a script belongs to.</summary>
public static class UlvarComponentExtensions
{
    public static IGameAssetInstance? AssetInstance(this ScriptComponent comp) =>
        comp.SceneObject.GetBelow<IGameAssetInstance>();
}
