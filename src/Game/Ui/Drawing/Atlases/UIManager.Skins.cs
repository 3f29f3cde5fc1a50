// The skins that roots use.
public sealed partial class UIManager
{
    readonly Dictionary<string, (UISkin Skin, int Holders)> skins = [];

    /// <summary>Adds a reference to a skin. Of several skins with one name, the first stays.</summary>
    public static void RegisterSkin(UISkin? skin)
    {
        if (skin == null)
            return;
        var (known, holders) = Instance.skins.GetValueOrDefault(skin.name, (skin, 0));
        Instance.skins[skin.name] = (known, holders + 1);
    }

    /// <summary>Releases one reference to a skin and its textures.</summary>
    public static void ReleaseSkin(UISkin? skin)
    {
        if (skin == null || !ValidInstance() || !Instance.skins.Remove(skin.name, out var entry))
            return;
        if (entry.Holders > 1)
            Instance.skins[skin.name] = (entry.Skin, entry.Holders - 1);
        if (!RemoteContentManager.ValidInstance())
            return;
        foreach (var style in skin.styles)
            RemoteContentManager.Instance.ReleaseRemoteTexture(skin.ContentID(style), immediate: false);
    }

    /// <summary>Releases a skin and all skins that it derives from.</summary>
    public static void ReleaseSkinChain(string? skinName) => GetSkin(skinName)?.Chain().ForEach(ReleaseSkin);

    public static UISkin? GetSkin(string? skinName) =>
        string.IsNullOrEmpty(skinName) || !ValidInstance() ? null : Instance.skins.GetValueOrDefault(skinName).Skin;

    /// <summary>The skin of the nearest root at or above an element.</summary>
    public static UISkin? GetSkin(UIElement element)
    {
        for (var above = element; above.Alive(); above = above.Parent)
        {
            if (above is UIRoot root)
                return GetSkin(root.Skin);
        }
        return null;
    }
}
