using System.Globalization;

public partial class CardDefinitionManager
{
    /// <summary>Tells what is wrong with the table, and ends what would never end.</summary>
    void MendTable()
    {
        foreach (var container in cardDefinitionContainers)
        {
            EndLoops(container);
            foreach (var definition in container.RawDefinitions)
                CheckAmounts(definition);
        }
    }

    /// <summary>Whoever follows level-ups gets to an end: a chain that leads back into itself is cut there.</summary>
    static void EndLoops(CardDefinitionContainer container)
    {
        var chains = new Dictionary<CardDefinition, int>(container.RawDefinitions.Count);
        for (var chain = 0; chain < container.RawDefinitions.Count; chain++)
        {
            var definition = container.RawDefinitions[chain];
            while (definition != null && chains.TryAdd(definition, chain))
            {
                var next = container.CardDefinition(definition.levelUpID);
                if (next == null && definition.levelUpID.Length > 0)
                {
                    Log.Error(
                        $"[CARDS] \"{definition.friendlyID}\" levels up to \"{definition.levelUpID}\", "
                            + "which is no card of its kind; its family ends there"
                    );
                }
                else if (next != null && chains.GetValueOrDefault(next, -1) == chain)
                {
                    Log.Error(
                        $"[CARDS] \"{definition.friendlyID}\" levels up to \"{next.friendlyID}\", "
                            + "which levels up to it; its family ends there"
                    );
                    definition.levelUpID = "";
                    next = null;
                }
                definition = next;
            }
        }
    }

    static void CheckAmounts(CardDefinition definition)
    {
        foreach (var cost in definition.levelUpCost)
        {
            if (!string.IsNullOrEmpty(cost) && !(CommodityText.TrySplit(cost, out _, out var count) && IsWhole(count)))
                Log.Error(
                    $"[CARDS] \"{definition.friendlyID}\" costs \"{cost}\", which has no whole amount; it counts as nothing"
                );
        }
        foreach (var reward in definition.levelUpReward)
        {
            if (new FriendlyIDData(reward) is { cardCount: < 0 } data && !IsWhole(data.cardCountAsString))
                Log.Error(
                    $"[CARDS] \"{definition.friendlyID}\" gives \"{reward}\", which has no whole amount; it counts as nothing"
                );
        }
    }

    static bool IsWhole(string count) => long.TryParse(count, CultureInfo.InvariantCulture, out _);
}
