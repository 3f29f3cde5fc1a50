using DisplayType = PerkManager.UpgradeStatItem.DisplayType;

/// <summary>A perk at one rank and level: a skill of the player that works through buffs.</summary>
public sealed class PerkCardDefinition : EquippableBaseCardDefinition
{
    public int perkPoints;
    public string statType = ""; // "Percentage", "Seconds", "Distance", or any other word for a whole number
    public bool decreaseStat; // whether boosts lower the first value

    /// <param name="baseDef">The base of the perk's family, also in the next three methods.</param>
    public static string GetName(PerkCardDefinition baseDef) => TextManager.Msg($"TX_Perk_{baseDef.friendlyID}_Name");

    public static string GetStatTypeDesc(PerkCardDefinition baseDef) =>
        TextManager.Msg($"TX_PerkStat_{(baseDef.statType.Length > 0 ? baseDef.statType : "Percentage")}");

    public static DisplayType GetStatType(PerkCardDefinition baseDef) =>
        baseDef.statType switch
        {
            "" or "Percentage" => DisplayType.Percent_1DP_Trim,
            "Distance" => DisplayType.Distance,
            "Seconds" => DisplayType.Seconds,
            _ => DisplayType.Integer,
        };

    /// <summary>What the perk does, with its values in a slot.</summary>
    /// <param name="slotNumber">The slot whose boost counts; negative for none.</param>
    public static string GetDescription(PerkCardDefinition def, PerkCardDefinition baseDef, int slotNumber)
    {
        var text = TextManager.Msg($"TX_Perk_{baseDef.friendlyID}_Desc");
        var boost = slotNumber < 0 ? 0 : PerkManager.Instance.GetPerkBoost(slotNumber, out _);
        var values = GetBuffValues(def, boost);
        for (var i = 0; i < values.Length; i++)
        {
            var value =
                i == 0
                    ? FormatValue(values[i], GetStatType(baseDef))
                    : MenuMode_Helpers.FormatFPNumber1DP(values[i], true);
            text = text.Replace($"<VALUE{i}>", value);
        }
        return text;
    }

    public static string FormatValue(float value, DisplayType displayType)
    {
        return displayType switch
        {
            DisplayType.Integer => MenuMode_Helpers.FormatNumber(Whole()),
            DisplayType.Percent_0DP => MenuMode_Helpers.FormatNumberAsPercentage(Whole()),
            DisplayType.Percent_1DP_Trim => MenuMode_Helpers.FormatAsPercentage(OneDecimal()),
            DisplayType.Seconds => MenuMode_Helpers.FormatAsSeconds(OneDecimal()),
            DisplayType.Distance => MenuMode_Helpers.FormatAsDistance(OneDecimal()),
            _ => "",
        };

        long Whole() => (long)MathF.Floor(value);
        string OneDecimal() => MenuMode_Helpers.FormatFPNumber1DP(value, trimTrailingZeros: true);
    }

    /// <summary>The values of the perk's buffs. A level without values uses those of the level before.</summary>
    /// <param name="boost">The percentage by which the first value is raised or lowered.</param>
    public static float[] GetBuffValues(PerkCardDefinition def, float boost) =>
        GetBuffValues(def, boost, def.decreaseStat);

    internal static float[] GetBuffValues(PerkCardDefinition def, float boost, bool decreaseStat)
    {
        var source = def.buffValues.Length > 0 ? def : LevelBefore(def);
        if (source == null)
            return [];
        float[] values = [.. source.buffValues];
        values[0] += values[0] * boost / 100 * (decreaseStat ? -1 : 1);
        return values;
    }

    static PerkCardDefinition? LevelBefore(PerkCardDefinition def) =>
        CardDefinitionManager
            .Instance.CardDefinitions<PerkCardDefinition>()
            ?.FirstOrDefault(other => other.levelUpID == def.friendlyID && other.buffValues.Length > 0);
}
