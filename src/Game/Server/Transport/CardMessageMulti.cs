/// <summary>A request with arguments. What each of them means depends on the type of the request.</summary>
public sealed class CardMessageMulti(string[]? s = null, int[]? i = null, IEnumerable<MetaID>? u = null)
    : CardMessageRequest
{
    public string[]? s = s;
    public int[]? i = i;
    public string[]? u = u?.Select(static id => id.ID).ToArray();
}
