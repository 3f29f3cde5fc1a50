/*
 * Takes the player from the action button into the level. Prepare downloads missing content or
 * goes on to CheckWeapon, which may lead to the armoury, and then to CheckEnergy, which settles
 * the stake and starts Search. Search fetches the opponents, loads the level and switches the
 * screen to Matched, from where StartMatch enters the game. PrepareSessions comes before this
 * chain: it registers the session to be played, on which the later steps depend. The waiting steps
 * run as coroutines through errands.
 */
using System.Collections;
using MenuModes = MenuController.MenuModes;
using Stat = WeaponManager.WeaponStatID;

// From the button to the match: its content, the weapon, the energy, the opponents and the level.
public sealed partial class MenuMode_ArenaMission
{
    const uint FigureAssets = GameSession.includePlayerAssets | GameSession.includePlayerWeaponsAll;

    static GameSessionController Sessions => GameSessionController.Instance;

    /// <summary>
    /// Without a registered session the comparison with true gives false, so no download is
    /// offered.
    /// </summary>
    static bool NeedsContent => Controller.GamePlayGameSession()?.ContentUpdateRequired() == true;

    public override void ProcessExit_Async(Action del) => StartCoroutine(Exit(del));

    IEnumerator Exit(Action done)
    {
        // The content update has to be aborted before done lets the exit go on.
        yield return AbortContentUpdate();
        done();
    }

    /// <summary>Loads what the player's figure needs before the screen shows.</summary>
    IEnumerator PrepareSessions()
    {
        if (GetMatch() is { } match)
        {
            var missions = MissionManager.Instance;
            if (!missions.RegionDataLoaded(match.missionRegion))
                yield return errands.Blocking(LoadRegion(match.missionRegion), secondsToSpinner: 0);
            // Asked again because the load may have failed. In that case no session is registered,
            // and the screen opens without the figure's assets.
            if (missions.RegionDataLoaded(match.missionRegion))
            {
                var play = GameSession.ToPlay(match.missionRegion, match.missionUID, match.missionStage);
                Controller.RegisterGamePlaySession(play);
                yield return Load(play.Preview(), FigureAssets);
            }
        }
        // Set on each path, even without a match; otherwise the transition would wait forever and
        // the message about the missing match couldn't appear.
        canBeginTransitionIn = true;
    }

    static IEnumerator LoadRegion(string region)
    {
        var request = MissionManager.Instance.LoadRegionData(region);
        yield return request;
        request.AckResponse();
    }

    static IEnumerator Load(GameSession session, uint flags = GameSession.includeAll)
    {
        Sessions.StartSession(session, flags);
        // The session can stop waiting while the controller still has it as its loading session,
        // so both must be over.
        while (session.keepWaiting || Sessions.LoadingSession == session)
            yield return null;
    }

    void Prepare()
    {
        // A click during a running download must not start another one.
        if (ContentUpdateInProgress)
            return;
        if (NeedsContent)
            Download(Controller.GamePlayGameSession()!);
        else
            CheckWeapon();
    }

    void Download(GameSession session)
    {
        var button = elements.buttonActionRight;
        ActionRight.DisableButton();
        button.ShowProgressBar(true);
        GameAssetManager.Instance.UpdateSessionContent(session, button, Ended);

        void Ended(bool failed)
        {
            // The download may end after the player has left or the mode has changed. ShowActions
            // labels the button by NeedsContent, so after a failure it can offer the download
            // again.
            if (MenuController.CurrentScreen<MenuMode_ArenaMission>() == this && interfaceMode == InterfaceMode.Intro)
                ShowActions();
        }
    }

    void CheckWeapon()
    {
        if (GetMissionInstance() is not { } mission)
            return;
        var type = GetMissionWeaponType();
        var equipped = WeaponManager.GetCraftingEditor().weaponTypeEquippedToBaseID.GetValueOrDefault(type);
        // The minimum is tested first because it can't be skipped: its dialog gets no action to
        // proceed. A lack against the recommendation still lets the player go on to CheckEnergy.
        if (FirstLack(equipped, mission.MinimumWeaponSpec) is { } required)
            SendToArmoury(mission.MinimumWeaponSpec!, required, isRequired: true);
        else if (FirstLack(equipped, mission.RecommendedWeaponSpec) is { } recommended)
            SendToArmoury(mission.RecommendedWeaponSpec!, recommended, isRequired: false);
        else
            CheckEnergy();
    }

