/// <summary>The catalogue of weapons: answers every question that isn't about a weapon in somebody's hands.</summary>
public sealed partial class WeaponManager : MonoSingletonAuto<WeaponManager>, IGameFlow
{
    /// <summary>
    /// The order of the values counts: GetStatID takes the first that a part provides, ShownStat
    /// the last. A part with both damage and range is therefore Damage to the one and Range to the
    /// other. Damage, being zero, is also what both get for a part that provides nothing.
    /// </summary>
    public enum WeaponStatID
    {
        Damage,
        Accuracy,
        Range,
        Zoom,
        Recoil,
        Mag,
        Thermal,
        Torch,
        MissShots,
        None,
    }

    readonly Dictionary<(string Set, long Level), WeaponPrefabSet> prefabSets = [];
    readonly Dictionary<string, WeaponTypeSettings> weaponTypeSettingsMap = [];
    readonly CraftingEditor craftingEditor = new();

    public static CraftingEditor GetCraftingEditor() => Instance.craftingEditor;

    public static WeaponCardDefinition? WeaponDefinition(string? weaponID) =>
        CardDefinitionManager.Instance.CardDefinition<WeaponCardDefinition>(weaponID);

    public static WeaponPartCardDefinition? PartDefinition(string? partID) =>
        CardDefinitionManager.Instance.CardDefinition<WeaponPartCardDefinition>(partID);

    /// <summary>How many files <see cref="LoadData"/> asks for.</summary>
    public int EnumerateData() => 2;

    /// <summary>
    /// Each request here counts towards the number that EnumerateData returns, so the two must
    /// change together.
    /// </summary>
    public void LoadData()
    {
        DataTable.Request<WeaponPrefabSet>("VaskelPrefabSets.JSON", ReadPrefabSets);
        DataTable.Request<WeaponTypeSettings>(
            "VaskelWeaponTypeSettings.JSON",
            rows =>
            {
                // Emptied first, so that a repeated load keeps no rows that have left the table.
                // Of rows with the same id the last one wins.
                weaponTypeSettingsMap.Clear();
                rows.ForEach(row => weaponTypeSettingsMap[row.friendlyID] = row);
            }
        );
    }

    public WeaponTypeSettings? GetWeaponTypeSettings(string? settingsID) =>
        string.IsNullOrEmpty(settingsID) ? null : weaponTypeSettingsMap.GetValueOrDefault(settingsID);

    /// <summary>
    /// Matches the level exactly: a level without a record of its own gives null, not the looks of
    /// the level below.
    /// </summary>
    public WeaponPrefabSet? FindPrefabSet(string setID, long level) => prefabSets.GetValueOrDefault((setID, level));

    public override void OnCreate() => craftingEditor.Init();

    public UlvarYieldInstruction? OnBootStart(int bootCount) => InitEditor();

    public UlvarYieldInstruction? OnProfileReady(int bootCount) => InitEditor();

    // Only now are the packages bound and the parts' models known.
    public void OnBootComplete(int bootCount) => InitEditor();

    /// <summary>
    /// Runs at several stages of the boot, after OnCreate has already called Init once, so Init has
    /// to bear being repeated.
    /// </summary>
    UlvarYieldInstruction? InitEditor()
    {
        craftingEditor.Init();
        return null;
    }

    /// <summary>
    /// Depends on the order of the rows, since a record without an id joins the set above it: ("a",
    /// 1), ("", 2), ("b", 1) become the keys (a, 1), (a, 2) and (b, 1).
    /// </summary>
    void ReadPrefabSets(List<WeaponPrefabSet> rows)
    {
        prefabSets.Clear();
        var setID = "";
        foreach (var record in rows)
        {
            if (record.friendlyID.Length > 0)
                setID = record.friendlyID;
            // The first record for a set and level stays; later duplicates are dropped without an
            // error.
            prefabSets.TryAdd((setID, record.level), record);
        }
    }

    static MetaCard? OwnedCard(CardDefinition? definition) =>
        definition == null ? null : ProfileManager.Instance.FindCard(definition.friendlyID);
}
