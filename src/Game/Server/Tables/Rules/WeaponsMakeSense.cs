/// <summary>A weapon with an unknown type vanishes from the armoury, and one with a slip in its numbers can't be used.</summary>
sealed class WeaponsMakeSense : TableRule
{
    /// <summary>
    /// The limit itself is allowed, as is zero: 60 passes, while 60.5 and -1 are reported.
    /// </summary>
    const float LongestReload = 60; // seconds

    /// <summary>
    /// A weaponType has to equal one of these exactly, including its case.
    /// </summary>
    static readonly string[] types =
    [
        MissionManager.rifleMissionType,
        MissionManager.automaticMissionType,
        MissionManager.shotgunMissionType,
        MissionManager.pistolMissionType,
    ];

    /// <summary>
    /// Both reload times are tested separately. If they are equally wrong, the same fault arises
    /// twice, and TableCheck.Run drops the copy. Parts are asked for every stat of the enum, so a
    /// new stat is covered without a change here.
    /// </summary>
    public override IEnumerable<TableFault> Check(TableContents tables) =>
        [
            .. from weapon in tables.CardTable.weaponCardDefinitions
            where !types.Contains(weapon.weaponType)
            select Fault(weapon, $"the armoury has no place for the weaponType \"{weapon.weaponType}\""),
            .. from weapon in tables.CardTable.weaponCardDefinitions
            from seconds in new[] { weapon.reloadTime, weapon.reloadTacTime }
            where seconds is < 0 or > LongestReload
            select Fault(weapon, $"reloading can't take {seconds} seconds"),
            .. from part in tables.CardTable.wpartCardDefinitions
            from stat in Enum.GetValues<WeaponManager.WeaponStatID>()
            where part.GetStat(stat) < 0
            select Fault(part, $"{stat} can't be {part.GetStat(stat)}"),
        ];

    /// <summary>
    /// Puts the file and the card first, as TableFault.Text requires. All faults of this rule pass
    /// through here as odd ones, so none keeps the server from starting.
    /// </summary>
    static TableFault Fault(CardDefinition card, string text) => Odd($"{DataFiles.Cards}: {card.friendlyID}: {text}");
}
