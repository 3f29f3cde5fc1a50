namespace Vaskel.Tests;

public sealed class ClockTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    sealed class Counter : ScriptComponent
    {
        public int frames,
            steps;

        protected override void OnFrame() => frames++;

        protected override void OnFixedStep() => steps++;
    }

    [Fact]
    public void While_time_stands_still_frames_go_on_and_fixed_steps_do_not()
    {
        var counter = new SceneObject("Counter").Add<Counter>();
        engine.Step(0.019f);
        Time.Scale = 0;
        Time.FixedStep = 0.002f; // so short that some of them would be due

        engine.Step(0.019f);

        Assert.Equal((2, 0), (counter.frames, counter.steps));
        Assert.Equal(0, Time.Delta);
    }
}
