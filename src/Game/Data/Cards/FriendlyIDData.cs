using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>A parsed price or reward: which card or rarity, and how many.</summary>
public sealed class FriendlyIDData
{
    internal const string ExclusiveMark = "E:";

    const string RarityMark = "CardRarity:";
    const string CardMark = "CardFID:";
    const string CommodityPrefix = "commodity";

    readonly string originalFID;

    public CardType cardType;
    public bool isGuaranteed;
    public bool isExclusive;
    public string cardID = ""; // includes the count, unless it is a perk or gear
    public long cardCount; // -1 if only the text has the count
    public long cardDuplicates; // of a perk or gear, in addition to the first one
    public string cardCountAsString = "";
    public CardRarity cardRarity;

    public enum CardType
    {
        Friendly = 0,
        Rarity = 1,
    }

    public FriendlyIDData(string? friendlyID, bool isGuaranteed = true)
    {
        originalFID = friendlyID ?? "";
        this.isGuaranteed = isGuaranteed;
        Decompose();
    }

    /// <summary>Any cards of a rarity.</summary>
    public FriendlyIDData(CardRarity rarity, string countAsString)
    {
        originalFID = "";
        cardType = CardType.Rarity;
        cardRarity = rarity;
        cardCountAsString = countAsString;
    }

    /// <summary>Reads the two forms that begin with a mark: any cards of a rarity, and a specific card.</summary>
    public static bool DecodeCustomCard(string? text, [NotNullWhen(true)] out FriendlyIDData? record)
    {
        record = null;
        if (text == null)
            return false;
        if (text.StartsWith(RarityMark, StringComparison.Ordinal))
        {
            if (CommodityText.TrySplit(text[RarityMark.Length..], out var rarity, out var count))
                record = Rarity(rarity) is { } known ? new FriendlyIDData(known, count) : null;
        }
        else if (text.StartsWith(CardMark, StringComparison.Ordinal))
        {
            record = new FriendlyIDData(text[CardMark.Length..]);
        }
        return record != null;
    }

    /// <summary>Reads a commodity with a whole amount; false for anything else.</summary>
    public bool GetCommodityValue(out string commodityType, out long commodityValue)
    {
        (commodityType, commodityValue) = ("", 0);
        if (
            !cardID.StartsWith(CommodityPrefix, StringComparison.Ordinal)
            || !CommodityText.TrySplit(cardID, out var commodity, out var amount)
        )
            return false;
        commodityType = commodity;
        return long.TryParse(amount, CultureInfo.InvariantCulture, out commodityValue);
    }

    void Decompose()
    {
        isExclusive = originalFID.StartsWith(ExclusiveMark, StringComparison.Ordinal);
        cardID = isExclusive ? originalFID[ExclusiveMark.Length..] : originalFID;
        cardCount = 1;
        if (
            !CommodityText.TrySplit(cardID, out var card, out var count)
            || CardDefinitionManager.Instance.CardDefinition(card) is not { } definition
        )
            return;
        if (definition.cardType is ProfileManager.GearCardType or ProfileManager.PerkCardType)
        {
            cardID = card;
            if (int.TryParse(count, CultureInfo.InvariantCulture, out var duplicates))
            {
                cardDuplicates = duplicates;
                cardCount = duplicates + 1L;
                return;
            }
        }
        cardCount = -1;
        cardCountAsString = count;
    }

    static CardRarity? Rarity(string name) =>
        name switch
        {
            nameof(CardRarity.Common) => CardRarity.Common,
            nameof(CardRarity.Rare) => CardRarity.Rare,
            nameof(CardRarity.Epic) => CardRarity.Epic,
            nameof(CardRarity.Legendary) => CardRarity.Legendary,
            _ => null,
        };
}
