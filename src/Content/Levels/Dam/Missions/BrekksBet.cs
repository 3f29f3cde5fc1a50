using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Ten plates round the dam against the clock. Each appears when the last one falls, and is smaller.</summary>
static class BrekksBet
{
    static readonly Place[] stands =
    [
        new(new(-8, DamWorks.RoofHeight, -32), 195),
        Crest.At(-7, -4),
        Crest.At(-46, -4),
        new(new(11, 6.6f, -48), 205),
        Crest.At(30, -4),
        Crest.At(62, -4, 175),
        new(Reservoir.IntakeTop + new Vector3(0, 0, -3.5f), 186),
        new(new(-26, DamWorks.RoofHeight, -31), 182),
        new(DamWall.At(14, -3.5f, DamWall.Height + 9), 197),
        Crest.At(-18, -4),
    ];

    public static Scenario Make()
    {
        Figure[] plates =
        [
            .. stands.Select((stand, i) => new Figure($"plate{i + 1}", "plate", "Things", "Plate").At(stand).Later()),
        ];
        return new("sc_ch1", Vantages.Mast, secondsUntilAlarm: 120)
        {
            plates,
            plates.Select(
                (plate, i) =>
                    When(i == 0 ? Start : plates[i - 1].Dies)
                        .After(0.2f)
                        .Then(Spawn(plate), Resize(plate, 1.3f - i * 0.08f), Tag(plate))
            ),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Bet_Go")),
            When(plates[4].Dies).Then(Radio("TX_Radio_Bet_Half")),
            When(plates[8].Dies).Then(Radio("TX_Radio_Bet_Last")),
        };
    }
}
