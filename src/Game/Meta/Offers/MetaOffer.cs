/// <summary>Something that the server offers this player. Without an ID it is only a placeholder.</summary>
public sealed class MetaOffer
{
    public string? ID;
    public string? Cost; // a commodity with its amount, or a product of the real-money store
    public string? Meta; // how it is presented: "key:value", with commas between them
    public string[]? Rewards;
}
