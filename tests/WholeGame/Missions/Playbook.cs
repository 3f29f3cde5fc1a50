namespace Vaskel.Tests;

/// <summary>How a mission is played.</summary>
/// <param name="Mission">Such as "SHP/sr1".</param>
sealed record Tactic(string Mission)
{
    /// <summary>Wins it with three stars. Whoever still stands when this is done is shot after it.</summary>
    public Action<Marksman> Win { get; init; } = static _ => { };

    /// <summary>Wins it with the third star, where that can't be had together with the second.</summary>
    public Action<Marksman>? WinOtherwise { get; init; }

    /// <summary>How a beginner goes about it, where shooting whoever shows would not do.</summary>
    public Action<Marksman> Try { get; init; } = static _ => { };

    /// <summary>After this he only waits.</summary>
    public Action<Marksman> Lose { get; init; } = static marksman => marksman.Miss();
}

/// <summary>The tactics for the missions of one region. A mission without one is won by shooting whoever shows.</summary>
abstract class Playbook
{
    static readonly Dictionary<string, Tactic> all = typeof(Playbook)
        .Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Playbook)))
        .SelectMany(static type => ((Playbook)Activator.CreateInstance(type)!).Tactics)
        .ToDictionary(static tactic => tactic.Mission);

    protected abstract Tactic[] Tactics { get; }

    public static Tactic For(string mission) => all.GetValueOrDefault(mission) ?? new(mission);
}
