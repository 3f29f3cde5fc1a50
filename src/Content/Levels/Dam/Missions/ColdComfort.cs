/*
 * Builds the scenario sc_sr4 on the posts of the lake camp, dividing them between marksmen and
 * dummies. The marksmen's deaths bring the first relief, and the deaths of that relief bring the
 * second. A dead dummy, or time running on after the alarm, sets off the shared wake effects that
 * alert the marksmen. The sight lesson runs beside this and does not begin once the alarm has
 * gone.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Eleven figures stand round the camp in the dark: four marksmen, and straw men as a trap.</summary>
static class ColdComfort
{
    const string Unmarked = "brain:hud=false:canTag=false"; // nothing on the screen distinguishes men from straw
    const float Patience = 70; // seconds until they are alarmed if nobody shoots
    const float SecondsToFindHim = 9; // after the alarm

    /// <summary>
    /// Indexes into Lake.Posts. Straw takes the remaining posts, so changing this list moves men
    /// and dummies together. Make also looks at the second entry for the opening view.
    /// </summary>
    static readonly int[] manned = [1, 4, 7, 10];

    /// <summary>The tents behind them, from which the relief comes.</summary>
    static readonly Place[] tents =
    [
        Lake.At(-27.5f, 146.5f),
        Lake.At(-15.5f, 154.5f),
        Lake.At(-2, 157.5f),
        Lake.At(12.5f, 152.5f),
        Lake.At(24, 143.5f),
    ];

    /// <summary>
    /// With eleven posts this gives 0, 2, 3, 5, 6, 8, 9. It must yield at least one more than there
    /// are tents, because Make skips the first and takes one for each tent.
    /// </summary>
    static IEnumerable<int> Straw => Enumerable.Range(0, Lake.Posts.Length).Except(manned);

    public static Scenario Make()
    {
        Figure[] marksmen = [.. manned.Select(Marksman)];
        Figure[] dummies = [.. Straw.Select(Dummy)];
        // Made once and used by two rules: the first dummy shot and the delay after the alarm.
        Effect[] wake = [.. marksmen.Select(Alert)];
        // The numbers are indexes into tents, and between them the two groups use each tent once.
        Figure[] first = [Relief(0), Relief(1)],
            second = [Relief(2), Relief(3), Relief(4)];
        var lesson = new Lesson(Lesson.Subject.Thermal, "TX_Lesson_Thermal");
        var view = Vantages.Intake.LookingAt(Lake.Posts[manned[1]].Position); // or he would first use the sight on bare ice
        // The places named beside0 to beside4 lie next to dummies, at posts 2, 3, 5, 6 and 8 if
        // there are eleven.
        return new("sc_sr4", view, secondsUntilAlarm: Patience)
        {
            marksmen,
            dummies,
            first,
            second,
            Enumerable
                .Range(0, tents.Length)
                .Select(i => StandAt($"beside{i}", Beside(Lake.Posts[Straw.ElementAt(i + 1)]))),
            WhenAll([.. marksmen.Select(man => man.Dies)])
                .After(4)
                .Then([Radio("TX_Radio_Cold_Relief"), .. first.Select(Spawn)]),
            WhenAll([.. first.Select(man => man.Dies)])
                .After(5)
                .Then([Radio("TX_Radio_Cold_More"), .. second.Select(Spawn)]),
            Guard("portrait", "Ranger").Later().InStory(),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Cold_Who")),
            lesson,
            When(Start).After(4.5f).Unless(Alarm).Then(lesson.Begin),
            When(lesson.IsLearnt).Then(Radio("TX_Radio_Cold_Thermal")),
            WhenAny(1, [.. dummies.Select(dummy => dummy.Dies)]).Then([Radio("TX_Radio_Cold_Straw"), .. wake]),
            When(Alarm)
                .After(SecondsToFindHim)
                .Unless([.. marksmen.Select(man => man.Dies)])
                .Then([Radio("TX_Radio_Cold_Seen"), .. wake]),
        };

        static Figure Marksman(int post) =>
            new Figure($"sentry{post}", "sentry", "Army", "Watcher")
                .At(Lake.Posts[post])
                .Unheeding()
                .Behaving(Unmarked);

        // The cover name must match one of the places that Make adds under beside and the same
        // tent number. Later keeps him out until his group is spawned.
        static Figure Relief(int tent) =>
            new Figure($"sentry_relief{tent}", "sentry", "Army", "Ranger")
                .At(tents[tent])
                .TakesCover($"beside{tent}")
                .Behaving(Unmarked)
                .HitsOneIn(3)
                .Later();

        // Moves the post 1.2 along X, so that a man doesn't stand inside the dummy, and keeps the
        // rest of the place as it was.
        static Place Beside(Place post) => post with { Position = post.Position + Vector3.UnitX * 1.2f };

        static Figure Dummy(int post) => new Figure($"dummy{post}", "dummy", "Things", "Dummy").At(Lake.Posts[post]);
    }
}
