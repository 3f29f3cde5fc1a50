using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Keeps the perks and gear that the player takes into each kind of mission, and turns them into buffs when one starts.
/// On the server, a loadout is itself a card, to which its cards are attached.
/// </summary>
public sealed partial class PerkManager : MonoSingletonAuto<PerkManager>, IGameFlow, IGameSession
{
    public const int perksPerMission = 4;

    public const string Primary = "Prim"; // the loadout of missions without their own

    List<string>? resolvedStartingGearFIDs;

    static CardDefinitionManager Cards => CardDefinitionManager.Instance;

    static ProfileManager Profile => ProfileManager.Instance;

    UlvarYieldInstruction? IGameFlow.OnBootStart(int bootCount)
    {
        resolvedStartingGearFIDs = null; // the boot may load other constants
        return null;
    }

    void IGameSession.OnMissionStart(MissionInstance mi) => InitialiseMissionPerks(mi.MissionType, mi);

    /// <summary>Goes first, since others immediately ask for numbers that buffs change.</summary>
    public override int SortWeight(string key) => key == nameof(IGameSession) ? 200 : 0;

    /// <summary>The name of the loadout for a kind of mission, as used in card names.</summary>
    public static string LoadoutFor(string missionType) =>
        MissionManager.IsStoryType(missionType) ? "Story"
        : missionType == MissionManager.arenaMissionType ? "Arena"
        : missionType == MissionManager.pvpMissionType ? "PVP"
        : Primary;

    /// <summary>The card with the loadout for a kind of mission; null if there is none.</summary>
    /// <param name="cardType">"perk" or "gear".</param>
    public MetaCard? GetMissionPerkCard(string missionType, string cardType)
    {
        var loadout = LoadoutFor(missionType);
        return cardType switch
        {
            ProfileManager.PerkCardType => Loadout($"{loadout}Perks") ?? Loadout($"{Primary}Perks"),
            ProfileManager.GearCardType when loadout != Primary => Loadout($"{loadout}Gear")
                ?? Loadout($"{Primary}Gear"),
            _ => null,
        };
    }

    /// <summary>Whether gear counts in a kind of mission. If not, the player wears plain clothes.</summary>
    public bool TakesGear(string missionType) => GetMissionPerkCard(missionType, ProfileManager.GearCardType) != null;

    /// <summary>The player's cards in a loadout, in the order of its slots.</summary>
    public List<MetaCard> GetMissionPerks(string missionType, string cardType) =>
        GetMissionPerks(Profile.GetCards(), missionType, cardType);

    /// <summary>
    /// The loadout's cards from a given list. Starting gear that the player owns fills any gaps, unless there is an empty slot:
    /// then the player has left them bare.
    /// </summary>
    public List<MetaCard> GetMissionPerks(List<MetaCard> cards, string missionType, string cardType)
    {
        var equipped = new List<MetaCard>();
        if (GetMissionPerkCard(missionType, cardType) is not { } loadout)
            return equipped;
        equipped.AddRange((loadout.AssignedIIDs ?? []).Select(id => Usable(cards, id)).OfType<MetaCard>());
        if (cardType == ProfileManager.GearCardType && loadout.AssignedIIDs?.Contains(MetaID.EmptySlot) != true)
            AddStartingGear(equipped);
        return equipped;
    }

    /// <summary>The cards in a loadout's slots, including empty ones, since a slot boosts only its own perk.</summary>
    public List<MetaID> GetMissionPerkIDs(string missionType, string cardType)
    {
        var cards = Profile.GetCards();
        var places = GetMissionPerkCard(missionType, cardType)?.AssignedIIDs ?? [];
        return [.. places.Select(id => Usable(cards, id)?.IID ?? MetaID.EmptySlot)];
    }

    /// <summary>Saves a loadout. New gear also fills gaps in other gear loadouts, and heads change in all.</summary>
    /// <param name="onComplete">Not called if the server refuses.</param>
    public void SetMissionPerks(
        IReadOnlyList<MetaID> ids,
        string missionType,
        Action? onComplete,
        string cardType,
        Action? onRefused = null
    )
    {
        if (GetMissionPerkCard(missionType, cardType) is not { } loadout)
        {
            onComplete?.Invoke();
            return;
        }
        var before = BuildGearSlotDictionary(GetMissionPerks(missionType, cardType).Select(static card => card.IID!));
        Profile.RequestAttachIIDs(
            loadout.IID!,
            ids,
            reply =>
            {
                if (reply.AckResponse())
                {
                    Log.Error("SetMissionPerks : True");
                    onRefused?.Invoke();
                    return;
                }
                if (cardType == ProfileManager.GearCardType)
                    ShareGear(ids, before, loadout);
                onComplete?.Invoke();
            }
        );
    }

