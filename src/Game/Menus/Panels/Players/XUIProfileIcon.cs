/*
 * Gets a portrait in one of two ways: from the pictures that ProfileIconManager shares by codex,
 * or by capturing a figure on the icon's own stage. Show clears the icon and then either sets
 * awaitedCodex, which OnFrame polls until the picture is there, or starts the TakePicture
 * coroutine. Release raises the requests counter, and a coroutine whose number no longer matches
 * it gives up. Icons that want to capture wait for one another through the static sitting field.
 */
using System.Collections;
using static UIViewport3D;

/// <summary>A player's portrait, with a spinner until it is there.</summary>
public sealed class XUIProfileIcon : XUIWidget
{
    const int CloseUpDetail = 800;

    static XUIProfileIcon? sitting; // only one at a time takes a picture of its own

    public UIBorder? uiBorderBackground;
    public UIElement? uiElementWaitSpinner;
    public UIImage? uiImageIcon;
    public ModelStage? stage;
    public SceneObject? goCardContentCharacter; // on the stage
    public UIViewport3D? uiViewport3DContentCharacter;

    long? awaitedCodex;
    Material? portrait;
    int requests; // a figure that arrives for an earlier request is dropped

    /// <summary>The shared picture that the icon shows; null if it shows none.</summary>
    public Texture? Picture => portrait?.MainTexture;

    /// <param name="codex">Says what the player wears.</param>
    /// <param name="useCache">If false, the icon takes its own picture instead of sharing one.</param>
    public void Show(long codex, bool useCache)
    {
        // Must come before the counter is read below. If requests was 4, it is now 5 and the
        // coroutine gets 5; the next Show makes it 6, and the older coroutine sees that it is
        // outdated.
        CleanUp();
        if (useCache)
        {
            ProfileIconManager.Instance.AddRequest(codex);
            awaitedCodex = codex;
        }
        else if (ProfileIconManager.BuildSkinPartList(codex, includePads: false) is { Length: > 0 } parts)
        {
            // The coroutine runs on the menu controller, not on the icon. When the icon is
            // destroyed, Release makes the number outdated, and the coroutine can still give back
            // what it loaded.
            MenuController.Current?.StartCoroutine(TakePicture($"SE:{parts}", requests));
        }
    }

    public void CleanUp()
    {
        Release();
        uiViewport3DContentCharacter?.SceneObject.Active = false;
        uiElementWaitSpinner.SetShown(true);
        uiImageIcon.SetShown(false);
        uiImageIcon?.ImageMaterial = null;
    }

    public void ShowBackground(bool show) => uiBorderBackground?.Fill = show;

    public void SetBackgroundColour(Colour colour) => uiBorderBackground?.Colour = colour;

    public void ShowMirrorImage(bool mirror)
    {
        uiImageIcon?.Scale = new Vector2(mirror ? -1 : 1, 1);
        uiViewport3DContentCharacter?.Scale = new Vector2(mirror ? -1 : 1, 1);
    }

    protected override void OnFrame()
    {
        if (awaitedCodex is not { } codex || ProfileIconManager.Instance.GetProfileIcon(codex) is not { } picture)
            return;
        // Ends the polling, so that one request makes one material.
        awaitedCodex = null;
        // The material belongs to this icon and is destroyed in Release; the texture is shared and
        // is left alone there.
        portrait = new Material(Shader.Find(UIShaders.Transparent))
        {
            Name = $"Portrait {codex}",
            MainTexture = picture,
        };
        uiImageIcon?.ImageMaterial = portrait;
        uiImageIcon.SetShown(true);
        uiElementWaitSpinner.SetShown(false);
    }

    protected override void OnDestroyed() => Release();

    void Release()
    {
        requests++;
        portrait?.Destroy();
        (portrait, awaitedCodex) = (null, null);
    }

    IEnumerator TakePicture(string skin, int request)
    {
        // A sitter that was destroyed no longer counts, so it cannot hold up the others.
        while (sitting.Alive())
            yield return null;
        // The request may have become outdated during the wait. Nothing has been taken yet, so
        // nothing needs giving back.
        if (request != requests || uiViewport3DContentCharacter is not { } window)
            yield break;
        sitting = this;
        var assets = GameAssetManager.Instance;
        var context = assets.GetFreeContextID("profileIcon");
        var loader = assets.LoadFactoryAssets("profileIconLoader", context, [skin]);
        yield return loader;
        // Checked again, because loading may have taken several frames.
        if (request == requests && assets.GetAssetFactory(skin, context)?.Instantiate()?.GameObject is { } figure)
        {
            stage?.Put(figure, goCardContentCharacter);
            (window.OneShotRenderMode, window.ShaderGlobalMaximumLOD) = (OneShotRenderModeType.Capture, CloseUpDetail);
            window.SceneObject.Active = true;
            uiElementWaitSpinner.SetShown(false);
            // The figure has to stand on the stage until the viewport leaves the capture mode, or
            // until the request is outdated.
            while (request == requests && window.OneShotRenderMode == OneShotRenderModeType.Capture)
                yield return null;
            if (figure.Alive())
                figure.Destroy();
        }
        // An outdated request and a figure that could not be made come through here as well, so
        // the assets and the context are given back and the next icon gets its turn.
        loader.UnloadAssets();
        assets.FreeGearCardID(context);
        sitting = null;
    }
}
