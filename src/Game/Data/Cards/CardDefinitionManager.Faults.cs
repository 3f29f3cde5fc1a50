using System.Globalization;

// The table comes from the network. Faulty entries are logged, and the rest is used.
public partial class CardDefinitionManager
{
    /// <param name="cardType">The type that the list's cards should have; null if it may vary.</param>
    void Register<T>(List<T> list, string? cardType)
        where T : CardDefinition
    {
        RegisterCardDefinitions(list);
        foreach (var card in CardDefinitions<T>()!)
        {
            if (cardType != null && card.cardType != cardType)
                Report(
                    card,
                    $"has the type \"{card.cardType}\" among those of \"{cardType}\"; the game may overlook it"
                );
            CheckAmounts(card, card.levelUpCost);
            CheckAmounts(card, card.levelUpReward);
            if (card is HeroCardDefinition hero)
                CheckAmounts(card, hero.levelUpReward2);
        }
    }

    static void CheckAmounts(CardDefinition card, string[] texts)
    {
        foreach (var text in texts)
        {
            var withoutMark = text.StartsWith(FriendlyIDData.ExclusiveMark, StringComparison.Ordinal)
                ? text.AsSpan(FriendlyIDData.ExclusiveMark.Length)
                : text;
            var colon = withoutMark.LastIndexOf(':');
            if (colon >= 0 && !long.TryParse(withoutMark[(colon + 1)..], CultureInfo.InvariantCulture, out _))
                Report(card, $"names \"{text}\", which has no whole amount; it is left out of sums");
        }
    }

    /// <summary>Cuts circular chains of level-ups, so that following one always ends.</summary>
    void EndChains()
    {
        // For each card, the card whose chain of level-ups first reached it.
        var reachedFrom = new Dictionary<CardDefinition, CardDefinition>();
        foreach (var first in cardDefinitionContainers.SelectMany(static container => container.RawDefinitions))
        {
            var card = first;
            while (card.levelUpID.Length > 0 && reachedFrom.TryAdd(card, first))
            {
                if (CardDefinition(card.levelUpID) is not { } next)
                {
                    Report(card, $"levels up to \"{card.levelUpID}\", which is no card; its family ends there");
                    break;
                }
                if (reachedFrom.GetValueOrDefault(next) == first)
                {
                    Report(card, $"levels up to \"{card.levelUpID}\", which leads back to it; its family ends there");
                    card.levelUpID = "";
                    break;
                }
                card = next;
            }
        }
    }

    static void Report(CardDefinition card, string fault) => Log.Error($"[CARDS] \"{card.friendlyID}\" {fault}");
}
