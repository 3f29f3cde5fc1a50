/*
 * Builds the scenario sc_sr1 round the major's walk along the crest. His route is a list of
 * numbered stops, and the rules in Make listen for him reaching or leaving them to move the
 * engineers, play radio calls and raise the alarm at the end. The engineers have a shorter route
 * with one stop for each halt, where they wait until he sets off. Flight builds the opening film,
 * which must be over before he is tagged.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The major crosses the crest with engineers between him and the mast. Twice he steps aside.</summary>
static class LongWalk
{
    /// <summary>
    /// Links the cutscene that Make plays to the one that Flight builds.
    /// </summary>
    const string Film = "Arrival";
    const string WaitsForFilm = "cutscene";

    /// <summary>Metres along the crest where the three wait: the start, the lake, the gate house, the tunnel.</summary>
    static readonly float[] halts = [2, -12, -32, -62];

    public static Scenario Make()
    {
        // The rules below count these stops from 0: 0, 1, 4 and 7 are his arrivals at the four
        // halts, 2 and 5 are the steps aside, and 3 and 6 bring him back to the road. Inserting a
        // stop shifts the numbers used in Leaves and Reaches.
        var major = Target("major", "Major")
            .Called("TX_Name_Major")
            .Walks(
                OnRoad(0).Pausing(4),
                OnRoad(1),
                Crest.At(halts[1] + 0.5f, 3.6f, facing: 0).Pausing(4),
                OnRoad(1).Pausing(0.5f),
                OnRoad(2),
                Crest.LeftGateHouse.Pausing(6),
                OnRoad(2).Pausing(0.5f),
                OnRoad(3).Waiting()
            )
            .FleesTo(Crest.Tunnel)
            .Behaving(WaitsForFilm)
            .InStory();
        // Both stand on the line from the major to the mast, 0.75 and 1.5 metres in front of him,
        // so they screen him from the player. The second is also shifted slightly by beside.
        Figure[] screen = [Engineer(1, before: 0.75f, beside: 0), Engineer(2, before: 1.5f, beside: -0.12f)];
        var film = new Cutscene(Film);
        // He leaves a halt for good at stops 0, 3 and 6, which is halt * 3, and that lets the
        // engineers go from their own stops 0, 1 and 2. While he steps aside at 2 and 5 they stay
        // where they are, and he has no screen. The fourth halt needs no release, as the walk ends
        // there.
        return new("sc_sr1", Vantages.Mast, secondsUntilAlarm: 120)
        {
            major,
            screen,
            Guard("bay", "Ranger").At(Crest.At(7, -3.2f)),
            Guard("door", "Ranger").At(Crest.At(-41, 3)),
            Guard("round", "Ranger").Walks(Crest.At(20, 0.5f).Pausing(4), Crest.At(42, 0.5f).LookingRound()),
            Crest.Barriers.Select((place, i) => CoverAt($"barrier{i}", place)),
            Spotter(),
            Enumerable
                .Range(0, 3)
                .Select(halt =>
                    When(major.Leaves(halt * 3)).Then([.. screen.Select(engineer => LetGo(engineer, halt))])
                ),
            film,
            When(Start).Then(film.Play),
            When(film.IsOver).Then(Tag(major)),
            When(film.IsOver).After(1).Then(Radio("TX_Radio_LongWalk_Who")),
            When(major.Reaches(1)).Then(Radio("TX_Radio_LongWalk_Wait")),
            When(major.Leaves(2)).Then(Count("leftLake")),
            When(major.Reaches(4)).Then(Radio("TX_Radio_LongWalk_Last")),
            When(major.Reaches(7)).Then(RaiseAlarm),
            When(Alarm).Then(Radio("TX_Radio_LongWalk_Runs")),
        };
    }

    /// <summary>Along the crest to the three men, then out over the wall and back to the mast.</summary>
    public static SceneObject Flight() =>
        Cutscene.Flight(
            Film,
            OnRoad(0).Position + Vector3.UnitY * 1.4f,
            Vantages.Mast,
            (0, new(-15, 1.5f, -3)),
            (2.2f, new(-7, 0.6f, -4.5f)),
            (4, new(-3, 1.4f, -12))
        );

    /// <summary>
    /// Takes an index into halts, not metres: OnRoad(2) is at -32 on the crest. Engineer builds on
    /// the same places, so a changed halt moves the major and his screen together.
    /// </summary>
    static Place OnRoad(int halt) => Crest.At(halts[halt], 1, facing: -90);

    /// <param name="before">Metres from the major towards the mast.</param>
    static Figure Engineer(int number, float before, float beside) =>
        Civilian($"engineer{number}", "Engineer")
            .Walks([
                .. halts
                    .Select((_, halt) => OnRoad(halt).Ahead(beside))
                    .Select(place =>
                        place with
                        {
                            Position =
                                place.Position
                                + Bearing.Flat(Vantages.Mast.Position - place.Position).Normalised() * before,
                        }
                    )
                    .Select(place => place.Waiting()),
            ])
            .FleesTo(Crest.RightGateHouse)
            .Behaving(WaitsForFilm);
}
