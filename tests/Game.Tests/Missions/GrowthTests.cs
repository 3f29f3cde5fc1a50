using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

public class GrowthTests(ITestOutputHelper output)
{
    [Fact(Explicit = true)]
    public void Fifty_missions_and_ten_tours_leave_no_more_behind_than_five()
    {
        using var game = InMainMenu(guided: false);
        Tour.Prepare(game);
        var evening = new LongEvening(game);

        var (early, late) = (evening.PlayUntil(5), evening.PlayUntil(50));

        output.WriteLine($"{early}\n{late}");
        Assert.All(
            Numbers(early).Zip(Numbers(late)),
            static number => Assert.InRange(number.Second, 0, number.First * 1.1)
        );

        static int[] Numbers(Footprint all) =>
            [all.Megabytes, all.ManagedMegabytes, all.Objects, all.Materials, all.Meshes, all.Textures];
    }
}
