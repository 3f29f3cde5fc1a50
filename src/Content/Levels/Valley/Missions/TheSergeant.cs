/*
 * Builds the mission in which an armoured target walks along a row of townspeople, and the camera
 * flight that introduces him. Make takes the row from InLine and most of his stops from Before,
 * which itself starts from InLine, so moving the row moves both. Flight is tied to Make by the
 * name in Film. The film's end leads to the lesson, and learning that starts the clock.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>
/// A sergeant in armour has the townspeople lined up on the market and counts. Piercing rounds go through him, and
/// through anybody behind him.
/// </summary>
static class TheSergeant
{
    public const string Film = "MarketFilm";

    /// <summary>
    /// Runs from the moment the lesson is learnt: the radio hurries the player at 60 - 15 = 45
    /// seconds, and an alarm before then cancels that call and the late count.
    /// </summary>
    const float Patience = 60; // seconds, one for each number that he counts

    /// <summary>
    /// The index is the place in the line, and his stops use 0, 1 and 3, so a shorter list would
    /// leave him standing before nobody.
    /// </summary>
    static readonly string[] townspeople = ["Baker", "Trader", "Smith", "Student"];

    public static Scenario Make()
    {
        var sergeant = Target("sergeant", "Sergeant")
            .Called("TX_Name_Sergeant")
            .Tough(0.5f)
            .Doing(Activity.Explain)
            .Walks(Before(1).Pausing(16), Before(3).Pausing(4), Market.SouthEast.Pausing(6), Before(0).Pausing(5))
            .FleesTo(Market.InnDoor);
        var film = new Cutscene(Film) { EndsOn = sergeant };
        var lesson = new Lesson(Lesson.Subject.ArmourPierce, "TX_Lesson_ArmourPierce");
        return new("sc_sn1", Lookout.Platform, secondsUntilAlarm: Scenario.UntilAShot)
        {
            sergeant.InStory(Stance.FistsOnHips),
            townspeople.Select((deck, i) => Civilian($"townsman{i}", deck).At(InLine(i)).Tough(0.1f)),
            Guard("left", "SmokingPrivate").At(Market.West).Smoking(),
            Guard("right", "Corporal").At(Market.EastEdge),
            CoverAt("cart", Market.BehindOtherCart),
            CoverAt("crates", Market.BehindCrates),
            Spotter(),
            film,
            lesson,
            When(Start).Then(film.Play),
            When(film.IsOver).After(0.6f).Then(Tag(sergeant), lesson.Begin),
            When(lesson.IsLearnt).Then(Radio("TX_Radio_TheSergeant_Behind")),
            When(lesson.IsLearnt).After(Patience - 15).Unless(Alarm).Then(Radio("TX_Radio_TheSergeant_Hurry")),
            When(lesson.IsLearnt).After(30).Then(Count("thirty")),
            When(lesson.IsLearnt).After(Patience).Unless(Alarm).Then(Count("late")),
            When(Alarm).After(1).Then(Radio("TX_Radio_TheSergeant_Runs")),
        };
    }

    /// <summary>Along the line, round the sergeant, and back up to the fire tower.</summary>
    public static SceneObject Flight()
    {
        // Number 1 is also the first stop of his walk in Make, so change the two together.
        var (him, up) = (Before(1).Position + Vector3.UnitY * 1.45f, Vector3.UnitY);
        var eyes = Lookout.Platform.Position + up * 1.6f;
        return Cutscene.Flight(
            Film,
            (0, him + new Vector3(-6.5f, 0.1f, -3.5f), InLine(0).Position + up * 1.3f),
            (2.5f, him + new Vector3(-2.6f, 0.1f, -4.4f), him),
            (5, him + new Vector3(1.4f, 0.2f, -4.2f), him),
            (6, Back(0.055f), him),
            (6.7f, Back(0.13f), him),
            (7.4f, Back(0.35f), him),
            (8.1f, Back(0.75f), him),
            (8.8f, Back(0.96f), him)
        );

        // Share 0 is the sergeant and 1 the marksman's eyes, so 0.055 is some six metres from him
        // and 0.96 stops just short of the tower.
        Vector3 Back(float share) => Blend.Linear(him, eyes, share);
    }

    static Place InLine(int number) => Market.At(-2.4f + number * 1.5f, -5.2f, 170);

    /// <summary>Between one of the townspeople and the fire tower.</summary>
    static Place Before(int number)
    {
        var place = InLine(number).Position;
        // Standing on the line of fire to that person is what lets one round hit both.
        return new(place + Bearing.Flat(Lookout.Platform.Position - place).Normalised() * 1.5f, 130);
    }
}
