/*
 * Builds three squads that cross the ice by timed rules. Make creates the figures first, because
 * the second and third squads wait for deaths in the one before. Advance then yields a squad's
 * spawn rule, its men and their moves, and cover points named after the ridges give the moves
 * their goals. Arrivals at the near ridge add to the count lastRidge.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Three squads come over the ice from ridge to ridge. None of them may reach the ladder.</summary>
static class ThinIce
{
    const float Dash = 9.5f; // seconds from one ridge to the next, including the wait there

    /// <summary>
    /// From far to near, in the same order as the ridges' places in Make, which uses the index to
    /// name the cover points.
    /// </summary>
    static readonly string[] ridges = ["far", "middle", "near"];

    public static Scenario Make()
    {
        Figure[][] squads = [Squad("a", 3), Squad("b", 4), Squad("c", 4)];
        // The results are dropped, so this counts on the calls changing the figures themselves. It
        // comes after Squad, which has already given these men a 4.
        foreach (var man in (Figure[])[squads[1][1], squads[2][2]])
            man.FiresOnTheRun().HitsOneIn(6);
        return new("sc_mg1", Vantages.Landing, secondsUntilAlarm: 3)
        {
            Advance(squads[0], () => When(Alarm), "TX_Radio_Ice_Come"),
            Advance(squads[1], () => WhenAll([.. squads[0].Select(man => man.Dies)]), "TX_Radio_Ice_Second"),
            Advance(squads[2], () => WhenAny(3, [.. squads[1].Select(man => man.Dies)]), "TX_Radio_Ice_Last"),
            new[] { Lake.FarRidge, Lake.MiddleRidge, Lake.NearRidge }.SelectMany(
                (places, ridge) => places.Select((place, i) => KneelOrStandAt($"{ridges[ridge]}{i}", place))
            ),
            Lake.NearRidge.Select(
                (_, i) =>
                    When(new($"{CoverPrefix}{ridges[2]}{i}", Messager_Constants.msgAI_ArriveAt))
                        .Then(Count("lastRidge"))
            ),
            new CoverPoint("ladder", Lake.Ladder, SMk_Cover.SMk_CoverType.Exit_Multiple),
            Guard("portrait", "Ranger").Later().InStory(),
            Spotter(),
            SpotterBeside(Vantages.Landing, left: -1.5f, ahead: 1.4f),
        };
    }

    /// <summary>
    /// A squad can have four men at most, as Lake.Beyond holds four places to start from.
    /// </summary>
    static Figure[] Squad(string name, int men) =>
        [
            .. Enumerable
                .Range(0, men)
                .Select(i =>
                    Guard($"{name}{i + 1}", "Ranger")
                        .At(Lake.Beyond[i])
                        .TakesCover(ridges[0])
                        .Behaving("incover:autorespawn=false")
                        .HitsOneIn(4)
                        .Later()
                ),
        ];

    /// <summary>The men of a squad go one after another, so that some fire while others run.</summary>
    static IEnumerable<ScenarioPart> Advance(Figure[] squad, Func<Rule> when, string radio)
    {
        yield return when().Then([Radio(radio), .. squad.Select(Spawn)]);
        foreach (var (i, man) in squad.Index())
        {
            yield return man;
            string[] goals = [CoverPrefix + ridges[1], CoverPrefix + ridges[2], "ladder"];
            // The time runs from the man's own appearance. The first man (i = 0) moves after 6.5,
            // 16 and 25.5 seconds, and each later man 2 seconds behind the one before him.
            foreach (var (step, goal) in goals.Index())
                yield return When(man.Appears).After((step + 1) * Dash + i * 2 - 3).Then(MoveTo(man, goal));
        }
    }
}
