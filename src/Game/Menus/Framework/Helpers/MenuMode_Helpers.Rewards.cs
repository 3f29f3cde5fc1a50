// The rewards of the last request, and the effect that carries a commodity to its counter.
public static partial class MenuMode_Helpers
{
    /// <summary>
    /// A fixed time, not measured from the effect, so the two have to be kept in step by hand.
    /// </summary>
    const float CollectSeconds = 1;

    /// <summary>The rewards by chest; null if there were none.</summary>
    public static Dictionary<string, string[]>? GetVeryRawRewardsTable(bool flattenToSingleChest)
    {
        // Null when the last request brought no rewards. Unflattened, this table is handed on with
        // no copy made here.
        var table = ProfileManager.Instance.VeryRawRewards?.FriendlyIDs2;
        if (!flattenToSingleChest)
            return table;
        // The single chest gets the key "1". If no usable id is left, the result is null and not
        // an empty chest.
        return GetVeryRawRewardsList(table) is { } all ? new() { ["1"] = AddUp(all) } : null;
    }

    /// <summary>Hands over the rewards of the last request to be shown, and reports them as received.</summary>
    public static Dictionary<string, string[]>? ReceiveRewards(
        bool flattenToSingleChest,
        string? context,
        bool adBoosted = false
    )
    {
        // The same table is reported and returned, so the log matches what is shown, with
        // commodities already added up if flattened.
        var table = GetVeryRawRewardsTable(flattenToSingleChest);
        // Runs on each call, even without rewards, and nothing here clears them, so a second call
        // would report them again.
        AnalyticsDataManager.Instance.LogReceiveItem(
            AnalyticsDataManager.BuildRewardTable(GetVeryRawRewardsList(table)),
            adBoosted,
            context
        );
        return table;
    }

    /// <summary>
    /// Joins all chests into one list, skipping null chests and empty ids.
    /// </summary>
    public static string[]? GetVeryRawRewardsList(Dictionary<string, string[]>? table)
    {
        var rewards = table
            ?.Values.SelectMany(static chest => chest ?? [])
            .Where(static id => !string.IsNullOrEmpty(id));
        // An empty list becomes null, so callers need only one test for "no rewards".
        return rewards?.ToArray() is [_, ..] all ? all : null;
    }

    public static bool ShouldShowCard(MetaCard? card, string[]? additionalFilterIn) =>
        ShouldShowCard(card?.FID, additionalFilterIn);

    /// <summary>Whether lists of rewards show this one. The filters hold beginnings of ids.</summary>
    public static bool ShouldShowCard(string? friendlyID, string[]? additionalFilterIn)
    {
        if (string.IsNullOrEmpty(friendlyID))
            return false;
        // The definition is looked up by the trimmed id, while the filters below compare the id as
        // it was given.
        var definition = CardDefinitionManager.Instance.CardDefinition(ProfileManager.TrimFriendly(friendlyID));
        var consts = MetaConstsManager.metaConsts;
        // The type must fit whatever the filters say. Then ForceOut beats everything, and ForceIn
        // or the caller's own filter overrides the general one, which hides what it matches.
        return definition?.cardType is "commodity" or "perk" or "gear"
            && !In(consts.filterRewardCards_ForceOut)
            && (In(consts.filterRewardCards_ForceIn) || In(additionalFilterIn) || !In(consts.filterRewardCards));

        // A missing filter matches nothing, but an empty entry in one would match every id.
        bool In(IEnumerable<string>? filter) =>
            filter?.Any(prefix => friendlyID.StartsWith(prefix, StringComparison.Ordinal)) == true;
    }

    /// <summary>Seconds that a counter waits for the effect to reach it.</summary>
    public static float GetEffectCollectUpdateDelay(string commodity) =>
        FliesToTopStrip(commodity) ? CollectSeconds : 0;

