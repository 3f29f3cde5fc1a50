/*
 * Builds a scenario about two cars that is driven by the deaths of their drivers. The first car
 * waits at the gate and is let go by a timer or by the alarm, but not once the chauffeur is dead.
 * His death brings two keepers; when both are down the second car sets off, and its courier's
 * death brings three porters. Make creates the first car itself and gets the second from Books,
 * keeping hold of both drivers because the rules need them.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>A car takes the bookkeeper to the ship. Only its driver must die; the books follow in another.</summary>
static class Bookkeeper
{
    /// <summary>
    /// Stop indexes in the car's route, counted from 0: 2 is the waiting stop at Port.Gate + 3, and
    /// 3 is the next, at Port.Gate - 1.5. A stop added before them shifts both, and also the bare 5
    /// in car.Reaches(5), which is the stop at 46.
    /// </summary>
    const int AtGate = 2,
        ThroughGate = 3;

    public static Scenario Make()
    {
        const float lane = Port.GateRoad + 2;
        var chauffeur = Driver("chauffeur").Called("TX_Name_Chauffeur");
        var car = new Ride(
            "car",
            "Car",
            Apron.At(149, lane),
            Apron.At(128, lane),
            Apron.At(Port.Gate + 3, lane).Waiting(),
            Apron.At(Port.Gate - 1.5f, lane),
            Apron.At(80, lane),
            Apron.At(46, lane),
            Apron.At(34, lane + 2.5f),
            Apron.At(Port.QuayRoad + 1, 111),
            Apron.At(Port.QuayRoad, 140),
            Apron.At(20, 152).Escaping(),
            Apron.At(8, 154)
        )
            .AtSpeed(5.5f)
            .DrivenBy(chauffeur)
            .Seating(Civilian("bookkeeper", "Bookkeeper").Called("TX_Name_Bookkeeper").InStory(Stance.ClaspsHands));
        // Made here and handed to Books, because the rules below tag him and wait for his death.
        var courier = Driver("courier").Called("TX_Name_Courier");
        var books = Books(courier);
        Figure[] keepers = [Keeper("keeper1", Lanes.East, 120), Keeper("keeper2", Lanes.West, 120)];
        Figure[] porters =
        [
            Keeper("porter1", Lanes.East, 122),
            Keeper("porter2", Lanes.West, 124),
            Keeper("porter3", Lanes.East, 134),
        ];
        // The car leaves the gate 6 seconds after reaching it, or 0.6 seconds after the alarm;
        // both rules drop out if the chauffeur dies first.
        return new("sc_sr2", Perches.SiloEast, secondsUntilAlarm: 90)
        {
            car,
            books,
            keepers,
            porters,
            Guard("gate1", "Deckhand").At(Apron.At(Port.Gate + 2, lane + 3.5f, 170)),
            Guard("gate2", "Deckhand").Walks(Apron.At(100, 90, 90).Pausing(8), Apron.At(92, 87).LookingRound()),
            CoverAt("barrier1", Apron.At(68.4f, 102.4f, 200)),
            CoverAt("barrier2", Apron.At(78.5f, 102.4f, 205)),
            CoverAt("barrier3", Apron.At(88.5f, 102.4f, 210)),
            CoverAt("gate", Apron.At(Port.Gate + 1.2f, 89.8f, 230)),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Bookkeeper_Who"), Tag(chauffeur)),
            When(car.Reaches(AtGate)).Then(Radio("TX_Radio_Bookkeeper_Gate")),
            When(car.Reaches(AtGate)).After(6).Unless(chauffeur.Dies).Then(car.LetGo(AtGate)),
            When(car.Reaches(ThroughGate)).Then(Count("throughGate")),
            When(Alarm).After(0.6f).Unless(chauffeur.Dies).Then(car.LetGo(AtGate)),
            When(car.Reaches(5)).Then(Radio("TX_Radio_Bookkeeper_Late")),
            When(chauffeur.Dies).After(2).Then([.. Sent(keepers), Radio("TX_Radio_Bookkeeper_Keepers")]),
            WhenDown(keepers).After(1).Then(Radio("TX_Radio_Bookkeeper_Books")),
            WhenDown(keepers).After(4).Then([.. books.SetsOff, Tag(courier)]),
            When(courier.Dies).After(2).Then([.. Sent(porters), Radio("TX_Radio_Bookkeeper_Porters")]),
        };
    }

    /// <summary>Uses the other lane, so that it passes the first car wherever that has stopped.</summary>
    static Ride Books(Figure courier)
    {
        const float lane = Port.GateRoad - 2;
        // No stop here has Waiting, so this car needs no LetGo; Later holds it back until
        // books.SetsOff.
        return new Ride(
            "books",
            "Car",
            Apron.At(149, lane),
            Apron.At(128, lane),
            Apron.At(80, lane),
            Apron.At(44, lane),
            Apron.At(31, lane + 3.5f),
            Apron.At(Port.QuayRoad - 2.4f, 111),
            Apron.At(Port.QuayRoad - 2.8f, 134).Escaping(),
            Apron.At(Port.QuayRoad - 2.8f, 140)
        )
            .AtSpeed(7)
            .Later()
            .DrivenBy(courier);
    }

    /// <summary>
    /// Later keeps him out until a rule passes him to Sent.
    /// </summary>
    static Figure Keeper(string name, float lane, float north) =>
        Guard(name, "Deckhand").At(Apron.At(lane, north, 180)).Later();
}
