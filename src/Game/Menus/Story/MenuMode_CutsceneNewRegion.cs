using MenuModes = MenuController.MenuModes;

// UNFINISHED: the flight down to the region is missing; it goes straight on to what follows that.
/// <summary>Introduces a region, before its first mission or when it has just been opened.</summary>
public sealed class MenuMode_CutsceneNewRegion : MenuMode
{
    public static bool useNewRegionUnlockedFlow;

    static MenuMode_CutsceneNewRegion() => Engine.Ended += static () => useNewRegionUnlockedFlow = false;

    protected override string[] DoEnumerateScenes() => ["MenuScene_CutsceneNewRegion"];

    protected override void OnEndTransitionIn()
    {
        var mission = useNewRegionUnlockedFlow ? null : Controller.GamePlayGameSession();
        useNewRegionUnlockedFlow = false;
        GameSessionController.Instance.SetNextSession(mission ?? Controller.CreateUISession("Mission UI"));
        MenuController.RemovePreviousMode();
        MenuController.TransitionToMode(mission == null ? MenuModes.missionSelect : MenuModes.inGame);
    }
}
