namespace Vaskel.GameServer;

/// <summary>How many duels or arenas a player has won in a row.</summary>
static class Streaks
{
    /// <param name="streak">The commodity that counts it; the same below.</param>
    public static void Prolong(Player player, string streak) => player.Add(streak, 1);

    public static void End(Player player, string streak) => player.Add(streak, -player.Amount(streak));
}
