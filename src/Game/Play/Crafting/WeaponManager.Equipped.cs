// Each kind of mission has a card on the server that holds the equipped weapon of every type, in the order in which the
// server's constants list the types.
public sealed partial class WeaponManager
{
    string equippedWeaponOverride = "";

    static string[] EquipSlots => MetaConstsManager.metaConsts?.uiMissionGridVisibleTypes ?? [];

    public static string GetEquipWeaponCardName(string missionType) =>
        missionType switch
        {
            MissionManager.arenaMissionType => "miscEquipArenaWep",
            MissionManager.pvpMissionType => "miscEquipPVPWep",
            _ => "miscEquipWeapons",
        };

    public MetaCard? GetEquipWeaponCard(string missionType) =>
        ProfileManager.Instance.FindCard(GetEquipWeaponCardName(missionType));

    /// <summary>Buys the card first if the player lacks it. Calls back once, with null on a failure.</summary>
    public void GetEquipWeaponCardAsync(string missionType, Action<MetaCard?> onGotCard)
    {
        var name = GetEquipWeaponCardName(missionType);
        var offers = MetaPurchaseManager.Instance.GetPurchaseItemsByCardID(name);
        if (GetEquipWeaponCard(missionType) is { } owned)
            onGotCard(owned);
        else if (offers?.FirstOrDefault(item => item.items is [var only] && only == name) is not { } offer)
            onGotCard(null);
        else
            ProfileManager.Instance.RequestPurchaseItem(offer.id, OnBought);

        void OnBought(RequestHandle purchase)
        {
            var card = Failed(purchase, "RequestPurchaseItem") ? null : GetEquipWeaponCard(missionType);
            if (card != null && GetEquipWeaponCard(MissionManager.storyMissionType) is { } story)
                Assign(card, story.AssignedIIDs ?? [], () => onGotCard(card));
            else
                onGotCard(card);
        }
    }

    /// <param name="weaponOverride">The only weapon to take along, whatever is equipped. Empty for none.</param>
    public void SetEquippedWeaponOverride(string weaponOverride) => equippedWeaponOverride = weaponOverride;

    public string GetCurrentMissionWeaponType(out string missType)
    {
        var duel = BuffManager.Instance.RegisteredMissionType() == MissionManager.pvpMissionType;
        missType = duel ? MissionManager.pvpMissionType : MissionManager.storyMissionType;
        if (
            duel
            || CurrentSession()?.MissionInstance is not { } mission
            || mission.MinimumWeaponSpec?.WeaponType is not { Length: > 0 } type
        )
            return MetaWeaponManager.PlayerMetaWeaponType();
        missType = mission.MissionType;
        return type;
    }

    /// <summary>The weapon for the present mission: the equipped one, or else the first of its type.</summary>
    public List<string> GetPlayerWeaponList()
    {
        if (equippedWeaponOverride.Length > 0)
            return [equippedWeaponOverride];
        var type = GetCurrentMissionWeaponType(out var missionType);
        var equipCard = GetEquipWeaponCard(missionType);
        if (AssignedWeapon(equipCard, type) is { } equipped)
            return [equipped];
        if (FirstWeapon(type) is not { } first)
            return [];
        if (equipCard != null && EquipSlots.Contains(type))
            AssignSlot(equipCard, type, ProfileManager.Instance.FindCard(first));
        return [first];
    }

    public List<string> GetCrewWeaponsList() => GetPlayerWeaponList();

    public List<string> GetEditingWeaponList() => craftingEditor.EditingBaseWeapon() is { } weapon ? [weapon] : [];

    /// <summary>The weapon of a type that is equipped for the campaign, or an empty text.</summary>
    /// <param name="fallback">Whether to name what the player gets in missions if none is equipped.</param>
    public string GetEquippedWeaponByType(string type, bool fallback) =>
        AssignedWeapon(GetEquipWeaponCard(MissionManager.storyMissionType), type)
        ?? (fallback ? FirstWeapon(type) : null)
        ?? "";

    public SceneObject? GetCrewWeaponRoot() => craftingEditor.GetWeaponRoot(craftingEditor.EditingBaseWeapon());

