/*
 * Plays the castle in two halves: three runners and a man on the tower first, then three relief
 * men once all four are dead. A runner makes for the rope that is open at the time, and his
 * finished task sounds the bell and counts as rung. The list of the first four deaths drives the
 * change, as it switches the rope, calls the radio and times the relief.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>
/// Four lookouts on the castle, and later their relief. After the first shot, one after another runs for the alarm
/// bell.
/// </summary>
static class TheBell
{
    /// <summary>
    /// How long a runner needs for his task, and so the time left to stop him once he is at the
    /// rope.
    /// </summary>
    const float SecondsToRing = 9;

    const string Rope = "rope",
        OtherRope = "second"; // the relief doesn't stand on those who fell at the first

    public static Scenario Make()
    {
        Figure[] runners =
        [
            Runner("round", "Corporal").Walks(Castle.Rim.Pausing(8), Castle.Gate.Pausing(5), Castle.Tents.Pausing(4)),
            Runner("cook", "SmokingPrivate").At(Castle.Fire).Smoking(),
            Runner("corner", "Scout").At(Castle.Corner).InStory(),
        ];
        var tower = Guard("tower", "Scout").At(Castle.Tower).HoldsHisGround().HitsOneIn(5).Called("TX_Name_Lookout");
        // The offsets are 1.1 * (i - 2), that is -1.1, 0 and 1.1, so the three stand side by side
        // at the gate. They come 7, 13 and 19 seconds after the last of the watch has fallen, and
        // are tagged as they appear, because the rule that tags on the alarm covers only the first
        // four.
        Figure[] relief =
        [
            .. Enumerable
                .Range(1, 3)
                .Select(i => Runner($"relief{i}", "Private").At(Castle.Gate.ToTheLeft(1.1f * (i - 2))).Later()),
        ];
        Cue[] watchFalls = [.. runners.Append(tower).Select(lookout => lookout.Dies)];
        return new("sc_sr4", Castle.Crag, secondsUntilAlarm: 120)
        {
            Shows = [ValleySites.CastleCamp],
            Parts =
            [
                .. runners,
                .. relief,
                tower,
                TaskAt(Rope, Castle.Bell),
                TaskAt(OtherRope, Castle.BesideBell),
                When(Start).Then(OnlyCover(Rope)),
                WhenAll(watchFalls).Then(OnlyCover(OtherRope)),
                Spotter(),
                .. runners.Concat(relief).Select(runner => When(runner.Acts).Then(Sound("Hit/Bell"), Count("rung"))),
                When(Start).After(1).Then(Radio("TX_Radio_TheBell_Count")),
                When(Start).After(6).Unless(Alarm).Then(Radio("TX_Radio_TheBell_Plan")),
                WhenAll(watchFalls).After(1).Then(Radio("TX_Radio_TheBell_Relief")),
                .. relief.Select((man, i) => WhenAll(watchFalls).After(7 + 6 * i).Then(Spawn(man), Tag(man))),
                When(Alarm).Then([.. runners.Append(tower).Select(Tag)]),
                WhenAny(1, Arrival(Rope), Arrival(OtherRope)).Then(Radio("TX_Radio_TheBell_Rope"), Count("rope")),
            ],
        };
    }

    /// <summary>
    /// The cue is made from the name given to TaskAt, so both must use the same constant.
    /// </summary>
    static Cue Arrival(string cover) => new($"{CoverPrefix}{cover}", Messager_Constants.msgAI_ArriveAt);

    static Figure Runner(string name, string deck) =>
        Guard(name, deck).Called("TX_Name_Lookout").HitsOneIn(7).NeedsForHisTask(SecondsToRing);
}
