using System.Globalization;
using System.Runtime.InteropServices;

/// <summary>An active buff, with the values from its perk, gear, weapon or pickup.</summary>
public sealed class EquippedBuff
{
    public const float NoTimeLimit = -1;

    public readonly BuffDefinition def;
    public readonly float[] variables;
    public readonly string[] conditionsSub; // the definition's conditions, with the values filled in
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

    /// <summary>How random conditions turn out.</summary>
    public enum RandomType
    {
        random = 0,
        forceTrue = 1,
        forceFalse = 2,
    }

    /// <param name="values">Null for the definition's values.</param>
    /// <param name="extraCondition">A condition that has to hold as well; null for none.</param>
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

    /// <summary>The buff's effects, in the order in which they apply.</summary>
    internal ReadOnlySpan<StatChange> Changes => CollectionsMarshal.AsSpan(changes);

    /// <summary>The value after the buff, ignoring its conditions.</summary>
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

    /// <summary>Fills in the values: the first one replaces "[0]", or "+[0]" if it is negative.</summary>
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
