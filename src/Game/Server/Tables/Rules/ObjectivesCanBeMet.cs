/*
 * Compares the names that a mission's objectives ask for with what its scenario can count. The
 * general counters are taken by reflection from the constants of MissionCriteria, and each may
 * stand alone or behind the ID of a spawn point. Any other name must be set by a message of the
 * scenario. Check is a query, so each scenario is parsed only when the caller reaches its mission.
 */
using System.Reflection;
using System.Text;

/// <summary>A mission whose objective waits for what nothing in its scenario counts can never be won.</summary>
sealed class ObjectivesCanBeMet : TableRule
{
    /// <summary>
    /// A new constant with this prefix is picked up by itself, unless it ends in "Filter". The
    /// fields must be constants, since GetRawConstantValue throws on others.
    /// </summary>
    static readonly string[] counters =
    [
        .. typeof(MissionCriteria)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(static field => field.Name.StartsWith("criteriaState_", StringComparison.Ordinal))
            .Where(static field => !field.Name.EndsWith("Filter", StringComparison.Ordinal))
            .Select(static field => (string)field.GetRawConstantValue()!),
    ];

    public override IEnumerable<TableFault> Check(TableContents tables) =>
        from entry in tables.Missions
        let scenario = tables.ScenarioOf(entry.Region, entry.Mission)
        where scenario.Length > 0 // that there is one is another rule's business
        from fault in Faults(entry.Mission, Json.Read<ScenarioData>(Encoding.UTF8.GetString(scenario)))
        select Odd($"{MissionsCanBePlayed.PlaceOf(entry.Region, entry.Mission)}: {fault}");

    static IEnumerable<string> Faults(MetaMissionData mission, ScenarioData scenario)
    {
        var people = scenario.spawnPoints.SelectMany(static spawn => (string[])[spawn.instanceID, spawn.classID]);
        // With a counter "Kills" and a spawn point "boss", both "Kills" and "boss_Kills" are
        // counted.
        var counted = counters
            .Concat(people.SelectMany(id => counters.Select(counter => $"{id}_{counter}")))
            .ToHashSet();
        // Reasons for failing are kept in a text parted by "|". Of a reason "Name:text" only the
        // name is needed, and it becomes the condition "Name>0", so that it goes through the same
        // check as the objectives. Reasons without a colon ask for nothing.
        string?[] conditions =
        [
            mission.objective1,
            mission.objective1Fail,
            mission.objective2,
            mission.objective3,
            .. mission
                .GetObjectiveFailText(0)
                .Split('|')
                .Where(static reason => reason.Contains(':'))
                .Select(static reason => $"{reason.Split(':')[0]}>0"),
        ];
        // OfType leaves out the objectives that are null.
        foreach (var condition in conditions.OfType<string>())
        {
            // The names are set even if there is a fault, so an unreadable condition can also be
            // reported for what it waits for.
            if (Conditions.Unreadable(condition, out var names) is { } fault)
                yield return fault;
            foreach (var name in names.Where(name => !counted.Contains(name)))
            {
                if (!scenario.messages.Exists(message => message.messageParams.Contains($"SETCRITERIA:{name}")))
                    yield return $"\"{condition}\" waits for {name}, which nothing in its scenario counts";
            }
        }
    }
}
