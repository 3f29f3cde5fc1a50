/// <summary>The perks of one loadout while the player edits it. Each change goes to the server at once.</summary>
public sealed class ActivePerks
{
    readonly MetaID[] slots = new MetaID[PerkManager.perksPerMission];
    readonly LoadoutSaver saver;

    public ActivePerks(string missionType)
    {
        saver = new(missionType, ProfileManager.PerkCardType);
        var saved = PerkManager
            .Instance.GetMissionPerkIDs(missionType, ProfileManager.PerkCardType)
            .Take(UnlockedSlots)
            .ToList();
        for (var slot = 0; slot < slots.Length; slot++)
            slots[slot] = saved.ElementAtOrDefault(slot) ?? MetaID.EmptySlot;
    }

    /// <summary>A slot opens at a certain rating of the player's gear, once all slots before it are open.</summary>
    public static int UnlockedSlots =>
        MetaConstsManager
            .metaConsts.perkSlotUnlockGearRatings.Take(PerkManager.perksPerMission)
            .TakeWhile(static rating => rating <= ProfileManager.Instance.GearPoints)
            .Count();

    public MetaCard? CardIn(int slot) => ProfileManager.Instance.FindCard(slots[slot]);

    /// <returns>-1 for a card that is in no slot.</returns>
    public int SlotOf(MetaCard card) => Array.IndexOf(slots, card.IID);

    /// <summary>A card from another slot changes places with the one in this slot.</summary>
    public void Set(int slot, MetaCard card)
    {
        var from = SlotOf(card);
        if (from == slot)
            return;
        if (from >= 0)
            slots[from] = slots[slot];
        slots[slot] = card.IID!;
        saver.Save(Filled());
    }

    public void Remove(MetaCard card)
    {
        if (SlotOf(card) is not (>= 0 and var slot))
            return;
        slots[slot] = MetaID.EmptySlot;
        saver.Save(Filled());
    }

    /// <param name="onComplete">Also called when the server refuses.</param>
    public void BakeChanges(Action onComplete) => saver.Finish(onComplete);

    MetaID[] Filled() => [.. Enumerable.Range(0, UnlockedSlots).Select(slot => CardIn(slot)?.IID ?? MetaID.EmptySlot)];
}
