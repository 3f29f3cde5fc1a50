/// <summary>Converts the player's experience to levels.</summary>
public static class HeroManager
{
    /// <summary>
    /// Totals without a hero card are counted from this level. GetXPProgressColour builds ids from
    /// the same prefix, so a level's id has to end in its number.
    /// </summary>
    public const string FirstLevel = LevelPrefix + "1";

    const string LevelPrefix = "heroHero_1_";
    /// <summary>
    /// The colon is part of the match, so a commodity whose name merely starts the same isn't taken
    /// for experience.
    /// </summary>
    const string Experience = $"{Commodities.Experience}:";

    static readonly Colour unknownColour = new(1, 0, 1);

    public static MetaCard? GetHeroCard() => ProfileManager.Instance.HeroCardCards().FirstOrDefault();

    /// <summary>
    /// The level already taken, by the card's own id, whereas GetHeroLevel also counts levels that
    /// the unspent experience would pay for.
    /// </summary>
    public static HeroCardDefinition? GetHeroCardDefinition() => Definition(GetHeroCard()?.FID);

    /// <summary>The experience needed to complete a level; null for the last one.</summary>
    public static long? ExperienceCost(HeroCardDefinition level)
    {
        // A level without a successor has no cost, whatever its levelUpCost holds.
        foreach (var cost in level.levelUpID.Length > 0 ? level.levelUpCost : [])
        {
            // The first experience entry decides. An amount that isn't a number gives null, so
            // Spend stops there as it does at the top.
            if (cost.StartsWith(Experience, StringComparison.Ordinal))
                return long.TryParse(cost.AsSpan(Experience.Length), out var amount) ? amount : null;
        }
        return null;
    }

    /// <summary>
    /// Spends xp from startingHeroFID upwards, so xp mustn't include what was paid to reach that
    /// level. If the start has no definition, the level and both amounts are 0 and the colour is
    /// unknownColour.
    /// </summary>
    public static void GetXPProgress(
        string? startingHeroFID,
        long xp,
        out int level,
        out long progressToNextLevel,
        out long requiredXPForNextLevel,
        out Colour colour
    )
    {
        var career = Spend(startingHeroFID, xp);
        (level, progressToNextLevel) = (career.Reached?.level ?? 0, career.Left);
        (requiredXPForNextLevel, colour) = (career.Required, career.Reached?.GetColour() ?? unknownColour);
    }

    /// <summary>
    /// Takes a lifetime total, such as GetHeroXP returns, because counting starts at the first
    /// level.
    /// </summary>
    public static void GetXPProgress(
        long totalXP,
        out int level,
        out long progressToNextLevel,
        out long requiredXPForNextLevel,
        out Colour colour
    ) => GetXPProgress(FirstLevel, totalXP, out level, out progressToNextLevel, out requiredXPForNextLevel, out colour);

    public static void GetXPProgress(
        long totalXP,
        out int level,
        out float normalisedProgressToNextLevel,
        out Colour colour
    )
    {
        GetXPProgress(totalXP, out level, out var progress, out var required, out colour);
        normalisedProgressToNextLevel = Share(progress, required);
    }

    public static int GetXPProgressAsLevel(long totalXP) => Spend(FirstLevel, totalXP).Reached?.level ?? 0;

    /// <summary>Includes levels that the player has earned but not yet taken.</summary>
    public static void GetHeroXPProgress(
        out int level,
        out long progressToNextLevel,
        out long requiredXPForNextLevel,
        out Colour colour
    ) =>
        GetXPProgress(
            GetHeroCard()?.FID,
            ProfileManager.Instance.CachedXP,
            out level,
            out progressToNextLevel,
            out requiredXPForNextLevel,
            out colour
        );

    public static void GetHeroXPProgress(out int level, out float normalisedProgressToNextLevel, out Colour colour)
    {
        GetHeroXPProgress(out level, out var progress, out var required, out colour);
        normalisedProgressToNextLevel = Share(progress, required);
    }

    public static int GetHeroLevel() => Spend(GetHeroCard()?.FID, ProfileManager.Instance.CachedXP).Reached?.level ?? 0;

    /// <summary>All the experience that the player has earned, including what he has spent.</summary>
    public static long GetHeroXP()
    {
        // The balance holds only the unspent part. With prices of 100 and 250, a hero of level 3
        // with 30 left has earned 380.
        var total = ProfileManager.Instance.CachedXP;
        if (GetHeroCard() is not { } hero)
            return total;
        var level = Definition(FirstLevel);
        // Stops before the price of the hero's own level, which hasn't been paid yet. A missing
        // definition or price ends the sum early.
        for (
            ;
            level != null && level.friendlyID != hero.FID && ExperienceCost(level) is { } cost;
            level = Definition(level.levelUpID)
        )
            total += cost;
        return total;
    }

    public static Colour GetXPProgressColour(int level) =>
        Definition($"{LevelPrefix}{level}")?.GetColour() ?? unknownColour;

    /// <summary>How many levels the player could take now. False if he has no hero card.</summary>
    /// <param name="workingXP">The experience that would be left.</param>
    public static bool GetLevelUpInfo(
        out MetaCard? heroCard,
        out int currentLevel,
        out long workingXP,
        out int levelsToUpgrade
    )
    {
        heroCard = GetHeroCard();
        // currentLevel comes from the card itself, while workingXP is what remains after
        // levelsToUpgrade more levels. The result depends on the card alone, so it is true with
        // level 0 if the card's definition is missing.
        var career = Spend(heroCard?.FID, ProfileManager.Instance.CachedXP);
        (currentLevel, workingXP, levelsToUpgrade) = (GetHeroCardDefinition()?.level ?? 0, career.Left, career.Levels);
        return heroCard != null;
    }

    static HeroCardDefinition? Definition(string? friendlyID) =>
        CardDefinitionManager.Instance.CardDefinition<HeroCardDefinition>(friendlyID);

    /// <summary>
    /// Nothing required counts as complete, which also avoids a division by zero. Spend reports 0
    /// if the start has no definition or no price.
    /// </summary>
    static float Share(long progress, long required) => required == 0 ? 1 : (float)progress / required;

    /// <summary>
    /// Buys levels in order while the experience lasts. With prices of 100 and 250, 120 experience
    /// buys one level and leaves 20 of the 250 required, a share of 0.08.
    /// </summary>
    static Career Spend(string? from, long xp)
    {
        if (Definition(from) is not { } level)
            return default;
        var (required, levels) = (0L, 0);
        while (ExperienceCost(level) is { } cost)
        {
            // Set before the checks, so it is the price of the next level after a break, and still
            // the last price paid when the loop ends at the top.
            required = cost;
            // The successor is looked up before paying, so a level without a definition uses up no
            // experience.
            if (xp < cost || Definition(level.levelUpID) is not { } next)
                break;
            (level, xp, levels) = (next, xp - cost, levels + 1);
        }
        return new Career(level, xp, required, levels);
    }

    /// <param name="Required">For the next level; at the top, the cost of the last one.</param>
    readonly record struct Career(HeroCardDefinition? Reached, long Left, long Required, int Levels);
}
