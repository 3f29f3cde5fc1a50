/*
 * Checks, through a static call with plain vectors, where a pursuer meets a target 30 metres off
 * that moves along X.
 */
namespace Vaskel.Tests.Ai;

public class PursuitTests
{
    [Theory]
    [InlineData(10, 6, true)]
    [InlineData(10, -6, true)] // backwards
    [InlineData(6, 10, false)] // it gets away
    [InlineData(0, 6, false)]
    public void A_pursuer_and_his_target_reach_the_meeting_point_together(float own, float targets, bool meet)
    {
        var (from, target) = (new Vector3(5, 2, 0), new Vector3(5, 2, 30));

        Assert.Equal(
            meet,
            AIAction_HeliBoss.EXGetPursuitAngles(from, own, target, Vector3.UnitX, targets, out var point, 0.01f)
        );

        // At 10 against 6 both need 3.75 seconds: 37.5 metres flown, 22.5 metres sideways.
        if (meet)
            Assert.Equal(Vector3.Distance(from, point) / own, (point.X - target.X) / targets, 0.01f);
        else
            Assert.Equal(target, point);
    }
}
