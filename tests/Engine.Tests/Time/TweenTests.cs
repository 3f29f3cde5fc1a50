/*
 * Checks the values, timing and endings of tweens. The tests advance the engine in quarter seconds
 * and collect what the tweens hand out in a shared list. The owner object matters, because tweens
 * are cancelled and looked up through it.
 */
namespace Vaskel.Tests;

public sealed class TweenTests : IDisposable
{
    readonly Engine engine = new();
    readonly SceneObject owner = new("Owner");
    readonly List<float> values = [];

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_tween_waits_out_its_delay_and_ends_exactly_on_its_value_while_the_game_stands_still()
    {
        Time.Scale = 0;
        var wasRunning = true;
        // Delay and duration are two quarters each: 1 comes at 0.5 s, the middle 0.55 at 0.75 s
        // and 0.1 at 1 s. When the completion callback runs, the tween no longer counts as
        // running.
        Tween.Value(owner, 1f, 0.1f, 0.5f, values.Add).Delay(0.5f).OnComplete(() => wasRunning = Tween.IsAnyRunning());

        Step(6);

        Assert.Equal([1, 0.55f, 0.1f], values);
        Assert.False(wasRunning);
    }

    /// <summary>
    /// For the cubic eases the numbers follow from the power: 0.25³ = 0.015625 going in, and 1 -
    /// 0.75³ = 0.578125 going out.
    /// </summary>
    [Theory]
    [InlineData(TweenEase.CubicIn, 0.015625f, 0.125f)]
    [InlineData(TweenEase.CubicOut, 0.578125f, 0.875f)]
    [InlineData(TweenEase.CubicInOut, 0.0625f, 0.5f)]
    [InlineData(TweenEase.BackIn, -0.0641f, -0.0877f)]
    [InlineData(TweenEase.BackOut, 0.8174f, 1.0877f)]
    public void An_ease_shapes_the_way(TweenEase ease, float atQuarter, float atHalf)
    {
        Tween.Value(owner, 0f, 1f, 1, values.Add).Ease(ease);

        Step(2);

        Assert.Equal(atQuarter, values[0], 0.001f);
        Assert.Equal(atHalf, values[1], 0.001f);
    }

    [Fact]
    public void A_tween_that_is_cancelled_fails_or_loses_its_owner_calls_nothing_more_and_disturbs_no_other()
    {
        using var log = new HeardLog();
        var (doomed, cancelled) = (new SceneObject("Doomed"), new SceneObject("Cancelled"));
        Tween.Value(owner, 0f, 1f, 1, _ => throw new InvalidOperationException()).OnComplete(() => values.Add(1));
        Tween.After(doomed, 0.5f, () => values.Add(2));
        Tween.After(cancelled, 0.5f, () => values.Add(3));
        // Starting a tween from within another's callback must work while the engine is going
        // through them.
        Tween.After(owner, 0.5f, () => Tween.After(owner, 0, () => values.Add(4)));

        Step(1);
        doomed.DestroyNow();
        Tween.CancelAll(cancelled);
        Assert.Equal([true, false, false], new[] { owner, doomed, cancelled }.Select(Tween.IsAnyRunning));
        Step(4);

        Assert.Equal([4], values);
        // The throwing tween is reported once and then dropped, rather than failing again in each
        // frame.
        Assert.Single(log);
    }

    void Step(int quarters)
    {
        for (var i = 0; i < quarters; i++)
            engine.Step(0.25f);
    }
}
