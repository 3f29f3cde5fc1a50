/*
 * Turns codexes into portrait textures by photographing a gear model in a small studio within the
 * menus. AddRequest queues a codex, OnFrame starts Capture for the first in the queue, and Capture
 * loads the model, has it photographed and hands the texture to AddToCache. Icons ask
 * GetProfileIcon again until it returns something. The codex is the key of both queue and cache,
 * and inCapture keeps a second capture from starting while assets load.
 */
using System.Collections;

/// <summary>Takes portraits of players in their gear, one at a time, and keeps the most recently used ones.</summary>
public sealed partial class ProfileIconManager : MonoSingletonAuto<ProfileIconManager>, IGameFlow
{
    const int captureSize = 256;
    /// <summary>
    /// A soft limit: portraits that icons still show are kept even beyond it.
    /// </summary>
    const int maxCacheSize = 50;
    const int CaptureLayer = 23;
    const int CloseUpDetail = 800;

    readonly List<long> requestList = [];
    readonly OrderedDictionary<long, Texture2D> cache = []; // the most recently used is last
    /// <summary>
    /// Bind finds these three in the menus and looks again once one of them is no longer alive.
    /// </summary>
    SceneObject? goSceneRoot;
    SceneObject? goModelParent;
    Camera? camera;
    bool inCapture;

    /// <summary>Requests a portrait, unless it already exists or has been requested.</summary>
    public void AddRequest(long codex)
    {
        if (!cache.ContainsKey(codex) && !requestList.Contains(codex))
            requestList.Add(codex);
    }

    /// <summary>Null until the portrait has been taken.</summary>
    public Texture2D? GetProfileIcon(long codex)
    {
        // Removing and adding the entry again moves it to the end, which marks it as the most
        // recently used.
        if (cache.Remove(codex, out var texture))
            cache.Add(codex, texture);
        return texture;
    }

    /// <summary>The cache becomes the owner of the texture.</summary>
    public void AddToCache(long codex, Texture2D texture)
    {
        // The codex already has a portrait, so the new one is destroyed and the caller mustn't use
        // it afterwards.
        if (GetProfileIcon(codex) != null)
        {
            texture.Destroy();
            return;
        }
        cache.Add(codex, texture);
        if (cache.Count > maxCacheSize)
            ForgetOldest();
    }

    public void Reset()
    {
        requestList.Clear();
        foreach (var texture in cache.Values)
            texture.Destroy();
        cache.Clear();
    }

    public void OnBootComplete(int bootCount) => Reset();

    /// <summary>
    /// Removes the oldest portraits that no icon shows. The newest stays, because an icon is waiting for it.
    /// </summary>
    void ForgetOldest()
    {
        var shown = Find.Everything<XUIProfileIcon>().Select(static icon => icon.Picture).ToHashSet();
        // With 51 portraits of which the oldest is shown, the second oldest goes. If icons show
        // all but the newest, nothing goes.
        var unseen = cache.SkipLast(1).Where(entry => !shown.Contains(entry.Value));
        // The list is made first because the loop removes entries from the cache that the query
        // reads.
        foreach (var (codex, portrait) in unseen.Take(cache.Count - maxCacheSize).ToList())
        {
            portrait.Destroy();
            cache.Remove(codex);
        }
    }

    protected override void OnFrame()
    {
        if (!inCapture && requestList.Count > 0)
            StartCoroutine(Capture(requestList[0]));
    }

    IEnumerator Capture(long codex)
    {
        var assets = GameAssetManager.Instance;
        // A codex that yields no parts has nothing to load and just leaves the queue.
        if (BuildSkinPartList(codex, includePads: false) is { Length: > 0 } parts)
        {
            // Set before the first yield, so that OnFrame doesn't start the same request again
            // while the assets load.
            inCapture = true;
            var context = assets.GetFreeContextID("profileIcon");
            var loader = assets.LoadFactoryAssets("profileIconLoader", context, [$"SE:{parts}"]);
            yield return loader;
            inCapture = false;
            // The request leaves the queue before the photograph, so one that fails isn't repeated
            // each frame. It can be requested again later.
            requestList.Remove(codex);
            if (Bind() && assets.GetAssetFactory($"SE:{parts}", context)?.Instantiate() is { } model)
                AddToCache(codex, Photograph(model.GameObject));
            else
                Log.Warning($"[PORTRAIT] {parts} can't be shown, so that player has no portrait");
            // The portrait is a copy of the pixels, so the model's assets can go now. This also
            // runs when no portrait was made.
            loader.UnloadAssets();
            assets.FreeGearCardID(context);
        }
        requestList.Remove(codex);
    }

    /// <summary>Finds the studio in the menus; false while the menus aren't loaded.</summary>
    bool Bind()
    {
        if (!goSceneRoot.Alive() || !goModelParent.Alive() || !camera.Alive())
        {
            var overlays = MenuController.GetSceneRootNode(UIElementContainer.SceneName);
            goSceneRoot = Helper.FindInChildren(overlays, "GameObject: ProfileIconCapture");
            goModelParent = Helper.FindInChildren(goSceneRoot, "CharacterContent");
            // The studio is inactive between photographs, so the search has to include inactive
            // objects.
            camera = goSceneRoot?.GetBelow<Camera>(includeInactive: true);
        }
        return goModelParent != null && camera != null;
    }

    /// <summary>
    /// Needs a successful Bind, and uses up the model. A studio with a local scale of 1 and a world
    /// scale of 2 gets a local scale of 0.5, so the next photograph finds it at 1 and leaves it
    /// alone.
    /// </summary>
    Texture2D Photograph(SceneObject model)
    {
        // The menus are scaled to the screen, but the figure mustn't be.
        if (goModelParent!.Transform.Parent is { } studio && studio.WorldScale.X > 1.01f)
            studio.LocalScale = Vector3.One / studio.WorldScale;
        model.Transform.SetParent(goModelParent.Transform, keepWorldPose: false);
        Helper.SetLayer(model, CaptureLayer, recursive: true);
        // The studio is active only while the camera renders.
        goSceneRoot!.Active = true;
        var portrait = Render(camera!);
        goSceneRoot.Active = false;
        model.Active = false;
        model.Destroy();
        return portrait;
    }

    static Texture2D Render(Camera camera)
    {
        // Both settings are global, so they are remembered here and restored after the photograph.
        var (detail, activeTarget) = (Quality.ShaderDetail, Graphics.ActiveTarget);
        var target = Graphics.TakeTarget(captureSize, captureSize, depthBits: 16, samples: 4);
        (Quality.ShaderDetail, camera.Target) = (CloseUpDetail, target);
        camera.Render();
        // ReadPixels copies from the active target, so this has to come first.
        Graphics.ActiveTarget = target;
        var portrait = new Texture2D(captureSize, captureSize) { Wrap = TextureWrap.Clamp };
        Graphics.ReadPixels(portrait, 0, 0, captureSize, captureSize);
        (Quality.ShaderDetail, Graphics.ActiveTarget, camera.Target) = (detail, activeTarget, null);
        // Returned last, once the pixels are copied and neither the camera nor Graphics refers to
        // the target through these settings.
        Graphics.ReturnTarget(target);
        return portrait;
    }
}
