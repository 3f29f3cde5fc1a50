/*
 * Turns the globe between campaign regions and shows what the player can do in the one it faces.
 * BindRegions creates the orbit and sky that the rest relies on, PlaceGlobe attaches the markers,
 * and EnterGlobe starts the first turn. After that StepRegion runs SelectRegion, which hides the
 * old options, turns the globe and calls OpenRegion. That sets MissionSelection.RegionID and ends
 * in one of three displays: locked, download offered, or progress with missions.
 */
using System.Collections;

// The globe, and what the screen shows of the region that it is turned to.
public sealed partial class MenuMode_MissionSelect
{
    public const string ShowPanelEvent = "Graph_MissionSelect_ShowPanel";
    public const string ShowPromptEvent = "Graph_MissionSelect_ShowPrompt";
    public const string ShowRegionLockedEvent = "Graph_MissionSelect_ShowRegionLocked";

    const float IdleDegreesASecond = 1;
    /// <summary>
    /// How far the sway goes to either side. With a peak speed of 1 degree a second the angle
    /// follows 6 * sin(t / 6), so a full swing there and back takes about 38 seconds.
    /// </summary>
    const float SwayDegrees = 6;
    /// <summary>
    /// The delay between the start of a turn and the fade-in of the new region's sky.
    /// </summary>
    const float SecondsOfTurnBeforeSky = 0.2f;
    /// <summary>
    /// Handed to Blocking with the turn in SelectRegion.
    /// </summary>
    const float PatienceWithATurn = 5; // seconds

    GlobeOrbit orbit = null!;
    RegionSky sky = null!;
    Routine? arrival; // of the globe, when the screen is entered
    /// <summary>
    /// The clock of the sway; TurnTo sets it below zero.
    /// </summary>
    float idleSeconds;

    static int RegionIndex => IndexOf(MissionSelection.RegionID);

    static bool IsPinned => Tutorial.HasKey("disableGlobeSpin");

    static bool IsReleased(int region) => region <= MetaConstsManager.metaConsts.uiMissionMaxPlayableRegion;

    /// <summary>
    /// Both limits count: the region must be released, and the player must have got that far.
    /// </summary>
    static bool IsPlayable(string region) =>
        IsReleased(IndexOf(region)) && IndexOf(region) <= ProfileManager.Instance.MaxUnlockedRegion;

    /// <summary>A region's index in the campaign, hidden ones included, since the server opens regions by it.</summary>
    static int IndexOf(string region) => MissionManager.Instance.RegionIDs().IndexOf(region);

    /// <summary>The regions on the globe. The operator can leave some out, but not all.</summary>
    static List<string> ShownRegions()
    {
        var all = MissionManager.Instance.RegionIDs();
        var listed = MetaConstsManager.metaConsts.uiMissionSelectVisibleCampaignRegionsForDisplayONLY;
        // A missing list matches nothing, so it leads to the same fallback as a list that names no
        // known region: all are shown. Callers can therefore index the result as long as the
        // campaign has regions.
        var shown = all.FindAll(region => listed?.Contains(region) == true);
        return shown.Count > 0 ? shown : all;
    }

    /// <summary>Any session in the region, for the content that it needs; null while its data is missing.</summary>
    static GameSession? SessionInRegion() =>
        new RegionProgress(MissionSelection.RegionID) is { Missions: [var first, ..] } region
            ? GameSession.ToPlay(region.ID, first.UID!, first.missionID)
            : null;

    void BindRegions()
    {
        orbit = new GlobeOrbit(elements.cameraEarth.Transform);
        sky = new RegionSky(elements.locationBkgndTimelineController, elements.locationBkgndMeshRenderer);
        elements.buttonMissionRegion.OnClick(() => ModalDialog_RegionCardUnlocks.Show(RegionIndex));
        elements.buttonMissionRegionPrev.OnClick(() => StepRegion(-1));
        elements.buttonMissionRegionNext.OnClick(() => StepRegion(1));
        elements.buttonDownloadRegionData.xuiButton.OnClick(OnClickDownloadRegionData);
    }

    void PlaceGlobe(SceneObject? globe)
    {
        var shown = ShownRegions();
        globe?.Transform.SetParent(elements.transformEarth, keepWorldPose: false);
        // Markers are matched to regions by campaign index, hidden regions included. A marker with
        // no region, a hidden region or no globe follows null, and ShowMarkers then leaves it off.
        foreach (var (index, marker) in elements.regionMarkers.Index())
        {
            var region = MissionManager.Instance.RegionIDs().ElementAtOrDefault(index);
            marker.Populate(region ?? "", index);
            marker.Follow(
                region != null && shown.Contains(region) ? globe?.Transform.FindBelow(region) : null,
                elements.cameraEarth
            );
        }
        ShowMarkers(page == Page.Missions);
    }

