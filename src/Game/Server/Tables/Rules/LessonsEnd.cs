/*
 * Goes through the lessons by ascending priority and reports what would keep each from appearing
 * or from leading anywhere. Faults looks at a lesson by itself, while Locks compares its mission
 * with those that earlier lessons have led to. The set of won missions is shared by all calls of
 * Locks and grows with each lesson. So the order counts, and each Locks must be enumerated to its
 * end before the next lesson begins.
 */
using System.Text.RegularExpressions;
using MenuModes = MenuController.MenuModes;

/// <summary>
/// A lesson that waits for something that doesn't exist would never appear, or teach nothing. One whose mission is locked
/// when its turn comes is dropped.
/// </summary>
sealed partial class LessonsEnd : TableRule
{
    /// <summary>"And" and "or" have a higher precedence than comparisons.</summary>
    [GeneratedRegex("[<>=][^()]*[&|]|[&|][^()]*[<>=]")]
    private static partial Regex ComparisonWithoutBrackets { get; }

    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        var won = new HashSet<string>(); // the missions to which lessons have led so far, as conditions name them
        var lessons = tables.Served.Rows<TutorialManager.TutorialData>(TutorialManager.FileName);
        // OrderBy is stable, so lessons of equal priority keep their order in the table.
        foreach (var lesson in lessons.OrderBy(static lesson => lesson.priority))
        {
            foreach (var fault in Faults(lesson, tables).Concat(Locks(lesson, won, tables)))
                yield return Odd($"{TutorialManager.FileName}: {lesson.friendlyID}: {fault}");
        }
    }

    static IEnumerable<string> Locks(TutorialManager.TutorialData lesson, HashSet<string> won, TableContents tables)
    {
        // What a lesson's criteria ask for is taken as reached by the time it appears. Names that
        // are no missions do no harm, because only names of missions are looked up in the set.
        won.UnionWith(lesson.criteria.SelectMany(static one => NamesIn(ProfileParameters.Condition(one))));
        // A lesson without a mission, or with a key but no stage, can't be locked. Its criteria
        // have been added by then.
        if (lesson.Keys.GetValueOrDefault("mission")?.Split(':') is not [var key, var stage, ..])
            yield break;
        // The order of this list matters: each stage is opened by the one before it.
        var set = tables.Missions.Select(static entry => entry.Mission).Where(mission => mission.UID == key).ToList();
        // A mission that doesn't exist is left to Faults, which reports it.
        if (set.FindIndex(mission => mission.missionID == stage) is not (>= 0 and var place))
            yield break;
        foreach (var (_, needed) in tables.Missions)
        {
            // The third stage of a mission has the place 2 and needs set[1], as well as each
            // mission that its showCriteria names. The first stage has no predecessor.
            var opensIt =
                (place > 0 && needed == set[place - 1])
                || NamesIn(set[place].showCriteria ?? "").Contains(Name(needed));
            if (opensIt && !won.Contains(Name(needed)))
                yield return $"{key} {stage} is locked until {needed.UID} {needed.missionID} is won, to which no lesson leads";
        }
        // Added even if the mission was found locked, so that one gap isn't reported again for
        // each stage that follows.
        won.Add(Name(set[place]));

        // Must give the form that conditions use: the UID "Alpha" with the missionID "2" becomes
        // "missionAlpha_2".
        static string Name(MetaMissionData mission) => $"mission{mission.UID}_{mission.missionID}";

        // The fault is dropped here because only the names matter. They are set even if the
        // condition can't be compiled.
        static List<string> NamesIn(string condition)
        {
            Conditions.Unreadable(condition, out var names);
            return names;
        }
    }

    static IEnumerable<string> Faults(TutorialManager.TutorialData lesson, TableContents tables)
    {
        if (lesson.profileID.Length == 0 || lesson.profileID.AsSpan().ContainsAny(':', '|'))
            yield return $"the profileID \"{lesson.profileID}\" can't be kept; it needs letters, and neither \":\" nor \"|\"";
        if (lesson.onBoardingSet.Length == 0)
            yield return "it is for nobody, since it has no onBoardingSet";
        // Except works on sets, so a wrong screen that is listed twice is reported once.
        foreach (var mode in lesson.activateModes.Concat(lesson.cancelModes).Except(Enum.GetNames<MenuModes>()))
            yield return $"there is no screen \"{mode}\"";
        foreach (var condition in lesson.criteria.Concat(lesson.skipCriteria))
        {
            // "a=1&b=2" is reported, because no bracket stands between "=" and "&". "(a=1)&(b=2)"
            // passes.
            if (ComparisonWithoutBrackets.IsMatch(condition))
                yield return $"the comparisons of the condition \"{condition}\" need brackets";
            if (Conditions.Fault(ProfileParameters.Condition(condition), tables) is { } fault)
                yield return fault;
        }
        foreach (var entry in lesson.data)
        {
            // An entry needs exactly one "=", so "a" and "a=b=c" lead nowhere. A mission needs its
            // stage as well as its key. Other subjects than the three named here pass untested.
            var known = entry.Split('=') switch
            {
                ["mission", var mission] => mission.Split(':') is [var key, var stage, ..]
                    && tables.HasMission(key, stage),
                ["region", var region] => tables.Regions.Exists(one => one.regionID == region),
                ["pvpMatch", var match] => tables.Duels.Exists(duel => duel.friendlyID == match),
                [_, _] => true,
                _ => false,
            };
            if (!known)
                yield return $"\"{entry}\" leads nowhere";
        }
    }
}
