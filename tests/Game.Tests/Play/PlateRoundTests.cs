/*
 * Hits three plates and reads the round's text, which shows the plates down and the time since the
 * first hit.
 */
namespace Vaskel.Tests;

public class PlateRoundTests
{
    [Fact]
    public void Each_plate_counts_once_and_a_new_round_begins_after_the_last_one()
    {
        using var engine = new Engine();
        var plates = Enumerable.Range(0, 3).Select(i => new SceneObject($"Plate {i}").Add<SwingingPlate>()).ToArray();
        var round = new SceneObject("Round").Add<PlateRound>();
        engine.Step();
        Assert.Equal("", round.Text);

        Hit(0);
        // A second hit on a fallen plate must not count.
        Hit(0);
        Assert.Equal("●○○   0:00", round.Text);

        // 260 steps of a quarter second are 65 seconds, shown as 1:05.
        for (var i = 0; i < 65 * 4; i++)
            engine.Step(0.25f);
        Assert.Equal("●○○   1:05", round.Text);

        Hit(2);
        Hit(1);
        engine.Step(0.25f);
        Assert.Equal("All 3 plates   1:05", round.Text);

        Hit(1);
        Assert.Equal("●○○   0:00", round.Text);

        void Hit(int plate) => plates[plate].Hit(Vector3.UnitZ);
    }
}
