/*
 * Begin starts a coroutine that loads the scenes without activating them, announces them, unloads
 * unused assets and wakes the level; until it finishes, IsLevelReady holds back the scene root.
 */
using System.Collections;

/// <summary>Loads the level's own scenes and wakes it. The mode lasts until a session has started.</summary>
public sealed class LevelModeLoading(LevelController level) : LevelMode(level)
{
    bool levelIsReady;

    public override void Begin(int prevMode)
    {
        // Removing first keeps a single entry if the mode begins again without having ended.
        Level.sceneRoot?.isSceneReady.Remove(IsLevelReady);
        Level.sceneRoot?.isSceneReady.Add(IsLevelReady);
        StartCoroutine(LoadLevel(Level.sceneCollection));
    }

    /// <summary>
    /// This doesn't stop LoadLevel, which runs on the level itself.
    /// </summary>
    public override void End(int nextMode) => Level.sceneRoot?.isSceneReady.Remove(IsLevelReady);

    bool IsLevelReady() => levelIsReady;

    IEnumerator LoadLevel(SceneCollection? collection)
    {
        yield return Core.WaitForEndOfFrame;
        if (collection != null)
        {
            yield return collection.LoadAsync(activate: false);
            yield return Core.WaitForEndOfFrame;
        }
        yield return Core.WaitForEndOfFrame;
        EventManager.BroadcastEvent(GameFlow.SceneReadyEvent, Level);
        yield return StartCoroutine(Core.UnloadUnusedAssets());
        Wake();
        yield return Core.WaitForEndOfFrame;
        yield return Core.WaitForEndOfFrame;
        // Set two frame ends after Wake, so the root isn't ready earlier.
        levelIsReady = true;
    }

    /// <summary>
    /// OnLevelReady goes out before the children are switched on, OnLevelAwake after.
    /// </summary>
    void Wake()
    {
        EventManager.BroadcastEvent("OnLevelReady", Level);
        Level.EnableChildren(true);
        Level.EnableLoadDisabledChildren(true);
        Quality.DetailBias = DeviceSettings.GetGameLODBias();
        Level.AwakeLevel();
        GameFlowController.ShowDefaultCamera(false);
    }
}
