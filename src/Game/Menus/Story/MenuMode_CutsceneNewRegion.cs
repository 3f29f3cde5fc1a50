/*
 * Plays up to three timelines in a row, each filmed by a camera over its own map, and then moves
 * on to the globe or into a mission. Begin hooks up the timelines, SetUp fills in the region's
 * maps, texts and camera targets, and Play starts the first timeline. From there the events in the
 * timelines drive the flight through OnTimelineEvent. The last event, a skip and a missing region
 * all end in Finish, which picks the next screen from useNewRegionUnlockedFlow. A caller has to
 * set that flag before it opens this screen.
 */
using System.Collections;
using Ulvar;
using MenuModes = MenuController.MenuModes;

/// <summary>A flight over maps down to the newest region, when it has just been opened or before its first mission.</summary>
public sealed class MenuMode_CutsceneNewRegion : MenuMode<UIElementCollection_CutsceneNewRegion>
{
    public const string modeScene = "MenuScene_CutsceneNewRegion";
    public const string OpeningEnds = "Event:EndSat";
    public const string FlightEnds = "Event:End";
    public const string CutsceneEnds = "Event:CutsceneEnd";

    const float UnskippableSeconds = 1;

    /// <summary>The size of every map, in its own units.</summary>
    public static readonly Vector2 MapSize = new(1024, 512);

    /// <summary>Whether the flight leads to the globe, and not into a mission.</summary>
    public static bool useNewRegionUnlockedFlow;

    /// <summary>
    /// What SetUp has loaded for this visit; End unloads it.
    /// </summary>
    readonly List<AssetRef> materials = [];
    float timeSinceBegin;
    bool isFinished;

    /// <summary>
    /// The flag is static and would otherwise keep its value after the engine has ended.
    /// </summary>
    static MenuMode_CutsceneNewRegion() => Engine.Ended += static () => useNewRegionUnlockedFlow = false;

    IEnumerable<TimelineController> Timelines =>
        [.. elements.SatCutSceneControllers, elements.Controller_1, elements.Controller_2];

    /// <param name="name">Such as "Map_SHP_Zoom1".</param>
    public static string MaterialPath(string regionID, string name) =>
        $"Assets/Content/Common/{regionID}/Interface/Intro/Materials/{name}_mat.mat";

    /// <summary>Where the three cameras end, from the middle of their maps; the table counts from the upper left corner.</summary>
    public static Vector3[] EndPoints(float[]? coordinates)
    {
        // Three numbers for each camera, in the order world, first zoom, second zoom. A point
        // (612, 56, -40) becomes (612 - 512, 256 - 56, -40) = (100, 200, -40): y is turned round
        // because the table counts downwards.
        if (coordinates is { Length: 9 })
            return
            [
                .. coordinates
                    .Chunk(3)
                    .Select(static point => new Vector3(point[0] - MapSize.X / 2, MapSize.Y / 2 - point[1], point[2])),
            ];
        Log.Warning(
            coordinates is null or []
                ? "cutsceneMapCoordinates cannot be found in Campagin Data"
                : "cutsceneMapCoordinates does not contain the correct amount of elements"
        );
        // Three zero points, so that the flight still plays, with each camera ending over the
        // middle of its map.
        return new Vector3[3];
    }

