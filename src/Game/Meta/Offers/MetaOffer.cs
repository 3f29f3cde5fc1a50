/// <summary>Something that the server offers this player.</summary>
public sealed class MetaOffer
{
    public string ID = "";
    public string Cost = "";
    public string Meta = "";
    public string[] Rewards = [];
}
