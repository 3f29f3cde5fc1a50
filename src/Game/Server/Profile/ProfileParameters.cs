/// <summary>
/// The meaning of names in the conditions for missions, tutorials and posts. Game and server both fill them in from
/// their own copy of the profile, and so agree on what is available.
/// </summary>
public static class ProfileParameters
{
    const char AsksWhetherOwned = '`';

    /// <summary>For a name without a value: the card's value, or after a grave accent, whether there is one.</summary>
    public static long Resolve(string name, Func<string, MetaCard?> findCard) =>
        name.StartsWith(AsksWhetherOwned) ? (findCard(name[1..]) != null ? 1 : 0) : findCard(name)?.Value ?? 0;

    /// <summary>Converts one condition of a list: a commodity and a count mean "at least".</summary>
    public static string Condition(string criterion) =>
        CommodityText.TrySplit(criterion, out var name, out var least) ? $"({name}>={least})" : $"({criterion})";

    public static void SetBasics(ExpressionContext context, Profile profile, DateTime now)
    {
        if (now - profile.FirstLogin?.Time is { } age)
        {
            context.SetParameterValue("daysSinceFirstLogin", (long)age.TotalDays);
            context.SetParameterValue("hoursSinceFirstLogin", (long)age.TotalHours);
            context.SetParameterValue("minsSinceFirstLogin", (long)age.TotalMinutes);
        }
        foreach (var name in (string[])["TRUE", "true", "Android"])
            context.SetParameterValue(name, 1);
        foreach (var name in (string[])["FALSE", "false"])
            context.SetParameterValue(name, 0);
    }

    public static void SetCards(
        ExpressionContext context,
        IEnumerable<MetaCard> cards,
        Func<string?, CardDefinition?> definitionOf
    )
    {
        foreach (var card in cards)
        {
            long? value = definitionOf(card.FID) switch
            {
                CommodityCardDefinition => card.Value,
                WeaponCardDefinition => 1,
                WeaponPartCardDefinition part => card.Value + part.level,
                _ => null,
            };
            if (value != null)
                context.SetParameterValue(card.FID!, value.Value);
        }
    }

    /// <param name="regionOf">Returns the region for a mission's key.</param>
    public static void SetMissions(
        ExpressionContext context,
        IEnumerable<MetaMissionStat> stats,
        Func<string, string?> regionOf
    )
    {
        foreach (var stat in stats)
        {
            var done = 0;
            foreach (var (key, stage) in stat.StageData ?? [])
            {
                context.SetParameterValue($"mission{stat.Hash}_{key}", stage.o);
                done += stage.o != 0 ? 1 : 0;
            }
            if (done == 0)
                continue;
            context.SetParameterValue($"mission{stat.Hash}_Total", done);
            if (regionOf(stat.Hash!) is { Length: > 0 } region)
                context.SetParameterValue($"{region}_Total", context.GetParameterValue($"{region}_Total") + done);
        }
    }

    /// <summary>Each worn piece counts as a member of its family.</summary>
    public static void SetGear(ExpressionContext context, IEnumerable<MetaCard> worn)
    {
        foreach (var card in worn)
        {
            if (card.FID?.Split('_') is [var family, _, ..])
                context.SetParameterValue(family, 1);
        }
    }
}
