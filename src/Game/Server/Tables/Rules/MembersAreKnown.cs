using System.Text.Json;

/// <summary>Game and server ignore members that they don't know, so a slip of the pen would go unnoticed.</summary>
sealed class MembersAreKnown : TableRule
{
    public override IEnumerable<TableFault> Check(TableContents tables) =>
        from table in TableTypes.All.Concat(
            tables.Regions.Select(static region =>
                KeyValuePair.Create($"{region.regionID}.JSON", typeof(List<MetaMissionData>))
            )
        )
        where tables.Served.Files.ContainsKey(table.Key)
        from fault in Unknown(tables.Served.Read<JsonElement>(table.Key), table.Value)
        // If the price of an item in the catalogue is misspelt, the item costs nothing.
        select new TableFault($"{table.Key}: {fault}", IsGrave: table.Key == DataFiles.Purchases);

    static IEnumerable<string> Unknown(JsonElement value, Type type) =>
        value.ValueKind switch
        {
            JsonValueKind.Array when AuthoredType.ElementType(type) is { } element => value
                .EnumerateArray()
                .SelectMany(item => Unknown(item, element)),
            JsonValueKind.Object when AuthoredType.IsRecord(type) => value
                .EnumerateObject()
                .SelectMany(member =>
                    AuthoredType.Of(type).Find(member.Name) is { } known
                        ? Unknown(member.Value, known.Type)
                        : [$"{NameOf(value)} has a \"{member.Name}\", which nothing reads"]
                ),
            _ => [],
        };

    /// <summary>Rows begin with their name. A mission shares that with others, and has a number too.</summary>
    static string NameOf(JsonElement row)
    {
        var name = $"{row.EnumerateObject().First().Value}";
        return row.TryGetProperty(nameof(MetaMissionData.missionID), out var number) ? $"{name} {number}" : name;
    }
}
