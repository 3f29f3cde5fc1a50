using MenuModes = MenuController.MenuModes;
using Selection = MenuMode_MissionSelect.MissionSelection;

namespace Vaskel.Tests;

// The road from the globe into a mission, by clicking.
sealed partial class WholeGame
{
    public const string TakeTheJob = "Take the job";

    /// <summary>Answers what the handler asks of a new player: a name, any face, and blood.</summary>
    /// <param name="look">Runs at each question.</param>
    public void Enlist(string name, Action? look = null)
    {
        WaitFor(MenuModes.storyBoard);
        Type(name);
        look?.Invoke();
        Press(Key.Return);
        foreach (var answer in (string[])["That's me", "Show it"])
        {
            WaitForText(answer);
            Wait(1);
            look?.Invoke();
            Press(answer);
        }
    }

    /// <summary>Tells the server that missions have been won, without playing them.</summary>
    public void Credit(int stars, params IEnumerable<CampaignMission> missions)
    {
        var profile = ProfileManager.Instance;
        foreach (var mission in missions)
        {
            Grant("commodityEnergy:5");
            Await(profile.RequestStartMission(mission.Row.UID!, mission.Row.missionID, "", energy: 0));
            Await(profile.RequestEndMission(new() { w = true, o = [true, stars > 1, stars > 2] }, ""));
        }
    }

    /// <summary>Chooses a mission, takes it, reads its story, and presses START. The weapon must be good enough.</summary>
    public void StartMission(CampaignMission mission)
    {
        Choose(mission);
        Press(TakeTheJob);
        PressStart();
    }

    /// <summary>Downloads the region too, if need be.</summary>
    public void TurnGlobeTo(string regionID)
    {
        WaitForGlobe();
        for (var turns = 0; Selection.RegionID != regionID; turns++)
        {
            if (turns == MissionManager.Instance.RegionIDs().Count)
                throw Failure($"The globe has no region {regionID}");
            PressOnGlobe("Next region");
        }
        if (FindButton("Download") != null)
        {
            Press("Download");
            WaitUntil(() => Shows(TakeTheJob), seconds: 600);
            WaitForGlobe();
        }
    }

    /// <summary>Brings a mission of any region to the middle.</summary>
    public void Choose(CampaignMission mission)
    {
        TurnGlobeTo(mission.Region.regionID!);
        if (Selection.MissionType != mission.Row.MissionType)
            PressOnGlobe(TextManager.Msg($"TX_MISSION_Mode_{mission.Row.MissionType}"));
        var open = new RegionProgress(Selection.RegionID)
            .Playable(mission.Row.MissionType)
            .ConvertAll(static row => row.missionID);
        if (Selection.MissionType != mission.Row.MissionType || !open.Contains(mission.Row.missionID))
            throw Failure($"{mission.Name} is not open");
        while (open.IndexOf(mission.Row.missionID) - open.IndexOf(Selection.MissionID) is not 0 and var way)
            PressOnGlobe(way > 0 ? "Next mission" : "Previous mission");
    }

    /// <summary>Once the job is taken: through its story, if it has one, and into the mission.</summary>
    public void PressStart()
    {
        WaitUntil(() => CurrentScreen == MenuModes.storyBoard || FindButton("Start") != null);
        ReadStory();
        Press("Start");
        WaitUntil(() => CurrentScreen == MenuModes.inGame);
    }

    /// <summary>Says yes to every page, if a story is being told, and declines the offer to which one leads.</summary>
    public void ReadStory(Action? look = null)
    {
        const int mostPages = 20;
        for (var page = 0; CurrentScreen == MenuModes.storyBoard; page++)
        {
            if (page == mostPages)
                throw Failure("The story doesn't end");
            WaitUntil(() => CurrentScreen != MenuModes.storyBoard || (IsAtRest && Reply() != null));
            Wait(0.5f);
            look?.Invoke();
            if (CurrentScreen == MenuModes.storyBoard && IsAtRest && Reply() is { } button)
                ClickOn(button);
            Wait(0.3f);
        }

        static UIElement? Reply() =>
            MenuMode_StoryBoard.GetContinueButton() is { } yes && yes.IsShown() ? yes : FindButton("Not yet");
    }

    /// <summary>Until it has turned to its region, and all that belongs to that has come.</summary>
    public void WaitForGlobe()
    {
        const float secondsAtRest = 0.6f;
        var rested = 0f;
        WaitUntil(
            () => (rested = CurrentScreen == MenuModes.missionSelect && IsAtRest ? rested + Frame : 0) > secondsAtRest,
            what: "the globe is at rest"
        );
    }

    /// <summary>Clicks through promotions and their chests, until nothing more comes.</summary>
    public void PutAwayDialogs()
    {
        for (var (quiet, rounds) = (0, 0); quiet < 4; rounds++)
        {
            if (rounds == 200)
                throw Failure("A dialog doesn't go");
            quiet = UIRoot.IsModalActive() ? 0 : quiet + 1;
            if (RewardsAreShown)
                TakeRewards();
            else if (FindButton("Open") != null)
                Press("Open");
            else if (quiet == 0)
                Press(Key.Escape);
            Wait(0.5f);
        }
    }

    public static bool IsAtRest => UIManager.ProcessControlEvents && !WaitUIManager.Instance.GetIsWaiting();

    void PressOnGlobe(string button)
    {
        Press(button);
        WaitForGlobe();
    }
}
