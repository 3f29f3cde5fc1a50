using Vaskel.Showroom.Exhibits;

namespace Vaskel.Showroom.Tests;

public class BudgetTests
{
    public static TheoryData<Exhibit> Views => [new RangeView(), new MarketThroughScope()];

    // What a machine without a graphics card can draw. Shadows come on top, and get simpler by themselves where they must.
    [Theory]
    [MemberData(nameof(Views))]
    public void A_look_at_the_firing_range_stays_within_its_budget(Exhibit view)
    {
        using var gallery = new Gallery(view);
        foreach (var light in Find.AllActive<Light>())
            light.Shadows = LightShadows.None;

        gallery.TakePicture(view.Frames);

        Assert.InRange(gallery.Device.TriangleCount, 10_000, 40_000);
        Assert.InRange(gallery.Device.CallCount, 1, 150);
    }
}
