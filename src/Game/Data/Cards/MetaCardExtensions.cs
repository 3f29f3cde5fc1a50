/// <summary>Converts lists of cards to comma-separated text.</summary>
public static class MetaCardExtensions
{
    public static MetaID[] CSVToStringArray(this string csv) => [.. csv.Split(',').Select(static id => new MetaID(id))];

    /// <summary>Each card appears once.</summary>
    public static string CSVFromStringArray(this IEnumerable<MetaID> ids) => string.Join(',', ids.Distinct());
}
