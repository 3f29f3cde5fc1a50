using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.Scenarios;

/// <summary>What an arena sends against the player: growing waves, the last without end, and floating prizes.</summary>
/// <param name="doors">Where the enemies come from.</param>
/// <param name="prizes">Where prizes appear, one at a time.</param>
/// <param name="decks">Who comes in each wave. The better an enemy pays, the later he should come.</param>
public sealed class Onslaught(Place[] doors, Place[] prizes, params string[][] decks) : ScenarioPart
{
    const float BetweenWaves = 2.5f; // seconds
    const float BetweenPrizes = 9;
    const int FirstAtATime = 3;
    const int FirstInAll = 6;

    /// <summary>What the radio says at the start of each wave.</summary>
    public string[] Calls { get; init; } = [];

    internal override void AddTo(ScenarioData data)
    {
        Wave[] waves = [.. decks.Select(WaveOf)];
        var floating = new Wave("prizes", 1, 0, Pickup("prize")) { Doors = prizes, Interval = BetweenPrizes };
        List<ScenarioPart> parts = [.. waves, floating, When(Alarm).After(BetweenPrizes).Then(Send(floating))];
        for (var i = 0; i < waves.Length; i++)
        {
            Effect[] call = i < Calls.Length ? [Radio(Calls[i])] : [];
            var begins = i == 0 ? When(Alarm) : When(waves[i - 1].IsOver).After(BetweenWaves);
            parts.Add(begins.Then([Send(waves[i]), .. call]));
        }
        foreach (var part in parts)
            part.AddTo(data);
    }

    Wave WaveOf(string[] men, int index)
    {
        var isLast = index == decks.Length - 1;
        return new(
            $"wave{index}",
            FirstAtATime + index,
            isLast ? 0 : FirstInAll + index * 3,
            [.. men.Select(deck => Attacker($"wave{index}{deck}", deck, index))]
        )
        {
            Doors = doors,
            Interval = 1.4f - 0.2f * index,
        };
    }

    // The more attackers there are, the less often each may hit, or nobody would survive.
    static Figure Attacker(string name, string deck, int wave) =>
        Guard(name, deck).HitsOneIn(5 + 2 * wave).Behaving("arenadeathremoval:removalTime=4");
}