    /// <summary>Puts the player's card of a family into the first free slot of a loadout.</summary>
    public void EquipPerk(string baseID, string missionType)
    {
        if (!Find(baseID, missionType, out var card, out var loadout))
            return;
        var equipped = (loadout.AssignedIIDs ?? []).ToList();
        if (equipped.Contains(card.IID!))
            return;
        if (equipped.IndexOf(MetaID.EmptySlot) is >= 0 and var free)
            equipped[free] = card.IID!;
        else
            equipped.Add(card.IID!);
        Attach(loadout, equipped);
    }

    /// <summary>The other cards stay in their slots.</summary>
    public void UnequipPerk(string baseID, string missionType)
    {
        if (Find(baseID, missionType, out var card, out var loadout) && loadout.AssignedIIDs != null)
            Attach(loadout, Array.ConvertAll(loadout.AssignedIIDs, id => id == card.IID ? MetaID.EmptySlot : id));
    }

    /// <summary>The gear that every player begins with.</summary>
    public List<string> StartingGearFIDs() =>
        resolvedStartingGearFIDs ??= [
            .. (MetaConstsManager.metaConsts?.profileStartingCards ?? []).Where(static id =>
                Cards.CardDefinition<GearCardDefinition>(id) != null
            ),
        ];

    /// <summary>Which of these cards covers which body part. The first card for a part counts.</summary>
    public OrderedDictionary<string, MetaID> BuildGearSlotDictionary(IEnumerable<MetaID>? ids)
    {
        var slots = new OrderedDictionary<string, MetaID>();
        foreach (var id in ids ?? [])
        {
            if (Slot(Gear(Profile.FindCard(id))) is { Length: > 0 } slot)
                slots.TryAdd(slot, id);
        }
        return slots;
    }

    static MetaCard? Loadout(string name) => Profile.FindCard($"miscEquip{name}");

    bool Find(
        string baseID,
        string missionType,
        [NotNullWhen(true)] out MetaCard? card,
        [NotNullWhen(true)] out MetaCard? loadout
    )
    {
        card = GetEquippableCard(baseID, out _);
        loadout = card == null ? null : GetMissionPerkCard(missionType, card.Type);
        return card != null && loadout != null;
    }

    /// <summary>Null if the player no longer has the card, or the card table no longer lists it.</summary>
    static MetaCard? Usable(List<MetaCard> cards, MetaID id) =>
        cards.Find(card => card.IID == id) is { } card && Definition(card) != null ? card : null;

    static void Attach(MetaCard loadout, IReadOnlyList<MetaID> ids) =>
        Profile.RequestAttachIIDs(
            loadout.IID!,
            ids,
            static reply =>
            {
                if (reply.AckResponse())
                    Log.Error("RequesAttachIIDs : True");
            }
        );

    void AddStartingGear(List<MetaCard> equipped)
    {
        var covered = equipped.Select(static card => BaseGear(card)?.gearSlot).ToHashSet();
        foreach (var id in StartingGearFIDs())
        {
            var family = Cards.CardDefinition<GearCardDefinition>(id)?.BaseCardDefinition<GearCardDefinition>();
            if (family != null && covered.Add(family.gearSlot))
                equipped.AddRange(Profile.Cards(ProfileManager.GearCardType).Where(card => BaseGear(card) == family));
        }
    }

    /// <param name="before">What was worn in the saved loadout. If another leaves that bare, the player has taken it off.</param>
    void ShareGear(IReadOnlyList<MetaID> ids, IReadOnlyDictionary<string, MetaID> before, MetaCard saved)
    {
        var worn = BuildGearSlotDictionary(ids);
        string[] missionTypes =
        [
            MissionManager.rifleMissionType,
            MissionManager.arenaMissionType,
            MissionManager.pvpMissionType,
        ];
        foreach (var missionType in missionTypes)
        {
            var loadout = GetMissionPerkCard(missionType, ProfileManager.GearCardType);
            if (loadout == null || loadout.FID == saved.FID)
                continue;
            var slots = BuildGearSlotDictionary(loadout.AssignedIIDs);
            var changed = false;
            foreach (var (slot, id) in worn)
            {
                var isCovered = slots.TryGetValue(slot, out var present) || before.ContainsKey(slot);
                if (slot == "head" ? present == id : isCovered)
                    continue;
                slots[slot] = id;
                changed = true;
            }
            if (!changed)
                continue;
            var bare = (loadout.AssignedIIDs ?? []).Where(static id => id == MetaID.EmptySlot);
            Profile.RequestAttachIIDs(loadout.IID!, [.. slots.Values, .. bare], static reply => reply.AckResponse());
        }
    }
}
