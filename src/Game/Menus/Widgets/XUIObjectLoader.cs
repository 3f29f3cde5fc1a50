/// <summary>Loads one piece of card art at a time, and holds it until it is cleaned up.</summary>
public class XUIObjectLoader
{
    string path = "";
    bool isLoading;
    bool isLoaded;
    int requests; // art that arrives for an earlier request is dropped

    public bool GetIsLoaded() => isLoaded;

    public bool GetIsLoading() => isLoading;

    /// <summary>Replaces the previous request; ignored if that was for the same art.</summary>
    /// <param name="onFailed">Runs in place of the other if the art is refused or can't be read.</param>
    public void LoadFromPath(string assetPath, Action<AssetRef>? onLoad, Action? onFailed = null)
    {
        if (assetPath.Equals(path, StringComparison.OrdinalIgnoreCase))
            return;
        CleanUp();
        (path, isLoading) = (assetPath, true);
        var (art, request) = (CardMaterialManager.Instance, requests);
        if (!art.LoadAsset(assetPath, Take, CardMaterialManager.CardGFXType.Small))
            Fail();

        void Take(AssetRef asset)
        {
            if (request == requests && asset.Asset != null && art.AddAsset(assetPath))
            {
                (isLoading, isLoaded) = (false, true);
                onLoad?.Invoke(asset);
                return;
            }
            if (asset.Asset == null)
                art.UnLoadAsset(assetPath);
            art.ClearLoadingFlag(assetPath);
            if (request == requests)
                Fail();
        }

        void Fail()
        {
            (path, isLoading) = ("", false);
            onFailed?.Invoke();
        }
    }

    public virtual void CleanUp()
    {
        if (isLoaded && CardMaterialManager.ValidInstance())
            CardMaterialManager.Instance.RemoveAsset(path);
        (path, isLoading, isLoaded) = ("", false, false);
        requests++;
    }
}
