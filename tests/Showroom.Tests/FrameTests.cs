using Vaskel.Showroom.Exhibits;

namespace Vaskel.Showroom.Tests;

public class FrameTests
{
    [Fact]
    public void A_frame_of_a_full_view_allocates_nothing()
    {
        using var gallery = new Gallery(new Valley());
        for (var i = 0; i < 100; i++)
            gallery.Step(); // everything is compiled, and all lists have their size

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++)
            gallery.Step();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void The_simpler_finish_draws_the_same_view()
    {
        using var gallery = new Gallery(new SolidShapes());
        var fine = gallery.TakePicture(3).Mean(0, 0, 1, 1);

        gallery.Device.Fine = false;
        var simple = gallery.TakePicture(3).Mean(0, 0, 1, 1);

        Assert.Null(gallery.Device.FindError());
        Assert.Equal(fine.R, simple.R, 0.01f);
        Assert.Equal(fine.B, simple.B, 0.01f);
    }
}
