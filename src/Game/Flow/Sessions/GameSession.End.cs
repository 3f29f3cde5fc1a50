using System.Collections;
using Ulvar;
using MenuModes = MenuController.MenuModes;

// Ends the mission, and releases what the session has loaded.
public sealed partial class GameSession
{
    /// <summary>Tells the server the mission's result, and then goes to the next screen.</summary>
    /// <param name="offerType">Shows an offer of that type, if any, and then the results instead of the target.</param>
    public void EndMission(bool win, MenuModes targetMode, string? offerType)
    {
        if (MissionInstance is not { } mission)
        {
            Log.Error("END MISSION - NO MISSION SPECIFIED!");
            return;
        }
        if (mission.MissionEndRequested)
        {
            Log.Error("MULTIPLE CALLS TO EndMission()");
            return;
        }
        sessionController.OnMissionEnd(mission);
        StartCoroutine(During(EndMission_Async(mission, win, targetMode, offerType)));
    }

    public void Release(bool unload) => StartCoroutine(During(ReleaseSession_Async(unload)));

    public GameSession ForceUnloadSessionAssets(bool scenarioAssets, bool sceneAssets)
    {
        StartCoroutine(UnloadSessionAssets(scenarioAssets, sceneAssets));
        return this;
    }

    /// <param name="unload">If false, the level and the scenario's assets stay loaded for the next session.</param>
    public IEnumerator ReleaseSession_Async(bool unload)
    {
        sessionController.OnSessionReleaseBegin(this);
        yield return Core.WaitForEndOfFrame;
        SceneCollection?.ActivateRootNodes(false, activateLoadDisabled: true);
        if (unload)
            yield return StartCoroutine(UnloadSessionAssets(scenarioAssets: true, sceneAssets: true));
        sessionController.OnSessionReleaseEnd(this);
        if (!mergeAssets)
            SceneManager.FlushPartitions();
        ScenarioManager.Instance?.ClearScenario();
        ObjectPoolManager.Instance.ReleaseAllPools();
        yield return Core.WaitForEndOfFrame;
    }

    public IEnumerator UnloadSessionAssets(bool scenarioAssets, bool sceneAssets)
    {
        if (scenarioAssets)
        {
            ObjectPoolManager.Instance.ReleaseAllPools();
            SceneManager.FlushPartitions();
            yield return Core.WaitForEndOfFrame;
            if (ScenarioInstance != null)
                yield return ScenarioInstance.UnloadScenarioAssets();
            yield return StartCoroutine(ProjectileManager.Instance.UnloadProjectilesAsync());
            ScenarioManager.Instance?.ClearScenario();
        }
        if (sceneAssets && SceneCollection is { } level)
            yield return level.UnloadAsync();
        yield return StartCoroutine(Core.UnloadUnusedAssets());
    }

    IEnumerator EndMission_Async(MissionInstance mission, bool win, MenuModes targetMode, string? offerType)
    {
        var hudIsDone = mission.quit; // whoever leaves by himself has nothing left to see
        if (!hudIsDone)
            StartCoroutine(GameHUDManager.Instance.WaitForMissionEndHUD(() => hudIsDone = true));
        foreach (var request in EndRequests(mission, win))
        {
            yield return request;
            if (request == mission.missionEndRH)
            {
                mission.BuildMissionEndAnalytics_PostRequest();
                mission.AnalyticsSend();
            }
            if (request.AckResponse())
            {
                sessionController.SetNextSession(null); // the error manager takes over
                yield break;
            }
        }
        while (!hudIsDone)
            yield return null;
        yield return MoveOn(targetMode, offerType);
    }

    /// <summary>Sends each request only when it is asked for, so after the previous one has been answered.</summary>
    static IEnumerable<RequestHandle> EndRequests(MissionInstance mission, bool win)
    {
        mission.BuildMissionEndAnalytics_PreRequest(win);
        yield return mission.RequestEndMission(win);
        if (mission.RequestMissionEndScores() is { } scores)
            yield return scores;
        yield return AnalyticsDataManager.Instance.UpdateMissionUACEvents();
    }

    IEnumerator MoveOn(MenuModes targetMode, string? offerType)
    {
        // Quitting and restarting have already chosen the next session.
        if (sessionController.PendingSession == null)
        {
            sessionController.SetNextSession(Preview());
            if (offerType != null)
            {
                yield return StartCoroutine(DynamicOfferManager.Instance.RequestOffer(offerType, OfferAnswered));
                yield break;
            }
        }
        MenuController.TransitionToMode(targetMode);

        static void OfferAnswered(OfferController.ItemData? offer, DynamicOfferManager.PresentOfferResultType result)
        {
            if (offer?.IsStoryBoardOffer() == false)
                MenuMode_InGame.Current?.HideServerWaitDialog(); // it would block the offer's buttons too
            DynamicOfferManager.Instance.PresentOffer(offer, ShowResults);
        }

        static void ShowResults() => MenuController.TransitionToMode(MenuModes.missionComplete);
    }
}
