/// <summary>A request with arguments. Their meaning depends on the type of request.</summary>
public sealed class CardMessageMulti(string[]? s = null, int[]? i = null, IEnumerable<MetaID>? u = null)
    : CardMessageRequest
{
    public string[]? s = s;
    public int[]? i = i;
    public string[]? u = u?.Select(static id => id.ID).ToArray();
}
