// Leaderboards and achievements, for which the game uses its own ids.
public sealed partial class UlvarEngineSocialHelper
{
    /// <summary>
    /// A set of bits, one for each feature the platform offers. With a bit unset, the methods for
    /// that feature send nothing to the service.
    /// </summary>
    public GooglePlayFeatures googlePlayFeatures;
    public string[] riffRaffLeaderboards = []; // the boards for players who are kept separate, as remaps

    /// <summary>
    /// From the game's id to the service's id. An id without an entry goes to the service
    /// unchanged, so only ids that differ need a remap.
    /// </summary>
    Dictionary<string, string> leaderboardIDRemap = [];
    Dictionary<string, string> achievementIDRemap = [];
    /// <summary>
    /// The list from the last load, replaced as a whole. It is empty until a load has answered, and
    /// until then no achievement counts as complete.
    /// </summary>
    Achievement[] achievements = [];

    /// <summary>
    /// Each value needs a bit of its own so that they can be combined: 3 means both features, and a
    /// further one would have to be 4.
    /// </summary>
    [Flags]
    public enum GooglePlayFeatures
    {
        Leaderboards = 1,
        Achievements = 2,
    }

    public bool UsesLeaderboards => googlePlayFeatures.HasFlag(GooglePlayFeatures.Leaderboards);

    public bool UsesAchievements => googlePlayFeatures.HasFlag(GooglePlayFeatures.Achievements);

    /// <param name="remaps">Each has the form "the game's id=the service's id".</param>
    public void SetLeaderboardRemaps(IEnumerable<string>? remaps) => leaderboardIDRemap = TableOf(remaps);

    public void SetAchievementRemaps(IEnumerable<string>? remaps) => achievementIDRemap = TableOf(remaps);

    public string GetInternalLeaderboardID(string friendlyID) =>
        leaderboardIDRemap.GetValueOrDefault(friendlyID, friendlyID);

    public string GetInternalAchievementID(string friendlyID) =>
        achievementIDRemap.GetValueOrDefault(friendlyID, friendlyID);

    /// <summary>
    /// Builds the table anew on each call, so a change to the public array takes effect at once.
    /// The result is still one of the game's ids as far as ReportScore is concerned, which applies
    /// the leaderboard remaps to whatever it is given.
    /// </summary>
    public string ValidateLeaderboardID(string friendlyID, bool isKeptApart) =>
        isKeptApart ? TableOf(riffRaffLeaderboards).GetValueOrDefault(friendlyID, friendlyID) : friendlyID;

    /// <param name="leaderboardID">Empty for all boards.</param>
    public void ShowLeaderboardUI(string leaderboardID = "")
    {
        // The feature is checked before the login, so a platform without leaderboards logs one
        // message and not two.
        if (Offers(UsesLeaderboards, "Leaderboard") && IsSignedInTo("show leaderboard"))
            Service.ShowLeaderboard(GetInternalLeaderboardID(leaderboardID));
    }

    /// <param name="del">Not called if there are no leaderboards.</param>
    public void ReportScore(long score, string leaderboardID, Action<bool>? del)
    {
        if (!Offers(UsesLeaderboards, "Leaderboard"))
            return;
        if (!IsSignedInTo("report score"))
        {
            // Answers before ReportScore returns, whereas the service's answer may come later.
            del?.Invoke(false);
            return;
        }
        Service.ReportScore(
            score,
            GetInternalLeaderboardID(leaderboardID),
            success =>
            {
                Log.Info(success ? $"{Tag} Reported score successfully" : $"{Tag} Failed to report score");
                del?.Invoke(success);
            }
        );
    }

    public void ShowAchievementUI()
    {
        if (Offers(UsesAchievements, "Achievement") && IsSignedInTo("achievement UI"))
            Service.ShowAchievements();
    }

    public void UnlockAchievement(string achievementID, Action<bool>? del) =>
        ReportAchievementProgress(achievementID, 100.0, del);

    /// <param name="progressCompleted">In percent.</param>
    public void ReportAchievementProgress(string achievementID, double progressCompleted, Action<bool>? del) =>
        Advance(
            achievementID,
            ("update", "progress"),
            (id, answer) => Service.ReportProgress(id, Math.Clamp(progressCompleted, 0, 100), answer),
            del
        );

