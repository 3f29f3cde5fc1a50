/// <summary>The gear of one loadout while the player edits it. Each change goes to the server at once.</summary>
public sealed class ActiveGearManager
{
    readonly List<MetaCard> workingCardList;
    readonly LoadoutSaver saver;

    public ActiveGearManager(string missionType)
    {
        saver = new(missionType, ProfileManager.GearCardType);
        workingCardList =
        [
            .. PerkManager.Instance.GetMissionPerks(missionType, ProfileManager.GearCardType).DistinctBy(SlotOf),
        ];
    }

    /// <summary>Gear on trial, which the player doesn't own yet.</summary>
    public MetaCard? Trial { get; private set; }

    /// <summary>What the figure wears, including the trial, each card as far as the player has brought it.</summary>
    public List<MetaCard> Cards =>
        [
            .. workingCardList
                .Prepend(Trial)
                .OfType<MetaCard>()
                .DistinctBy(SlotOf)
                .Select(static card => OwnedLike(card) ?? card),
        ];

    /// <summary>The player's card of the same gear, whatever its rank.</summary>
    public static MetaCard? OwnedLike(MetaCard card) =>
        Array.Find(ProfileManager.Instance.GearCards(), owned => CardFamily.IsSame(owned.FID, card.FID));

    public MetaCard? CardIn(string gearSlot) => Cards.Find(card => SlotOf(card) == gearSlot);

    public bool GetHasWorkingCard(MetaCard card) => Cards.Exists(worn => CardFamily.IsSame(worn.FID, card.FID));

    public void PutOn(MetaCard card)
    {
        Trial = card;
        if (OwnedLike(card) != null)
            EndTrial();
    }

    /// <summary>Ends the trial. Its gear keeps the slot if the player owns it by now.</summary>
    public void EndTrial()
    {
        var owned = Trial == null ? null : OwnedLike(Trial);
        Trial = null;
        if (owned == null || workingCardList.Exists(card => card.IID == owned.IID))
            return;
        workingCardList.RemoveAll(card => SlotOf(card) == SlotOf(owned));
        workingCardList.Add(owned);
        Save();
    }

    public void TakeOff(MetaCard card)
    {
        if (Trial != null && CardFamily.IsSame(Trial.FID, card.FID))
            Trial = null;
        if (workingCardList.RemoveAll(worn => CardFamily.IsSame(worn.FID, card.FID)) > 0)
            Save();
    }

    /// <param name="onComplete">Also called when the server refuses.</param>
    public void BakeChanges(Action onComplete)
    {
        EndTrial();
        saver.Finish(onComplete);
    }

    /// <summary>With an empty slot, so that what he has taken off stays off.</summary>
    void Save() => saver.Save([.. workingCardList.Select(static card => card.IID!), MetaID.EmptySlot]);

    static string? SlotOf(MetaCard card) => (CardFamily.BaseOf(card) as GearCardDefinition)?.gearSlot;
}
