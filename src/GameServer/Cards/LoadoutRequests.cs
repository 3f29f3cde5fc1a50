/*
 * Checks, fills and repairs the lists of card IDs that loadout cards hold. The end of a loadout's
 * name decides its kind, and the kind decides the rules: gear has one piece for each slot, perks
 * are limited by the player's gear points, and weapons stand at the place of their type in the
 * mission grid. Assign refuses a list that breaks these rules, while WhatFits turns a saved list
 * into one that keeps them. A change to a rule has to be made in both, and in EquipWhatIsOwned
 * where it fills that kind.
 */
namespace Vaskel.GameServer;

/// <summary>Keeps what a player takes into each kind of mission.</summary>
static class LoadoutRequests
{
    public const string StoryGear = "miscEquipStoryGear";

    const string LoadoutPrefix = "miscEquip";
    const string CampaignPerks = "miscEquipStoryPerks";
    const string OtherPerks = "miscEquipPrimPerks"; // for campaign missions that have no loadout of their own
    const int MostSlots = 16;

    /// <summary>The list is kept as it was sent, since the game goes by the places in it.</summary>
    public static void Assign(Player player, Request request)
    {
        // The first ID names the loadout, and all after it are its slots, empty ones included.
        var loadout = player.OwnedCard(request.Id(0));
        var ids = request.Ids.Skip(1).ToArray();
        Refusal.Unless(IsLoadout(loadout.FID!) && ids.Length <= MostSlots, "That is no loadout");
        // Empty slots become null instead of being dropped, so that a weapon's index can be
        // compared with its place below.
        var names = Array.ConvertAll(ids, id => !id.Valid || id == MetaID.EmptySlot ? null : player.OwnedCard(id).FID);
        var filled = names.OfType<string>().ToList();
        var fits = KindOf(loadout.FID!) switch
        {
            Kind.Gear => IsOneForEachSlot(filled, request.Tables),
            Kind.Perks => filled.TrueForAll(name => request.Tables.Card(name) is PerkCardDefinition)
                && filled.Count <= PerkSlots(player, request.Consts),
            _ => names.Index().All(slot => slot.Item == null || PlaceOfWeapon(slot.Item, request.Tables) == slot.Index),
        };
        Refusal.Unless(fits && filled.Distinct().Count() == filled.Count, "Those cards don't fit the loadout");
        loadout.AssignedIIDs = ids;
        if (loadout.FID == CampaignPerks)
            ShareCampaignPerks(player, request.Tables);
    }

    /// <summary>No screen fills the loadout for the campaign's other missions, so it holds the same perks.</summary>
    public static void ShareCampaignPerks(Player player, Tables tables)
    {
        if (tables.Card(OtherPerks) != null && player.FindCard(CampaignPerks) is { } campaign)
            player.CardNamed(OtherPerks).AssignedIIDs = campaign.AssignedIIDs;
    }

    /// <summary>Gives a new player every loadout, filled with his weapons and gear.</summary>
    public static void EquipWhatIsOwned(Player player, Tables tables)
    {
        // Takes the first weapon of each type in the order of the player's cards. A type he has no
        // weapon of still gets an empty slot, or the weapons after it would move to wrong places.
        var weapons = Enumerable
            .Range(0, tables.Consts.uiMissionGridVisibleTypes.Length)
            .Select(place =>
                player.Cards.FirstOrDefault(card => PlaceOfWeapon(card.FID, tables) == place)?.IID ?? MetaID.EmptySlot
            );
        var gear = player
            .Cards.Where(card => SlotOfGear(card.FID, tables) != null)
            .DistinctBy(card => SlotOfGear(card.FID, tables))
            .Where(card => SlotOfGear(card.FID, tables) != "face") // he wants to see the one he chooses
            .Select(static card => card.IID!)
            .Append(MetaID.EmptySlot);
        foreach (var name in tables.Cards.Select(static card => card.friendlyID).Where(IsLoadout))
        {
            player.CardNamed(name).AssignedIIDs = KindOf(name) switch
            {
                Kind.Weapons => [.. weapons],
                Kind.Gear => [.. gear],
                _ => [],
            };
        }
    }

