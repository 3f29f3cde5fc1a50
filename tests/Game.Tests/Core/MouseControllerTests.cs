/*
 * Feeds made-up touches and mouse moves to an engine and checks how far a camera turns and
 * travels. The constructor adds the input source that the tests write to. Input takes effect when
 * engine.Step runs a frame, so the checks come after a step.
 */
namespace Vaskel.Tests.Core;

public sealed class MouseControllerTests : IDisposable
{
    readonly Engine engine = new();
    readonly InputSource player;
    readonly Transform camera = new SceneObject("Camera").Add<MouseController>().Transform;

    public MouseControllerTests() => player = engine.Add(new InputSource());

    public void Dispose() => engine.Dispose();

    void Fingers(float x1, float x2)
    {
        player.MoveTouch(0, new(x1, 300));
        player.MoveTouch(1, new(x2, 300));
        engine.Step();
    }

    [Fact]
    public void Two_fingers_turn_the_camera_and_a_pinch_moves_it()
    {
        player.BeginTouch(0, new(400, 300));
        player.BeginTouch(1, new(500, 300));
        engine.Step();
        Fingers(370, 470);
        Assert.Equal(5, camera.LocalEulerAngles.Y, 0.01f); // half of 10 degrees, the mean of two steps

        var ahead = camera.Forward;
        // The mean x stays at 420 while the gap grows from 100 to 112, so this is a pinch without
        // a turn.
        Fingers(364, 476);
        Assert.Equal(10, Vector3.Dot(camera.Position, ahead), 0.01f);

        player.EndTouch(0, default);
        player.EndTouch(1, default);
        engine.Step();
        engine.Step();
        var place = camera.Position;
        engine.Step();
        Assert.Equal(place, camera.Position);
    }

    [Fact]
    public void The_mouse_looks_up_and_down_no_further_than_the_limit()
    {
        player.MovePointer(new(100, 100));
        player.PressButton();
        engine.Step();
        Assert.Equal(0, camera.LocalEulerAngles.X);
        for (var i = 0; i < 30; i++)
        {
            player.MovePointer(new(100, 100 - 100 * (i + 1)));
            engine.Step();
        }
        // An upward turn is read back from 360 downwards: 300 is 60 degrees up, where the 30 moves
        // of 100 end.
        Assert.Equal(300, camera.LocalEulerAngles.X, 0.01f);
    }
}
