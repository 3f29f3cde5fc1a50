/// <summary>How rare a card is.</summary>
public enum CardRarity
{
    Unknown = 0,
    Common = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
    Mythical = 5,
}