    void ShowMarkers(bool shown)
    {
        // A marker whose attachment point is gone stays inactive even when markers are to be
        // shown.
        foreach (var marker in elements.regionMarkers)
            marker.SceneObject.Active = shown && marker.attachTransform.Alive();
    }

    void ReleaseGlobe()
    {
        orbit.Stop();
        sky.Release();
        Controller.ReleaseEarthSphere();
        ShowMarkers(false);
    }

    void EnterGlobe()
    {
        var shown = ShownRegions();
        var region = MissionManager.Instance.ProfileRegion(MissionManager.rifleMissionType);
        // The profile may point to a region that isn't shown. The last shown region that can be
        // played is taken instead, or the first shown one if none can.
        if (!shown.Contains(region))
            region = shown.FindLast(IsPlayable) ?? shown[0];
        // The globe turns in from the side, instead of right round from wherever it was left.
        orbit.LookAtEarth(AnglesOf(region) + new Vector2(-10, 70));
        ShowMarkers(true);
        // Kept so that TurnTo can wait for it if the player picks another region before the globe
        // has arrived.
        arrival = errands.Start(TurnTo(region, direction: 1));
        errands.Start(OpenRegion(region)); // nobody has to wait for the globe to choose a mission
    }

    /// <summary>The globe only sways, so that the region never drifts behind the cards.</summary>
    void UpdateGlobe()
    {
        idleSeconds += Time.Delta;
        // The cosine is the speed, not the angle: it is scaled by the frame time and added up, so
        // the sway is centred on wherever the last turn ended.
        var pace = IdleDegreesASecond * MathF.Cos(idleSeconds * IdleDegreesASecond / SwayDegrees);
        orbit.LookAtEarth(orbit.Angles + new Vector2(0, pace * Time.Delta));
    }

    static Vector2 AnglesOf(string region) => GlobeOrbit.AnglesFor(MissionManager.Instance.GetCampaign(region)?.uiGPS);

    void StepRegion(int step)
    {
        var shown = ShownRegions();
        var present = shown.IndexOf(MissionSelection.RegionID);
        // Adding the count before the remainder wraps both ways: with four regions, a step of -1
        // from index 0 gives (0 - 1 + 4) % 4 = 3. Steps are ignored while content is updating, so
        // the region isn't changed under a running download.
        if (!IsPinned && !ContentUpdateInProgress && shown.Count > 1)
            errands.Start(SelectRegion(shown[(present + step + shown.Count) % shown.Count], step));
    }

    /// <summary>
    /// The old region's options go first, so nothing of it can be clicked during the turn. Only a
    /// playable region is written to the profile; a locked one can be looked at without becoming
    /// the player's current region.
    /// </summary>
    IEnumerator SelectRegion(string region, int direction)
    {
        HideRegionOptionsUI();
        if (IsPlayable(region))
            MissionManager.Instance.WriteProfileMission(MissionManager.rifleMissionType, region);
        yield return errands.Blocking(TurnTo(region, direction), PatienceWithATurn);
        yield return OpenRegion(region);
    }

    IEnumerator OpenRegion(string region)
    {
        // Set before anything else, because SessionInRegion, RegionIndex and the displays below
        // read it. A change also clears the remembered missions.
        MissionSelection.RegionID = region;
        ShowRegionInfo(region);
        if (!IsPlayable(region))
        {
            MissionSelection.ClearTypeSelection();
            ShowRegionLockedUIs();
            yield break;
        }
        // The check below needs the region's data: without it SessionInRegion gives null, which
        // counts as no download needed.
        yield return errands.Blocking(LoadRegion(region));
        if (SessionInRegion()?.ContentUpdateRequired() == true)
            OfferDownload();
        else
            ShowRegionProgressUIs();
    }

    IEnumerator TurnTo(string region, int direction)
    {
        // Two turns at once would both drive the orbit and the sky, so a later one waits for the
        // entry turn to end.
        if (arrival is { Finished: false } earlier)
            yield return earlier;
        yield return sky.FadeOut();
        orbit.TurnTo(AnglesOf(region), direction);
        // Starts the sway clock early by the length of the turn, so that it reaches zero, the
        // middle of the sway, as the turn's time is up.
        idleSeconds = -GlobeOrbit.earthCameraAnimDuration;
        yield return Wait.Seconds(SecondsOfTurnBeforeSky);
        yield return sky.FadeIn(MissionManager.Instance.GetCampaign(region));
    }

    static IEnumerator LoadRegion(string region)
    {
        // The data is requested only once, and acknowledged after the answer has come; the UI
        // assets are asked for at each call.
        if (!MissionManager.Instance.RegionDataLoaded(region))
        {
            var request = MissionManager.Instance.LoadRegionData(region);
            yield return request;
            request.AckResponse();
        }
        yield return Controller.LoadRegionUIAssets(region);
    }

