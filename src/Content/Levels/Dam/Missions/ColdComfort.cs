using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Eleven figures stand round the camp in the dark. Four are marksmen; the rest are straw, and a trap.</summary>
static class ColdComfort
{
    const float Patience = 70; // seconds until they find the player by themselves

    static readonly int[] manned = [1, 4, 7, 10];

    public static Scenario Make()
    {
        Figure[] marksmen = [.. manned.Select(Marksman)];
        Figure[] dummies = [.. Enumerable.Range(0, Lake.Posts.Length).Except(manned).Select(Dummy)];
        Effect[] wake = [.. marksmen.Select(Alert)];
        var lesson = new Lesson(Lesson.Subject.Thermal, "TX_Lesson_Thermal");
        return new("sc_sr4", Vantages.Intake, secondsUntilAlarm: Patience)
        {
            marksmen,
            dummies,
            Guard("portrait", "Ranger").Later().InStory(),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Cold_Who")),
            lesson,
            When(Start).After(4.5f).Unless(Alarm).Then(lesson.Begin),
            When(lesson.IsLearnt).Then(Radio("TX_Radio_Cold_Thermal")),
            WhenAny(1, [.. dummies.Select(dummy => dummy.Dies)]).Then([Radio("TX_Radio_Cold_Straw"), .. wake]),
            When(Start).After(Patience).Then([Radio("TX_Radio_Cold_Seen"), .. wake]),
        };

        // No mark on the screen tells the one from the other.
        static Figure Marksman(int post) =>
            new Figure($"sentry{post}", "sentry", "Army", "Watcher")
                .At(Lake.Posts[post])
                .Unheeding()
                .Behaving("brain:hud=false:canTag=false");

        static Figure Dummy(int post) => new Figure($"dummy{post}", "dummy", "Things", "Dummy").At(Lake.Posts[post]);
    }
}
