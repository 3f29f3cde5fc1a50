namespace Vaskel.Tests;

/// <summary>A network that loses some questions and answers, and lets others take their time.</summary>
sealed class BadLine(Random chance) : IDisposable
{
    const int LongestDelay = 90; // frames
    const int Never = int.MaxValue;

    public void Break() => WebRequest.Line = Pass;

    /// <summary>From now on everything arrives at once.</summary>
    public void Mend() => WebRequest.Line = static _ => default;

    public void Dispose() => WebRequest.Line = null;

    Passage Pass(string address) =>
        chance.Next(100) switch
        {
            < 2 => new(0, Loss.Question),
            < 4 => new(0, Loss.Answer),
            < 5 => new(Never),
            < 20 => new(chance.Next(LongestDelay)),
            _ => default,
        };
}