    void ShowRegionInfo(string region)
    {
        var index = IndexOf(region);
        ModalDialog_RegionCardUnlocks.GetRegionLockedCards(index, out var owned, out var locked);
        elements.uiTextBlockMissionRegionName.Text = new RegionProgress(region).Name;
        elements.uiTextBlockMissionRegionZone.Text = RegionProgress.NumberText(index);
        // Indices start at 0 and the badge at 1, so index 0 reads as region 1.
        elements.uiTextBlockMissionRegionZoneBadge.Text = TextManager
            .Msg("TX_MISSION_Region_ShortSingle")
            .Replace("<MIN>", MenuMode_Helpers.FormatNumber(index + 1));
        elements.uiElementMissionRegionCards.SetPresent(owned.Count + locked.Count > 0);
        elements.uiElementMissionRegion.SetShown(true);
        elements.buttonMissionRegionPrev.GetUI().SetPresent(!IsPinned);
        elements.buttonMissionRegionNext.GetUI().SetPresent(!IsPinned);
        foreach (var marker in elements.regionMarkers)
            marker.SetVisibility(marker.GetRegionID() == region);
    }

    /// <summary>
    /// Clears the displays that OpenRegion may have put up, whichever of them it was, so a new one
    /// can start from a blank state.
    /// </summary>
    void HideRegionOptionsUI()
    {
        elements.buttonDownloadRegionData.SceneObject.Active = false;
        elements.buttonContinue.SetActive(false);
        elements.uiElementsMissionType.SetShown(false);
        elements.uiElementMissionPanels.SetShown(false);
        elements.uiElementWeaponCriteria.SetPresent(false);
        elements.uiElementRegionLocked.SetShown(false);
        carousel.Clear();
        starBarUI.Hide();
        promptBarUI.Hide();
    }

    void ShowRegionProgressUIs()
    {
        var region = new RegionProgress(MissionSelection.RegionID);
        elements.buttonDownloadRegionData.SceneObject.Active = false;
        ShowMissionTypes(region);
        elements.uiElementMissionPanels.SetShown(true);
        starBarUI.Show(MissionManager.Instance.GetCampaign(region.ID)?.region ?? -1, region.Stars, region.MostStars);
        promptBarUI.Show(region.ID);
        LeadOn(region);
        // The type is read here, after LeadOn, and not at the top, so that a type set in between
        // is the one shown. Slide 0 makes the cards fade in and the panel events go out.
        ShowMissions(MissionSelection.MissionType, slide: 0);
    }

    void ShowRegionLockedUIs()
    {
        // The key is built from the index, such as TX_MISSION_RegionLocked_Zone3_Prompt for index
        // 3. Regions without such a text get an empty story.
        var story = $"TX_MISSION_RegionLocked_Zone{RegionIndex}_Prompt";
        elements.uiTextBlockRegionLockedStory?.Text = TextManager.GetHasMessage(story) ? Filled(story) : "";
        elements
            .uiTextBlockRegionLockedPrompt
            ?.Text = Filled(
                IsReleased(RegionIndex) ? "TX_MISSION_RegionLocked_Prompt" : "TX_MISSION_ComingSoon_Prompt"
            );
        elements.uiElementRegionLocked.SetShown(true);
        EventManager.BroadcastEvent(ShowPanelEvent);
        EventManager.BroadcastEvent(ShowRegionLockedEvent);

        string Filled(string key) =>
            TextManager
                .Msg(key)
                .Replace("<PREVREGION>", RegionProgress.NumberText(RegionIndex - 1))
                .Replace("<REGION>", RegionProgress.NumberText(RegionIndex))
                .Replace("<LOCATION>", new RegionProgress(MissionSelection.RegionID).Name);
    }

    /// <summary>
    /// Also puts the button back after a failed download, which is why it resets the bar, text and
    /// enabled state.
    /// </summary>
    void OfferDownload()
    {
        var download = elements.buttonDownloadRegionData;
        download.SceneObject.Active = true;
        download.ShowProgressBar(false);
        download.xuiButton?.SetText(TextManager.Msg("TX_GENERIC_DOWNLOAD"));
        download.xuiButton?.EnableButton();
    }

    void OnClickDownloadRegionData()
    {
        // Checked again at the click, since an update may have started or finished after the
        // button was offered.
        if (ContentUpdateInProgress || SessionInRegion() is not { } session || !session.ContentUpdateRequired())
            return;
        var download = elements.buttonDownloadRegionData;
        download.xuiButton?.DisableButton();
        download.xuiButton?.SetText("");
        download.ShowProgressBar(true);
        GameAssetManager.Instance.UpdateSessionContent(session, download, Ended);

        void Ended(bool failed)
        {
            // The download can outlast the visit. If another screen is up or the mission page is
            // inactive by then, its result must not bring these elements back.
            if (Shown != this || !elements.uiElementMission.SceneObject.ActiveInHierarchy)
                return;
            if (failed)
                OfferDownload();
            else
                ShowRegionProgressUIs();
        }
    }
}
