namespace Vaskel.GameServer;

/// <summary>
/// A score and the second in which it was reached as one number, so that the earlier of two equal scores comes first.
/// </summary>
readonly record struct Place(long Code)
{
    const int TimeBits = 31;

    static readonly DateTime start = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public long Score => Code >> TimeBits;

    public static Place Of(long score, DateTime time) =>
        new(
            (Math.Min(score, uint.MaxValue) << TimeBits)
                | (uint)Math.Clamp(int.MaxValue - Seconds(time), 0, int.MaxValue)
        );

    static long Seconds(DateTime time) => (time - start).Ticks / TimeSpan.TicksPerSecond;
}

// Each board has its seasons, and each season the scores of its owners: players or cartels. Blocks beside the scores
// hold how many scores lie in each range of places, so that a rank is found without counting everybody above.
partial class Store
{
    const int LargestBlock = 1000;

    /// <summary>Null if nobody has scored in the season.</summary>
    /// <param name="start">In seconds since 1970; games may be a second off.</param>
    public long? FindSeason(string board, long start) =>
        sql.First(
            static row => (long?)row.GetInt64(0),
            "SELECT number FROM seasons WHERE board = $1 AND start BETWEEN $2 - 1 AND $2 + 1",
            board,
            start
        );

    public long SeasonFrom(string board, long start)
    {
        if (FindSeason(board, start) is { } known)
            return known;
        var season = sql.First(
            static row => row.GetInt64(0),
            "INSERT INTO seasons (board, start) VALUES ($1, $2) RETURNING number",
            board,
            start
        );
        sql.Run("INSERT INTO score_blocks VALUES ($1, 0, 0)", season);
        return season;
    }

    /// <summary>The seasons that began earlier and have not been ended.</summary>
    public List<long> SeasonsBefore(string board, long start) =>
        sql.All(
            static row => row.GetInt64(0),
            "SELECT number FROM seasons WHERE board = $1 AND start < $2 AND is_over = 0",
            board,
            start
        );

    public bool HasSeasons(string board) =>
        sql.First(static _ => true, "SELECT 1 FROM seasons WHERE board = $1", board);

    /// <summary>The boards as the tables had them at the last check.</summary>
    public List<KeptBoard> KeptBoards
    {
        get => Setting("boards") is { } known ? Wire.ReadOwn<List<KeptBoard>>(known) : [];
        set => Set("boards", Wire.Write(value));
    }

    public void EndSeason(long season) => sql.Run("UPDATE seasons SET is_over = 1 WHERE number = $1", season);

    /// <summary>Forgets the seasons that began earlier.</summary>
    public void RemoveSeasons(string board, long before) =>
        sql.Run("DELETE FROM seasons WHERE board = $1 AND start < $2", board, before);

    public void RemoveSeasonsOfArenas(long before) =>
        sql.Run("DELETE FROM seasons WHERE board GLOB 'Arena_*' AND start < $1", before);

    public Place? PlaceOf(long season, string owner) =>
        sql.First(
            static row => (Place?)new Place(row.GetInt64(0)),
            "SELECT place FROM scores WHERE season = $1 AND owner = $2",
            season,
            owner
        );

    /// <summary>An owner without a score has no place.</summary>
    public void SetScore(long season, string owner, long score, DateTime now)
    {
        var before = PlaceOf(season, owner);
        if ((before?.Score ?? 0) == Math.Max(0, score))
            return;
        if (before is { } old)
        {
            sql.Run("DELETE FROM scores WHERE season = $1 AND owner = $2", season, owner);
            CountInBlock(season, old, -1);
        }
        if (score <= 0)
            return;
        var place = Place.Of(score, now);
        sql.Run("INSERT INTO scores VALUES ($1, $2, $3)", season, owner, place.Code);
        if (CountInBlock(season, place, 1) is var (least, count) && count > LargestBlock)
            SplitBlock(season, least, count);
    }

    /// <summary>The best come first.</summary>
    public List<(string Owner, long Score)> BestOf(long season, int count) =>
        sql.All(
            static row => (row.GetString(0), new Place(row.GetInt64(1)).Score),
            "SELECT owner, place FROM scores WHERE season = $1 ORDER BY place DESC, owner DESC LIMIT $2",
            season,
            count
        );

