namespace Vaskel.Tests;

/// <summary>How an attempt at a mission went.</summary>
/// <param name="Stars">One for each objective.</param>
/// <param name="LeastHealth">The share that the player had left when he was worst off.</param>
/// <param name="Score">In an arena.</param>
sealed record Outcome(bool Won, bool[] Stars, float Seconds, int Shots, int Misses, float LeastHealth, int Score)
{
    public override string ToString() =>
        $"{(Won ? "won" : "lost")} {string.Concat(Stars.Select(star => star ? '*' : '-'))} in {Seconds:0} s, "
        + $"{Shots} shots, {Misses} misses, least health {LeastHealth:P0}"
        + (Score > 0 ? $", {Score} points" : "");
}
