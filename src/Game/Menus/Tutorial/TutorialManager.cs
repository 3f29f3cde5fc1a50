/// <summary>
/// Shows new players how to play. Of the tutorials that are not done yet, one at a time is active; screens ask for its
/// keys and bend to them.
/// </summary>
public sealed partial class TutorialManager : MonoSingletonAuto<TutorialManager>, IGameFlow
{
    public const string FileName = "TutorialData.JSON";

    const float LongPause = 9999;
    const float PauseTail = 0.1f; // the click that ends a pause must not move the aim

    public bool enableTutorial = true; // without it, every tutorial counts as done

    readonly Dictionary<string, TutorialData> tutorialDataMap = [];
    TutorialData? activeTutorial;
    float timeSinceAnalytics;
    float inGamePauseLeft;

    /// <summary>In the order of the file.</summary>
    public List<TutorialData> tutorialData { get; private set; } = [];

    static string ModeName => MenuController.GetMode().ToString();

    bool CanStartAny => enableTutorial && !MetaConstsManager.metaConsts.onboardingForceOff;

    public int EnumerateData() => 1;

    public void LoadData() => DataTable.Request<TutorialData>(FileName, SetData);

    public void SetData(List<TutorialData> records)
    {
        tutorialData = records;
        tutorialDataMap.Clear();
        foreach (var record in records)
            tutorialDataMap[record.friendlyID] = record;
    }

    public TutorialData? GetData(string? id) => id == null ? null : tutorialDataMap.GetValueOrDefault(id);

    public TutorialData? GetActiveTutorial() => activeTutorial;

    public string? GetActiveTutorialID() => activeTutorial?.friendlyID;

    public string? GetActiveTutorialKey(string key) => activeTutorial?.Keys.GetValueOrDefault(key);

    /// <summary>For most keys it only matters that the active tutorial has them.</summary>
    public bool HasKey(string key) => activeTutorial?.Keys.ContainsKey(key) == true;

    /// <summary>The active tutorial's value, else that of the first one that is still to come.</summary>
    public string? GetPendingTutorialKey(string key)
    {
        var active = GetActiveTutorialKey(key);
        if (!string.IsNullOrEmpty(active) || !CanStartAny)
            return active;
        foreach (var record in tutorialData)
        {
            if (
                !IsDone(record)
                && record.onBoardingSet.Contains(OnBoardingSet)
                && record.Keys.TryGetValue(key, out var value)
            )
                return value;
        }
        return active;
    }

    /// <summary>Keeps, drops or picks the active tutorial for the current screen.</summary>
    /// <returns>The tutorial that has just begun; null if none has.</returns>
    public TutorialData? CheckStartTutorial()
    {
        if (!CanStartAny)
            return null;
        if (
            activeTutorial is { } active
            && !IsComplete(active.friendlyID)
            && !CheckSkipTutorial(active)
            && !CheckDeadEnd(active)
            && !CheckCancelTutorial()
        )
            return null;
        StartTutorial(
            tutorialData
                .Where(CanStartHere)
                .OrderBy(static record => record.priority)
                .FirstOrDefault(record => !CheckDeadEnd(record))
        );
        return activeTutorial;
    }

    /// <param name="tutData">Null ends the active one, without completing it.</param>
    public void StartTutorial(TutorialData? tutData) => activeTutorial = tutData;

    /// <summary>Starts a tutorial whatever its criteria and screens say, unless it is done.</summary>
    public void StartTutorial(string tutID)
    {
        if (!IsComplete(tutID) && GetData(tutID) is { } record)
            StartTutorial(record);
    }

    /// <summary>Completes a tutorial that the player no longer needs.</summary>
    public bool CheckSkipTutorial(TutorialData tut)
    {
        if (tut.skipCriteria is not [_, ..] || !ProfileManager.Instance.EvaluateExpressionBool(tut.skipCriteria))
            return false;
        Consume(tut.friendlyID);
        return true;
    }

    /// <summary>Ends the active tutorial on a screen where it has no place; it can begin again later.</summary>
    public bool CheckCancelTutorial()
    {
        if (activeTutorial?.cancelModes.Contains(ModeName) != true)
            return false;
        Abandon();
        return true;
    }

