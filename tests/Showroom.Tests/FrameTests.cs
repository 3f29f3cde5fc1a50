/*
 * Runs scenes frame by frame and measures the outcome: bytes allocated, triangles, sizes or
 * pixels. Device.Fine switches between two finishes, and several tests draw the same scene with
 * both and compare the results. Each test has a gallery of its own, whose Step runs one frame and
 * whose TakePicture runs some and returns a picture.
 */
using SDL;
using Vaskel.Showroom.Exhibits;
using Vaskel.Showroom.Exhibits.Particles;
using Vaskel.Tests;

namespace Vaskel.Showroom.Tests;

public class FrameTests
{
    /// <summary>
    /// One round of ten frames without any allocation is enough. Up to thirty rounds may allocate
    /// before that; if the next one still does, the test fails with its number of bytes.
    /// </summary>
    [Theory]
    [InlineData(typeof(RangeView))]
    [InlineData(typeof(MeasuredLight))]
    [InlineData(typeof(MappedLight))]
    [InlineData(typeof(TrailingEmbers))]
    public void A_frame_of_a_full_view_allocates_nothing(Type exhibit)
    {
        using var gallery = new Gallery((Exhibit)Activator.CreateInstance(exhibit)!);
        gallery.Device.Fine = false;

        // Once all lists have their size, and the compiler has made its final code.
        for (var rounds = 0; AllocatedInTenFrames() is > 0 and var bytes; rounds++)
            Assert.True(rounds < 30, $"Ten frames still allocate {bytes} bytes");

        // Counts this thread alone, so what other threads allocate doesn't show.
        long AllocatedInTenFrames()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 10; i++)
                gallery.Step();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>
    /// A name that isn't known must end up with the fine finish, just as "Fine" does.
    /// </summary>
    [Theory]
    [InlineData("Simple", false)]
    [InlineData("Fine", true)]
    [InlineData("A level that nobody knows", true)]
    public void A_detail_bias_keeps_far_things_whole_unless_the_simple_level_is_chosen(string level, bool whole)
    {
        using var gallery = new Gallery(new SolidShapes());
        // The far mesh is empty, so the ball's triangles vanish when it gives way and return when
        // the bias keeps it whole. That makes the switch countable.
        var ball = Find.Named("Ball")!.Get<MeshHolder>()!;
        (ball.FarMesh, ball.SmallPart) = (new Mesh(), 0.003f); // gives way at two metres
        // Shadows would add triangles of their own to both counts.
        Find.Named("Sun")!.Get<Light>()!.Shadows = LightShadows.None;
        gallery.Step();
        var triangles = gallery.Device.TriangleCount;

        Quality.SelectLevel(level);
        Quality.DetailBias = 4;
        gallery.TakePicture(2);

        Assert.Equal(whole, gallery.Device.Fine);
        Assert.Equal(whole, gallery.Device.TriangleCount > triangles + 100);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public unsafe void F11_fills_the_screen_with_the_same_view_and_the_fine_finish_draws_it_in_more_pixels(bool fine)
    {
        using var gallery = new Gallery(new SolidShapes());
        gallery.Device.Fine = fine;
        var (window, pixels) = (gallery.Window.Size, Graphics.PictureSize);
        var before = gallery.TakePicture(3);

        PressF11();
        Assert.Equal(new Vector2(VirtualScreen.Width, VirtualScreen.Height), gallery.Window.Size);
        // In the fine finish the picture grows to the screen's width; in the simple one it keeps
        // its pixels.
        Assert.Equal(fine ? VirtualScreen.Width : pixels.Width, Graphics.PictureSize.Width);
        // What scripts see as the screen's size must not change, or everything placed by it would
        // move.
        Assert.Equal(pixels, (Screen.Width, Screen.Height));

        PressF11();
        Assert.Equal(window, gallery.Window.Size);
        Assert.Equal(pixels, Graphics.PictureSize);
        Assert.Null(gallery.Device.FindError());

        void PressF11()
        {
            var press = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN };
            press.key.key = SDL_Keycode.SDLK_F11;
            // SDL copies the event into its queue, so a local variable will do. The frames below
            // let the gallery handle it.
            SDL3.SDL_PushEvent(&press);
            // Each of the 15 frames is compared, so a single bad one during the change fails too.
            for (var i = 0; i < 15; i++)
                Assert.InRange(Difference(before, gallery.TakePicture(1)), 0, 0.01f);
        }

        static float Difference(Picture one, Picture other)
        {
            var sum = 0f;
            for (var i = 0; i < 10_000; i++)
            {
                // A grid of 100 by 100 points, given as shares of the picture: 1234 gives x = 0.34
                // and y = 0.12. Pictures with different numbers of pixels can thus be compared.
                var (x, y) = (i % 100 / 100f, i / 100 / 100f);
                sum += MathF.Abs(one.At(x, y).G - other.At(x, y).G);
            }
            return sum / 10_000;
        }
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

    [Fact]
    public void Text_over_the_view_finds_room_for_its_letters_however_large_and_many_they_are()
    {
        using var gallery = new Gallery(new SolidShapes());
        Overlay.Styles["large"] = new LabelStyle(400);
        Overlay.Drawing += () =>
        {
            // Far off the screen, yet its 36 large letters need room. W isn't among them, so the
            // one below must find a place after them.
            Overlay.Write(new Rect(-99999, 0, 1, 1), "ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijk", "large");
            Overlay.Colour = new Colour(1, 0, 1);
            Overlay.Write(new Rect(0, 0, 1, 1), "W", "large");
        };

        // The lower bound fails if the letter is missing, the upper one if magenta spills over the
        // view.
        Assert.InRange(
            gallery.TakePicture(3).Share(static colour => colour is { R: > 0.9f, G: < 0.1f, B: > 0.9f }),
            0.01f,
            0.1f
        );
    }

    [Fact]
    public void The_simpler_finish_leaves_text_over_the_view_as_sharp_as_it_is()
    {
        using var gallery = new Gallery(new SolidShapes());
        Overlay.Drawing += () => Overlay.Write(new Rect(20, 20, 300, 20), "Wind from the west, 3 m/s");
        var fine = Contrast(gallery.TakePicture(3));

        gallery.Device.Fine = false;
        var simple = Contrast(gallery.TakePicture(3));

        Assert.InRange(simple / fine, 0.98f, 1.05f);

        // Adds up the steps in red between horizontal neighbours, which shrink when letters are
        // smeared.
        static float Contrast(Picture picture)
        {
            var sum = 0f;
            for (var x = 20; x < 200; x++)
            {
                // Text is placed from the top, but pixels count from the bottom: the label's 20 to
                // 40 are found at Height - 40 to Height - 20.
                for (var y = Screen.Height - 40; y < Screen.Height - 20; y++)
                    sum += MathF.Abs(picture.Pixels.GetPixel(x, y).R - picture.Pixels.GetPixel(x + 1, y).R);
            }
            return sum;
        }
    }
}
