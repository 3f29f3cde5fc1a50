public partial class ProfileManager
{
    ExpressionContext? expressionContext;

    /// <summary>Changes with the cards, and each minute: conditions can use the time since first login.</summary>
    int ExpressionVersion => cardsVersion + (int)((GetServerTime() - profile.FirstLogin?.Time)?.TotalMinutes ?? 0);

    /// <summary>The prices that the player can't pay, each with the missing amount.</summary>
    /// <exception cref="ArgumentException">An entry isn't a commodity, a colon and a count.</exception>
    public List<string> CheckCriteria(IEnumerable<string>? criterias)
    {
        List<string> unmet = [];
        foreach (var criterion in criterias ?? [])
        {
            if (!CommodityText.TrySplit(criterion, out var commodity, out var count))
                throw new ArgumentException($"\"{criterion}\" is no commodity with a count", nameof(criterias));
            if (int.Parse(count) - Commodity(commodity) is > 0 and var lacking)
                unmet.Add($"{commodity}:{lacking}");
        }
        return unmet;
    }

    /// <summary>Interpolates between the points of two scales. Values outside the first scale stay the same.</summary>
    public static int AttributeRemapValue(int raw, int[] from, int[] to)
    {
        for (var i = 0; i + 1 < Math.Min(from.Length, to.Length); i++)
        {
            if (from[i] <= raw && raw < from[i + 1])
                return to[i] + (to[i + 1] - to[i]) * (raw - from[i]) / (from[i + 1] - from[i]);
        }
        return raw;
    }

    /// <summary>Evaluates an expression about what the player owns and has done; 0 if there is no text.</summary>
    public float EvaluateExpression(string? expression)
    {
        if (string.IsNullOrEmpty(expression))
            return 0;
        expressionContext ??= new ExpressionContext(name => ProfileParameters.Resolve(name, id => FindCard(id)));
        if (!expressionContext.CheckVersion(ExpressionVersion))
            BuildExpressionContextParameterMap(expressionContext);
        return ExpressionEvaluator.Evaluate(expression, expressionContext);
    }

    public bool EvaluateExpressionBool(string? expression) => EvaluateExpression(expression) == 1;

    /// <summary>Whether all conditions hold; true if there are none.</summary>
    public bool EvaluateExpressionBool(string[]? criterias) =>
        criterias is null or []
        || EvaluateExpressionBool(string.Join("&&", criterias.Select(ProfileParameters.Condition)));

    /// <param name="failed">Receives the conditions that don't hold.</param>
    public bool EvaluateExpressionBool(string[]? criterias, ref List<string>? failed)
    {
        if (criterias is null or [])
            return true;
        failed ??= [];
        failed.Clear();
        failed.AddRange(criterias.Where(criterion => !EvaluateExpressionBool(ProfileParameters.Condition(criterion))));
        return failed.Count == 0;
    }

    /// <summary>For developers: the values used by the last expressions.</summary>
    public List<string> DebugResolvedExpressionMap() =>
        [.. (expressionContext?.ExpressionParameters ?? []).Select(static value => $"{value.Key} : {value.Value}")];

    void BuildExpressionContextParameterMap(ExpressionContext context)
    {
        context.Clear();
        context.InvalidateVersion(ExpressionVersion);
        ProfileParameters.SetBasics(context, profile, GetServerTime());
        ProfileParameters.SetMissions(
            context,
            MissionStats,
            static key => MissionManager.Instance.MissionHashToRegionID(key)
        );
        ProfileParameters.SetCards(context, cards, CardDefinitionManager.Instance.CardDefinition);
        if (HeroManager.GetLevelUpInfo(out _, out var level, out _, out _))
            context.SetParameterValue("heroLevel", level);
        var mayDuel = MetaConstsManager.metaConsts is { pvpEnabled: true } && PVPManager.Instance.TestEntrySpecs(out _);
        context.SetParameterValue("pvpWeaponReq", mayDuel ? 1 : 0);
        ProfileParameters.SetGear(context, PerkManager.Instance.GetMissionPerks("rifle", GearCardType));
    }
}
