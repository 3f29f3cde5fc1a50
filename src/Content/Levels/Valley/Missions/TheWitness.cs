using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Men with knives come along the quay for the witness: one, two pairs, and at last two who run.</summary>
static class TheWitness
{
    const string Witness = "witness";
    const float Run = 5.7f; // seconds from where a runner appears until he is within ten metres of her

    public static Scenario Make()
    {
        var (first, left, right) = (Walker("first", -1), Walker("left", -1, lane: 1.1f), Walker("right", 1));
        Figure[] pair = [Walker("pair1", -1, lane: -1.1f), Walker("pair2", 1, lane: 1.1f)];
        Figure[] walkers = [first, left, right, .. pair];
        Figure[] runners = [Knife("runner1").At(Quay.RightEnd), Knife("runner2").At(Quay.Site.At(26.5f, 5.4f, -90))];
        var lesson = new Lesson(Lesson.Subject.SlowMo, "TX_Lesson_SlowMo");
        var witness = Civilian(Witness, "Teacher").At(Quay.Steps).Called("TX_Name_Witness");
        return new("sc_sr5", Quay.EelHut, secondsUntilAlarm: Scenario.UntilAShot)
        {
            Shows = [ValleySites.QuaySide],
            Parts =
            [
                witness.InStory(),
                Civilian("mender", "Fisher").At(Quay.Nets).Doing(Activity.Listen).FleesTo(Quay.LeftEnd),
                Civilian("seller", "Trader").At(Quay.Catch).Doing(Activity.Explain).FleesTo(Quay.RightEnd),
                Spotter(),
                lesson,
                .. runners.Concat(walkers).SelectMany(WithHisGoal),
                .. walkers.Select(walker => When(walker.Reaches(2)).Then(Count("near"))),
                .. walkers.Select(walker => When(walker.Reaches(3)).Then(Alert(walker))),
                .. runners.Select(man => When(man.Appears).After(Run).Unless(man.Dies).Then(Count("near"))),
                When(Start).Then(Tag(witness)),
                When(Start).After(1).Then(Radio("TX_Radio_TheWitness_Who")),
                When(Start).After(5).Then(Appear(first)),
                When(Start).After(7).Then(Radio("TX_Radio_TheWitness_Left")),
                When(first.Dies).After(2).Then([.. Appear(right), Radio("TX_Radio_TheWitness_Both")]),
                When(first.Dies).After(10).Then(Appear(left)),
                When(first.Dies).After(11.5f).Then(lesson.Begin),
                WhenAll(left.Dies, right.Dies).After(1).Then(Radio("TX_Radio_TheWitness_Pair")),
                WhenAll(left.Dies, right.Dies).After(5).Then(Appear(pair[0])),
                WhenAll(left.Dies, right.Dies).After(12).Then(Appear(pair[1])),
                WhenAll(pair[0].Dies, pair[1].Dies).After(1).Then(Radio("TX_Radio_TheWitness_Runners")),
                WhenAll(pair[0].Dies, pair[1].Dies).After(5).Then(Appear(runners[0])),
                WhenAll(pair[0].Dies, pair[1].Dies).After(12).Then(Appear(runners[1])),
            ],
        };
    }

    static Effect[] Appear(params Figure[] men) => [.. men.Select(Spawn), .. men.Select(Tag)];

    static Figure Knife(string name) =>
        Guard(name, "Knifeman")
            .Called("TX_Name_Knifeman")
            .Behaving($"enemymeleeattack:targetName={Witness}")
            .TakesCover(name)
            .Later();

    /// <summary>He takes his time, and no shot hurries him, until he is a few steps from the witness.</summary>
    /// <param name="side">-1 from the left, 1 from the right.</param>
    /// <param name="lane">How far beside the middle of the quay, so that nobody walks over those who fell before him.</param>
    static Figure Walker(string name, int side, float lane = 0) =>
        Knife(name)
            .Unheeding()
            .At(side < 0 ? Quay.LeftEnd : Quay.RightEnd)
            .Walks(
                Quay.Site.At(side * 21, 4.6f),
                Quay.Along(side * 18).ToTheLeft(lane),
                Quay.Along(side * 9.5f).ToTheLeft(lane),
                Quay.Along(side * 3).ToTheLeft(lane)
            );

    // He runs for his cover, which moves to wherever his victim is.
    static ScenarioPart[] WithHisGoal(Figure knife) => [knife, CoverAt(knife.Name, Quay.Steps)];
}
