using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Four containers in the hold hold two men each. One after another is kicked open.</summary>
static class Stowaways
{
    const float Reloading = 5; // seconds of quiet after each pair, in which a shotgun is filled again

    public static Scenario Make()
    {
        Fixture[] doors = [.. Hold.Mouths.Select((_, i) => new Fixture(HoldLevel.Doors(i), HoldLevel.Shut))];
        Figure[][] cargo =
        [
            Inside(0, "Deckhand", "Deckhand"),
            Inside(1, "Deckhand", "Knifeman"),
            Inside(2, "Knifeman", "Knifeman"),
            Inside(3, "Knifeman", "Shieldman"),
        ];
        return new("sc_sg1", Hold.Aft)
        {
            doors,
            cargo.SelectMany(men => men),
            Hold.Cover[..2].Select((place, i) => CoverAt($"cargo{i}", place)),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Stowaways_Who")),
            When(Start).After(4.5f).Then([RaiseAlarm, .. Opened(0)]),
            WhenDown(0).After(Reloading).Then([.. Opened(1), Radio("TX_Radio_Stowaways_Knife")]),
            WhenDown(1).After(Reloading).Then(Opened(2)),
            WhenDown(2).After(Reloading).Then([.. Opened(3), Radio("TX_Radio_Stowaways_Last")]),
        };

        Effect[] Opened(int container) => [doors[container].Plays(HoldLevel.Open), .. cargo[container].Select(Spawn)];

        Rule WhenDown(int container) => WhenAll([.. cargo[container].Select(man => man.Dies)]);
    }

    static Figure[] Inside(int container, params string[] decks) =>
        [
            .. decks.Select(
                (deck, i) =>
                    Stowaway($"stowaway{container}{i}", deck).At(Hold.Mouths[container].Ahead(-1 - 1.5f * i)).Later()
            ),
        ];

    static Figure Stowaway(string name, string deck)
    {
        // So near, all eight bodies would be more than can be drawn.
        var man = Guard(name, deck).Behaving("arenadeathremoval:removalTime=11");
        return deck == "Knifeman" ? man.Charging(Hold.Aft) : man;
    }
}