    /// <summary>How many owners are better; -1 for an owner without a score.</summary>
    public int RankOf(long season, string owner) =>
        PlaceOf(season, owner) is { } place
            ? sql.First(
                static row => row.GetInt32(0),
                """
                SELECT (SELECT COALESCE(SUM(count), 0) FROM score_blocks WHERE season = $1 AND least > $2)
                    + (SELECT COUNT(*) FROM scores WHERE season = $1 AND (place, owner) > ($2, $3) AND place <
                        COALESCE((SELECT MIN(least) FROM score_blocks WHERE season = $1 AND least > $2), 9223372036854775807))
                """,
                season,
                place.Code,
                owner
            )
            : -1;

    /// <summary>What a player has added to his cartel's score.</summary>
    public long ShareOf(long season, string playerId) =>
        sql.First(
            static row => row.GetInt64(0),
            "SELECT value FROM score_shares WHERE season = $1 AND player = $2",
            season,
            playerId
        );

    /// <summary>The players of a cartel who have added to its score.</summary>
    public List<string> ContributorsTo(long season, string cartel) =>
        sql.All(
            static row => row.GetString(0),
            "SELECT player FROM score_shares JOIN cartel_members USING (player) WHERE season = $1 AND cartel = $2 AND value > 0",
            season,
            cartel
        );

    public void SetShare(long season, string playerId, long share) =>
        sql.Run("INSERT OR REPLACE INTO score_shares VALUES ($1, $2, $3)", season, playerId, share);

    public void AddToScore(long season, string owner, long change, DateTime now) =>
        SetScore(season, owner, (PlaceOf(season, owner)?.Score ?? 0) + change, now);

    /// <summary>Takes a player off all boards whose season isn't over, and from his cartel what he has added there.</summary>
    public void RemoveScores(string playerId)
    {
        if (CartelOf(playerId) is { } membership)
            MoveShares(playerId, membership.Cartel, -1);
        foreach (var season in sql.All(static row => row.GetInt64(0), "SELECT number FROM seasons WHERE is_over = 0"))
        {
            sql.Run("DELETE FROM score_shares WHERE season = $1 AND player = $2", season, playerId);
            SetScore(season, playerId, 0, WallClock.UtcNow);
        }
    }

    /// <summary>A cartel's score is the sum of its members' shares, so a player takes his share along.</summary>
    /// <param name="sign">1 for a player who joins the cartel, -1 for one who leaves.</param>
    void MoveShares(string playerId, string cartel, int sign)
    {
        var shares = sql.All(
            static row => (Season: row.GetInt64(0), Value: row.GetInt64(1)),
            "SELECT season, value FROM score_shares JOIN seasons ON season = number WHERE player = $1 AND is_over = 0",
            playerId
        );
        shares.ForEach(share => AddToScore(share.Season, cartel, share.Value * sign, WallClock.UtcNow));
    }

    (long Least, long Count) CountInBlock(long season, Place place, int change) =>
        sql.First(
            static row => (row.GetInt64(0), row.GetInt64(1)),
            """
            UPDATE score_blocks SET count = count + $3 WHERE season = $1
                AND least = (SELECT MAX(least) FROM score_blocks WHERE season = $1 AND least <= $2) RETURNING least, count
            """,
            season,
            place.Code,
            change
        );

    void SplitBlock(long season, long least, long count)
    {
        var middle = sql.First(
            static row => row.GetInt64(0),
            "SELECT place FROM scores WHERE season = $1 AND place >= $2 ORDER BY place LIMIT 1 OFFSET $3",
            season,
            least,
            count / 2
        );
        if (middle == least)
            return; // everybody in the block reached the same score in the same second
        var lower = sql.First(
            static row => row.GetInt64(0),
            "SELECT COUNT(*) FROM scores WHERE season = $1 AND place >= $2 AND place < $3",
            season,
            least,
            middle
        );
        sql.Run("UPDATE score_blocks SET count = $3 WHERE season = $1 AND least = $2", season, least, lower);
        sql.Run("INSERT INTO score_blocks VALUES ($1, $2, $3)", season, middle, count - lower);
    }
}
