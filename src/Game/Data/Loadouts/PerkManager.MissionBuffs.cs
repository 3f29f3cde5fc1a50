using SourceType = EquippedBuff.SourceType;

public partial class PerkManager
{
    static BuffManager Buffs => BuffManager.Instance;

    /// <summary>Replaces all active buffs with those from the player's loadout for a kind of mission.</summary>
    /// <param name="mission">Records what the player has brought; null while he only looks at missions.</param>
    public void InitialiseMissionPerks(string missionType, MissionInstance? mission = null)
    {
        Buffs.ClearEquippedBuffs();
        mission?.ClearAnalyticsPerkData();
        mission?.ClearAnalyticsGearData();
        mission?.ClearAnalyticsGoldData();
        EquipPerks(missionType, mission);
        EquipGear(missionType, mission);
        foreach (var weapon in WeaponManager.Instance.GetCrewWeaponsList())
            Cards.CardDefinition<WeaponCardDefinition>(weapon)?.OwnBuffs().ForEach(Buffs.EquipBuff);
    }

    /// <summary>Activates a perk's buffs, each with as many of the perk's values as it needs.</summary>
    /// <param name="perkSlot">The slot whose boost counts; negative for none.</param>
    public void EquipPerkBuffs(MetaCard card, int perkSlot)
    {
        var perk = Cards.CardDefinition<PerkCardDefinition>(card.FID);
        if (perk?.BaseCardDefinition<PerkCardDefinition>() is not { } family)
            return;
        var boost = perkSlot < 0 ? 0 : GetPerkBoost(perkSlot, out _);
        var values = PerkCardDefinition.GetBuffValues(perk, boost, family.decreaseStat);
        foreach (var (buff, taken) in CardBuffs.Share(family.buffs, values, Buffs.GetBuff))
        {
            if (taken is not ([] or [0]))
                Buffs.EquipBuff(new EquippedBuff(buff, taken, null, SourceType.perk));
        }
    }

    /// <summary>Sums up the effects of gear, buff by buff. Without gear, lists a vest's buffs with 0.</summary>
    public void GatherEquippedGearBuffs(List<MetaCard>? cards, OrderedDictionary<string, float> sums)
    {
        if (cards is not { Count: > 0 })
        {
            foreach (var buff in Cards.CardDefinition<GearCardDefinition>("gearVest01")?.buffs ?? [])
                sums[buff] = 0;
            return;
        }
        foreach (var card in cards)
        {
            if (BaseGear(card) is not { } family || FirstLevel(Gear(card)!) is not { } rank)
                continue;
            foreach (var (buff, value) in family.buffs.Zip(rank.buffValues))
                sums[buff] = sums.GetValueOrDefault(buff) + value;
        }
    }

    /// <summary>What one piece of gear does.</summary>
    public OrderedDictionary<string, float> GetGearBuffs(MetaCard card)
    {
        var sums = new OrderedDictionary<string, float>();
        GatherEquippedGearBuffs([card], sums);
        return new(sums.Where(static buff => buff.Value != 0));
    }

    /// <summary>How the current gear's buffs change when a new card replaces what covers the same part.</summary>
    public OrderedDictionary<string, float> GetGearDeltas(List<MetaCard> currentCards, MetaCard newCard)
    {
        var current = new OrderedDictionary<string, float>();
        GatherEquippedGearBuffs(currentCards, current);
        var slot = BaseGear(newCard)?.gearSlot;
        var changed = new OrderedDictionary<string, float>();
        GatherEquippedGearBuffs([newCard, .. currentCards.Where(card => BaseGear(card)?.gearSlot != slot)], changed);
        return new(
            current.Select(buff => KeyValuePair.Create(buff.Key, changed.GetValueOrDefault(buff.Key) - buff.Value))
        );
    }

    void EquipPerks(string missionType, MissionInstance? mission)
    {
        foreach (var (slot, id) in GetMissionPerkIDs(missionType, ProfileManager.PerkCardType).Index())
        {
            if (Profile.FindCard(id) is not { } perk)
                continue;
            EquipPerkBuffs(perk, slot);
            mission?.AddAnalyticsPerkData($"slot{slot}", Record(perk));
        }
        for (var slot = 0; slot < perksPerMission; slot++)
        {
            GetPerkBoost(slot, out var level);
            if (level > 0)
                mission?.AddAnalyticsGoldData($"slot{slot}", $"{level}");
        }
    }

    void EquipGear(string missionType, MissionInstance? mission)
    {
        var gear = GetMissionPerks(missionType, ProfileManager.GearCardType);
        var sums = new OrderedDictionary<string, float>();
        GatherEquippedGearBuffs(gear, sums);
        foreach (var (buff, sum) in sums)
        {
            if (sum != 0)
                Buffs.EquipBuff(buff, [sum], null, SourceType.gear);
        }
        foreach (var (slot, id) in BuildGearSlotDictionary(gear.Select(static card => card.IID!)))
            mission?.AddAnalyticsGearData(slot, Record(Profile.FindCard(id)!));
    }

    static string Record(MetaCard card) => $"{card.FID}:{card.Value}";
}
