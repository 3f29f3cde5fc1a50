using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The last mission: Holm comes over the crest in his gunship and turns on the player; his rangers fire from below.</summary>
static class Commander
{
    const float Toughness = 12;

    public static Scenario Make()
    {
        var holm = Target("holm", "Holm").Called("TX_Name_Holm").Tough(Toughness);
        var gunship = new Gunship("gunship", holm, crashSite: Air(-6, 0, -64), Air(-20, 52, 150), Air(4, 38, -52), Air(-20, 40, -44), Air(24, 42, -50), Air(-6, 33, -80))
            .Flying(0, 1, Air(-12, 48, 80), Air(-3, 45, 10), Air(6, 42, -26))
            .Flying(2, 3, Air(-12, 47, -72), Air(16, 47, -74))
            .Strafing(1, seconds: 9, Air(26, 41, -66), Air(8, 44, -96), Air(-14, 41, -76));
        Figure[] rangers = [Ranger(1, -24), Ranger(2, 8), Ranger(3, -10)];
        return new("sc_bb1", Vantages.Bay, secondsUntilAlarm: 6)
        {
            gunship,
            gunship.Hovering(seconds: 5),
            rangers,
            Target("portrait", "HolmOnFoot").Later().InStory(),
            Spotter(),
            When(Start).After(1).Then(Tag(holm), Radio("TX_Radio_Holm_Comes")),
            When(Start).After(2).Then(gunship.HitsOneIn(12)),
            When(Start).After(70).Then(gunship.HitsOneIn(6), Radio("TX_Radio_Holm_Range")),
            When(Start).After(12).Then(Radio("TX_Radio_Holm_Cockpit")),
            When(Start).After(18).Then(Radio("TX_Radio_Holm_Spins")),
            When(Start)
                .After(26)
                .Then([Radio("TX_Radio_Holm_Rangers"), .. rangers.Select(ranger => Enter(ranger, "ambush"))]),
        };

        static Place Air(float x, float height, float z) => new(new(x, height, z));

        static Figure Ranger(int number, float x) => Guard($"ranger{number}", "Ranger").At(new(new(x, 0, -80))).Later();
    }
}
