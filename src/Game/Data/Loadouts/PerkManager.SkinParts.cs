public partial class PerkManager
{
    /// <summary>What covers each part of the body where no gear does.</summary>
    public static readonly OrderedDictionary<string, string> TEMP_FallBackFIDs = new()
    {
        ["head"] = "gearHead01Fallback",
        ["vest"] = "gearVest01Fallback",
        ["suit"] = "gearSuit01Fallback",
        ["pads"] = "gearPads01Fallback",
        ["helmet"] = "gearHelmet01Fallback",
        ["face"] = "gearFace01Fallback",
    };

    /// <summary>What the player's character is dressed in for a kind of mission, by the part of the body.</summary>
    /// <param name="includeFP">Whether to add the arms that the player sees.</param>
    public OrderedDictionary<string, string> GetGearSkinPartsMap(
        List<MetaCard> cards,
        string missionType,
        bool includeFP
    )
    {
        var parts = new OrderedDictionary<string, string>();
        if (includeFP)
            parts["BodyFP"] = "skPLRMArms_1";
        var gear = GetMissionPerks(cards, missionType, ProfileManager.GearCardType);
        foreach (var card in gear)
            Dress(parts, BaseGear(card));
        foreach (var fallback in GetMissionFallbackGear(gear))
            Dress(parts, Cards.CardDefinition<GearCardDefinition>(fallback)?.BaseCardDefinition<GearCardDefinition>());
        return parts;
    }

    /// <summary>The same as it would look with other clothes on.</summary>
    /// <param name="currentAssets">What the character shows already.</param>
    /// <param name="overrideFID">Gear to try on; an empty text for none.</param>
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

    /// <summary>What the player looks like in a kind of mission. Also without his gear he keeps his own head.</summary>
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

    /// <summary>What has to cover the parts of the body that these cards leave bare.</summary>
    public List<string> GetMissionFallbackGear(List<MetaCard> gear)
    {
        var covered = gear.Select(static card => BaseGear(card)?.gearSlot).ToHashSet();
        return [.. TEMP_FallBackFIDs.Where(fallback => !covered.Contains(fallback.Key)).Select(static f => f.Value)];
    }

    // Of two pieces for one part of the body, the first is worn.
    static void Dress(OrderedDictionary<string, string> parts, GearCardDefinition? family)
    {
        if (family != null)
            parts.TryAdd(family.gearSlot, family.skinPart);
    }
}
