/// <summary>Finds a script's game asset.</summary>
public static class UlvarComponentExtensions
{
    public static IGameAssetInstance? AssetInstance(this ScriptComponent comp) =>
        comp.SceneObject.GetBelow<IGameAssetInstance>();
}
