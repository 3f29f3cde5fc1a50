using System.Text.Json;
using static EquippedBuff;

/// <summary>Knows the active buffs, and applies them to numbers whenever the game is about to use one.</summary>
public sealed partial class BuffManager : MonoSingletonAuto<BuffManager>
{
    readonly List<EquippedBuff> equippedBuffs = [];
    Dictionary<string, BuffDefinition> buffDefs = [];
    string registeredMissionType = "";

    /// <summary>The number of files that the buffs come in.</summary>
    public int EnumerateData() => 1;

    public void LoadData() => ServerDataManager.Instance.RequestDataFile(DataFiles.Buffs, ReadTable);

    public BuffDefinition? GetBuff(string buffid) => buffDefs.GetValueOrDefault(buffid);

    /// <summary>How many values a buff needs.</summary>
    public int GetNumValues(string buffid) => GetBuff(buffid)?.defaultValues.Length ?? 0;

    /// <summary>The active buffs, in the order in which they are applied.</summary>
    public IReadOnlyList<EquippedBuff> GetBuffList() => equippedBuffs;

    /// <summary>Activates a buff. Does nothing if the table doesn't have it.</summary>
    /// <param name="buffValues">Null for the table's values.</param>
    /// <param name="extraCondition">A condition that has to hold in addition to the buff's own; null for none.</param>
    /// <param name="timeLimit">In seconds; no limit if 0 or less.</param>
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

    /// <summary>Creates a buff without activating it, to see what it would do.</summary>
    public EquippedBuff? CreateEquippedBuff(
        string buffid,
        float[]? buffValues,
        string? extraCondition,
        SourceType sourceType
    ) => GetBuff(buffid) is { } def ? new EquippedBuff(def, buffValues, extraCondition, sourceType) : null;

    public void ClearEquippedBuffs() => equippedBuffs.Clear();

    /// <summary>The value after all active buffs from these sources, applied in order of activation.</summary>
    /// <param name="StatNameHash">One of this class's hashes.</param>
    /// <param name="hitInfo">The hit that the value is for, if any.</param>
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

    /// <summary>The value after these buffs only, to see what they would do.</summary>
    public float ModifyStat(
        float value,
        int statistic,
        IEnumerable<EquippedBuff> buffs,
        HitInfo? hitInfo = null,
        RandomType randType = RandomType.random
    ) => buffs.Aggregate(value, (changed, buff) => ModifyStatBuff(buff, changed, statistic, hitInfo, randType));

    /// <summary>The value after one buff. Never below 0, even if the buff changes nothing.</summary>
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
