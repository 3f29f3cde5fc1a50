/*
 * Checks that timeline events, plain and enabling alike, are raised when the range that holds them
 * plays, and that an event no range would reach is refused as the timeline is built. A template is
 * built and copied, and the copy's controller plays ranges while the engine is stepped by hand.
 * The callback collects what is raised.
 */
using Ulvar;
using static Vaskel.Content.Timeline;

namespace Vaskel.Content.Tests;

public sealed class TimelineEventTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Theory]
    [InlineData(0f, 0.016f)]
    [InlineData(0.5f, 0.3f)] // no frame falls on the event
    [InlineData(0.99f, 0.3f)] // nor between it and the range's end
    public void Both_kinds_of_event_come_once_each_time_that_their_range_plays(float at, float frame)
    {
        var template = Build.Object(
            "Clock",
            Build.Timeline(
                3,
                plays: "Rest",
                Range("Go", 0, 1),
                Range("Rest", 1, 2),
                Event("start", at),
                EnableEvent("enable", at)
            )
        );
        var timeline = template.Copy().Get<TimelineController>()!;
        var heard = new List<string>();
        timeline.EventCallback = data =>
        {
            heard.Add($"{data.TimelineEvent.Name} {data.EventType}");
            return TimelineEventCallbackData.ReturnType.Continue;
        };

        // Go holds both events and plays twice, Rest holds neither: two calls of each kind.
        foreach (var range in new[] { "Rest", "Go", "Rest", "Go" })
        {
            timeline.PlayRange(range);
            // Outlasts the range of one second. With frames of 0.3 the time goes from 0.9 to 1.2,
            // past both an event at 0.99 and the end.
            for (var time = 0f; time < 1.4f; time += frame)
                engine.Step(frame);
        }

        Assert.Equal(
            ["enable OnThreadEnable", "enable OnThreadEnable", "start OnStartTime", "start OnStartTime"],
            heard.Order()
        );
    }

    [Theory]
    [InlineData(1f)] // where its range ends
    [InlineData(3f)] // where the timeline does
    public void An_event_that_would_never_come_is_refused(float at) =>
        Assert.Throws<ArgumentException>(() =>
            Build.Object("Clock", Build.Timeline(3, Range("Go", 0, 1), Event("late", at)))
        );
}
