/// <summary>Loads one piece of card art at a time, and holds it until it is cleaned up.</summary>
public class XUIObjectLoader
{
    string path = "";
    bool isLoading;
    bool isLoaded;

    public bool GetIsLoaded() => isLoaded;

    public bool GetIsLoading() => isLoading;

    /// <summary>Ignored while another load runs, and for what is held already.</summary>
    public void LoadFromPath(string assetPath, Action<AssetRef>? onLoad)
    {
        if (isLoading || assetPath.Equals(path, StringComparison.OrdinalIgnoreCase))
            return;
        CleanUp();
        (path, isLoading) = (assetPath, true);
        var art = CardMaterialManager.Instance;
        if (!art.LoadAsset(assetPath, asset => Take(asset, onLoad), CardMaterialManager.CardGFXType.Small))
            (path, isLoading) = ("", false);
    }

    public virtual void CleanUp()
    {
        if (isLoaded && CardMaterialManager.ValidInstance())
            CardMaterialManager.Instance.RemoveAsset(path);
        (path, isLoaded) = ("", false);
    }

    void Take(AssetRef asset, Action<AssetRef>? onLoad)
    {
        isLoading = false;
        if (path == "")
            return; // cleaned up meanwhile
        var art = CardMaterialManager.Instance;
        isLoaded = asset.Asset != null && art.AddAsset(path);
        if (isLoaded)
            onLoad?.Invoke(asset);
        else
            art.UnLoadAsset(path);
    }
}