    public bool IsAvailable(string id) => GetAvailable(id) != null;

    /// <summary>Whether it could begin, on some screen.</summary>
    public bool IsAvailable(TutorialData data) =>
        !IsDone(data)
        && data.onBoardingSet.Contains(OnBoardingSet)
        && (data.criteria.Length == 0 || (!CheckSkipTutorial(data) && CriteriaHold(data)));

    public TutorialData? GetAvailable(string id) => GetData(id) is { } record && IsAvailable(record) ? record : null;

    public List<TutorialData> GetAllAvailable() =>
        [.. tutorialData.Where(IsAvailable).OrderBy(static record => record.priority)];

    /// <summary>Holds the player's aim, while a mission waits for him to read.</summary>
    public void SetInGamePause(bool active) => inGamePauseLeft = active ? LongPause : PauseTail;

    /// <summary>Counts the pause down: ask once in a frame.</summary>
    public bool InGamePauseActive()
    {
        if (inGamePauseLeft <= 0)
            return false;
        inGamePauseLeft -= Time.Delta;
        return true;
    }

    /// <param name="eventID">Null for the regular sign of life.</param>
    public void RecordAnalyticsEvent(string? eventID)
    {
        if (activeTutorial == null || !AnalyticsDataManager.ValidInstance())
            return;
        var type = string.IsNullOrEmpty(eventID) ? "pulse" : "player_action";
        AnalyticsDataManager.Instance.LogOnboarding(type, eventID, ModeName);
        timeSinceAnalytics = 0;
    }

    /// <summary>The boot may end with another player, who begins with a tutorial of his own.</summary>
    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        Abandon();
        inGamePauseLeft = 0;
        doneEvents.Clear();
        step = null;
        GiveUpWriting();
        return null;
    }

    protected override void OnFrame()
    {
        if (
            activeTutorial != null
            && (timeSinceAnalytics += Time.Delta) > MetaConstsManager.metaConsts.analyticsPulseTime
        )
            RecordAnalyticsEvent(null);
    }

    static bool CriteriaHold(TutorialData record) => ProfileManager.Instance.EvaluateExpressionBool(record.criteria);

    /// <summary>Completes a tutorial whose mission is missing or locked, since nobody could ever do what it asks.</summary>
    bool CheckDeadEnd(TutorialData tutorial)
    {
        if (
            tutorial.Keys.GetValueOrDefault("mission")?.Split(':') is not [var mission, var stage, ..]
            || RegionProgress.MayBePlayed(mission, stage)
        )
            return false;
        Log.Warning(
            $"[TUTORIAL] {tutorial.friendlyID} counts as done, since the mission {mission} {stage} is missing or locked"
        );
        Consume(tutorial.friendlyID);
        return true;
    }

    bool CanStartHere(TutorialData record) =>
        !IsDone(record)
        && record.onBoardingSet.Contains(OnBoardingSet)
        && !CheckSkipTutorial(record)
        && (record.activateModes.Length == 0 || record.activateModes.Contains(ModeName))
        && !record.cancelModes.Contains(ModeName)
        && CriteriaHold(record);

    void Abandon()
    {
        StartTutorial(tutData: null);
        MenuOverlay_Tutorial.Dismiss();
    }

    public sealed class TutorialData
    {
        public string friendlyID = "";
        public string profileID = ""; // tutorials that share one are done together
        public int[] onBoardingSet = []; // of the players who get it
        public string[] criteria = []; // all must hold for it to begin
        public string[] skipCriteria = []; // when all hold, it is done without having run
        public string[] activateModes = []; // the screens on which it can begin; empty for any
        public string[] cancelModes = [];
        public float priority; // the lowest goes first
        public string[] data = []; // "key=value"

        Dictionary<string, string>? keys;

        /// <summary>Read once, since the main menu asks for them in every frame.</summary>
        internal Dictionary<string, string> Keys =>
            keys ??= data.Select(static entry => entry.Split('='))
                .Where(static parts => parts.Length == 2)
                .GroupBy(static parts => parts[0], static parts => parts[1])
                .ToDictionary(static values => values.Key, static values => values.Last()); // a later entry wins
    }
}
