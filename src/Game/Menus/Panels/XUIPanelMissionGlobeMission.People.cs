/*
 * Ties a collection of viewers to the card and controls how its viewport draws them.
 * SetSpawnViewerCollection records which collection the card has to give back,
 * SetParallaxViewportCamera shows the viewport, and SwapShadersForTransparency sets the alpha to 0
 * so that a fade can start from there. ReleaseSpawnViewers takes all this back and forgets the
 * index.
 */
using Ulvar;

// The people who stand before the card's picture. They begin unseen; a timeline fades them in and moves their camera.
public sealed partial class XUIPanelMissionGlobeMission
{
    const int NoViewers = -1;

    public TimelineController parallaxTimeline = null!;
    public UIViewport3D uiParallaxViewport = null!;

    int spawnViewerCollection = NoViewers;

    /// <summary>
    /// Adds the component on first use, so even clearing creates one on a card that had none.
    /// </summary>
    ShaderSwap Swapper => uiParallaxViewport.SceneObject.GetOrAdd<ShaderSwap>();

    public void SetSpawnViewerCollection(int idx) => spawnViewerCollection = idx;

    public void ReleaseSpawnViewers()
    {
        // Makes a second call harmless: the index is reset below, so one collection isn't given
        // back twice.
        if (spawnViewerCollection == NoViewers)
            return;
        SetParallaxViewportCamera(null);
        ClearShaderSwapper();
        MenuController.Current?.ReleaseSpawnViewerCollection(spawnViewerCollection);
        spawnViewerCollection = NoViewers;
    }

    public void SetParallaxViewportCamera(Camera? cam)
    {
        // A null camera hides the viewport, which is how ReleaseSpawnViewers takes it off the
        // screen.
        uiParallaxViewport.SetShown(cam != null);
        uiParallaxViewport.ViewCamera = cam;
    }

    public void ClearShaderSwapper() => Swapper.ClearSwapper();

    public void AddShaderSwapperObjectRoot(SceneObject? objectRoot)
    {
        if (objectRoot != null)
            Swapper.AddObjectRoot(objectRoot);
    }

    public void SwapShadersForTransparency(Camera? cam)
    {
        Swapper.Swap();
        Swapper.camTransform = cam?.Transform;
        Swapper.SetAlpha(0);
    }

    public void PlayParallaxTimelineRange(string range) => parallaxTimeline.PlayRange(range);

    public bool ParallaxRangeComplete(string range) => parallaxTimeline.RangeComplete(range);
}
