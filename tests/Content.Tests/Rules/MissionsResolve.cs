using System.Reflection;
using System.Text;

namespace Vaskel.Content.Tests;

/// <summary>A mission whose objective counts what its scenario lacks can never be won, and nothing says so.</summary>
sealed class MissionsResolve : ContentRule
{
    static readonly string[] States =
    [
        .. typeof(MissionCriteria)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.Name.StartsWith("criteriaState_") && !field.Name.EndsWith("Filter"))
            .Select(field => (string)field.GetValue(null)!),
    ];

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
                foreach (var fault in Faults(content, region.regionID, row))
                    yield return $"{file}: {row.UID} {row.missionID} {fault}";
            }
        }
    }

    static IEnumerable<string> Faults(ShippedContent content, string region, MetaMissionData row)
    {
        foreach (var key in TextKeys(row).Where(key => !content.Texts.ContainsKey(key)))
            yield return $"has the text {key}, which doesn't exist";
        if (ScenarioOf(content, region, row) is not { } scenario)
            yield break;
        var reasons = row.GetObjectiveFailText(0)
            .Split('|')
            .Where(static piece => piece.Contains(':'))
            .Select(static piece => piece.Split(':')[0])
            .ToList();
        string?[] conditions =
        [
            row.objective1,
            row.objective1Fail,
            row.objective2,
            row.objective3,
            .. reasons.Select(static counter => $"{counter}>0"),
        ];
        foreach (var fault in conditions.OfType<string>().SelectMany(condition => Faults(condition, scenario)))
            yield return fault;
        foreach (var name in CountersOf(row.objective1Fail).Except([.. reasons, .. Deaths]))
        {
            if (reasons.Count > 0)
                yield return $"can be lost by {name}, and no text says so";
        }
    }

    static IEnumerable<string> Faults(string condition, ScenarioData scenario)
    {
        var (context, variables) = (new ExpressionContext(), new Dictionary<char, Func<float>>());
        var letters = ExpressionEvaluator.RemapToDynamic(condition, context, variables, []);
        if (new DynamicExpressionEval(letters, variables, condition).Failure is { } failure)
            yield return $"has the condition {condition}: {failure}";
        var ids = scenario.spawnPoints.SelectMany(spawn => (string[])[spawn.instanceID, spawn.classID]);
        var counted = States.Concat(ids.SelectMany(id => States.Select(state => $"{id}_{state}"))).ToHashSet();
        foreach (var name in context.ParameterKeys.Where(name => !counted.Contains(name)))
        {
            if (!scenario.messages.Exists(message => message.messageParams.Contains($"SETCRITERIA:{name}")))
                yield return $"waits for {name}, which nothing in its scenario counts";
        }
    }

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
        return plain
            .Concat(boasts)
            .Concat(objectives.Select(entry => entry?.Split('|')[^1]))
            .Concat(row.GetObjectiveFailText(0).Split('|').Select(piece => piece.Split(':')[^1]))
            .OfType<string>();
    }

    static ScenarioData? ScenarioOf(ShippedContent content, string region, MetaMissionData row)
    {
        var file = $"{row.MissionScenario}.json";
        var bucket = ScenarioFiles.BucketName(region, file);
        if (!content.FileNames.Contains(bucket))
            return null;
        var bytes = DataBucket.Member(content.Bytes(bucket), ScenarioFiles.MemberName(region, file));
        return Json.Read<ScenarioData>(Encoding.UTF8.GetString(bytes));
    }
}
