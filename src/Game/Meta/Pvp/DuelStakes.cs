/// <summary>How the staked energy changes a duel's trophies. The lobby and the server share it.</summary>
public static class DuelStakes
{
    /// <param name="multipliers">For a stake of one, of two and so on.</param>
    public static int Trophies(int basis, float[] multipliers, int energy) =>
        (int)MathF.Round(basis * multipliers.ElementAtOrDefault(energy - 1));
}
