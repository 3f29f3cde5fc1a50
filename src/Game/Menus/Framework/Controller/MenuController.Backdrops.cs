using System.Collections;

// What all screens share: the overlay scene, the backdrops, the globe, and the templates of dialogs and widgets.
public sealed partial class MenuController
{
    public const string GlobePath = "Assets/Content/Base/Interface/EarthSphere/Prefabs/PF_EarthSphere.prefab";

    string loadedRegionAssets = "";
    AssetRef? assetRefEarthSphere;
    SceneObject? goEarthSphere;
    int globeVisit; // changes whenever a screen asks for the globe or lets go of it, while it may still be loading

    public enum BackgroundImage
    {
        Location,
        Smoke,
        Smoke_BGOnly,
        Loadout,
    }

    public static UIPrefabContainer? uiPrefabs => MenuControllerAssets.Instance?.uiPrefabs;

    public static UITextureContainer? uiTextures => MenuControllerAssets.Instance?.uiTextures;

    public static UICommodityEffectInfo[]? uiCommodityEffects => MenuControllerAssets.Instance?.uiCommodityEffects;

    /// <summary>Null until the overlay scene is loaded.</summary>
    public UIElementContainer? uiCommonElements { get; private set; }

    public static void BindCommonUIElements() =>
        Current?.uiCommonElements = new UIElementContainer(GetSceneRootNode(UIElementContainer.SceneName));

    public static void HideCommonUIElements()
    {
        if (Current?.uiCommonElements is not { uiElement_waitDialog: not null } common)
            return;
        WaitUIManager.Instance.FlushWaitStack();
        common.Hide();
    }

    public static void ShowBackgroundImage(BackgroundImage type) => Current?.uiCommonElements?.ShowBackdrop(type);

    public static void HideBackgroundImage() => Current?.uiCommonElements?.HideBackdrops();

    public static void EnableUIReflectionProbe(bool enable) =>
        Current?.uiCommonElements?.uiReflectionProbe?.Active = enable;

    public static string RegionBackgroundAssetName(string regionID) =>
        $"Assets/Content/Common/{regionID}/Interface/Menu/Materials/MET_BackDrop_Sky.mat";

    /// <summary>Puts a region's sky on the location backdrop.</summary>
    public UlvarYieldInstruction LoadRegionUIAssets(string regionID)
    {
        var loading = new UlvarYieldInstruction($"LoadBG : {regionID}");
        StartCoroutine(loading.During(LoadSky(regionID == "RegionDebug" ? "RegionMDE" : regionID)));
        return loading;
    }

    public bool RegionUIAssetsLoaded(string regionID) => regionID == loadedRegionAssets;

    /// <param name="callback">Gets the globe, or null if it can't be loaded.</param>
    public void LoadAndCreateEarthSphere(Action<SceneObject?> callback) => StartCoroutine(CreateGlobe(callback));

    /// <summary>Adds the globe as a mere backdrop, without the parts that only choosing a region needs.</summary>
    public void LoadAndCreateEarthSphere(Transform place) =>
        LoadAndCreateEarthSphere(globe =>
        {
            if (globe == null)
                return;
            globe.Transform.SetParent(place, keepWorldPose: false);
            Helper.FindInChildren(globe, "MIS_EarthSphere")?.Active = false;
            Helper.FindInChildren(globe, "MIS_EarthSphereFrontend")?.Active = true;
        });

    public void ReleaseEarthSphere()
    {
        if (goEarthSphere.Alive())
            goEarthSphere.Destroy();
        if (assetRefEarthSphere != null)
            AssetManager.UnloadAsset(assetRefEarthSphere);
        (goEarthSphere, assetRefEarthSphere) = (null, null);
        globeVisit++;
    }

    IEnumerator LoadSky(string regionID)
    {
        var sky = AssetManager.LoadAsset(RegionBackgroundAssetName(regionID), asyncLoad: true);
        yield return sky;
        loadedRegionAssets = regionID;
        uiCommonElements?.uiImage_backdropLocationBG?.ImageMaterial = sky.GetAsset<Material>();
    }

    IEnumerator CreateGlobe(Action<SceneObject?> callback)
    {
        var visit = ++globeVisit;
        var globe = assetRefEarthSphere ??= AssetManager.LoadAsset(GlobePath, asyncLoad: true);
        while (globe.keepWaiting)
            yield return null;
        if (visit != globeVisit)
            yield break;
        goEarthSphere = globe.GetAsset<SceneObject>()?.Copy();
        callback(goEarthSphere);
    }
}