    /// <summary>What a saved loadout can hold by the present tables; null if everything in it still fits.</summary>
    public static MetaID[]? WhatFits(MetaCard loadout, Player player, Tables tables)
    {
        var ids = loadout.AssignedIIDs ?? [];
        // Distinct is needed because the ID of the empty slot can occur several times, and
        // ToDictionary throws on a repeated key.
        var names = ids.Distinct()
            .ToDictionary(static id => id, id => player.Cards.FirstOrDefault(card => card.IID == id)?.FID);
        // Gear that is lost is dropped, and of several pieces for one slot the first stays. A lost
        // perk leaves an empty slot, so the others keep their places, and slots beyond those
        // unlocked are cut off. Weapons are laid out anew, so they follow when the grid's types
        // change their order.
        MetaID[] fitting = KindOf(loadout.FID!) switch
        {
            Kind.Gear =>
            [
                .. ids.Where(id => id == MetaID.EmptySlot || SlotOfGear(names[id], tables) != null)
                    .DistinctBy(id => SlotOfGear(names[id], tables)),
            ],
            Kind.Perks =>
            [
                .. ids.Take(PerkSlots(player, tables.Consts))
                    .Select(id => tables.Card(names[id]) is PerkCardDefinition ? id : MetaID.EmptySlot),
            ],
            _ =>
            [
                .. Enumerable
                    .Range(0, tables.Consts.uiMissionGridVisibleTypes.Length)
                    .Select(place =>
                        Array.Find(ids, id => PlaceOfWeapon(names[id], tables) == place) ?? MetaID.EmptySlot
                    ),
            ],
        };
        // Compares filled slots with their places and ignores empty ones: a list with one card
        // equals the same list with an empty slot after it. If a card moves from index 2 to 1, the
        // lists differ.
        return Filled(fitting).SequenceEqual(Filled(ids)) ? null : fitting;

        static IEnumerable<(int, MetaID)> Filled(MetaID[] ids) =>
            ids.Index().Where(static slot => slot.Item.Valid && slot.Item != MetaID.EmptySlot);
    }

    static bool IsLoadout(string name) => name.StartsWith(LoadoutPrefix, StringComparison.Ordinal);

    /// <summary>
    /// A name that ends in neither word counts as a weapon loadout, so names should pass IsLoadout
    /// first.
    /// </summary>
    static Kind KindOf(string loadout) =>
        loadout.EndsWith("Gear", StringComparison.Ordinal) ? Kind.Gear
        : loadout.EndsWith("Perks", StringComparison.Ordinal) ? Kind.Perks
        : Kind.Weapons;

    /// <summary>-1 for a card that isn't a weapon.</summary>
    static int PlaceOfWeapon(string? name, Tables tables) =>
        Array.IndexOf(tables.Consts.uiMissionGridVisibleTypes, (tables.Card(name) as WeaponCardDefinition)?.weaponType);

    static string? SlotOfGear(string? name, Tables tables) => (tables.FamilyOf(name) as GearCardDefinition)?.gearSlot;

    /// <summary>
    /// A card that isn't gear has no slot and is left out of the count, so three names with one
    /// stranger among them give at most 2 and fail. An empty list passes.
    /// </summary>
    static bool IsOneForEachSlot(List<string> names, Tables tables) =>
        names.Select(name => SlotOfGear(name, tables)).OfType<string>().Distinct().Count() == names.Count;

    /// <summary>
    /// Counting stops at the first rating above the player's points, so the ratings have to rise.
    /// With ratings of 0, 100 and 300, a player with 150 points has two slots.
    /// </summary>
    static int PerkSlots(Player player, MetaConsts consts) =>
        consts.perkSlotUnlockGearRatings.TakeWhile(rating => rating <= player.Amount(Commodities.GearPoints)).Count();

    enum Kind
    {
        Weapons,
        Gear,
        Perks,
    }
}