    /// <summary>Whether a weapon meets the requirements as it is.</summary>
    /// <param name="fails">Receives the statistics that fall short.</param>
    public bool TestWeaponSpec(string weaponID, MissionWeaponSpec spec, List<WeaponStatID>? fails = null) =>
        TestSpec(weaponID, spec, fails ?? [], GetWeaponStat);

    /// <summary>Whether the weapon could meet the requirements after upgrades.</summary>
    public bool TestMaxWeaponSpec(string weaponID, MissionWeaponSpec spec, List<WeaponStatID> fails) =>
        TestSpec(weaponID, spec, fails, GetMaxWeaponStat);

    /// <summary>Whether the player may enter a duel with his rifle.</summary>
    public bool CheckPVPWeaponStats(bool doUpgradeDialogs, bool doEquipDialogs)
    {
        var passes = PVPManager.Instance.TestEntrySpecs(out var required);
        return (!passes && doUpgradeDialogs) || doEquipDialogs
            ? MenuMode_MissionSelect.DoWeaponChecks(null, required)
            : passes;
    }

    public string GetResolvedWeaponNameText(string id) => TextManager.Msg("TX_WeaponName_" + id);

    public string GetResolvedWeaponTypeText(string id) =>
        WeaponDefinition(id) is { } weapon ? TextManager.Msg("TX_WeaponType_" + weapon.weaponType) : "";

    public string GetResolvedWeaponRegionText(string id) => WeaponDefinition(id)?.ResolvedRegionText() ?? "";

    public static string StripTypeAndRarity(string type, string strip)
    {
        var plain = strip.Replace("Common", "");
        return type.Length > 0 ? plain.Replace(type, "") : plain;
    }

    /// <summary>The first weapon of a type in the card table; one that the player owns if possible.</summary>
    static string? FirstWeapon(string type)
    {
        var weapons = CardDefinitionManager.Instance.CardDefinitions<WeaponCardDefinition>() ?? [];
        return weapons
            .Where(weapon => weapon.weaponType == type)
            .MaxBy(static weapon => ProfileManager.Instance.HasCard(weapon.friendlyID))
            ?.friendlyID;
    }

    static GameSession? CurrentSession()
    {
        var sessions = GameSessionController.Instance;
        return MenuController.Instance?.GamePlayGameSession()
            ?? sessions.ActiveOrLoadingSession
            ?? sessions.PendingSession;
    }

    /// <summary>Also null if the card table no longer has the weapon, or if it is of another type.</summary>
    static string? AssignedWeapon(MetaCard? equipCard, string type) =>
        WeaponDefinition(AssignedCard(equipCard, type)?.FID)?.friendlyID;

    static MetaCard? AssignedCard(MetaCard? equipCard, string type) =>
        equipCard?.AssignedIIDs?.ElementAtOrDefault(Array.IndexOf(EquipSlots, type)) is { } id
        && ProfileManager.Instance.FindCard(id) is { } card
        && WeaponDefinition(card.FID)?.weaponType == type
            ? card
            : null;

    static void AssignSlot(MetaCard equipCard, string type, MetaCard? weapon) =>
        Assign(
            equipCard,
            [
                .. EquipSlots.Select(slot =>
                    (slot == type ? weapon : AssignedCard(equipCard, slot))?.IID ?? MetaID.EmptySlot
                ),
            ],
            then: null
        );

    static void Assign(MetaCard equipCard, MetaID[] weapons, Action? then) =>
        ProfileManager.Instance.RequestAttachIIDs(
            equipCard.IID!,
            weapons,
            answer =>
            {
                Failed(answer, "RequesAttachIIDs");
                then?.Invoke();
            }
        );

    static bool Failed(RequestHandle request, string name)
    {
        var failed = request.AckResponse();
        if (failed)
            Log.Error($"{name} : {failed}");
        return failed;
    }

    static bool TestSpec(
        string weaponID,
        MissionWeaponSpec spec,
        List<WeaponStatID> fails,
        Func<string, WeaponStatID, float> statistic
    )
    {
        fails.Clear();
        if (WeaponDefinition(weaponID) is not { } weapon || !spec.CompareType(weapon.weaponType))
            return false;
        fails.AddRange(spec.Shortfalls(stat => statistic(weaponID, stat)));
        return fails.Count == 0;
    }
}
