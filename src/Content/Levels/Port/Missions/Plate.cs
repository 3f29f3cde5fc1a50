/*
 * Builds a scenario as a chain of waves on the fish quay, where each later wave waits for the one
 * before it to fall. The plated men are there from the start, and the third death among those four
 * brings in last. Once those five are down, fromWest is sent, then fromEast, then the
 * quartermaster, with two seconds between. Plated gives the waves their common armour and aim, and
 * Runner adds a start at a store and a cover to run to.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Men test new armour on the fish quay. Plain rounds must hit a face, a leg or a back.</summary>
static class Plate
{
    public static Scenario Make()
    {
        Figure[] plated =
        [
            Plated("heavy1", "Heavy").HoldsHisGround().Tough(2).At(Wharf.At(-84, 222, 170)).InStory(),
            Plated("heavy2", "Heavy")
                .HoldsHisGround()
                .Tough(2)
                .Walks(Wharf.At(-72, 226, 200).Pausing(6), Wharf.At(-62, 224).LookingRound()),
            Plated("shield1", "Shieldman").HoldsHisGround().At(Wharf.At(-93, 220, 175)),
            Plated("shield2", "Shieldman")
                .HoldsHisGround()
                .Walks(Wharf.At(-77, 221, 190).Pausing(7), Wharf.At(-77, 229, 0).Pausing(5)),
        ];
        // He steps out while one of the first four may still stand. The next rule counts him too,
        // so the runners wait for five men, not four.
        var last = Plated("shield3", "Shieldman").HoldsHisGround().At(Wharf.Store(6)).Later();
        // These men run along the quay, and so show the player their sides.
        Figure[] fromWest = [Runner("shield4", "Shieldman", store: 3), Runner("heavy3", "Heavy", store: 4).Tough(2)];
        Figure[] fromEast = [Runner("shield5", "Shieldman", store: 10), Runner("shield6", "Shieldman", store: 9)];
        // Paired by position with the western runners, then the eastern ones, so the order
        // matters: shield4 runs from store 3 at x -113 to x -74. Zip stops at the shorter list, so
        // another runner needs another stand here.
        Place[] stands = [Wharf.At(-74, 221), Wharf.At(-86, 220), Wharf.At(-95, 222), Wharf.At(-83, 225)];
        // His cover is the stand named "fuel" in the scenario below, so the two names must stay
        // the same.
        var quartermaster = Plated("quartermaster", "Heavy")
            .Called("TX_Name_Quartermaster")
            .Tough(4)
            .TakesCover("fuel")
            .At(Wharf.Store(7))
            .Later();
        return new("sc_sr3", Perches.Lighthouse, secondsUntilAlarm: 100)
        {
            plated,
            last,
            fromWest,
            fromEast,
            quartermaster,
            fromWest.Concat(fromEast).Zip(stands, (man, place) => StandAt(man.Name, place)),
            StandAt("fuel", Wharf.At(-52, 223)),
            Drum("spare").At(Wharf.At(-49.5f, 224)),
            Drum("drum").At(Wharf.At(-63.5f, 227)),
            Civilian("fisher", "Fisher").At(Wharf.At(-104, 228, 100)).Doing(Activity.Explain).FleesTo(Wharf.Store(4)),
            Civilian("docker", "Docker")
                .At(Wharf.At(-102.4f, 227.6f, -80))
                .Doing(Activity.Listen)
                .FleesTo(Wharf.Store(3)),
            Spotter(),
            When(Start).Then([.. plated.Select(Tag)]),
            When(Start).After(1).Then(Radio("TX_Radio_Plate_Who")),
            When(Start).After(6.5f).Then(Radio("TX_Radio_Plate_Gaps")),
            When(Start).After(12).Then(Radio("TX_Radio_Plate_Piercing")),
            WhenAny(3, [.. plated.Select(man => man.Dies)])
                .Then(Enter(last, "l_stepout"), Tag(last), Radio("TX_Radio_Plate_Last")),
            WhenDown([.. plated, last]).After(2).Then([.. Sent(fromWest), Radio("TX_Radio_Plate_Sides")]),
            WhenDown(fromWest).After(2).Then([.. Sent(fromEast), Radio("TX_Radio_Plate_Right")]),
            WhenDown(fromEast).After(2).Then([.. Sent(quartermaster), Radio("TX_Radio_Plate_Quartermaster")]),
        };
    }

    static Figure Plated(string name, string deck) => new Figure(name, "armoured", "Army", deck).HitsOneIn(8);

    /// <summary>
    /// A runner's own name is also the name of his cover, which the scenario declares with
    /// StandAt(man.Name, place).
    /// </summary>
    static Figure Runner(string name, string deck, int store) =>
        Plated(name, deck).TakesCover(name).At(Wharf.Store(store)).Later();
}
