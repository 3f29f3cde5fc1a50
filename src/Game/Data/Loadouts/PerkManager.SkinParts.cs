public partial class PerkManager
{
    /// <summary>What covers each part of the body without gear.</summary>
    public static readonly OrderedDictionary<string, string> TEMP_FallBackFIDs = new()
    {
        ["head"] = "gearHead01Fallback",
        ["vest"] = "gearVest01Fallback",
        ["suit"] = "gearSuit01Fallback",
        ["pads"] = "gearPads01Fallback",
        ["helmet"] = "gearHelmet01Fallback",
        ["face"] = "gearFace01Fallback",
    };

    /// <summary>The player character's clothes for a kind of mission, by body part.</summary>
    /// <param name="includeFP">Whether to include the arms seen in first person.</param>
    public OrderedDictionary<string, string> GetGearSkinPartsMap(
        List<MetaCard> cards,
        string missionType,
        bool includeFP
    )
    {
        var parts = GetSkinPartsMap(GetMissionPerks(cards, missionType, ProfileManager.GearCardType));
        if (includeFP)
            parts.Insert(0, "BodyFP", "skPLRMArms_1");
        return parts;
    }

    /// <summary>The clothes of somebody who wears this gear.</summary>
    public OrderedDictionary<string, string> GetSkinPartsMap(List<MetaCard> gear)
    {
        var parts = new OrderedDictionary<string, string>();
        foreach (var card in gear)
            Dress(parts, BaseGear(card));
        foreach (var fallback in GetMissionFallbackGear(gear))
            Dress(parts, Cards.CardDefinition<GearCardDefinition>(fallback)?.BaseCardDefinition<GearCardDefinition>());
        return parts;
    }

    /// <summary>The player character's clothes as they would be with other gear.</summary>
    /// <param name="currentAssets">What the character is wearing now.</param>
    /// <param name="overrideFID">Gear to try on; empty for none.</param>
    public OrderedDictionary<string, string> GetGearSkinPartsMap(
        List<MetaCard> cards,
        string missionType,
        IEnumerable<KeyValuePair<string, string>>? currentAssets,
        string overrideFID
    )
    {
        var parts = GetGearSkinPartsMap(cards, missionType, includeFP: false);
        foreach (var (slot, part) in currentAssets ?? [])
            parts[slot] = part;
        var tried = Cards.CardDefinition<GearCardDefinition>(overrideFID)?.BaseCardDefinition<GearCardDefinition>();
        if (tried != null)
            parts[tried.gearSlot] = tried.skinPart;
        return parts;
    }

    public List<string> GetGearSkinPartsList(List<MetaCard> profileCards, string missionType, bool includeFP) =>
        [.. GetGearSkinPartsMap(profileCards, missionType, includeFP).Values];

    /// <summary>The player's appearance in a kind of mission. He keeps his own head even without his gear.</summary>
    public List<string> GetPlayerSkinParts(string missionType, bool includeFP)
    {
        var parts = GetGearSkinPartsMap(Profile.GetCards(), missionType, includeFP);
        if (
            !TakesGear(missionType)
            && GetGearSkinPartsMap(Profile.GetCards(), MissionManager.rifleMissionType, includeFP: false)
                .TryGetValue("head", out var head)
        )
            parts["head"] = head;
        return [.. parts.Values];
    }

    /// <summary>What has to cover the body parts that these cards leave bare.</summary>
    public List<string> GetMissionFallbackGear(List<MetaCard> gear)
    {
        var covered = gear.Select(static card => BaseGear(card)?.gearSlot).ToHashSet();
        return [.. TEMP_FallBackFIDs.Where(fallback => !covered.Contains(fallback.Key)).Select(static f => f.Value)];
    }

    // If two pieces cover the same part, the first is worn.
    static void Dress(OrderedDictionary<string, string> parts, GearCardDefinition? family)
    {
        if (family != null)
            parts.TryAdd(family.gearSlot, family.skinPart);
    }
}
