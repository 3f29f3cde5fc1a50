using System.Collections;
using MenuModes = MenuController.MenuModes;
using Stat = WeaponManager.WeaponStatID;

// From the button to the mission: the weapon, the energy, perhaps a story, and the card that shows while the level loads.
public sealed partial class MenuMode_MissionSelect
{
    /// <summary>What is loaded to show a mission's people without its level.</summary>
    const uint PreviewAssets =
        GameSession.includeUIScenarioAssetsOnly
        | GameSession.includePlayerAssets
        | GameSession.includeEnemyWeapons
        | GameSession.includePlayerWeaponsAll;

    const float PageFadeSeconds = 0.3f;
    const float PatienceWithALevel = 1; // seconds

    static readonly HashSet<string> introsHeard = []; // since the boot

    bool startRequested;
    bool backRequested; // also counts while the level still loads

    static GameSessionController Sessions => GameSessionController.Instance;

    /// <summary>Whether the mission may start at once. If not, a dialog offers the player a better weapon.</summary>
    /// <param name="recommendedStats">Raised to what is required; null to check only that.</param>
    /// <param name="onContinue">Runs if the player goes on without what is only recommended.</param>
    /// <param name="onArmoury">Runs before he is taken to the armoury.</param>
    public static bool DoWeaponChecks(
        MissionWeaponSpec? recommendedStats,
        MissionWeaponSpec? requiredStats,
        string? selectedRegionID = null,
        string? selectedSetID = null,
        string? selectedMissionID = null,
        Action? onContinue = null,
        Stat hintStat = Stat.None,
        Action? onArmoury = null
    )
    {
        TellArmory(selectedRegionID, selectedSetID, selectedMissionID);
        if (requiredStats == null)
            return true;
        recommendedStats?.MergeWithRequiredSpec(requiredStats);
        return new WeaponCheck(recommendedStats ?? requiredStats, requiredStats, onContinue, onArmoury).Passes(
            hintStat
        );
    }

    /// <summary>
    /// Registers the session. If its mission has a story, goes there first, unless the mission was won once or the player has
    /// only just heard it.
    /// </summary>
    /// <returns>Whether it has gone to a story. This screen then resumes the session when it is next entered.</returns>
    public static bool RegisterAndTellIntro(GameSession session)
    {
        Controller.RegisterGamePlaySession(session);
        if (session.MissionInstance is not { } mission || mission.GetObjectiveState(0))
            return false;
        if (mission.GetStoryIntro() is not { Length: > 0 } intro || introsHeard.Contains(intro))
            return false;
        Sessions.SetNextSession(session.Preview(), PreviewAssets);
        MenuMode_StoryBoard.SetStory(intro, MenuMode_StoryBoard.StoryType.Intro);
        MenuController.TransitionToMode(MenuModes.storyBoard);
        return true;
    }

    static void TellArmory(string? region, string? set, string? mission)
    {
        MenuMode_Armory.selectedRegionID = region;
        MenuMode_Armory.selectedSetID = set;
        MenuMode_Armory.selectedMissionID = mission;
    }

    static void OnClickMissionsLoadout()
    {
        TellArmory(MissionSelection.RegionID, MissionSelection.SetID, MissionSelection.MissionID);
        MenuController.TransitionToMode(MenuModes.armory);
    }

    bool CheckWeapon(Action? onContinue, Stat hintStat = Stat.None) =>
        ChosenMission() is { } mission
        && DoWeaponChecks(
            mission.RecommendedWeaponSpec,
            mission.MinimumWeaponSpec,
            mission.regionHash,
            mission.missionHash,
            mission.stageHash,
            onContinue,
            hintStat
        );

    void OnClickContinue()
    {
        CompleteTutorialOnContinue();
        if (CheckWeapon(OnContinue_PostWeaponCheck))
            OnContinue_PostWeaponCheck();
    }

    void OnContinue_PostWeaponCheck()
    {
        if (ChosenMission() is { } mission)
            ModalDialog_MissingEnergy.CheckForEnoughEnergy(mission, _ => Launch(mission));
    }

    void Launch(MissionInstance mission)
    {
        var session = GameSession.ToPlay(mission);
        if (RegisterAndTellIntro(session))
            return;
        errands.Start(Steps());

        IEnumerator Steps()
        {
            yield return errands.Blocking(TurnPage(mission));
            yield return Prepare(session);
        }
    }