    /// <summary>Null if the weapon is good enough, or if no type is required.</summary>
    static Stat? FirstLack(string? weapon, MissionWeaponSpec? spec)
    {
        if (string.IsNullOrEmpty(spec?.WeaponType))
            return null;
        // With no weapon of this type equipped there is nothing to test, and damage is named as
        // the lack.
        if (string.IsNullOrEmpty(weapon))
            return Stat.Damage;
        List<Stat> lacks = [];
        WeaponManager.Instance.TestWeaponSpec(weapon, spec, lacks);
        // Of several lacks, the one with the lowest enum value is named.
        return lacks.Count == 0 ? null : lacks.Min();
    }

    void SendToArmoury(MissionWeaponSpec spec, Stat stat, bool isRequired) =>
        ModalDialog_WeaponCriteria.Show(
            ModalDialog_WeaponCriteria.Mode.Arena,
            isRequired,
            spec.WeaponType,
            stat,
            spec.GetStat(stat),
            actionUpgrade: () =>
            {
                MenuMode_Armory.focusOnType = spec.WeaponType;
                MenuMode_Armory.focusOnStat = stat;
                MenuMode_Armory.focusOnRegion = spec.Region;
                MenuController.TransitionToMode(MenuModes.armory);
            },
            actionProceed: isRequired ? null : CheckEnergy,
            actionCancel: null
        );

    void CheckEnergy() =>
        ModalDialog_MissingEnergy.CheckForEnoughEnergy(
            $"{Commodities.Energy}:{Arenas.GetEnergyCost()}",
            energy =>
            {
                // The answer comes from a dialog, and End may have cleared the match by then. An
                // energy below the minimum stake also ends the attempt here.
                if (energy < ArenaManager.costStaminaMin || scheduledMatch == null)
                    return;
                Arenas.SetEnergyCost(energy);
                // The stake is locked now, since the search goes on with the energy just chosen.
                ShowCost(takesClicks: false);
                errands.Start(errands.Blocking(Search(scheduledMatch)));
            }
        );

    /// <summary>Gets the opponents, and loads the level while the player waits.</summary>
    IEnumerator Search(ArenaMatchDefinition match)
    {
        var request = ProfileManager.Instance.RequestArenaGetScores(match.missionUID, match.missionStage);
        yield return request;
        request.AckResponse();
        // Has to follow the answer from the server, because the fake opponents fill up the list of
        // scores it brought.
        AddFakeOpponents(match);
        var play = Controller.GamePlayGameSession()!;
        var level = play.Preview(merge: true);
        yield return Load(level);
        if (level.Error)
        {
            // The current match hasn't been set to this one yet; ReturnToIntro clears whatever was
            // left from the last one.
            ReturnToIntro();
            yield break;
        }
        // From here on the match counts as current. When the screen begins again after the game,
        // Begin finds it and shows the results.
        Arenas.SetCurrentMatch(match);
        if (Tutorial.GetActiveTutorialKey("autoComplete") != null)
            Tutorial.ConsumeAndClear(Tutorial.GetActiveTutorialID()!);
        if (interfaceMode == InterfaceMode.Results)
            ReleasePlayer(); // still standing there as the last match's winner or loser
        interfaceMode = InterfaceMode.Matched;
        ShowForMode();
    }

    void StartMatch()
    {
        // The arena may have closed while the player looked at his opponents.
        if (HasCurrentMissionExpired())
        {
            ReturnToIntro();
            return;
        }
        // The session has to be set before the transition to the game, and End leaves it in place
        // for that mode.
        Sessions.SetNextSession(Controller.GamePlayGameSession());
        MenuController.TransitionToMode(MenuModes.inGame);
    }
}
