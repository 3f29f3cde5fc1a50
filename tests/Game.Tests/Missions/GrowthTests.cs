/*
 * Plays one long evening and compares the highest readings at missions 5 to 20 with those at 35 to
 * 50; none of the six numbers may grow by more than a tenth.
 */
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

public class GrowthTests(ITestOutputHelper output)
{
    [Fact(Explicit = true)]
    public void Fifty_missions_and_ten_tours_leave_no_more_behind_than_the_first_twenty_and_four()
    {
        using var game = InMainMenu(guided: false);
        Tour.Prepare(game);
        var evening = new LongEvening(game);

        // Some of it belongs to the last mission and its tour, so the fullest moments are compared.
        var (early, late) = (Most(5, 10, 15, 20), Most(35, 40, 45, 50));

        Assert.All(early.Zip(late), static number => Assert.InRange(number.Second, 0, number.First * 1.1));

        // Each number has its own maximum, so megabytes may come from mission 5 and meshes from
        // mission 20.
        int[] Most(params IEnumerable<int> missions) =>
            missions.Select(Numbers).Aggregate(static (most, next) => [.. most.Zip(next, int.Max)]);

        int[] Numbers(int missions)
        {
            var all = evening.PlayUntil(missions);
            output.WriteLine($"{missions} {all}");
            return [all.Megabytes, all.ManagedMegabytes, all.Objects, all.Materials, all.Meshes, all.Textures];
        }
    }
}