    /// <summary>For when the screen is entered with a session registered, as after the mission's story.</summary>
    void ResumeLaunch()
    {
        var session = Controller.GamePlayGameSession()!;
        introsHeard.Add(session.MissionInstance!.GetStoryIntro() ?? "");
        ShowLoadingPage(session.MissionInstance);
        errands.Start(Prepare(session));
    }

    IEnumerator TurnPage(MissionInstance mission)
    {
        var cover = elements.uiBorderLoadingTransition;
        MenuOverlay_Tutorial.Dismiss();
        cover.SetShown(true);
        yield return Errands.Over(
            PageFadeSeconds,
            TweenEase.Linear,
            share => cover.Scale = new Vector2(float.Max(0.01f, share))
        );
        ModalDialog_WeaponCriteria.ForceRemove();
        ShowLoadingPage(mission);
        yield return Errands.Over(PageFadeSeconds, TweenEase.Linear, elements.loadingMissionPanel.SetAlpha);
    }

    void ShowLoadingPage(MissionInstance mission)
    {
        Open(Page.Loading);
        backRequested = false;
        var panel = elements.loadingMissionPanel;
        panel.Populate(
            mission.regionHash,
            mission.missionHash,
            mission.stageHash,
            isPlayable: true,
            showAsEliminated: false,
            showEnergy: false,
            useTeleTyper: false
        );
        panel.SetScale(1);
        panel.DisableStarMotion();
        MenuController.ForceUIRootUpdate(modeScene);
        panel.ScaleToFill(immediate: true, onComplete: null);
    }

    IEnumerator Prepare(GameSession session)
    {
        var panel = elements.loadingMissionPanel;
        yield return ReleaseCharacter();
        var preview = session.Preview(merge: true);
        yield return Load(preview, PreviewAssets);
        stallTransitionIn = false;
        if (preview.Error)
        {
            yield return ReturnToMissions();
            yield break;
        }
        PoseCharacters(preview);
        panel.FinishStarAnimation();
        panel.ShowObjectives();
        panel.PlayParallaxTimelineRange("In");
        while (TransitionInActive || !panel.ParallaxRangeComplete("In"))
            yield return null;
        var play = session.Preview();
        yield return errands.Blocking(Load(play), PatienceWithALevel);
        yield return !play.Error && HasLevel(play) ? StartOnRequest(play) : ReturnToMissions();
    }

    /// <summary>A session starts even if its level doesn't exist, but nobody could play there.</summary>
    static bool HasLevel(GameSession session)
    {
        if (LevelData.Instance.GetSceneCollection(session.LevelDefinitionKey) != null)
            return true;
        Log.Error($"There is no level \"{session.LevelDefinitionKey}\"");
        return false;
    }

    static IEnumerator Load(GameSession session, uint flags = GameSession.includeAll)
    {
        Sessions.StartSession(session, flags);
        while (session.keepWaiting || Sessions.LoadingSession == session)
            yield return null;
    }

    IEnumerator StartOnRequest(GameSession play)
    {
        var caption = TextManager.Msg("TX_GENERIC_START");
        startRequested = false;
        elements.loadingMissionPanel.ShowActionButton(caption, () => startRequested = true, () => backRequested = true);
        while (!startRequested && !backRequested)
            yield return null;
        elements.loadingMissionPanel.ShowActionButton(caption, onClick: null, onBack: null);
        if (backRequested)
        {
            yield return ReturnToMissions();
            yield break;
        }
        play.PromoteMissionInstance();
        play.PromoteScenarioInstance();
        Sessions.SetNextSession(play);
        MenuController.TransitionToMode(MenuModes.inGame);
    }

    /// <summary>Back to the globe, when the player wants that or the mission can't be loaded.</summary>
    IEnumerator ReturnToMissions()
    {
        elements.uiElementLoading.SceneObject.Active = false;
        elements.uiBorderLoadingTransition.SetShown(true);
        Controller.RegisterGamePlaySession(null);
        ResetLoadingPanel();
        yield return errands.Blocking(Load(Controller.CreateUISession("Mission UI")));
        ShowMissionsPage();
    }

    void ResetLoadingPanel()
    {
        var panel = elements.loadingMissionPanel;
        panel.EnableStarMotion();
        panel.RestoreUIToDefault();
        panel.HideObjectives();
        panel.HideActionButton();
        panel.ReleaseSpawnViewers();
        panel.Release();
    }
}
