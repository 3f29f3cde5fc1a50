/// <summary>The arguments of a request to the server.</summary>
public sealed class CardMessageMulti
{
    public string[]? s; // texts
    public int[]? i;
    public string[]? u; // what cards, profiles and messages are known by

    public CardMessageMulti(MetaID id, IEnumerable<MetaID> ids) => u = [id.ID, .. ids.Select(static i => i.ID)];
}