    /// <summary>Tells about the boss of the newest region, or leads to the globe if there is nothing to tell.</summary>
    public static IEnumerator CheckNewOrders_Async()
    {
        var (missions, region) = (MissionManager.Instance, NewestRegion()?.regionID);
        // The search for the next boss comes after this, so the region's data is fetched first if
        // it is not there yet.
        if (region != null && !missions.RegionDataLoaded(region))
        {
            var request = missions.LoadRegionData(region);
            yield return request;
            request.AckResponse();
        }
        // When this returns true it has already started the move to the story board, so a second
        // transition must not follow.
        if (region != null && MenuMode_StoryBoard.CheckNewOrdersForRegion(region))
            yield break;
        useNewRegionUnlockedFlow = false;
        MenuController.TransitionToMode(MenuModes.missionSelect);
    }

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        elements.buttonBackground.OnClick(Skip);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        (timeSinceBegin, isFinished) = (0, false);
        MenuController.RemovePreviousMode();
        MenuController.BackgroundUICamera()?.SceneObject.Active = false;
        MenuOverlay_TopStrip.HideBackButton();
        CameraManager.Instance?.ShowCamera("", additive: false);
        // End pops the same delegate; the two must stay paired, or the back button would go on
        // calling Skip on a screen that has closed.
        controller.PushBackButtonDelegate(Skip);
        // Set before Play, so that no event of the timelines is missed.
        foreach (var timeline in Timelines)
            timeline.EventCallback = OnTimelineEvent;
        // With no region left there is nothing to play, and OnEndTransitionIn leaves the screen
        // once it has finished coming in.
        if (NewestRegion() is not { } region)
            return;
        SetUp(region);
        Play();
    }

    public override void Update(MenuController controller)
    {
        timeSinceBegin += Time.Delta;
        if (MenuKeys.Confirms(elements.buttonBackground))
            Skip();
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        controller.PopBackButtonDelegate(Skip);
        MenuController.BackgroundUICamera()?.SceneObject.Active = true;
        // Each visit loads its materials again, so the list is emptied as well; otherwise the next
        // End would unload these a second time.
        materials.ForEach(static material => AssetManager.UnloadAsset(material));
        materials.Clear();
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => [modeScene];

    protected override void OnEndTransitionIn()
    {
        if (NewestRegion() == null)
            Finish();
    }

    /// <summary>Null once the last boss has been beaten.</summary>
    static MetaCampaignData? NewestRegion() =>
        MissionManager.Instance.GetCampaignData().ElementAtOrDefault((int)ProfileManager.Instance.MaxUnlockedRegion);

    /// <summary>
    /// A tutorial step with the key skipIntro can name the mission itself. Its value is split at
    /// the colons and needs at least two parts: "A:B" gives mission A and stage B, while "A" alone
    /// is passed over. The result is the session registered then or earlier, or null.
    /// </summary>
    static GameSession? SessionToPlay()
    {
        var tutorial = TutorialManager.Instance;
        if (
            tutorial.HasKey("skipIntro")
            && tutorial.GetActiveTutorialKey("region") is { } region
            && tutorial.GetActiveTutorialKey("mission")?.Split(':') is [var mission, var stage, ..]
        )
            Controller.RegisterGamePlaySession(GameSession.ToPlay(region, mission, stage));
        return Controller.GamePlayGameSession();
    }

    void SetUp(MetaCampaignData region)
    {
        // Names of materials use the short code, but their folder and the text keys use the whole
        // ID: "RegionSHP" gives "Map_SHP_Zoom1" in the folder "RegionSHP".
        var code = region.regionID.Replace("Region", "");
        Camera[] cameras = [elements.Camera_World, elements.Camera_Zoom_1, elements.Camera_Zoom_2];
        // SetEndPos also works out the path anew, so this has to come before the timelines start.
        foreach (var (camera, end) in cameras.Zip(EndPoints(region.cutsceneMapCoordinates)))
            camera.Get<MapCameraAnimator>()?.SetEndPos(end);
        elements.Quad_Zoom_1.SharedMaterial = Load($"Map_{code}_Zoom1");
        elements.Quad_Zoom_2.SharedMaterial = Load($"Map_{code}_Zoom2");
        elements.Image_Logo.ImageMaterial = Load($"Logo_{code}");
        elements.TextBlock_TaskName.Text = Text("TaskName");
        elements.TextBlock_Name.Text = Text("Name");
        elements.TextBlock_Line1.Text = Text("Line1");
        elements.TextBlock_Line2.Text = Text("Line2");
        elements.TextBlock_Line3.Text = Text("Line3");

        string Text(string part) => TextManager.Msg($"TX_CUTSCENE_{region.regionID}_{part}");

        Material? Load(string name)
        {
            // Loaded at once and not in the background, because the next line reads the material.
            // The reference goes into the list first, so End can unload it.
            materials.Add(AssetManager.LoadAsset(MaterialPath(region.regionID, name), asyncLoad: false));
            return materials[^1].GetAsset<Material>();
        }
    }

    void Play()
    {
        // The opening is optional. With one, Controller_1 waits in its "Default" range until
        // OpeningEnds; without one it starts straight away.
        var opening = elements.SatCutSceneControllers.FirstOrDefault();
        opening?.PlayRange("Play");
        elements.Controller_1.PlayRange(opening == null ? "Play" : "Default");
        elements.Controller_2.PlayRange("Default");
    }

    TimelineEventCallbackData.ReturnType OnTimelineEvent(TimelineEventCallbackData data)
    {
        // Events of another type turn into null here, match no case and let the timeline continue.
        switch (data.EventType == TimelineEvent.EventTypes.OnThreadEnable ? data.TimelineEvent.Name : null)
        {
            case OpeningEnds:
                HandOver(elements.SatCutSceneControllers[0], elements.Controller_1);
                return TimelineEventCallbackData.ReturnType.TimeModified;
            case FlightEnds:
                HandOver(elements.Controller_1, elements.Controller_2);
                return TimelineEventCallbackData.ReturnType.TimeModified;
            case CutsceneEnds:
                Finish();
                break;
        }
        return TimelineEventCallbackData.ReturnType.Continue;

        static void HandOver(TimelineController from, TimelineController to)
        {
            from.PlayRange("End");
            to.PlayRange("Play");
        }
    }

    void Skip()
    {
        if (timeSinceBegin > UnskippableSeconds)
            Finish();
    }

    void Finish()
    {
        // A skip and the end of the timeline can both get here, and the second call must not start
        // another transition.
        if (isFinished)
            return;
        // Reads the flag before the next line clears it. When the flag is set no session is looked
        // up, and null leads to the globe.
        var mission = useNewRegionUnlockedFlow ? null : SessionToPlay();
        (isFinished, useNewRegionUnlockedFlow) = (true, false);
        // The session has to be in place before the change to inGame.
        if (mission != null)
            GameSessionController.Instance.SetNextSession(mission);
        MenuController.TransitionToMode(mission == null ? MenuModes.missionSelect : MenuModes.inGame);
    }
}
