public sealed partial class UIAtlas
{
    /// <summary>The atlas in one definition: its material, loaded when first drawn, and its sprites' places.</summary>
    public sealed class UILOD
    {
        /// <summary>
        /// GetMaterial and LoadMaterial use this path when the atlas's assetDeployType isn't
        /// AssetBundle, and materialAssetPath when it is.
        /// </summary>
        public string materialResourcePath = "";
        public string materialAssetPath = "";
        public List<SpriteUVs> spriteUVs = []; // in the order of the atlas's sprites

        Material? lodMaterial;
        /// <summary>
        /// While true, GetMaterial doesn't start a load. LoadMaterial doesn't check it, so a direct
        /// call still loads.
        /// </summary>
        bool lodMaterialLocked;
        AssetRef? materialAssetRef;

        public SpriteUVs? GetSpriteUVs(int index) => index >= 0 && index < spriteUVs.Count ? spriteUVs[index] : null;

        public Material? GetMaterial(UIAtlas atlas, bool loadMaterial)
        {
            if (loadMaterial && !lodMaterialLocked)
                LoadMaterial(atlas);
            return lodMaterial.Alive() ? lodMaterial : null;
        }

        public void LoadMaterial(UIAtlas atlas)
        {
            // A live material is kept, so repeated calls neither load nor register again.
            if (lodMaterial.Alive())
                return;
            lodMaterial =
                atlas.assetDeployType == DeployType.AssetBundle
                    ? LoadAtlasFromAssetBundle()
                    : Resources.Load<Material>(materialResourcePath);
            // Registration lets UIManager unload this material later and search the atlas by
            // sprite name.
            UIManager.RegisterAtlasAsset(atlas, this);
        }

        public void ForceLoadMaterial(UIAtlas atlas)
        {
            lodMaterialLocked = false;
            LoadMaterial(atlas);
        }

        public void DestroyMaterial() => lodMaterial = null;

        public void ForceUnloadMaterial(DeployType deploy, bool lockMaterial)
        {
            if (!lodMaterial.Alive())
                return;
            lodMaterialLocked = lockMaterial;
            // A material from Resources is destroyed here; one from a bundle is given up through
            // its asset reference instead.
            if (deploy == DeployType.Resource)
                lodMaterial.DestroyNow();
            ReleaseAssetRef();
            lodMaterial = null;
        }

        Material? LoadAtlasFromAssetBundle()
        {
            var loaded = AssetManager.LoadAsset(materialAssetPath, asyncLoad: false);
            // Needed after DestroyMaterial, which drops the material but leaves the old reference
            // held.
            ReleaseAssetRef();
            materialAssetRef = loaded;
            // Null if the asset isn't a material, though its reference is still held.
            return loaded.Asset as Material;
        }

        void ReleaseAssetRef()
        {
            materialAssetRef?.UnloadAsset();
            materialAssetRef = null;
        }
    }
}
