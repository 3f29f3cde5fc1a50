/*
 * Shows the missions of the selected type and keeps the rest of the screen in step with the one in
 * the middle of the carousel. BindCarousel has to run first, since it creates the carousel that
 * the other methods read. ShowMissions then fills it, and PopulateMissionDetails, which the
 * carousel also gets as a callback, stores the choice in MissionSelection and refreshes buttons
 * and weapon tiles. ShowCharacter loads the matching figure as a coroutine, while
 * CountDownUpgrades refreshes the tiles when a weapon part's upgrade time runs out.
 */
using System.Collections;
using static UIScrollViewer;

// The missions of the chosen type, and what the screen shows of the one in the middle.
public sealed partial class MenuMode_MissionSelect
{
    MissionCarousel carousel = null!;
    string? characterLook; // what the figure beside the missions holds and wears; null while there is none
    /// <summary>
    /// Recomputed by PopulateMissionWeaponCriteria and run down by CountDownUpgrades, so each
    /// refresh of the tiles also sets the time of the next one.
    /// </summary>
    double timeUntilNextWeaponPartUpgrades; // seconds; 0 or less while no part is on its way
    /// <summary>
    /// A request for a single weapon check: the next ShowMissions acts on it and clears it.
    /// </summary>
    bool openBuyWeaponDialog;

    /// <summary>A mission as the menus show it: its objectives have no tally.</summary>
    public static MissionInstance ForDisplay(string regionID, string setID, string missionID) =>
        new(regionID, setID, missionID, new() { [MissionInstance.objectiveTallyToken] = static () => "" });

    /// <summary>
    /// Null while the carousel has no mission in the middle; callers must cope with that.
    /// </summary>
    MissionInstance? ChosenMission() =>
        carousel.Chosen is { } row ? ForDisplay(MissionSelection.RegionID, row.UID!, row.missionID) : null;

    /// <summary>A mission that has just opened is shown once; otherwise the one that was chosen last.</summary>
    static int MissionToFocus(List<MetaMissionData> missions)
    {
        // An empty list gives 0, so the caller gets an index even when there is nothing to focus
        // on.
        var newest = Math.Max(0, missions.Count - 1);
        var remembered = missions.FindIndex(static mission =>
            mission.UID == MissionSelection.SetID && mission.missionID == MissionSelection.MissionID
        );
        // LastPlayable belongs to the current type. If it was 3 and five missions are now listed,
        // newest is 4, so the new mission gets the focus and 4 is stored; on the next visit both
        // are 4 and the remembered mission wins. PointAtNewest stores 999 to force this mismatch.
        var isNews = MissionSelection.LastPlayable != newest;
        MissionSelection.LastPlayable = newest;
        // FindIndex gives -1 when the remembered mission is no longer listed or none was picked,
        // and the newest one stands in.
        return isNews || remembered < 0 ? newest : remembered;
    }

    void BindCarousel()
    {
        carousel = new MissionCarousel(elements, PopulateMissionDetails);
        carousel.CleanUp();
        elements.buttonMissionPrev.OnClick(() => StepMission(-1));
        elements.buttonMissionNext.OnClick(() => StepMission(1));
        foreach (var tile in elements.weaponCriteriaPanelList)
        {
            // A click checks only the stat that the tile stands for, and a weapon that passes
            // leads on to the loadout.
            tile.SetEventHandler(clicked =>
            {
                if (CheckWeapon(onContinue: null, clicked.GetWeaponStat())) // there is none yet that could be better
                    OnClickMissionsLoadout();
            });
            tile.InstallEventHandlers();
        }
    }

    void StepMission(int step)
    {
        if (!IsPinned)
            carousel.Step(step);
    }

    /// <param name="slide">The direction in which the previous type's missions leave; 0 if there were none.</param>
    void ShowMissions(string type, int slide)
    {
        // Must come first: the remembered mission and LastPlayable are looked up by this type, so
        // MissionToFocus would otherwise read and overwrite those of the previous type.
        MissionSelection.MissionType = type;
        // Has to happen before Fill replaces the missions whose picture is to slide out.
        if (slide != 0)
            carousel.KeepPicture();
        var region = new RegionProgress(MissionSelection.RegionID);
        var missions = region.Playable(type);
        PerkManager.Instance.InitialiseMissionPerks(type); // the cards show what the player's gear adds
        // MissionToFocus also records the newest index, so calling it a second time for the same
        // list would no longer report a new mission.
        carousel.Fill(region.ID, missions, region.OfType(type).Count, MissionToFocus(missions));
        PopulateMissionDetails();
        HighlightMissionType(type);
        if (Tutorial.HasKey("equipBestWeapon"))
            EquipBestWeapon();
        // With no previous type there is nothing to slide out, so the cards fade in without
        // blocking; a change of type blocks while the cards move.
        errands.Start(
            slide == 0 ? carousel.FadeIn() : errands.Blocking(carousel.SlideIn(slide), 2 * MissionCarousel.AnimSeconds)
        );
        errands.Start(errands.Blocking(ShowCharacter()));
        if (slide == 0)
        {
            EventManager.BroadcastEvent(ShowPanelEvent);
            EventManager.BroadcastEvent(ShowPromptEvent);
        }
        if (openBuyWeaponDialog)
            CheckWeapon(OnContinue_PostWeaponCheck);
        // Cleared even if no check was made, so that a later change of type doesn't bring the
        // dialog up again.
        openBuyWeaponDialog = false;
    }

