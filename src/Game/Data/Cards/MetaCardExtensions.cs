/// <summary>Lists of cards as one text, with commas between them.</summary>
public static class MetaCardExtensions
{
    public static MetaID[] CSVToStringArray(this string csv) => [.. csv.Split(',').Select(static id => new MetaID(id))];

    /// <summary>Each card once.</summary>
    public static string CSVFromStringArray(this IEnumerable<MetaID> ids) => string.Join(',', ids.Distinct());
}
