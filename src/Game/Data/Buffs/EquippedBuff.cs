using System.Globalization;
using System.Runtime.InteropServices;

/// <summary>A buff in force, with the values that a perk, gear, weapon or pickup gives it.</summary>
public sealed class EquippedBuff
{
    public const float NoTimeLimit = -1;

    public readonly BuffDefinition def;
    public readonly float[] variables;
    public readonly string[] conditionsSub; // those of the definition, with the values in their places
    public readonly string[] effectsSub;
    public readonly SourceType sourceType;
    public float remainingTime = NoTimeLimit; // seconds

    readonly List<StatChange> changes = [];

    [Flags]
    public enum SourceType
    {
        none = 0,
        perk = 1,
        perkStar = 2,
        gear = 4,
        weapon = 8,
        arenaPickup = 16,
        test = 512,
        all = 65535,
    }

    /// <summary>How conditions that leave something to chance turn out.</summary>
    public enum RandomType
    {
        random = 0,
        forceTrue = 1,
        forceFalse = 2,
    }

    /// <param name="values">None for those of the definition.</param>
    /// <param name="extraCondition">Has to hold as well; none for nothing more.</param>
    public EquippedBuff(BuffDefinition def, float[]? values, string? extraCondition, SourceType type)
    {
        this.def = def;
        variables = values ?? def.defaultValues;
        sourceType = type;
        var entries = Math.Max(def.conditions.Length, def.effects.Length);
        conditionsSub = new string[entries];
        effectsSub = new string[entries];
        for (var i = 0; i < entries; i++)
        {
            conditionsSub[i] = WithValues(Join(def.conditions.ElementAtOrDefault(i), extraCondition));
            effectsSub[i] = WithValues(def.effects.ElementAtOrDefault(i) ?? "");
            if (i < def.modifyStats.Length)
                AddChange(def.modifyStats[i], conditionsSub[i], effectsSub[i]);
        }
    }

    /// <summary>What the buff does, in the order in which it does it.</summary>
    internal ReadOnlySpan<StatChange> Changes => CollectionsMarshal.AsSpan(changes);

    /// <summary>The value after the buff, whether its conditions hold or not.</summary>
    public float ChangeAnyway(float value, int statistic)
    {
        foreach (var change in changes)
        {
            if (change.Statistic == statistic)
                value = change.Apply(value);
        }
        return value;
    }

    public override string ToString()
    {
        string[] parts = [def.friendlyID, $"{sourceType}", .. conditionsSub, .. effectsSub, .. variables.Select(Text)];
        return string.Concat(parts.Select(static part => $"{part} : "));
    }

    void AddChange(string statistic, string condition, string effect)
    {
        if (effect.Length == 0)
            return;
        if (StatChange.TryReadEffect(effect, out var how, out var number))
            changes.Add(new StatChange(GlobalStringCache.GetHashCode(statistic), condition, how, number));
        else
            Log.Error(
                $"[BUFFS] \"{def.friendlyID}\" has the effect \"{effect}\", which is no number; {statistic} stays as it is"
            );
    }

    /// <summary>Puts each value into its place: the first one where "[0]" stands, or "+[0]" if it is negative.</summary>
    string WithValues(string text)
    {
        for (var i = 0; i < variables.Length; i++)
        {
            var value = Text(variables[i]);
            if (variables[i] < 0)
                text = text.Replace($"+[{i}]", value);
            text = text.Replace($"[{i}]", value);
        }
        return text;
    }

    static string Join(string? condition, string? extra) =>
        string.IsNullOrEmpty(condition) ? extra ?? ""
        : string.IsNullOrEmpty(extra) ? condition
        : $"{condition}&&{extra}";

    static string Text(float value) => value.ToString(CultureInfo.InvariantCulture);
}
