/*
 * Builds the record of a new player and hands out cards that everybody should own. Create fills in
 * the profile, adds cards and energy, equips the player, and only then stores the record and sends
 * the welcome posts. AddCommonCards works on any player and can be repeated, as it skips boosts he
 * has.
 */
namespace Vaskel.GameServer;

/// <summary>What a player begins with.</summary>
static class NewPlayer
{
    /// <summary>How many random numbers each profile has. Each experiment goes by one of them.</summary>
    public const int ExperimentSlots = 8;

    const int PublicIdLength = 16;
    const int InviteIdLength = 10;

    public static PlayerRecord Create(Request request, string country)
    {
        var record = new PlayerRecord(Store.NewToken(), Store.NewCode(PublicIdLength), PlayerTexts.Blank);
        Introduce(record.Profile, record.PublicId, country, request);
        var player = new Player(record, request);
        player.CardNamed(HeroManager.FirstLevel);
        player.CardNamed(AccountRequests.ClientDataCard);
        Leagues.ShowOnCard(player, request);
        // Each energy starts full, at its card's cap, or at 0 if the tables have no such card.
        foreach (var energy in Player.Energies)
            player.Add(energy, request.Tables.Card(energy)?.produceCap ?? 0);
        player.Grant(request.Consts.profileStartingCards);
        // Goes by the cards the player has, so it must follow the starting cards.
        LoadoutRequests.EquipWhatIsOwned(player, request.Tables);
        request.Store.Add(record);
        Posts.Welcome(request, record);
        return record;
    }

    /// <summary>Gives any player the cards that everybody has, even those that are newer than his profile.</summary>
    public static void AddCommonCards(Player player, Request request)
    {
        AdvertRequests.AddLimitCards(player, request);
        Leagues.ShowOnCard(player, request);
        var tables = request.Tables;
        foreach (var first in tables.Cards.OfType<BoostCardDefinition>().Where(static boost => boost.baseID == ""))
        {
            // Owning any level of the chain is enough: a player with only the third level isn't
            // given the first again.
            if (!tables.Chain(first).Any(level => player.FindCard(level.friendlyID) != null))
                player.CardNamed(first.friendlyID);
        }
    }

    static void Introduce(Profile profile, string publicId, string country, Request request)
    {
        profile.AdminID = publicId;
        profile.InviteID = Store.NewCode(InviteIdLength);
        profile.FirstLogin = new ServerTime(request.Now);
        profile.Country = country;
        profile.Random2 = Percentile(request);
        profile.ABRnds = [.. Enumerable.Range(0, ExperimentSlots).Select(_ => Percentile(request))];
        profile.PushNotifs = request.Consts.defaultNotifFlags;
    }

    /// <summary>
    /// Next yields 0 to 9999, so the result runs from 0 to 99.99 and never reaches 100; 1234
    /// becomes 12.34.
    /// </summary>
    static float Percentile(Request request) => request.Server.Chance.Next(10000) / 100f;
}
