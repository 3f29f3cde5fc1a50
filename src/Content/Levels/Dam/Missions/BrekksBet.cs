/*
 * Builds the scenario sc_ch1 as a chain of plates, in which the death of one is the cue for the
 * next. The order of spots is therefore the order of play, and the radio calls pick out plates by
 * their index in it.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Ten plates round the dam against the clock. Each appears when the last one falls, and is smaller.</summary>
static class BrekksBet
{
    /// <summary>On the crag, with the whole dam below.</summary>
    static readonly Place stand = Vantages.Crag.LookingAt(DamWall.At(0, 0));

    /// <summary>
    /// The number of entries sets the number of plates. Make uses indexes 4 and 8, so there must be
    /// at least nine.
    /// </summary>
    static readonly Vector3[] spots =
    [
        new(-8, DamWorks.RoofHeight, -32),
        DamWall.At(-7, -4),
        DamWall.At(-46, -4),
        new(22, Reservoir.Level, 68),
        DamWall.At(30, -4),
        DamWall.At(62, -4),
        Reservoir.IntakeTop + new Vector3(0, 0, -3.5f),
        new(-26, DamWorks.RoofHeight, -31),
        DamWall.At(14, -3.5f, DamWall.Height + 9),
        DamWall.At(-18, -4),
    ];

    public static Scenario Make()
    {
        // Built before the rules, since each rule needs the plate before it. Every plate is turned
        // towards the stand.
        Figure[] plates =
        [
            .. spots.Select(
                (spot, i) =>
                    new Figure($"plate{i + 1}", "plate", "Things", "Plate")
                        .At(new Place(spot, Bearing.Yaw(stand.Position - spot)))
                        .Later()
            ),
        ];
        // The scale falls by 0.08 a plate, from 1.3 for the first to 0.58 for the tenth.
        return new("sc_ch1", stand, secondsUntilAlarm: Scenario.UntilAShot)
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
