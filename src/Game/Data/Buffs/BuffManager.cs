using System.Text.Json;
using static EquippedBuff;

/// <summary>Knows the buffs that are in force, and changes numbers by them whenever somebody is about to use one.</summary>
public sealed partial class BuffManager : MonoSingletonAuto<BuffManager>
{
    readonly List<EquippedBuff> equippedBuffs = [];
    Dictionary<string, BuffDefinition> buffDefs = [];
    string registeredMissionType = "";

    /// <summary>The number of files that the buffs come in.</summary>
    public int EnumerateData() => 1;

    public void LoadData() => ServerDataManager.Instance.RequestDataFile(DataFiles.Buffs, ReadTable);

    public BuffDefinition? GetBuff(string buffid) => buffDefs.GetValueOrDefault(buffid);

    /// <summary>How many values a buff takes.</summary>
    public int GetNumValues(string buffid) => GetBuff(buffid)?.defaultValues.Length ?? 0;

    /// <summary>The buffs in force, in the order in which they act.</summary>
    public IReadOnlyList<EquippedBuff> GetBuffList() => equippedBuffs;

    /// <summary>Puts a buff into force; one that the table doesn't have does nothing.</summary>
    /// <param name="buffValues">None for those of the table.</param>
    /// <param name="extraCondition">Has to hold beside the buff's own; none for nothing more.</param>
    /// <param name="timeLimit">Seconds; none with 0 or less.</param>
    public void EquipBuff(
        string buffid,
        float[]? buffValues,
        string? extraCondition,
        SourceType sourceType,
        float timeLimit = NoTimeLimit
    )
    {
        if (CreateEquippedBuff(buffid, buffValues, extraCondition, sourceType) is not { } buff)
            return;
        if (timeLimit > 0)
            buff.remainingTime = timeLimit;
        EquipBuff(buff);
    }

    public void EquipBuff(EquippedBuff buff) => equippedBuffs.Add(buff);

    /// <summary>The same buff without putting it into force, to see what it would do.</summary>
    public EquippedBuff? CreateEquippedBuff(
        string buffid,
        float[]? buffValues,
        string? extraCondition,
        SourceType sourceType
    ) => GetBuff(buffid) is { } def ? new EquippedBuff(def, buffValues, extraCondition, sourceType) : null;

    public void ClearEquippedBuffs() => equippedBuffs.Clear();

    /// <summary>The value after every buff in force from these sources, which act in the order of their coming.</summary>
    /// <param name="StatNameHash">One of the hashes here.</param>
    /// <param name="hitInfo">The hit that the value is for, where it is for one.</param>
    public float ModifyStat(
        float value,
        int StatNameHash,
        SourceType buffTypes = SourceType.all,
        HitInfo? hitInfo = null,
        RandomType randType = RandomType.random
    )
    {
        foreach (var buff in equippedBuffs)
        {
            if ((buff.sourceType & buffTypes) != 0)
                value = ModifyStatBuff(buff, value, StatNameHash, hitInfo, randType);
        }
        return value;
    }

    /// <summary>The value after these buffs and no others, to see what they would do.</summary>
    public float ModifyStat(
        float value,
        int statistic,
        IEnumerable<EquippedBuff> buffs,
        HitInfo? hitInfo = null,
        RandomType randType = RandomType.random
    ) => buffs.Aggregate(value, (changed, buff) => ModifyStatBuff(buff, changed, statistic, hitInfo, randType));

    /// <summary>The value after one buff, which leaves nothing below 0, even where it has nothing to change.</summary>
    public float ModifyStatBuff(
        EquippedBuff buff,
        float value,
        int statistic,
        HitInfo? hitInfo = null,
        RandomType randType = RandomType.random
    )
    {
        foreach (ref readonly var change in buff.Changes)
        {
            if (change.Statistic == statistic && CheckStatCondition(change.Condition, hitInfo, randType))
                value = change.Apply(value);
        }
        return MathF.Max(0, value);
    }

    /// <param name="missType">The kind of mission that the player is about to choose: "story", "arena" or "pvp".</param>
    public void RegisterMissionType(string missType) => registeredMissionType = missType;

    public string RegisteredMissionType() => registeredMissionType;

    /// <summary>What the player brings into a match against another player.</summary>
    public PVPSessionBuffs GetPVPSessionBuffs() =>
        new(
            d: GetPVPDecoyTime(),
            m: GetPVPMissTagTime(),
            t: GetPVPThermalScramblerTime(),
            l: GetPVPLaserGlowDistance(),
            h: GetPVPHotCold()
        );

    public float GetPVPDecoyTime() => ModifyStat(0, PVPDecoyHash);

    public float GetPVPMissTagTime() => ModifyStat(0, PVPMissTagHash);

    public float GetPVPThermalScramblerTime() => ModifyStat(0, PVPThermalScramblerHash);

    public float GetPVPLaserGlowDistance() => ModifyStat(0, PVPLaserGlowHash);

    public float GetPVPHotCold() => ModifyStat(0, PVPHotColdHash);

    protected override void OnFrame()
    {
        var seconds = GameTimeManager.Instance.DeltaTime(GameTimeManager.globalTimeContextID);
        for (var i = equippedBuffs.Count - 1; i >= 0; i--)
        {
            var buff = equippedBuffs[i];
            if (buff.remainingTime < 0)
                continue;
            buff.remainingTime -= seconds;
            if (buff.remainingTime <= 0)
                equippedBuffs.RemoveAt(i);
        }
    }

    void ReadTable(string text)
    {
        buffDefs = [];
        try
        {
            foreach (var buff in DataTable.Read<BuffDefinition>(text))
                buffDefs.TryAdd(buff.friendlyID, buff);
        }
        catch (JsonException error)
        {
            Log.Error($"[BUFFS] The buff table cannot be read, so there are no buffs: {error.Message}");
        }
    }
}
