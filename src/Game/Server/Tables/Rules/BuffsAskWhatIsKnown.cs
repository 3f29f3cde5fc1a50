/// <summary>The conditions of buffs ask only for what the game can answer.</summary>
sealed class BuffsAskWhatIsKnown : TableRule
{
    /// <summary>
    /// Prefixes, compared with regard to case: a test passes as soon as its text starts with one of
    /// them, whatever follows.
    /// </summary>
    static readonly string[] known = ["Rand", "WeaponType=$", "GameMode=$"];

    /// <summary>
    /// A condition "Rand&lt;5 &amp;&amp; Foo=1" is cut into two trimmed tests, and only "Foo=1" is
    /// reported.
    /// </summary>
    public override IEnumerable<TableFault> Check(TableContents tables) =>
        from buff in tables.Served.Rows<BuffDefinition>(DataFiles.Buffs)
        from condition in buff.conditions
        where !string.IsNullOrEmpty(condition)
        from test in condition.Split(["&&", "||"], StringSplitOptions.TrimEntries)
        where !known.Any(subject => test.StartsWith(subject, StringComparison.Ordinal))
        select Odd($"{DataFiles.Buffs}: {buff.friendlyID} asks for \"{test}\", which the game can't answer");
}
