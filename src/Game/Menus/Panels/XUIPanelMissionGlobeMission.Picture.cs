// The picture behind it all: the mission's own, which it loads, or one that it is given.
public sealed partial class XUIPanelMissionGlobeMission
{
    public Material bgImageDefaultMaterial = null!;

    readonly ImageMaterialSetup bgImageSetup = new();

    /// <param name="uniqueTexture">Shows a copy, so that the original may change or go.</param>
    public void SetImage(Texture2D tex, bool uniqueTexture)
    {
        bgImageSetup.Install(uiImageBackground, bgImageDefaultMaterial, tex, uniqueTexture);
        uiImageBackground.SetShown(true);
    }

    /// <summary>Releases the picture.</summary>
    public void Release()
    {
        uiImageBackground.SetShown(false);
        imageLoader.CleanUp();
        uiImageBackground.ImageMaterial = bgImageDefaultMaterial;
        bgImageSetup.Release();
    }

    /// <summary>Holds what one image needs to show a texture: a material, and perhaps a copy of the texture.</summary>
    public sealed class ImageMaterialSetup
    {
        Texture2D? installed,
            ownTexture;
        Material? ownMaterial;

        /// <param name="matDonor">The new material is like this one.</param>
        public void Install(UIImage image, Material matDonor, Texture2D tex, bool uniqueTexture)
        {
            if (tex == installed)
                return;
            var (oldMaterial, oldTexture) = (ownMaterial, ownTexture);
            (installed, ownTexture) = (tex, uniqueTexture ? CopyOf(tex) : null);
            if (uniqueTexture)
                image.BatchingGroup = -1;
            ownMaterial = new Material(matDonor) { MainTexture = ownTexture ?? tex };
            image.ImageMaterial = ownMaterial;
            oldMaterial?.Destroy();
            oldTexture?.Destroy();
        }

        public void Release()
        {
            ownMaterial?.Destroy();
            ownTexture?.Destroy();
            (installed, ownTexture, ownMaterial) = (null, null, null);
        }

        static Texture2D CopyOf(Texture2D texture)
        {
            var copy = new Texture2D(texture.Width, texture.Height, texture.Format, texture.MipMaps)
            {
                Filter = texture.Filter,
                Wrap = texture.Wrap,
            };
            copy.SetPixels(0, 0, texture.Width, texture.Height, texture.Pixels);
            return copy;
        }
    }
}
