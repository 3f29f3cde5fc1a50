/*
 * Takes a session from created to running in one coroutine, shared by a fresh start and a
 * continued session. A fresh start swaps the level and then loads weapons, scenario and
 * projectiles, as the flags allow; a continued one goes straight to starting its scenario and
 * mission. The mission request goes out before the assets load and is awaited after them, so the
 * two waits overlap. A failure sets Error and ends the routine early, before the managers hear of
 * a mission start.
 */
using System.Collections;

// Loads what the session needs, while asking the server whether the mission may start.
public sealed partial class GameSession
{
    /// <summary>Arenas keep spawning enemies, so each kind has only one look there; 0 for no limit.</summary>
    int MaxAssetsPerEnemy => AnyMission is { IsArena: true } ? 1 : 0;

    public void Start(uint flags) => StartCoroutine(During(StartSession_Async(flags, isContinue: false)));

    /// <summary>Starts the mission of a session that is already loaded.</summary>
    public void Continue(uint flags)
    {
        // A session built to play has no reference mission, so promoting without this check would
        // replace its mission with null. It must happen before the routine runs, which requests
        // the start from MissionInstance.
        if (MissionInstance == null)
            PromoteMissionInstance();
        StartCoroutine(During(StartSession_Async(flags, isContinue: true)));
    }

    public IEnumerator StartSession_Async(uint flags, bool isContinue)
    {
        yield return null;
        var level = LevelData.Instance.GetSceneCollection(LevelDefinitionKey);
        if (!isContinue)
        {
            if (SessionContentPack.Length > 0)
                yield return BindSessionContent(SessionContentPack);
            // From here on, a null level means that no scenes are swapped, checked or activated.
            if (!CanLoadAssets(flags, includeLevelScene))
                level = null;
            if (level != null)
                yield return SwapScenes(level);
            if (level is { Loaded: false })
            {
                ErrorManager.Instance.ShowDamagedContent();
                SetError();
                yield break;
            }
            ScenarioManager.Instance?.ClearScenario();
        }

        var missionRH = MissionInstance?.RequestStartMission();
        // Begins as true when continuing, so the check below passes without loading. On a fresh
        // start only the last line of LoadAssets makes it true, so any early exit there counts as
        // a failure.
        var loaded = new UlvarYieldInstruction<bool>(isContinue, "Session assets");
        if (!isContinue)
            yield return LoadAssets(flags, loaded);
        if (!loaded.Param())
        {
            SetError();
            yield break;
        }

        ScenarioInstance?.ProcessEnableSets();
        if (ScenarioInstance?.StartScenario() == true)
            yield return StartCoroutine(Core.UnloadUnusedAssets());
        if (!isContinue)
            GameResourceHolder.Instance?.GetShaderVariantCollection("UI Shader Variants")?.WarmUp();

        if (MissionInstance is { } mission && missionRH != null)
        {
            // Pools are filled while the server's answer may still be on its way.
            if (mission.IsArena)
                ScenarioInstance?.WarmUpObjectPools(MaxAssetsPerEnemy);
            yield return missionRH;
            // A true result means the request failed. The level's root nodes then stay as they
            // were loaded, and no mission start is announced.
            if (missionRH.AckResponse())
            {
                SetError();
                yield break;
            }
            level?.ActivateRootNodes(true, activateLoadDisabled: true);
            sessionController.OnMissionStart(mission);
        }
        LevelController.SetMode(MissionInstance != null ? LevelController.Mode.playing : LevelController.Mode.ui);
    }

    /// <summary>Some loaded data is unusable; only a restart may help.</summary>
    public void GiveUp()
    {
        SetError();
        ErrorManager.Instance.ShowErrorDialog(
            "SRVERR_TITLE_MalformedData",
            "SRVERR_BODY_MalformedData",
            "SRVERR_BTN_MalformedData"
        );
    }

    /// <summary>Scenes that both levels use stay loaded.</summary>
    IEnumerator SwapScenes(SceneCollection level)
    {
        var current = SceneCollection;
        if (current != null && current != level)
        {
            yield return current.UnloadAsync(level);
            yield return StartCoroutine(Core.UnloadUnusedAssets());
        }
        // Loaded without activation; the root nodes are switched on once the server has accepted
        // the mission.
        yield return level.LoadAsync(activate: false, current);
        // Must precede hiding the sections, which are looked up through the collection registered
        // under this name.
        GameAssetManager.Instance.RegisterSceneCollection(SceneContext, level);
        level.AsyncAwake(sessionController);
        ShowAllSceneSections(false);
    }

    IEnumerator LoadAssets(uint flags, UlvarYieldInstruction<bool> loaded)
    {
        var weapons = WeaponManager.Instance.GetCrewWeaponsList();
        if (weapons.Count > 0)
            yield return StartCoroutine(WeaponManager.Instance.LoadAndCreateCrewWeaponsAsync(weapons, null));
        if (CanLoadAssets(flags, includeMiscWeapons))
            yield return StartCoroutine(WeaponManager.Instance.LoadMiscWeaponsAsync());

        if (ScenarioInstance is { } scenario)
        {
            var scenarioRH = scenario.RequestLoadScenarioData(flags);
            yield return scenarioRH;
            // Leaves without a dialog; the caller sets Error because loaded is still false.
            if (scenarioRH.AckResponse() || scenario.ScenarioData() is not { } data)
                yield break;
            PlacePlayers(scenario, data);
            // Builds a new list, so the crew's own list keeps its contents. The added weapons
            // matter only for the projectiles below.
            weapons = [.. weapons, .. data.GetSpawnPointWeaponIDs(flags)];
            var assets = scenario.LoadScenarioAssets(flags, MaxAssetsPerEnemy);
            yield return assets;
            if (assets.Failed)
            {
                GiveUp();
                yield break;
            }
        }

        if (CanLoadAssets(flags, includeProjectiles))
            yield return StartCoroutine(ProjectileManager.Instance.LoadProjectilesAsync(weapons, null));
        loaded.SetParam(true);
    }

    void PlacePlayers(ScenarioInstance scenario, ScenarioData data)
    {
        // Without any mission this branch is taken too, with the rifle type. A PVP mission is
        // conditioned here only if the PVP manager returns false.
        if (AnyMission is not { IsPVP: true })
            data.ConditionForPVE(AnyMission?.MissionType ?? MissionManager.rifleMissionType);
        else if (!PVPManager.Instance.OnScenarioDataLoaded(scenario))
            data.ConditionForPVE(MissionManager.pvpMissionType);
    }
}
