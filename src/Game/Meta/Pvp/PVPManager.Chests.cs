// Tells chests won in duels apart from other cards.
public sealed partial class PVPManager
{
    public static bool GetIsChestCard(MetaCard? card) =>
        card?.FID?.Split('_') is ["miscChest" or "miscChestPre", _, ..];

    /// <summary>Whether the player has won chests that he hasn't opened.</summary>
    public static bool HasChests =>
        ProfileManager.Instance.GetCards("misc").Any(static card => GetChestRankAndLevel(card, out _, out _));

    /// <summary>Reads rank and level from the card's id, which may leave out the rank.</summary>
    public static bool GetChestRankAndLevel(MetaCard? card, out int rank, out int level)
    {
        (rank, level) = (0, 0);
        return GetIsChestCard(card)
            && card!.FID!.Split('_') switch
            {
                [_, var first, var second] => int.TryParse(first, out rank) && int.TryParse(second, out level),
                [_, var only] => int.TryParse(only, out level),
                _ => false,
            };
    }
}
