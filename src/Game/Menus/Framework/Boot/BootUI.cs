using System.Collections;
using Ulvar;

/// <summary>The screen of the boot: the maker's mark, a picture in layers, a bar, and a line on what is going on.</summary>
public sealed class BootUI : ScriptComponent, IProgress
{
    public const string PictureFolder = "Interface/LoadingScreens/Textures/HD/";

    /// <summary>The emblem, and the three pieces of the lettering.</summary>
    public static readonly string[] LogoPieces = ["Ulvar_Logo", "Ulvar_Word1", "Ulvar_Word2", "Ulvar_Word3"];

    /// <summary>From back to front.</summary>
    public static readonly string[] PictureLayers =
    [
        "MET_LS_01_BG@2x",
        "MET_LS_02_Debris@2x",
        "MET_LS_03_FarFigures@2x",
        "MET_LS_04_Target@2x",
        "MET_LS_05_Spotter@2x",
        "MET_LS_06_Marksman@2x",
        "MET_LS_07_Fog@2x",
        "MET_LS_08_Scanlines@2x",
        "MET_LS_09_LogoShadow@2x",
        "MET_LS_10_FontShadow@2x",
        "MET_LS_11_LogoWreath@2x",
        "MET_LS_12_Font@2x",
    ];

    const float LogoSeconds = 0.5f;
    const float ProgressEagerness = 0.95f;
    const int MarginUnderOneLine = 8;

    public UIRoot? uiRoot;
    public UIImage? uiImage_progressFill;
    public UIImage? uiImage_progressBG;
    public UIGrid? uiGridLoadingText;
    public UITextBlock? uiTextBlock_loadingA;
    public UITextBlock? uiTextBlock_loadingB;
    public UIGrid? uiGrid_loadingScreen;
    public UIImage[] uiImage_LoadingScreen = []; // one for each of the layers
    public Material? loadingScreenMaterialSrc;
    public bool useUlvarSplash; // the maker's mark comes first
    public UIImage[] uiImage_Logo = []; // one for each of its pieces

    [MayBeEmpty]
    public Material? LogoMaterialSrc;

    [MayBeEmpty]
    public UIGrid? uiGrid_UlvarLogo;

    [MayBeEmpty]
    public TimelineController? logoTimelineController;

    readonly List<Material> pictures = [];
    ProgressData progressData = new();
    DataStage bootDataStage;

    public enum DataStage
    {
        server,
        content,
        loading,
    }

    /// <summary>As "(3.00Mb / 10.00Mb)".</summary>
    public static string SizeText(ProgressData progress)
    {
        const float megabyte = 1 << 20;
        var (total, done) = progress.DisplaySizes();
        return $"({Format(done)} / {Format(total)})";

        static string Format(float size) => $"{LanguageManager.FormatFPNumber2DPForGameCulture(size / megabyte)}Mb";
    }

    public void ShowBootUI(bool state)
    {
        ReleaseLoadingScreen();
        if (state)
        {
            progressData = new ProgressData();
            LoadLoadingScreen();
            uiRoot?.SceneObject.Active = true;
            ShowLogo(useUlvarSplash);
            logoTimelineController?.PlayRange("Default");
        }
        bootDataStage = DataStage.server;
        SceneObject.Active = state;
        ShowStage();
        uiRoot?.ForceUpdate();
    }

    public void SetDataStage(DataStage stage)
    {
        if (stage == DataStage.content)
            LoadingScreenParallax.EnableParallax();
        else if (stage == DataStage.loading)
            LoadingScreenParallax.DisableParallax();
        bootDataStage = stage;
    }

    public UlvarYieldInstruction WaitForUlvarLogo()
    {
        var logo = new UlvarYieldInstruction("Wait Logo");
        if (useUlvarSplash)
            StartCoroutine(PlayLogo(logo));
        return logo;
    }

    public void SetContextWeight(string context, float weight) => progressData.SetContextWeight(context, weight);

    public void AddProgressGroup(string context, string group) => progressData.AddProgressGroup(context, group);

    public void SetGroupDataSize(string group, int size) => progressData.SetGroupDataSize(group, size);

    public void SetProgress(string group, float value) => progressData.SetProgress(group, value);

    public bool ProgressComplete() => progressData.ProgressComplete();

    public void OnUserCancel() { }

    protected override void OnFrame()
    {
        progressData.Update(Time.Delta * ProgressEagerness);
        uiImage_progressFill?.FillAmount = progressData.ProgressCurrent();
        ShowStage();
    }

    void LoadLoadingScreen()
    {
        foreach (var (image, name) in uiImage_Logo.Zip(LogoPieces))
            LoadPicture(name, image, LogoMaterialSrc);
        foreach (var (image, name) in uiImage_LoadingScreen.Zip(PictureLayers))
            LoadPicture(name, image, loadingScreenMaterialSrc);
    }

    void LoadPicture(string name, UIImage target, Material? source)
    {
        if (source == null)
            return;
        var material = new Material(source) { MainTexture = Resources.Load<Texture2D>(PictureFolder + name) };
        target.ImageMaterial = material;
        pictures.Add(material);
    }

    void ReleaseLoadingScreen()
    {
        foreach (var material in pictures)
        {
            material.MainTexture?.DestroyNow();
            material.Destroy();
        }
        pictures.Clear();
    }

    IEnumerator PlayLogo(UlvarYieldInstruction logo)
    {
        logo.SetWaiting();
        yield return MenuController.EndsOfFrames(2);
        logoTimelineController?.PlayRange("AnimRange");
        yield return Wait.Seconds(LogoSeconds);
        logo.ClearWaiting();
        yield return Wait.Seconds(LogoSeconds);
        ShowLogo(false);
    }

    void ShowLogo(bool logo)
    {
        uiGrid_UlvarLogo.SetShown(logo);
        uiGrid_loadingScreen.SetShown(!logo);
        uiImage_progressBG.SetShown(!logo);
    }

    void ShowStage()
    {
        var twoLines = bootDataStage == DataStage.content;
        uiTextBlock_loadingA?.Text = bootDataStage switch
        {
            DataStage.content => TextManager.Msg("TX_BOOT_LoadingContent").Replace("<STAT>", ""),
            DataStage.loading => TextManager.Msg("TX_BOOT_Loading"),
            _ => TextManager.gameTextLoaded ? TextManager.Msg("TX_BOOT_LoadingData") : "",
        };
        uiTextBlock_loadingB?.Text = twoLines ? SizeText(progressData) : "";
        uiTextBlock_loadingB.SetPresent(twoLines);
        uiGridLoadingText.SetMargin(bottom: twoLines ? 0 : MarginUnderOneLine);
    }
}
