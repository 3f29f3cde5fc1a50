/// <summary>The gear of one loadout while the player edits it. The server learns of it when he leaves the armoury.</summary>
public sealed class ActiveGearManager
{
    readonly string missionType;
    readonly List<MetaCard> workingCardList;
    bool isDirty;

    public ActiveGearManager(string missionType)
    {
        this.missionType = missionType;
        workingCardList =
        [
            .. PerkManager.Instance.GetMissionPerks(missionType, ProfileManager.GearCardType).DistinctBy(SlotOf),
        ];
    }

    /// <summary>Gear that is being tried on, which the player needn't own.</summary>
    public MetaCard? Trial { get; set; }

    /// <summary>What the figure wears, the trial included, as far as the player has brought each card by now.</summary>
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

    /// <summary>Ends the trial. Its gear takes its slot for good if the player owns it.</summary>
    public void EndTrial()
    {
        if (Trial != null && OwnedLike(Trial) is { } owned && !workingCardList.Exists(card => card.IID == owned.IID))
        {
            workingCardList.RemoveAll(card => SlotOf(card) == SlotOf(owned));
            workingCardList.Add(owned);
            isDirty = true;
        }
        Trial = null;
    }

    /// <param name="onComplete">Also called when the server refuses.</param>
    public void BakeChanges(Action onComplete)
    {
        EndTrial();
        if (isDirty)
            Loadouts.Save(
                [.. Cards.Select(static card => card.IID!)],
                missionType,
                ProfileManager.GearCardType,
                onComplete
            );
        else
            onComplete();
    }

    static string? SlotOf(MetaCard card) => (CardFamily.BaseOf(card) as GearCardDefinition)?.gearSlot;
}
