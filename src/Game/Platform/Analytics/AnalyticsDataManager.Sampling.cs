using System.Globalization;

// Decides who reports which events, and who is in which group of an experiment. Both depend on random numbers that the
// server chose for the player once.
public sealed partial class AnalyticsDataManager
{
    /// <summary>The events, with the names used in the server's sampling rules.</summary>
    public enum EventIndexes
    {
        FirstLaunch,
        SessionAccount,
        SignUp,
        PlatformSignUp,
        DeviceLinked,
        StoreInteraction,
        CurrencySpent,
        SocialEvent,
        ClanChange,
        OfferPopup,
        RateGame,
        ReceiveItem,
        ReceiveItemPvp,
        OutOfResource,
        OutOfEnergy,
        SupplyDrop,
        MissionCompleteSingle,
        MissionCompletePvp,
        MissionCompleteArena,
        TutorialComplete,
        Onboarding,
        PvpMatchMaking,
        BlockedDevice,
        DlcEvent = 24,
        FeedbackEvent,
    }

    const int Everybody = 100;
    const int ExperimentNumbers = 4;

    Dictionary<EventIndexes, int> samplingRates = []; // nothing is reported before the first session

    /// <summary>The percentage of players who report each event.</summary>
    /// <param name="rules">Such as "Onboarding:50:GB:FR": an event, its rate, and for whom; "*" is everybody.</param>
    /// <param name="player">The player's country and invite code.</param>
    public static Dictionary<EventIndexes, int> SamplingRates(IEnumerable<string> rules, params string[] player)
    {
        var rates = Enum.GetValues<EventIndexes>().ToDictionary(index => index, _ => Everybody);
        rates[EventIndexes.Onboarding] = 0;
        foreach (var rule in rules)
        {
            if (
                rule.Split(':') is not [var name, var rate, .. var filters]
                || !Enum.IsDefined(typeof(EventIndexes), name)
            )
                continue;
            if (filters.Intersect(["*", .. player]).Any())
                rates[Enum.Parse<EventIndexes>(name)] = int.TryParse(
                    rate,
                    CultureInfo.InvariantCulture,
                    out var percent
                )
                    ? percent
                    : 0;
        }
        return rates;
    }

    /// <summary>The group of a number from 0 to 99, if there are this many equal groups.</summary>
    public static int GroupOf(int assignment, int groups)
    {
        var group = 0;
        while (group < groups - 1 && assignment >= MathF.Floor((group + 1) * 100f / groups))
            group++;
        return group;
    }

    static int Clamp99(double number) => (int)Math.Clamp(number, 0, 99);

    bool CanLogEvent(SessionData by, EventIndexes index) =>
        by.SamplingAssignment < samplingRates.GetValueOrDefault(index);

    void InitSamplingRates()
    {
        var constants = MetaConstsManager.metaConsts;
        samplingRates = SamplingRates(
            constants.analyticsEventSampling,
            UlvarAnalyticsManager.GetCountry(),
            ProfileManager.Instance.InviteID() ?? ""
        );
        // If 0, every frame would write a file or request a new session from the server.
        saveSeconds = constants.analyticsPersistTime > 0 ? constants.analyticsPersistTime : saveSeconds;
        idleSeconds = constants.analyticsTimeoutTime > 0 ? constants.analyticsTimeoutTime : idleSeconds;
        maxModeChanges = constants.analyticsMaxModeChanges > 0 ? constants.analyticsMaxModeChanges : maxModeChanges;
    }

    void BuildExperiments(DateTime now)
    {
        int[] assignments =
        [
            .. Enumerable.Range(0, ExperimentNumbers).Select(i => Clamp99(ProfileManager.Instance.Random(i))),
        ];
        var groups = new OrderedDictionary<string, string>();
        foreach (var experiment in MetaExperimentsManager.experiments ?? [])
        {
            Guard(() =>
            {
                if (
                    now >= experiment.startDT.Time
                    && now <= experiment.endDT.Time
                    && experiment.groupNames is [_, ..] names
                )
                    groups[experiment.experimentName] = names[
                        GroupOf(Clamp99(ProfileManager.Instance.Random(experiment.randomIndex)), names.Length)
                    ];
            });
        }
        session.Set("experiment_sampling_assignment", assignments);
        session.Set("experiment_names", groups.Keys.ToArray());
        session.Set("experiment_groups", groups.Values.ToArray());
        session.Set("experiment_data", groups);
    }
}
