using System.Text.RegularExpressions;
using MenuModes = MenuController.MenuModes;

/// <summary>A lesson that waits for something that doesn't exist would never appear, or teach nothing.</summary>
sealed partial class LessonsEnd : TableRule
{
    /// <summary>"And" and "or" have a higher precedence than comparisons.</summary>
    [GeneratedRegex("[<>=][^()]*[&|]|[&|][^()]*[<>=]")]
    private static partial Regex ComparisonWithoutBrackets { get; }

    public override IEnumerable<TableFault> Check(TableContents tables) =>
        from lesson in tables.Served.Rows<TutorialManager.TutorialData>(TutorialManager.FileName)
        from fault in Faults(lesson, tables)
        select Odd($"{TutorialManager.FileName}: {lesson.friendlyID}: {fault}");

    static IEnumerable<string> Faults(TutorialManager.TutorialData lesson, TableContents tables)
    {
        if (lesson.profileID.Length == 0 || lesson.profileID.AsSpan().ContainsAny(':', '|'))
            yield return $"the profileID \"{lesson.profileID}\" can't be kept; it needs letters, and neither \":\" nor \"|\"";
        if (lesson.onBoardingSet.Length == 0)
            yield return "it is for nobody, since it has no onBoardingSet";
        foreach (var mode in lesson.activateModes.Concat(lesson.cancelModes).Except(Enum.GetNames<MenuModes>()))
            yield return $"there is no screen \"{mode}\"";
        foreach (var condition in lesson.criteria.Concat(lesson.skipCriteria))
        {
            if (ComparisonWithoutBrackets.IsMatch(condition))
                yield return $"the comparisons of the condition \"{condition}\" need brackets";
            if (Conditions.Fault(ProfileParameters.Condition(condition), tables) is { } fault)
                yield return fault;
        }
        foreach (var entry in lesson.data)
        {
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
