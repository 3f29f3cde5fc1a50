/// <summary>Holds what the menus copy as they need it: dialogs, rows of lists, markers and effects.</summary>
public sealed class MenuControllerAssets : MonoSingleton<MenuControllerAssets>
{
    public const string AssetPath = "Assets/Interface/Scenes/BuildPrefabs/PF_MenuControllerAssets.prefab";

    public UIPrefabContainer uiPrefabs = new();
    public UITextureContainer uiTextures = new();
    public UICommodityEffectInfo[] uiCommodityEffects = [];
}

public sealed class UITextureContainer
{
    [MayBeEmpty]
    public Texture2D? texturePlayerBlood;
}

/// <summary>What flies to the top strip when the player gains a commodity.</summary>
public sealed class UICommodityEffectInfo
{
    public string commodity = "";
    public SceneObject? effectSD;
    public SceneObject? effectHD;
    public string soundFX = "";
}
