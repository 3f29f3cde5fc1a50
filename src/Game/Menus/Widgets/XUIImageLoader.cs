/// <summary>Loads a material and shows a copy of it on images, which get their own back when it is cleaned up.</summary>
public sealed class XUIImageLoader : XUIObjectLoader
{
    readonly List<(UIImage Image, Material? Original)> replaced = [];
    UIImage[] images = [];
    bool handlesVisibility;
    Material? newMaterial;

    public Material? GetMaterial() => newMaterial;

    public void Bind(UIImage? uiImage, bool handleImageVisibility) => Bind([uiImage], handleImageVisibility);

    /// <param name="handleImageVisibility">Hides the images until the material is there.</param>
    public void Bind(UIImage?[]? uiImageList, bool handleImageVisibility)
    {
        images = [.. (uiImageList ?? []).OfType<UIImage>()];
        handlesVisibility = handleImageVisibility;
        if (handlesVisibility)
            Array.ForEach(images, static image => image.SetShown(false));
    }

    /// <param name="onLoaded">Also runs if the load fails; then there is no material.</param>
    public void LoadFromPath(string assetPath, Action? onLoaded, bool addMatExtension) =>
        LoadFromPath(addMatExtension ? $"{assetPath}.mat" : assetPath, asset => Show(asset, onLoaded), onLoaded);

    public override void CleanUp()
    {
        newMaterial?.Destroy();
        newMaterial = null;
        foreach (var (image, original) in replaced.Where(static slot => slot.Image.Alive()))
            image.ImageMaterial = original;
        replaced.Clear();
        base.CleanUp();
    }

    void Show(AssetRef asset, Action? onLoaded)
    {
        if (asset.GetAsset<Material>() is not { } material)
        {
            Log.Error("Material Asset is Null!");
            onLoaded?.Invoke();
            return;
        }
        newMaterial = new Material(material);
        foreach (var image in images.Where(static image => image.Alive()))
        {
            replaced.Add((image, image.ImageMaterial));
            image.Type = UIImage.ImageType.Material;
            image.ImageMaterial = newMaterial;
            if (handlesVisibility)
                image.SetShown(true);
        }
        onLoaded?.Invoke();
    }
}