    /// <summary>Lets a commodity fly to its counter in the top strip.</summary>
    /// <param name="effectToPlay">Without one, the commodity's own.</param>
    public static void PlayEffectCollect(
        long amount,
        string commodity,
        SceneObject? goEffectOrigin,
        bool simpleAttractor,
        SceneObject? effectToPlay,
        int effectLayer
    )
    {
        // For any other commodity, or while the strip or its counter is missing, neither effect
        // nor sound is played.
        if (
            FliesToTopStrip(commodity)
            && MenuOverlay_TopStrip.GetInstance()?.GetAttractorElement(commodity) is { } counter
        )
        {
            // The counter is both parent and target here; the other overload lets them differ.
            var owner = counter.SceneObject;
            PlayEffectCollect(
                amount,
                commodity,
                owner,
                counter,
                goEffectOrigin,
                simpleAttractor,
                effectToPlay,
                effectLayer
            );
        }
    }

    public static void PlayEffectCollect(
        long amount,
        string commodity,
        SceneObject? goEffectOwner,
        UIElement? attractorElement,
        SceneObject? goEffectOrigin,
        bool simpleAttractor,
        SceneObject? effectToPlay,
        int effectLayer
    )
    {
        if (amount <= 0 || attractorElement == null)
            return;
        // The search runs only when the caller brings no effect, so an effect passed in plays
        // without a sound from here. With no match the effect stays null, and PlayEffect does
        // nothing.
        if (effectToPlay == null && MenuController.uiCommodityEffects?.FirstOrDefault(Fits) is { } effect)
        {
            if (effect.soundFX != "")
                Audio.Post(effect.soundFX);
            effectToPlay = UIManager.Definition == UIDefinition.HD ? effect.effectHD : effect.effectSD;
        }
        PlayEffect(
            effectToPlay,
            goEffectOwner,
            attractorElement.SceneObject,
            goEffectOrigin,
            simpleAttractor,
            effectLayer
        );

        bool Fits(UICommodityEffectInfo effect) => effect.commodity == commodity;
    }

    public static void PlayEffect(
        SceneObject? goPrefab,
        SceneObject? goEffectOwner,
        SceneObject? goAttractorTarget,
        SceneObject? goEffectOrigin,
        bool simpleAttractor,
        int effectLayer
    )
    {
        // Prefab, owner and origin are required; the target isn't, and without it the effect plays
        // but its attractors aren't aimed.
        if (goPrefab == null || goEffectOwner == null || goEffectOrigin == null)
            return;
        if (ObjectPoolManager.Instance.Instantiate(goPrefab) is not { } effect)
            return;
        Helper.SetParentLocal(effect, goEffectOwner.Transform);
        // Set after the parent, and in world space, so the effect starts at the origin although it
        // hangs below the owner.
        effect.Transform.Position = goEffectOrigin.Transform.Position;
        effect.Transform.LocalRotation = Quaternion.Identity;
        effect.Transform.LocalScale = Vector3.One;
        Helper.SetLayer(effect, effectLayer, recursive: true);
        if (goAttractorTarget == null)
            return;
        // Inactive children are included, so that attractors switched on later have their target
        // too.
        foreach (var attractor in effect.GetAllBelow<ParticlePositionAttractor>(includeInactive: true))
            (attractor.targetGO, attractor.simple) = (goAttractorTarget, simpleAttractor);
    }

    /// <summary>One reward for each commodity: equal ones from several chests would show as one of them.</summary>
    static string[] AddUp(string[] rewards)
    {
        // Two chests with 100 and 50 of one commodity give a single entry of 150, at the place of
        // the first. Rewards that aren't commodities share the null key and pass through
        // unchanged, together where the first of them stood.
        return [.. rewards.GroupBy(Commodity).SelectMany(Sum)];

        static string? Commodity(string reward) =>
            new FriendlyIDData(reward).GetCommodityValue(out var type, out _) ? type : null;

        static IEnumerable<string> Sum(IGrouping<string?, string> alike) =>
            alike.Key == null ? alike : [$"{alike.Key}:{alike.Sum(Amount)}"];

        static long Amount(string reward) => new FriendlyIDData(reward).GetCommodityValue(out _, out var n) ? n : 0;
    }

    /// <summary>
    /// Asked by both the delay and the effect, so that a counter waits only for commodities that
    /// can fly to it.
    /// </summary>
    static bool FliesToTopStrip(string commodity) =>
        commodity is Commodities.Cash or Commodities.Gold or Commodities.Experience;
}
