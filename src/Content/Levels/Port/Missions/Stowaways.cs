using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Four containers in the hold hold two men each. One after another is kicked open.</summary>
/// <remarks>Two more have lain on a roof, and the last two come through the gap in single file.</remarks>
static class Stowaways
{
    const float Reloading = 5; // seconds of quiet after each pair, for reloading a shotgun
    const float Behind = 3; // seconds by which the second man in a container follows the first
    const string Creeping = "enemypatrol:maxDepth=0.1 enemyseekcover:maxDepth=0.1"; // time for the player to reload

    public static Scenario Make()
    {
        Fixture[] doors = [.. Hold.Mouths.Select((_, i) => new Fixture(HoldLevel.ContainerDoors(i), HoldLevel.Shut))];
        Figure[][] pairs =
        [
            Inside(0, "Deckhand", "Deckhand"),
            Inside(1, "Deckhand", "Knifeman"),
            Inside(2, "Knifeman", "Knifeman"),
            Inside(3, "Knifeman", "Shieldman"),
            [OnRoof(0, east: -0.7f), OnRoof(1, east: 0.6f)],
            [Stowaway(5, 0, "Knifeman", Hold.At(0, 31, 180)), Stowaway(5, 1, "Knifeman", Hold.At(0, 33, 180))],
        ];
        return new("sc_sg1", Hold.Aft)
        {
            doors,
            pairs.SelectMany(men => men),
            pairs[..4].Select(men => When(men[0].Appears).After(Behind).Then(Spawn(men[1]))),
            Hold.Cover[..2].Select((place, i) => CoverAt($"cargo{i}", place)),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Stowaways_Who")),
            When(Start).After(4.5f).Then([RaiseAlarm, .. Opened(0)]),
            WhenDown(pairs[0]).After(0.5f).Then(Radio("TX_Radio_Stowaways_Reload")),
            After(0).Then([.. Opened(1), Radio("TX_Radio_Stowaways_Knife")]),
            After(1).Then([.. Opened(2), Radio("TX_Radio_Stowaways_Blue")]),
            After(2).Then([.. Opened(3), Radio("TX_Radio_Stowaways_Last")]),
            After(3)
                .Then([
                    ClearTheDead,
                    .. pairs[4].Select(man => Enter(man, "ambush")),
                    Radio("TX_Radio_Stowaways_Roofs"),
                ]),
            After(4).Then([ClearTheDead, .. Sent(pairs[5]), Radio("TX_Radio_Stowaways_Gap")]),
        };

        // This close, only a few bodies can be drawn. They disappear while a door draws the eye.
        Effect[] Opened(int container) =>
            [ClearTheDead, doors[container].Plays(HoldLevel.Open), Spawn(pairs[container][0])];

        Rule After(int pair) => WhenDown(pairs[pair]).After(Reloading);
    }

    static Figure[] Inside(int container, params string[] decks) =>
        [.. decks.Select((deck, i) => Stowaway(container, i, deck, Hold.Mouths[container].Ahead(-1 - 1.5f * i)))];

    static Figure OnRoof(int number, float east)
    {
        var edge = Hold.Mouths[0].Ahead(-0.4f);
        return Stowaway(
            4,
            number,
            "Gunner",
            edge with
            {
                Position = edge.Position + new Vector3(east, Containers.Height, 0),
            }
        );
    }

    static Figure Stowaway(int pair, int number, string deck, Place place)
    {
        var man = Guard($"stowaway{pair}{number}", deck).At(place).Later();
        return deck == "Knifeman" ? man.Called("TX_Name_Knifeman").Charging(Hold.Aft).Behaving(Creeping) : man;
    }
}