    /// <summary>
    /// Turns steps into percent: 3 of 4 gives 75. The 100.0 makes this floating-point arithmetic,
    /// so 1 of 3 gives 33.3 and not 0. A maximum below 1 counts as no progress, which avoids
    /// dividing by zero, and 5 of 4 gives 125, which the other overload clamps to 100.
    /// </summary>
    public void ReportAchievementProgress(
        string achievementID,
        int currentStepValue,
        int maxStepValue,
        Action<bool>? del
    ) => ReportAchievementProgress(achievementID, maxStepValue < 1 ? 0 : currentStepValue * 100.0 / maxStepValue, del);

    /// <summary>
    /// The steps go to the service as they are; unlike a percentage they aren't clamped here.
    /// </summary>
    public void IncrementAchievement(string achievementID, int steps, Action<bool>? del) =>
        Advance(
            achievementID,
            ("increment", $"incremented by {steps}"),
            (id, answer) => Service.Increment(id, steps, answer),
            del
        );

    public bool IsAchievementComplete(string friendlyID) =>
        IsInternalAchievementComplete(GetInternalAchievementID(friendlyID));

    /// <summary>
    /// False for an unknown id too, since the pattern doesn't match null.
    /// </summary>
    public bool IsInternalAchievementComplete(string internalID) =>
        GetInternalAchievement(internalID) is { Completed: true };

    public Achievement? GetInternalAchievement(string internalID) =>
        Array.Find(achievements, achievement => achievement.Id == internalID);

    /// <summary>
    /// Checks neither the feature nor the login; that is left to the callers. The list is replaced
    /// before del runs, so del sees the new one. An empty answer is logged as an error but still
    /// replaces the list and calls del, on which the sign-in routine waits.
    /// </summary>
    public void LoadAchievements(Action? del = null) =>
        Service.LoadAchievements(loaded =>
        {
            achievements = loaded;
            Log.Info(loaded is [] ? $"{Tag} Error: no achievements found" : $"{Tag} Got {loaded.Length} achievements");
            del?.Invoke();
        });

    static Dictionary<string, string> TableOf(IEnumerable<string>? remaps)
    {
        Dictionary<string, string> table = [];
        foreach (var remap in remaps ?? [])
        {
            // Needs at least two parts, so an entry without "=" is skipped. "a=b" maps a to b, and
            // "a=b=c" does the same because the rest is ignored. If an id occurs twice, the later
            // entry wins.
            if (remap.Split('=') is [var friendly, var services, ..])
                table[friendly] = services;
        }
        return table;
    }

    static bool Offers(bool isUsed, string feature)
    {
        if (!isUsed)
            Log.Info($"{Tag} {feature} feature not enabled for this platform");
        return isUsed;
    }

    /// <summary>
    /// Also false while a sign-in is running, because IsUserAuthenticated is false then.
    /// </summary>
    bool IsSignedInTo(string deed)
    {
        if (!IsUserAuthenticated())
            Log.Info($"{Tag} Can't {deed} - user not authenticated");
        return IsUserAuthenticated();
    }

    /// <summary>
    /// The common path for progress and increments: checks, translates the id and hands it to send
    /// together with Answer. The words only serve the log.
    /// </summary>
    void Advance(
        string friendlyID,
        (string Verb, string Done) words,
        Action<string, Action<bool>> send,
        Action<bool>? del
    )
    {
        // Each branch leads to an answer for del, unlike ReportScore, which stays silent if the
        // feature is off. An achievement that the loaded list shows as complete is answered with
        // true and nothing is sent.
        if (!UsesAchievements || !IsSignedInTo($"{words.Verb} achievement"))
            del?.Invoke(false);
        else if (IsAchievementComplete(friendlyID))
            del?.Invoke(true);
        else
            send(GetInternalAchievementID(friendlyID), Answer);

        void Answer(bool success)
        {
            // The loaded list doesn't change by itself, so it is fetched again to let the
            // completion check see the new state. The answer to del isn't held back for this load,
            // so del may still find the old list.
            if (success)
                LoadAchievements();
            Log.Info(
                success
                    ? $"{Tag} Successfully reported achievement ({friendlyID}) {words.Done}"
                    : $"{Tag} Failed to report achievement ({friendlyID}) progress"
            );
            del?.Invoke(success);
        }
    }
}
