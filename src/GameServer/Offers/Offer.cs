namespace Vaskel.GameServer;

/// <summary>One row of the table of offers.</summary>
/// <param name="kinds">The occasions on which the offer is made.</param>
/// <param name="cost">An amount of some currency, or a product of the shop.</param>
/// <param name="meta">How the game presents it.</param>
/// <param name="criteria">What a player has to meet to get it.</param>
sealed record Offer(string id, string[] kinds, string cost, string[] rewards, string? meta, string? criteria)
{
    public bool IsForRealMoney => CommodityText.IsProduct(cost);

    /// <summary>The store always has this offer, and sells it again and again.</summary>
    public bool IsStanding(MetaConsts consts)
    {
        string[][] sections =
        [
            consts.offerTypes_MET_Hard,
            consts.offerTypes_MET_Cash,
            consts.offerTypes_MET_Consumables,
            consts.offerTypes_MET_SpecialOffers,
            consts.offerTypes_InGame_ArmourPiercing,
            consts.offerTypes_InGame_SlowMo,
        ];
        return sections.Any(section => section.Intersect(kinds).Any());
    }

    /// <summary>How long the offer stands once it has been made to a player.</summary>
    public TimeSpan Lifetime(MetaConsts consts) =>
        TimeSpan.FromHours(
            int.TryParse(MenuMode_Helpers.GetCommaSeparatedProperty(meta, "av"), out var hours)
                ? hours
                : consts.dynamicOfferAvailabilityHours
        );
}