    /// <summary>Equips the best of the player's weapons for the chosen mission.</summary>
    void EquipBestWeapon()
    {
        var editor = WeaponManager.GetCraftingEditor();
        var type = carousel.Chosen?.MinimumWeaponSpec?.WeaponType;
        var best = ProfileManager
            .Instance.WeaponCards()
            .Select(static card => WeaponManager.WeaponDefinition(card.FID))
            .OfType<WeaponCardDefinition>()
            .Where(weapon => weapon.weaponType == type)
            .MaxBy(static weapon => weapon.offerPoints);
        // MaxBy gives null when the player owns no weapon of the type, or when no mission is
        // chosen and the type is null.
        if (best == null || editor.IsWeaponEquipped(best))
            return;
        editor.EquipWeapon(best.friendlyID);
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        // The wait dialog is closed by the callback of the save, so the two calls belong together.
        MenuMode_Armory.SaveEquippedCards(MissionManager.storyMissionType, UIHelper.DismissServerWaitDialog);
    }

    void PopulateMissionDetails()
    {
        // With nothing chosen both IDs become empty, which also wipes what MissionSelection
        // remembered for this type.
        var chosen = carousel.Chosen;
        (MissionSelection.SetID, MissionSelection.MissionID) = (chosen?.UID ?? "", chosen?.missionID ?? "");
        elements.buttonContinue.SetActive(chosen != null);
        elements.buttonMissionPrev.GetUI().SetShown(carousel.ChosenIndex > 0);
        elements.buttonMissionNext.GetUI().SetShown(carousel.ChosenIndex < carousel.Missions.Count - 1);
        elements.uiScrollViewerMissions.HorizontalScrollBarVisibility =
            IsPinned && carousel.ChosenIndex == 0 ? ScrollBarVisibilityType.Disabled : ScrollBarVisibilityType.Hidden;
        if (chosen != null)
            PerkManager.Instance.InitialiseMissionPerks(chosen.MissionType);
        PopulateMissionWeaponCriteria();
    }

    /// <summary>A tile for each thing that the player's weapon lacks; what is required comes first.</summary>
    void PopulateMissionWeaponCriteria()
    {
        // DefaultIfEmpty supplies 0 when no part is being upgraded, which keeps Min from throwing
        // and leaves the countdown idle.
        timeUntilNextWeaponPartUpgrades = ProfileManager
            .Instance.WeaponPartCards()
            .Select(static part => part.TimeTillUpgrade().TotalSeconds)
            .Where(static seconds => seconds > 0)
            .DefaultIfEmpty()
            .Min();
        var mission = ChosenMission();
        var lacks = Tutorial.HasKey("hideCriteria") ? [] : MissionCriteria.BuildCriteriaPanelData(mission);
        lacks.Reverse();
        foreach (var (index, tile) in elements.weaponCriteriaPanelList.Index())
        {
            // Tiles beyond the end of the list are collapsed; lacks beyond the last tile aren't
            // shown.
            if (lacks.ElementAtOrDefault(index) is not { } lack)
            {
                tile.Collapse();
                continue;
            }
            tile.Show(
                lack.weaponType,
                lack.statID,
                lack.statValue,
                mission?.MinimumWeaponSpec?.Region ?? -1,
                lack.isRequired
            );
            if (!WeaponManager.GetCraftingEditor().weaponTypeEquippedToBaseID.ContainsKey(lack.weaponType))
                tile.ShowWeaponType(lack.weaponType, isRequired: false); // the mission lends the player one
        }
        elements.uiElementWeaponCriteria.SetPresent(lacks.Count > 0);
    }

    void OnWeaponEquipped(object? sender, EventArgs? arguments) => PopulateMissionWeaponCriteria();

    void CountDownUpgrades()
    {
        // The time is reduced only while positive, so the refresh happens once, on the frame that
        // crosses zero. That refresh then looks up the next part: with parts at 30 and 50 seconds,
        // it runs after 30 and sets about 20.
        if (timeUntilNextWeaponPartUpgrades > 0 && (timeUntilNextWeaponPartUpgrades -= Time.UnscaledDelta) <= 0)
            PopulateMissionWeaponCriteria();
    }

    /// <summary>The player, with the weapon that the chosen mission needs.</summary>
    IEnumerator ShowCharacter()
    {
        var type = carousel.Chosen?.MinimumWeaponSpec?.WeaponType ?? MissionManager.rifleMissionType;
        var weapon = WeaponManager.Instance.GetEquippedWeaponByType(type, fallback: true);
        var parts = PerkManager.Instance.GetPlayerSkinParts(
            carousel.Chosen?.MissionType ?? MissionManager.rifleMissionType,
            includeFP: false
        );
        // The joined asset names serve as a key: if weapon and parts are the same as on the
        // present figure, the costly reload is skipped.
        var look = string.Join('+', [.. WeaponManager.Instance.GetWeaponAssets(weapon, fitted: true), .. parts]);
        if (look == characterLook)
            yield break;
        yield return ReleaseCharacter();
        yield return GameAssetManager.Instance.LoadManagedCharacter(
            managedCharacterContextID,
            [.. parts],
            weapon,
            "",
            isPlayer: true
        );
        GameAssetManager.Instance.SpawnManagedCharacter(managedCharacterContextID, elements.spawnViewer, Vector3.Zero);
        // Set only after the spawn. ReleaseCharacter has cleared it before loading, so a load that
        // is cut short isn't mistaken for a finished figure.
        characterLook = look;
    }

    UlvarYieldInstruction ReleaseCharacter()
    {
        characterLook = null;
        return GameAssetManager.Instance.ReleaseManagedCharacter(managedCharacterContextID);
    }
}
