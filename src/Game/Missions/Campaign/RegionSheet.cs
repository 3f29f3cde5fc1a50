/// <summary>
/// The missions of one region. It needs no running game, so the server also uses it to read regions.
/// <para>
/// A row takes what it leaves out from the row before it: its mission set, scene, costs, sounds (event by event),
/// ambience, pictures, the extra pay for head shots and multi-kills, and, while the weapon type stays the same, the
/// weapon requirements. Everything else applies to one row only.
/// </para>
/// </summary>
public sealed class RegionSheet
{
    readonly OrderedDictionary<string, OrderedDictionary<string, MetaMissionData>> sets = [];

    /// <param name="rows">As the file has them; they are completed in place.</param>
    /// <param name="campaign">Tells the types of the missions.</param>
    /// <param name="costsColumns">Of "costs" and "costsb", those that are played.</param>
    /// <exception cref="InvalidDataException">The rows contradict each other.</exception>
    public RegionSheet(List<MetaMissionData> rows, MetaCampaignData? campaign, params string[] costsColumns)
    {
        Rows = rows;
        var previous = new MetaMissionData
        {
            UID = "",
            missionScene = "",
            fabricEnvSwitch = "Default",
        };
        foreach (var row in rows)
        {
            FillIn(row, previous);
            if (row.costs == null)
                (row.costs, row.costsb) = (previous.costs, previous.costsb);
            else if (Array.Exists(costsColumns, column => row.GetCosts(column) == null))
                throw new InvalidDataException($"Mission {row.UID} {row.missionID} has costs but no costsb");
            row.ResolvedAudioEventMap = MergeAudioEventMap(previous.ResolvedAudioEventMap, row.missionAudioEventMap);
            row.MissionType = campaign?.MissionTypeOf(row.UID) ?? MissionManager.unknownMissionType;
            Index(row);
            previous = row;
        }
    }

    /// <summary>Works out each mission's weapon requirements. A separate step, because it needs the cards.</summary>
    public void ResolveWeaponSpecs(Func<string?, CardDefinition?> definitionOf)
    {
        MetaMissionData? previous = null;
        foreach (var row in Rows)
        {
            ResolveWeaponSpecs(row, previous, definitionOf);
            previous = row;
        }
    }

    /// <summary>In the order of the file.</summary>
    public IReadOnlyList<MetaMissionData> Rows { get; }

    public List<string> MissionKeys() => [.. sets.Keys];

    public List<string>? StageKeys(string missionKey) => sets.GetValueOrDefault(missionKey)?.Keys.ToList();

    public MetaMissionData? Find(string missionKey, string stageKey) =>
        sets.GetValueOrDefault(missionKey)?.GetValueOrDefault(stageKey);

    static void FillIn(MetaMissionData row, MetaMissionData previous)
    {
        row.UID ??= previous.UID;
        row.missionScene ??= previous.missionScene;
        Inherit(ref row.headShotReward, previous.headShotReward);
        Inherit(ref row.multiKillReward, previous.multiKillReward);
        Inherit(ref row.missionAmbience, previous.missionAmbience);
        Inherit(ref row.cardIconPath, previous.cardIconPath);
        Inherit(ref row.cardIcon, previous.cardIcon);
        Inherit(ref row.fabricEnvSwitch, previous.fabricEnvSwitch);

        static void Inherit(ref string? own, string? earlier) => own = string.IsNullOrEmpty(own) ? earlier ?? "" : own;
    }

    static void ResolveWeaponSpecs(
        MetaMissionData row,
        MetaMissionData? previous,
        Func<string?, CardDefinition?> definitionOf
    )
    {
        Build(previous);
        if (
            previous is { MinimumWeaponSpec: { } minimum, RecommendedWeaponSpec: { } recommended }
            && !(
                minimum.CompareType(row.MinimumWeaponSpec!.WeaponType)
                && recommended.CompareType(row.RecommendedWeaponSpec!.WeaponType)
            )
        )
            Build(null);

        void Build(MetaMissionData? basis)
        {
            row.MinimumWeaponSpec = new(row.minWeaponSpecSL3, basis?.MinimumWeaponSpec, definitionOf);
            row.RecommendedWeaponSpec = new(row.recWeaponSpecSL3, basis?.RecommendedWeaponSpec, definitionOf);
        }
    }

    static IReadOnlyDictionary<string, string> MergeAudioEventMap(
        IReadOnlyDictionary<string, string> current,
        string[]? entries
    )
    {
        if (entries == null)
            return current;
        var merged = new Dictionary<string, string>(current);
        foreach (var entry in entries)
        {
            if (entry.Split(':') is not [var name, var sound, ..])
                throw new InvalidDataException($"\"{entry}\" in a mission's audio map names no sound");
            merged[name] = sound;
        }
        return merged;
    }

    void Index(MetaMissionData row)
    {
        if (!sets.TryGetValue(row.UID!, out var stages))
            sets[row.UID!] = stages = [];
        if (!stages.TryAdd(row.missionID, row))
            throw new InvalidDataException($"Mission {row.UID} has the stage {row.missionID} twice");
    }
}
