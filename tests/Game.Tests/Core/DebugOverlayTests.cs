/*
 * Checks that overlay callbacks run once per engine step, in the order of adding, and that a
 * callback may remove itself while it runs.
 */
namespace Vaskel.Tests.Core;

public sealed class DebugOverlayTests : IDisposable
{
    readonly Engine engine = new();
    readonly List<string> log = [];

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Callbacks_draw_each_frame_in_their_order_and_none_leaves_its_colour_to_the_next()
    {
        // Removing from an empty overlay must not create the manager.
        DebugOverlayManager.Remove(First);
        Assert.False(DebugOverlayManager.ValidInstance());

        DebugOverlayManager.Add(First);
        // The second adding has no effect: the log shows one call, and one removal is enough.
        DebugOverlayManager.Add(First);
        DebugOverlayManager.Add(Second);
        engine.Step();
        Assert.Equal(["first", $"second {Colour.White} 0"], log);

        log.Clear();
        engine.Step();
        Assert.Equal([$"second {Colour.White} 0"], log);

        DebugOverlayManager.Instance.debugEnable = false;
        engine.Step();
        Assert.Single(log);

        void First()
        {
            // Colour and depth are left changed on purpose here; Second must still see white and
            // 0.
            log.Add("first");
            DebugOverlayManager.Remove(First);
            (Overlay.Colour, Overlay.Depth) = (Colour.Black, 5);
        }

        void Second() => log.Add($"second {Overlay.Colour} {Overlay.Depth}");
    }
}
