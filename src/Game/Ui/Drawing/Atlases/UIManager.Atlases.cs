// The atlases whose materials have been loaded.
public sealed partial class UIManager
{
    readonly Dictionary<string, (UIAtlas Atlas, UIAtlas.UILOD Level)> registeredAtlasAssets = [];

    public static void RegisterAtlasAsset(UIAtlas atlas, UIAtlas.UILOD lod) =>
        Instance.registeredAtlasAssets[atlas.Name] = (atlas, lod);

    /// <summary>Elements that draw from an atlas afterwards load it again.</summary>
    public static void UnloadAllRegisteredAtlasAssets()
    {
        foreach (var (atlas, level) in Instance.registeredAtlasAssets.Values)
            level.ForceUnloadMaterial(atlas.assetDeployType, lockMaterial: false);
    }

    /// <summary>The first loaded atlas that has the sprite; null, with an index of -1, if none has it.</summary>
    public static UIAtlas? FindAltlasContainingSprite(string atlasSprite, out int index)
    {
        foreach (var (atlas, _) in Instance.registeredAtlasAssets.Values)
        {
            if (atlas.Alive() && (index = atlas.GetSpriteIndex(atlasSprite)) >= 0)
                return atlas;
        }
        index = -1;
        return null;
    }
}
