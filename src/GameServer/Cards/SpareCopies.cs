namespace Vaskel.GameServer;

/// <summary>The copies that a player has of a perk or of gear, beside the first. They raise its level.</summary>
static class SpareCopies
{
    /// <summary>A card beyond the present tables has none: its copies stand for the rank that it will have again.</summary>
    /// <param name="card">Null for a card that the player doesn't have.</param>
    public static void Take(Player player, MetaCard? card, long count, Tables tables)
    {
        Refusal.Unless(
            card != null
                && tables.Card(card.FID) is EquippableBaseCardDefinition
                && !player.Record.Notes.BeyondTables.ContainsKey(card.IID!)
                && card.Value >= count,
            "Not that many copies to spare"
        );
        card.Value -= count;
    }
}
