/*
 * Brings the menus up in one coroutine spread over several frames. Begin registers a readiness
 * check with the scene root and starts Load, which fetches the shared assets, then the main scene
 * group, then binds the common elements, and last starts the session. The order matters: elements
 * can be bound only once their scenes are there, and the flag behind the check goes up only when
 * everything before it has finished.
 */
using System.Collections;

/// <summary>Opens the menus: loads their assets and the main group of scenes, and starts the session behind them.</summary>
public sealed class MenuMode_Boot : MenuMode
{
    const string MainGroup = "Main";

    bool levelIsReady;

    public bool LevelIsReady() => levelIsReady;

    public override ScreenTraits Traits => ScreenTraits.None;

    public override void Begin(MenuController controller, MenuController.MenuModes prevMode)
    {
        levelIsReady = false;
        // Removing first keeps a second Begin from registering the same check twice.
        controller.sceneRoot?.isSceneReady.Remove(LevelIsReady);
        controller.sceneRoot?.isSceneReady.Add(LevelIsReady);
        Quality.DetailBias = 1;
        StartCoroutine(Load(controller));
    }

    static void Stage(string name) => GameFlow.StartStageTimer($"MenuMode_Boot : {name}");

    IEnumerator Load(MenuController controller)
    {
        yield return Wait.EndOfFrame;
        EventManager.BroadcastEvent("OnLevelLoadBegin");
        yield return Wait.EndOfFrame;

        Stage("Load LVL_FrontEndScenes");
        yield return GameAssetManager.Instance.LoadSingletonAsset<MenuControllerAssets>(
            MenuControllerAssets.AssetPath,
            iEnabled: false
        );
        yield return Wait.EndOfFrame;

        Stage("Load Scenes and Modes");
        yield return controller.LoadScenesAndModes(MainGroup);

        Stage("awake prefab links");
        yield return MenuController.EndsOfFrames(2);
        PrepareSharedElements();
        yield return MenuController.EndsOfFrames(2);

        MenuController.UpdateAudioState(SettingsManager.Instance.EnableMusic, SettingsManager.Instance.EnableSFX);
        ShaderGlobals.SetTexture("ulvarBloodDecal", MenuController.uiTextures?.texturePlayerBlood);

        Stage("Start UI Session");
        var weapons =
            GameSession.includeEnemyWeapons | GameSession.includePlayerWeaponsAll | GameSession.includeMiscWeapons;
        // Takes the three weapon groups out of includeAll, then puts the rifle flag in. With
        // includeAll 1111, weapons 0110 and rifle 0010, the rest is 1001 and the result 1011.
        yield return GameSessionController.Instance.StartSession(
            controller.CreateUISession("Mission UI"),
            GameSession.includePlayerWeaponsRifle | (GameSession.includeAll & ~weapons)
        );
        EventManager.BroadcastEvent("OnSceneReady", controller);
        levelIsReady = true;
    }

    static void PrepareSharedElements()
    {
        MenuController.AwakeScenePrefabLinks();
        Stage("bind + hide common elements");
        MenuController.BindCommonUIElements();
        // Must follow the binding: it returns without hiding anything while uiCommonElements is
        // null.
        MenuController.HideCommonUIElements();
        Stage("Activate root nodes");
        MenuControllerScenes.Instance?.AttachedSceneCollection(MainGroup)?.ActivateRootNodes(true, true);
        Stage("Misc Init");
        if (MenuController.GetMode() == MenuController.MenuModes.boot) // a restart may have come between
            MenuController.SetMode(MenuController.MenuModes.noMode);
        MenuController.BackgroundUICamera()?.SceneObject.Active = true;
    }
}
