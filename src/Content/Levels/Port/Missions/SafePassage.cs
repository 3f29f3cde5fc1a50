/*
 * Sends the pilot's launch south past the freighter and sets rocketeers on it in three stages. Six
 * men on the ship enter at fixed seconds, whether or not those before them have fallen. The sixth
 * man's death sends off the boat astern, and when both of its rocketeers are down the boat ahead
 * follows. The rocketeers find their target by the name in Launch, which the ride must carry too.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>The pilot's launch goes out past the freighter, where one man after another shoulders a rocket.</summary>
/// <remarks>Once he is clear of it, two boats go after him with more.</remarks>
static class SafePassage
{
    const string Launch = "launch";
    /// <summary>
    /// The entries in crew lie three to five seconds apart, so this shorter delay runs out before
    /// the next man enters.
    /// </summary>
    const float SecondsToAim = 1.5f;

    public static Scenario Make()
    {
        var launch = new Ride(
            Launch,
            "Boat",
            Basin.At(-42, 182),
            Basin.At(-46, 164),
            Basin.At(-48, 140),
            Basin.At(-47, 110),
            Basin.At(-50, 80),
            Basin.At(-64, 40),
            Basin.At(-100, -20)
        )
            .AtSpeed(2.2f)
            .DrivenBy(Civilian("pilot", "SteeringPilot").Called("TX_Name_Pilot").InStory(Stance.HandsBehindBack));
        (float Second, Figure Man)[] crew =
        [
            (5, Rocketeer(1, Deck.At(-7.2f, 151, -70))),
            (9, Rocketeer(2, Deck.At(-7.2f, 126, -80))),
            (13, Rocketeer(3, Perches.SeawardWing)),
            (17, Rocketeer(4, Deck.At(-7.2f, 104, -80))),
            (20, Rocketeer(5, Deck.At(-4, 114, -90))),
            (25, Rocketeer(6, Perches.Forecastle.Ahead(-2) with { Facing = -90, Pitch = 0 })),
        ];
        // The delays in a boat differ by three seconds, so that its two men do not attack at the
        // same moment.
        Figure[] astern = [Rocketeer(7, after: 7), Rocketeer(8, after: 10)];
        Figure[] ahead = [Rocketeer(9, after: 6), Rocketeer(10, after: 9)];
        Ride[] chasers =
        [
            Chaser(
                "astern",
                astern,
                speed: 7,
                Basin.At(-5, 174),
                Basin.At(-28, 174),
                Basin.At(-38, 150),
                Basin.At(-40, 120),
                Basin.At(-44, 92)
            ),
            Chaser(
                "ahead",
                ahead,
                speed: 4,
                Basin.At(-3, 69),
                Basin.At(-14, 60),
                Basin.At(-28, 48),
                Basin.At(-42, 30),
                Basin.At(-52, 8)
            ),
        ];
        // Only the last entry of crew is watched, so the man who enters last must stay last in
        // that array. He enters at second 25, and the boat astern can therefore set off at second
        // 27 at the earliest.
        return new("sc_sr4", Perches.LighthouseEast, secondsUntilAlarm: 5)
        {
            launch,
            chasers,
            crew.Select(one => one.Man),
            crew.Select(one => When(Start).After(one.Second).Then(Enter(one.Man, "ambush"), Tag(one.Man))),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Passage_Who")),
            When(Start).After(5.5f).Then(Radio("TX_Radio_Passage_Rocket")),
            When(Start).After(13.5f).Then(Radio("TX_Radio_Passage_Bridge")),
            When(Start).After(17.5f).Then(Radio("TX_Radio_Passage_Two")),
            When(Start).After(25.5f).Then(Radio("TX_Radio_Passage_Bow")),
            When(crew[^1].Man.Dies)
                .After(2)
                .Then([.. chasers[0].SetsOff, .. astern.Select(Tag), Radio("TX_Radio_Passage_Astern")]),
            WhenDown(astern)
                .After(2)
                .Then([.. chasers[1].SetsOff, .. ahead.Select(Tag), Radio("TX_Radio_Passage_Ahead")]),
        };
    }

    static Figure Rocketeer(int number, Place place) => Rocketeer(number, SecondsToAim).At(place);

    /// <summary>
    /// Gives the man no place, since those with a delay of their own ride in a boat through
    /// Carrying. The overload above adds a place for the men on the ship.
    /// </summary>
    static Figure Rocketeer(int number, float after) =>
        new Figure($"rocket{number}", "rocketeer", "Army", "Rocketeer").Later().Attacking(Launch, after);

    /// <summary>
    /// The helmsman is not part of crew, so the rule that waits for the rocketeers does not wait
    /// for him.
    /// </summary>
    static Ride Chaser(string name, Figure[] crew, float speed, params Stop[] route) =>
        new Ride(name, "Boat", route)
            .AtSpeed(speed)
            .Later()
            .DrivenBy(Breakwater.Helmsman($"{name}Helm"))
            .Carrying(crew);
}
