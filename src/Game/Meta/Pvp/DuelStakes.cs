/// <summary>What the energy that a player stakes makes of a duel's trophies. The lobby promises what the server pays.</summary>
public static class DuelStakes
{
    /// <param name="multipliers">For a stake of one, of two and so on.</param>
    public static int Trophies(int basis, float[] multipliers, int energy) =>
        (int)MathF.Round(basis * multipliers.ElementAtOrDefault(energy - 1));
}
