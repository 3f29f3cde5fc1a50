namespace Vaskel.GameServer;

/// <summary>What others see of a player, whether he is online or not.</summary>
static class Appearance
{
    /// <summary>The codex of what the player wears on missions.</summary>
    public static long PortraitOf(PlayerRecord player, Tables tables)
    {
        var worn = player.Cards.Find(static card => card.FID == LoadoutRequests.StoryGear)?.AssignedIIDs ?? [];
        var places = player
            .Cards.Where(card => worn.Contains(card.IID))
            .Select(card => tables.FamilyOf(card.FID))
            .OfType<GearCardDefinition>()
            .DistinctBy(static gear => gear.gearSlot)
            .ToDictionary(static gear => gear.gearSlot, static gear => gear.gearSlotIndex);
        return ProfileIconManager.BuildCodex(
            places.GetValueOrDefault("face"),
            places.GetValueOrDefault("head"),
            places.GetValueOrDefault("helmet"),
            places.GetValueOrDefault("pads"),
            places.GetValueOrDefault("suit"),
            places.GetValueOrDefault("vest")
        );
    }

    /// <summary>
    /// The weapon of that type that the player carries into such missions. Without one, or a type, his rifle or any that
    /// he has.
    /// </summary>
    public static string WeaponOf(
        PlayerRecord player,
        Tables tables,
        string missionType = MissionManager.storyMissionType,
        string? type = null
    )
    {
        var carried = player.Card(WeaponManager.GetEquipWeaponCardName(missionType))?.AssignedIIDs ?? [];
        return player
                .Cards.Where(card => tables.Card(card.FID) is WeaponCardDefinition)
                .MinBy(card => (IsOfOtherType(card), (uint)Array.IndexOf(carried, card.IID)))
                ?.FID
            ?? "";

        bool IsOfOtherType(MetaCard card) => ((WeaponCardDefinition)tables.Card(card.FID)!).weaponType != type;
    }

    public static int LevelOf(PlayerRecord player, Tables tables) =>
        player.Cards.Select(card => tables.Card(card.FID)).OfType<HeroCardDefinition>().FirstOrDefault()?.level ?? 0;
}
