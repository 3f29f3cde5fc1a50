/*
 * Checks the scenes of the level groups, then the missions of each campaign region. Check gets the
 * name of a region's table from its regionID and passes the rows to Faults. That holds the keys
 * from TextKeys against the shipped texts, and the counters that CountersOf finds in the fail
 * condition against the reasons in the fail text.
 */
namespace Vaskel.Content.Tests;

/// <summary>Levels have their scenes, missions their texts, and whoever loses one is told why.</summary>
sealed class MissionsResolve : ContentRule
{
    // These have texts of their own.
    static readonly string[] Deaths =
    [
        MissionCriteria.criteriaState_playerDeaths,
        MissionCriteria.criteriaState_playerSniped,
    ];

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var levels = DataTable.Read<LevelDefinitionData>(content.Text(LevelData.FileName));
        foreach (var level in levels)
        {
            foreach (var scene in level.groupScenePaths.Where(path => !content.AssetPaths.Contains(path)))
                yield return $"{LevelData.FileName}: {level.groupID} has the scene {scene}, which no pack holds";
        }
        foreach (var region in DataTable.Read<MetaCampaignData>(content.Text(MissionManager.CampaignFile)))
        {
            var file = $"{region.regionID}.JSON";
            var sheet = new RegionSheet(DataTable.Read<MetaMissionData>(content.Text(file)), region, "costs");
            foreach (var row in sheet.Rows)
            {
                foreach (var fault in Faults(content, row))
                    yield return $"{file}: {row.UID} {row.missionID} {fault}";
            }
        }
    }

    static IEnumerable<string> Faults(ShippedContent content, MetaMissionData row)
    {
        foreach (var key in TextKeys(row).Where(key => !content.Texts.ContainsKey(key)))
            yield return $"has the text {key}, which doesn't exist";
        // The fail text is a list of pieces between bars, and a piece with a colon names the
        // counter that it explains: "a:TX_A|b:TX_B" gives the reasons a and b. A piece without a
        // colon gives no reason, but TextKeys still looks for its text.
        var reasons = row.GetObjectiveFailText(0)
            .Split('|')
            .Where(static piece => piece.Contains(':'))
            .Select(static piece => piece.Split(':')[0])
            .ToList();
        foreach (var name in CountersOf(row.objective1Fail).Except([.. reasons, .. Deaths]))
        {
            // Without a single named counter, the one text serves for whatever lost the mission,
            // so nothing is missing.
            if (reasons.Count > 0)
                yield return $"can be lost by {name}, and no text says so";
        }
    }

    /// <summary>
    /// The evaluator is run for what it leaves in the context: the names of the parameters that it
    /// met in the condition.
    /// </summary>
    static IEnumerable<string> CountersOf(string? condition)
    {
        var context = new ExpressionContext();
        ExpressionEvaluator.RemapToDynamic(condition ?? "", context, [], []);
        return context.ParameterKeys;
    }

    static IEnumerable<string> TextKeys(MetaMissionData row)
    {
        string?[] plain = [row.objective2Desc, row.objective3Desc, row.storyBossName, row.storyUnlock, row.orders];
        string?[] objectives = [row.objective1Text, row.objective2Text, row.objective3Text];
        string[] boasts = // of whoever leads an arena
            row.MissionType == MissionManager.arenaMissionType
                ? [$"TX_CARTELMESSAGE_Brag_TopLeaderboard_Arena_{row.UID}:{row.missionID}"]
                : [];
        // Of an objective, the part behind the last bar is the key, and of a piece of the fail
        // text the part behind its last colon. OfType drops the entries that are null.
        return plain
            .Concat(boasts)
            .Concat(objectives.Select(entry => entry?.Split('|')[^1]))
            .Concat(row.GetObjectiveFailText(0).Split('|').Select(piece => piece.Split(':')[^1]))
            .OfType<string>();
    }
}
