/*
 * Checks the store of targets behind TakeTarget and ReturnTarget. A returned target is handed out
 * again only after engine.Step has ended the frame, only for the same size and depth, and is
 * destroyed when unused for long.
 */
namespace Vaskel.Tests;

public sealed class RenderTextureTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_target_that_was_given_back_can_be_read_until_the_frame_ends_then_serves_again_as_if_new()
    {
        var first = Graphics.TakeTarget(64, 32, 24);
        (first.Name, first.Filter) = ("Back buffer", TextureFilter.Nearest);
        Graphics.ReturnTarget(first);
        // Given back twice on purpose: later it may still be handed out only once, which the last
        // line of the test checks.
        Graphics.ReturnTarget(first);
        Assert.NotSame(first, Graphics.TakeTarget(64, 32, 24));

        engine.Step();
        Assert.NotSame(first, Graphics.TakeTarget(64, 32, depthBits: 0));
        Assert.Same(first, Graphics.TakeTarget(64, 32, 24));
        Assert.Equal(("Temporary", TextureFilter.Linear), (first.Name, first.Filter));
        Assert.NotSame(first, Graphics.TakeTarget(64, 32, 24));
    }

    [Fact]
    public void A_size_that_nobody_asks_for_any_more_takes_no_memory()
    {
        var target = Graphics.TakeTarget(100, 50);
        Graphics.ReturnTarget(target);

        for (var i = 0; i < 300; i++)
            engine.Step();

        Assert.False(target.Alive());
    }
}
