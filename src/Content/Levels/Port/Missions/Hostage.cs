/*
 * Builds a walk through a hold in three scenes, each of which opens the way to the next. Make lays
 * the route and joins the parts returned by ThePilot, TheGap and TheCrew, which follow and release
 * it through Route.Reaches and Route.LetGo. The alarm comes with a shot, or 13 seconds after the
 * door opens, and it starts the mate's shot at the pilot. In the last scene each captor has his
 * own count instead. Flight gives the camera path for the opening film.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>
/// Behind a door the mate stands behind the pilot, and shoots him if the player hesitates or shoots another first.
/// </summary>
/// <remarks>Beyond the containers two more stand behind the pilot's crew, and count at different speeds.</remarks>
static class Hostage
{
    const string Film = "OverTheBoards";
    /// <summary>
    /// Indexes of stops in the route, counted from 0. Stops 1, 2 and 4 have Waiting; BeforeCrew is
    /// the last stop and needs no release. Adding a stop shifts those after it.
    /// </summary>
    const int BeforeDoor = 1,
        BeforeMate = 2,
        BeforeGap = 4,
        BeforeCrew = 6;

    /// <summary>
    /// Also the last point of the film's camera path, raised to eye height, so the film ends where
    /// the route begins.
    /// </summary>
    static readonly Place start = Hold.BehindBoards.Ahead(-3.2f);

    public static Scenario Make()
    {
        var route = new Route(
            start.Waiting(),
            Hold.BehindBoards.Waiting(),
            Hold.Forward.Waiting(),
            Hold.At(1.7f, 38.5f, 186),
            Hold.At(0, 32.4f, 180).Waiting(),
            Hold.At(0, 24, 180),
            Hold.At(0, 19.5f, 180)
        )
        {
            Speed = 2.2f,
        };
        return new("sc_hg1", route.Start, secondsUntilAlarm: Scenario.UntilAShot)
        {
            route,
            Spotter(),
            ThePilot(),
            TheGap(),
            TheCrew(),
        };
    }

    /// <summary>From the mate and the pilot back over the boards, to the player behind them.</summary>
    public static SceneObject Flight() =>
        Cutscene.Flight(
            Film,
            (0, new(3.7f, 1.7f, 40.3f), new(0, 1.1f, 37)),
            (1.4f, new(2.2f, 2, 42.2f), new(0, 1.2f, 37)),
            (2.1f, new(0.6f, 3.8f, 47.2f), new(0, 1.5f, 39)),
            (2.9f, start.Position + Vector3.UnitY * Cutscene.EyeHeight, new(0, 1.6f, 40))
        );

    static ScenarioPart[] ThePilot()
    {
        var pilot = Captive("pilot", "CaptivePilot", Hold.At(0.15f, 37.4f, 0))
            .Called("TX_Name_Pilot")
            .InStory(Stance.HandsBehindBack);
        var mate = Guard("mate", "Gunner").Called("TX_Name_Mate").At(Hold.At(-0.22f, 36.4f, 5));
        var watch = Guard("watch", "Deckhand").At(Hold.At(4.6f, 34, -20));
        var above = Guard("above", "Gunner").At(new(new(1.9f, Containers.Height, 29.4f), -6)).Later();
        var behind = Guard("behind", "Deckhand").At(Hold.At(-3.8f, 29, 10)).Later();
        var film = new Cutscene(Film);
        // The watch comes into the scenario through the Breach, while the mate is listed below as
        // a part of his own and set as Unmoved.
        var door = new Breach(HoldLevel.BoardsDoor, BeforeDoor, watch) { Unmoved = [mate] };
        // A player who does nothing has 13 seconds until RaiseAlarm and 2.5 more until the mate
        // shoots: 15.5 from the door's opening. A shot brings the alarm earlier and leaves only
        // the 2.5. The mate's death cancels his shot, but the pilot is freed and stop 2 released
        // only when above and behind are down too.
        return
        [
            film,
            pilot,
            mate,
            door,
            above,
            behind,
            .. Hold.Cover[2..].Select((place, i) => CoverAt($"cargo{i}", place)),
            When(Start).Then(film.Play),
            When(film.IsOver).After(0.2f).Then(Radio("TX_Radio_Hostage_Door")),
            When(film.IsOver).After(1.7f).Then(Route.LetGo(0)),
            door.WhenOpen().Then(Radio("TX_Radio_Hostage_Who"), Tag(mate)),
            door.WhenOpen(seconds: 4).Unless(mate.Dies).Then(Radio("TX_Radio_Hostage_Counts"), Count("counting")),
            door.WhenOpen(seconds: 13).Then(RaiseAlarm),
            When(Alarm).After(2.5f).Unless(mate.Dies).Then(Shoots(mate, pilot)),
            WhenDown(mate, watch)
                .After(0.6f)
                .Then(Enter(above, "ambush"), Enter(behind, "r_stepout"), Radio("TX_Radio_Hostage_Above")),
            WhenDown(above, behind)
                .After(1.5f)
                .Then(SetFree(pilot), Route.LetGo(BeforeMate), Radio("TX_Radio_Hostage_Crew")),
        ];
    }

    static ScenarioPart[] TheGap()
    {
        // He enters 1 second after stop 3 and may die before the player gets to stop 4, so the
        // release there asks for both the arrival and his death.
        var sentry = Guard("sentry", "Gunner").At(Hold.At(0, 22, 0)).Later();
        return
        [
            sentry,
            When(Route.Reaches(BeforeGap - 1)).After(1).Then(Enter(sentry, "ambush"), Tag(sentry)),
            WhenAll(Route.Reaches(BeforeGap), sentry.Dies).After(0.8f).Then(Route.LetGo(BeforeGap)),
        ];
    }

    static ScenarioPart[] TheCrew()
    {
        // The arrays places, counts, crew and captors go by one index: captor0 stands behind hand0
        // and shoots after 9 seconds. A place added here needs a count as well, or counts[i] runs
        // out of range.
        Place[] places = [Hold.At(4.2f, 9.4f, -22), Hold.At(-4, 8, 19)];
        float[] counts = [9, 15]; // seconds
        Figure[] crew = [.. places.Select((place, i) => Captive($"hand{i}", "CaptiveDocker", place).Later())];
        // Behind steps back 1, turns by -90 to step 0.5 aside, and turns back: facing -22 becomes
        // -112 for the side step and then -22 again.
        Figure[] captors =
        [
            .. places.Select(
                (place, i) => Guard($"captor{i}", "Gunner").At(Behind(place)).Unheeding().HitsOneIn(10).Later()
            ),
        ];
        Figure[] aloft = [OnCatwalk("aloft0", 3), OnCatwalk("aloft1", -3.5f)];
        var bosun = Guard("bosun", "Shieldman")
            .Called("TX_Name_Bosun")
            .At(Hold.At(-2, 1, 0))
            .TakesCover("bosun")
            .Later();
        var arrival = Route.Reaches(BeforeCrew);
        // Captives and captors are spawned at stop 4, two stops early, but the captors are alerted
        // and begin to count only at stop 6.
        return
        [
            .. crew,
            .. captors,
            .. aloft,
            bosun,
            StandAt("bosun", Hold.At(0, 11, 0)),
            When(Route.Reaches(BeforeGap)).Then([.. crew.Concat(captors).Select(Spawn)]),
            When(Route.Reaches(BeforeCrew - 1)).Then(ClearTheDead, Radio("TX_Radio_Hostage_Two")),
            When(arrival).Then([.. captors.Select(Alert), .. captors.Select(Tag)]),
            .. captors.Select(
                (captor, i) => When(arrival).After(counts[i]).Unless(captor.Dies).Then(Shoots(captor, crew[i]))
            ),
            .. captors.Select((captor, i) => When(captor.Dies).After(1.2f).Then(SetFree(crew[i]))),
            WhenDown(captors)
                .After(2)
                .Then([
                    .. aloft.Select(man => Enter(man, "ambush")),
                    .. aloft.Select(Tag),
                    Radio("TX_Radio_Hostage_Catwalk"),
                ]),
            WhenDown(aloft).After(2).Then([ClearTheDead, .. Sent(bosun), Radio("TX_Radio_Hostage_Bosun")]),
        ];
    }

    static Figure Captive(string name, string deck, Place place) => Civilian(name, deck).Tough(0.05f).At(place);

    /// <summary>A step back and half a step aside, so that a head shows over the shoulder.</summary>
    static Place Behind(Place captive) =>
        (captive.Ahead(-1) with { Facing = captive.Facing - 90 }).Ahead(0.5f) with
        {
            Facing = captive.Facing,
        };

    static Figure OnCatwalk(string name, float x) =>
        Guard(name, "Gunner").At(new(new(x, HoldLevel.Catwalk, 0.8f))).Later();

    static Effect SetFree(Figure captive) => Animate(captive, "trFreed");

    /// <summary>
    /// The effect is addressed to the captor, and the captive's name is written into the command:
    /// for captor0 it ends in SPAWN_RETARGET:hand0.
    /// </summary>
    static Effect Shoots(Figure captor, Figure captive) =>
        new(captor.Name, $"BRAIN:aimandfire,setMissOverride,0|SPAWN_RETARGET:{captive.Name}");
}
