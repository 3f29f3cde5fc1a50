/// <summary>What a profile, a card or a message is known by on the server.</summary>
public sealed record MetaID(string ID)
{
    public override string ToString() => ID;
}
