/// <summary>The text keys of the places in an arena, counted from 0.</summary>
public static class ArenaRanks
{
    static readonly string[] names =
    [
        "TX_ARENA_Rank_1st",
        "TX_ARENA_Rank_2nd",
        "TX_ARENA_Rank_3rd",
        "TX_ARENA_Rank_4th",
    ];

    static readonly string[] rewards =
    [
        "TX_ARENA_Rewards_1stPlace",
        "TX_ARENA_Rewards_2ndPlace",
        "TX_ARENA_Rewards_3rdPlace",
        "TX_ARENA_Rewards_4thPlace",
    ];

    public static int Count => names.Length;

    /// <summary>Null if there is no such place.</summary>
    public static string? Name(int rank) => names.ElementAtOrDefault(rank);

    /// <summary>The name of the place's row among the rewards.</summary>
    public static string? Reward(int rank) => rewards.ElementAtOrDefault(rank);
}
