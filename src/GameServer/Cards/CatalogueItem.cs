namespace Vaskel.GameServer;

/// <summary>One row of the table of what can be bought.</summary>
/// <param name="costs">The first is its price.</param>
sealed record CatalogueItem(string id, string[] items, string[]? costs)
{
    public bool IsFree => costs is null or [] || Amounts.Parse(costs[0]).Count == 0;
}
