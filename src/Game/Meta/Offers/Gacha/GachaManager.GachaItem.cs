/*
 * Turns one row of the chest table into a preview of the chest. The constructor does all the work:
 * it parses the commodity texts into ranges through CommodityItem.Build, dropping those that don't
 * parse, and adds up the promised cards by rarity. GachaManager.Load builds one for each row and
 * hands them out by name.
 */
using System.Globalization;

public sealed partial class GachaManager
{
    /// <summary>What a chest promises.</summary>
    public sealed class GachaItem
    {
        public readonly string name;
        public readonly List<CommodityItem> commodities;
        public readonly OrderedDictionary<CardRarity, int> cardRarities = []; // only the rarities that occur
        public readonly int totalCards;

        public GachaItem(SSGachaInfo row)
        {
            name = row.name ?? "";
            commodities = [.. (row.commodities ?? []).Select(CommodityItem.Build).OfType<CommodityItem>()];
            // Starts from the random cards, which have no rarity yet, so the total can exceed the
            // sum of cardRarities: nRandom 2, nFixed [3, 1] and dups [1] give 4 and 1 by rarity,
            // but 7 in all.
            totalCards = row.nRandom;
            for (var rarity = CardRarity.Common; rarity <= CardRarity.Mythical; rarity++)
            {
                var count = CountOf(rarity, row.nFixed) + CountOf(rarity, row.dups);
                totalCards += count;
                if (count > 0)
                    cardRarities[rarity] = count;
            }
        }

        static int CountOf(CardRarity rarity, int[]? counts) =>
            counts?.ElementAtOrDefault(rarity - CardRarity.Common) ?? 0;

        /// <summary>An amount of a commodity, between two bounds.</summary>
        public sealed record CommodityItem(string type, long min, long max)
        {
            /// <summary>Null if the text is neither "type:amount" nor "type:[least-most]".</summary>
            public static CommodityItem? Build(string? data)
            {
                if (!CommodityText.TrySplit(data, out var type, out var amount))
                    return null;
                // "[100-200]" becomes 100 and 200, while a plain "250" serves as both bounds.
                // Brackets without exactly one hyphen inside yield null.
                var bounds = amount is ['[', _, .., ']'] ? amount[1..^1].Split('-') : [amount, amount];
                return bounds is [var least, var most] && Number(least) is { } min && Number(most) is { } max
                    ? new(type, min, max)
                    : null;
            }

            static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var n) ? n : null;
        }
    }
}
