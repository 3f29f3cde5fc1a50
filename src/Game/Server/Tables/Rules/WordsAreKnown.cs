/*
 * Compares the names inside missions and cards with what can be looked up: mission variables,
 * weapon types and stats, loadouts and gear slots. Check goes through the tables and adds the
 * place to each fault, while FaultsOf yields the bare texts for a single mission. Everything found
 * is odd, not grave.
 */
using Stat = WeaponManager.WeaponStatID;

/// <summary>
/// Some texts in tables name what the game looks up, such as "enemyHealth:80". It ignores a name that it doesn't know.
/// </summary>
sealed class WordsAreKnown : TableRule
{
    /// <summary>
    /// Except, used with this list below, reports a type once per card even if the card repeats it.
    /// </summary>
    static readonly string[] withLoadouts =
    [
        MissionManager.rifleMissionType,
        MissionManager.arenaMissionType,
        MissionManager.pvpMissionType,
    ];

    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        // Taken from the weapons that are served, not from a fixed list, so a mission can only ask
        // for a type that some weapon has. The set is built once and handed to FaultsOf for each
        // mission.
        var weaponTypes = tables.CardTable.weaponCardDefinitions.Select(static weapon => weapon.weaponType).ToHashSet();
        return
        [
            .. from entry in tables.Missions
            from fault in FaultsOf(entry.Mission, weaponTypes, tables)
            select Odd($"{MissionsCanBePlayed.PlaceOf(entry.Region, entry.Mission)}: {fault}"),
            .. from card in tables.AllCards.OfType<EquippableBaseCardDefinition>()
            from type in card.missionTypes.Except(withLoadouts)
            select Odd(
                $"{DataFiles.Cards}: {card.friendlyID}: missionTypes has \"{type}\", for which there is no loadout"
            ),
            .. from gear in tables.CardTable.gearCardDefinitions
            where gear.baseID == "" && !ProfileIconManager.IsSlot(gear.gearSlot)
            select Odd($"{DataFiles.Cards}: {gear.friendlyID}: the armoury has no gearSlot \"{gear.gearSlot}\""),
            .. from gear in tables.CardTable.gearCardDefinitions
            where gear.baseID == ""
            group gear.friendlyID by (gear.gearSlot, gear.gearSlotIndex) into same
            where same.Count() > 1
            select Odd(
                $"{DataFiles.Cards}: {string.Join(" and ", same)} have the same gearSlotIndex, {same.Key.gearSlotIndex}, "
                    + "so others see one in place of the other"
            ),
        ];
    }

    static IEnumerable<string> FaultsOf(MetaMissionData mission, HashSet<string> weaponTypes, TableContents tables)
    {
        // Only the name before the first colon is looked up: of "enemyHealth:80", that is
        // "enemyHealth". The value isn't checked. A mission without variables has nothing to
        // report.
        foreach (var entry in mission.missionVars ?? [])
        {
            if (!MissionVariables.IsKnown(entry.Split(':')[0]))
                yield return $"missionVars has \"{entry}\", which nothing reads";
        }
        foreach (var line in (mission.minWeaponSpecSL3 ?? []).Concat(mission.recWeaponSpecSL3 ?? []))
        {
            // The order of the cases matters. A line of two pieces that starts with the type field
            // is decided by the first, and an unknown type doesn't fall through to the second.
            // Otherwise the first piece must be a stat and the second a number, such as 12.5, or
            // the name of a weapon part; further pieces are ignored. A line without a colon is a
            // single piece and fails.
            var isFulfillable = line.Split(':') switch
            {
                [MissionWeaponSpec.fieldID_Type, var type] => weaponTypes.Contains(type),
                [var stat, var value, ..] => Enum.TryParse<Stat>(stat, out _)
                    && (float.TryParse(value, out _) || tables.Card(value) is WeaponPartCardDefinition),
                _ => false,
            };
            if (!isFulfillable)
                yield return $"\"{line}\" asks nothing of a weapon";
        }
    }
}
