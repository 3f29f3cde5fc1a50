/*
 * Runs RoutesRunSmoothly over a lorry's straight route, with its middle stops close together and
 * then further apart.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Tests;

public sealed class RouteTests
{
    [Theory]
    [InlineData(6, 1)]
    [InlineData(20, 0)]
    public void A_route_is_reported_if_two_stops_lie_close_together_behind_a_long_leg(float apart, int faults)
    {
        using var engine = new Engine();
        // With 6 the stops lie at 0, 40, 46 and 74 metres, with 20 at 0, 40, 60 and 88.
        float[] way = [0, 40, 40 + apart, 68 + apart];
        var ride = new Ride("lorry", "Truck", [.. way.Select(metres => (Stop)new Place(Vector3.UnitZ * metres))]);
        var scenario = new Scenario("sc_sr1", default, secondsUntilAlarm: 60) { ride };

        // Repeating the message 0 times expects no fault.
        Assert.Equal(
            Enumerable.Repeat("sc_sr1: whoever follows lorry_route turns round behind lorry_stop1", faults),
            RoutesRunSmoothly.FaultsOf(scenario.ToData())
        );
    }
}
