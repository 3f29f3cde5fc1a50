// The texts about the objectives.
public partial class MissionInstance
{
    public const string objectiveTargetToken = "<ObjTarget>";
    public const string objectiveTallyToken = "<ObjTally>";

    readonly Dictionary<string, Func<string>>? objectiveTextResolveOverrides;

    /// <summary>The key of the text that explains why the mission was lost.</summary>
    public string LossReason { get; set; } = "";

    /// <summary>In the player's language, with current numbers; empty if the mission has no such objective.</summary>
    public string ResolvedObjectiveText(int obj)
    {
        var condition = missionData?.GetObjective(obj);
        // In arenas the objective has no condition: the scorecard decides.
        if (missionData?.GetObjectiveText(obj) is not { } entry || (condition == null && !IsArena))
            return "";
        var pieces = entry.Split('|');
        if (pieces[^1].Length == 0)
            return "";
        var (target, tally) = ("????????", "???? / ????");
        if (pieces[0].Split(':') is [var counter, var capture, ..] && objectives[obj].Pass is { } pass)
        {
            target = $"{pass.PRValue(criteriaExpressionContext.CapturedRValueRemap(condition ?? "", capture))}";
            tally = $"({GetCriteriaParameterValue(counter)}/{target})";
        }
        if (objectiveTextResolveOverrides?.GetValueOrDefault(objectiveTallyToken) is { } ownTally)
            tally = ownTally();
        return TextManager.Msg(pieces[^1]).Replace(objectiveTargetToken, target).Replace(objectiveTallyToken, tally);
    }

    /// <summary>The key of the text that explains why the objective failed.</summary>
    public string ObjectiveFailText(int failTextID) =>
        ByWhatHappened(missionData?.GetObjectiveFailText(failTextID)) ?? MetaMissionData.GenericFailText;

    /// <summary>The key of the story to show after a win.</summary>
    public string? GetStoryWin() => ByWhatHappened(missionData?.storyWin);

    /// <summary>
    /// Picks one key from "counter:key|counter:key|key": the first whose counter is above 0, or that has no counter.
    /// Null if there is none.
    /// </summary>
    string? ByWhatHappened(string? choices)
    {
        foreach (var choice in choices?.Split('|') ?? [""])
        {
            if (choice.Split(':') is not [var counter, var key, ..])
                return choice;
            if (GetCriteriaParameterValue(counter) > 0)
                return key;
        }
        return null;
    }

    /// <summary>The key of the objective's text in the results.</summary>
    public string? GetObjectiveDesc(int obj)
    {
        return obj switch
        {
            0 => "TX_INGAME_Complete_PrimaryObjective",
            1 => Either(missionData?.objective2Desc, "TX_INGAME_Complete_SecondaryObjective"),
            2 => Either(missionData?.objective3Desc, "TX_INGAME_Complete_SecondaryObjective2"),
            _ => null,
        };

        static string Either(string? own, string usual) => string.IsNullOrEmpty(own) ? usual : own;
    }
}
