using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>The mate stands behind the pilot, and shoots him if the player takes his time or begins with the other man.</summary>
static class Hostage
{
    public static Scenario Make()
    {
        var pilot = Civilian("pilot", "CaptivePilot")
            .Called("TX_Name_Pilot")
            .Tough(0.05f)
            .At(Hold.At(0.15f, 37.4f, 0))
            .InStory();
        var mate = Guard("mate", "Gunner").Called("TX_Name_Mate").At(Hold.At(-0.22f, 36.4f, 5));
        var watch = Guard("watch", "Deckhand").At(Hold.At(4.6f, 34, -20));
        var above = Guard("above", "Gunner").At(new(new(1.9f, Containers.Height, 29.4f), -6)).Later();
        var behind = Guard("behind", "Deckhand").At(Hold.At(-3.8f, 29, 10)).Later();
        return new("sc_hg1", Hold.Forward, secondsUntilAlarm: 14)
        {
            pilot,
            mate,
            watch,
            above,
            behind,
            Hold.Cover[2..].Select((place, i) => CoverAt($"cargo{i}", place)),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Hostage_Who"), Tag(mate)),
            When(Start).After(7).Unless(Alarm).Then(Radio("TX_Radio_Hostage_Counts")),
            When(Alarm)
                .After(2.5f)
                .Unless(mate.Dies)
                .Then(new Effect(mate.Name, $"BRAIN:aimandfire,setMissOverride,0|SPAWN_RETARGET:{pilot.Name}")),
            WhenAll(mate.Dies, watch.Dies)
                .After(0.6f)
                .Then(Enter(above, "ambush"), Enter(behind, "r_stepout"), Radio("TX_Radio_Hostage_Above")),
        };
    }
}
