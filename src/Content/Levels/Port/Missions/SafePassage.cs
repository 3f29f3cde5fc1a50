using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>The pilot takes his launch out past the freighter, where one man after another shoulders a rocket.</summary>
static class SafePassage
{
    const float SecondsToAim = 3;

    public static Scenario Make()
    {
        var launch = new Ride(
            "launch",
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
            .DrivenBy(Civilian("pilot", "SteeringPilot").Called("TX_Name_Pilot").InStory());
        (float Second, Figure Man)[] crew =
        [
            (5, Rocketeer(1, Deck.At(-7.2f, 151, -70))),
            (12, Rocketeer(2, Deck.At(-7.2f, 126, -80))),
            (19, Rocketeer(3, Perches.SeawardWing)),
            (25, Rocketeer(4, Deck.At(-7.2f, 104, -80))),
            (29, Rocketeer(5, Deck.At(-4, 114, -90))),
            (36, Rocketeer(6, Perches.Forecastle.Ahead(-2) with { Facing = -90, Pitch = 0 })),
        ];
        return new("sc_sr4", Perches.LighthouseEast, secondsUntilAlarm: 5)
        {
            launch,
            crew.Select(one => one.Man),
            crew.Select(one => When(Start).After(one.Second).Then(Enter(one.Man, "ambush"), Tag(one.Man))),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Passage_Who")),
            When(Start).After(5.5f).Then(Radio("TX_Radio_Passage_Rocket")),
            When(Start).After(19.5f).Then(Radio("TX_Radio_Passage_Bridge")),
            When(Start).After(25.5f).Then(Radio("TX_Radio_Passage_Two")),
            When(Start).After(36.5f).Then(Radio("TX_Radio_Passage_Bow")),
        };

        Figure Rocketeer(int number, Place place) =>
            new Figure($"rocket{number}", "rocketeer", "Army", "Rocketeer")
                .At(place)
                .Later()
                .Attacking(launch.Name, after: SecondsToAim);
    }
}
