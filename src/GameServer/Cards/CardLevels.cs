using System.Globalization;

namespace Vaskel.GameServer;

/// <summary>
/// Finds the row for a card that has reached a level. Saves name a row of the card table, and rows are named after
/// their level, like "wpartScope_10" and "gearVest_2_1". But players have paid for the level, so that is what counts
/// when a table gets other rows.
/// </summary>
sealed class CardLevels
{
    readonly Tables tables;
    readonly Dictionary<string, CardDefinition> ladders = []; // by family, the lowest row that rises level by level

    public CardLevels(Tables tables)
    {
        this.tables = tables;
        foreach (var row in tables.Cards.Where(static row => LevelOf(row) != null))
        {
            if (
                Split(row.friendlyID) is var (family, _)
                && !(LevelOf(ladders.GetValueOrDefault(family)) <= LevelOf(row))
            )
                ladders[family] = row;
        }
    }

    /// <param name="reached">The level or rank that the card has reached, if that is above its row's.</param>
    /// <returns>Null for a card without levels, and for one whose whole family is gone.</returns>
    public CardPlace? PlaceOf(MetaCard card, long reached)
    {
        if (Split(card.FID!) is not var (name, level))
            return null;
        if (ladders.TryGetValue(name, out var lowest))
            return OnLadder(
                name,
                lowest,
                card,
                Math.Max(reached, (LevelOf(tables.Card(card.FID)) ?? level) + card.Value)
            );
        return Split(name) is var (family, rank) && tables.Card($"{family}_1_1") is EquippableBaseCardDefinition first
            ? InRanks(family, first, card, rank, level, reached)
            : null;
    }

    /// <summary>Takes the last row not above the level. Between rows, the card's value counts the levels.</summary>
    CardPlace OnLadder(string family, CardDefinition lowest, MetaCard card, long level)
    {
        var row = tables.Chain(lowest).TakeWhile(row => LevelOf(row) <= level).LastOrDefault(lowest);
        var canRise = tables.Card(row.levelUpID) != null;
        if (!canRise && card.LevelUpTime != null)
            level++; // the player has paid for it
        var value = canRise && row is not HeroCardDefinition ? Math.Max(0, level - LevelOf(row)!.Value) : 0;
        return new(family, row.friendlyID, value, level, level > LevelOf(row) + value);
    }

    /// <summary>Takes its rank, or the highest below that the tables have. The card's value counts copies.</summary>
    CardPlace InRanks(
        string family,
        EquippableBaseCardDefinition first,
        MetaCard card,
        int rank,
        int level,
        long reached
    )
    {
        var row = tables.Card(card.FID) as EquippableBaseCardDefinition;
        (rank, level) = row == null ? (rank, level) : (row.rank, row.level);
        reached = Math.Max(reached, rank);
        if (row != null && rank == reached)
            return new(family, row.friendlyID, card.Value, reached, IsBeyondTables: false);
        var ranks = tables.Chain(first).GroupBy(static row => row.rank).ToList();
        var present = ranks.FindLast(rows => rows.Key <= reached) ?? ranks[0];
        var copies =
            present.Key < rank ? present.Last().level - present.First().level // at the top of the lower rank
            : present.Key == rank ? level - present.First().level
            : level - (ranks.Find(rows => rows.Key == rank)?.Last().level ?? level); // as a promotion takes them
        return new(
            family,
            present.First().friendlyID,
            Math.Max(0, card.Value + copies),
            reached,
            IsBeyondTables: reached > present.Key
        );
    }

    static long? LevelOf(CardDefinition? row) =>
        row switch
        {
            WeaponPartCardDefinition part => part.level,
            BoostCardDefinition boost => boost.level,
            HeroCardDefinition hero => hero.level,
            _ => null,
        };

    static (string Name, int Number)? Split(string name) =>
        name.LastIndexOf('_') is > 0 and var end
        && int.TryParse(name.AsSpan(end + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? (name[..end], number)
            : null;
}

/// <summary>Where a card belongs.</summary>
/// <param name="Family">The same for all rows that the card can be on.</param>
/// <param name="Reached">The level, or the rank of perks and gear, that the player has paid for.</param>
/// <param name="IsBeyondTables">The tables have no row for that level or rank at present.</param>
readonly record struct CardPlace(string Family, string Row, long Value, long Reached, bool IsBeyondTables);
