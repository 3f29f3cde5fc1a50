/*
 * Fills in what other members see of a player, from his record, profile and amounts at the time of
 * the request. It changes the given object and saves nothing, so storing it is up to the caller;
 * InternalID, Joined and Rank stay as they were.
 */
namespace Vaskel.GameServer;

/// <summary>What the members of a cartel see of each other.</summary>
static class MemberCard
{
    public static void Fill(MetaCartelMember shown, Player player, Request request)
    {
        shown.ProfileID = player.Record.PublicId;
        shown.Name = player.Profile.Name;
        shown.LastActive = new ServerTime(request.Now);
        shown.HeadPack = Appearance.PortraitOf(player.Record, request.Tables);
        shown.League = (int)player.Amount("miscLeagueLevel");
        shown.Level = Appearance.LevelOf(player.Record, request.Tables);
        shown.Trophies = player.Amount("commodityTrophy");
        shown.GearPoints = player.Amount(Ratings.Gear);
        shown.WeaponPoints = player.Amount(Ratings.Weapons);
        shown.PerkPoints = player.Amount(Ratings.Perks);
        shown.CartelPoints = player.Amount(Settlement.CartelPointsGiven);
    }
}
