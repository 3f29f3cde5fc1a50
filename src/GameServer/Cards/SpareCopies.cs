namespace Vaskel.GameServer;

/// <summary>The copies that a player has of a perk or of gear, beside the first. They raise its level.</summary>
static class SpareCopies
{
    /// <param name="card">Null for a card that the player doesn't have.</param>
    public static void Take(MetaCard? card, long count, Tables tables)
    {
        Refusal.Unless(
            card != null && tables.Card(card.FID) is EquippableBaseCardDefinition && card.Value >= count,
            "Not that many copies to spare"
        );
        card.Value -= count;
    }
}
